import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_DeleteMail, SM_MailBoxVO, SM_MailUpdate, SM_ReadMail } from 'com/zkProtocol/mail';
import { MailControl } from './control/MailControl';
import { MailModel } from './model/MailModel';

export class ResMailBoxVOHandler extends BaseHandler<SM_MailBoxVO> {
  override action() {
    const { mails, size } = this.message;
    MailModel.ins.setData(MailModel.ins.filterPayMail(mails), size);
  }
}

export class ResMailUpdateHandler extends BaseHandler<SM_MailUpdate> {
  override action() {
    const { mails, deleteIds, size } = this.message;
    MailModel.ins.updateMail(MailModel.ins.filterPayMail(mails), deleteIds);
    MailControl.ins.updateMailList();
    MailModel.ins.mailSize = size;
  }
}

export class ResDeleteMailHandler extends BaseHandler<SM_DeleteMail> {
  override action() {
    const { ids, allRemove, size } = this.message;
    MailModel.ins.deleteMail(ids, allRemove);
    if (allRemove) MailControl.ins.updateMailList();
    else MailControl.ins.updateDeleteMailListView();
    MailModel.ins.mailSize = size;
  }
}

export class ResReadMailHandler extends BaseHandler<SM_ReadMail> {
  override action() {
    const { id, size } = this.message;
    MailModel.ins.readMail(id);
    MailModel.ins.mailSize = size;
    MailControl.ins.updateMailList();
  }
}
