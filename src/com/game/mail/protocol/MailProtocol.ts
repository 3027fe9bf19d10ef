import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_CloseWindow, CM_DeleteMail, CM_ReadMail, CM_RewardMail } from 'com/zkProtocol/mail';

export class MailProtocol extends BaseProtocol {
  reqReadMail(id: long) {
    this.request(CM_ReadMail, { id });
  }
  /** Takes what comes with mails. */
  reqRewardMail(ids: long[]) {
    this.request(CM_RewardMail, { ids });
  }
  reqDeleteMail(ids: long[]) {
    this.request(CM_DeleteMail, { ids });
  }
  /** The player has closed the mailbox. */
  reqCloseMail() {
    this.request(CM_CloseWindow);
  }
}
