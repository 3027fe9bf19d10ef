import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type { SM_Notify_Message } from 'com/zkProtocol/notify';

export class ServerNoticeHandler extends BaseHandler<SM_Notify_Message> {
  override action() {
    NoticeControl.ins.resServerNotice(this.message);
  }
}
