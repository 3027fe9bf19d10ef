import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_InviteGiftInfo, SM_ShareCode } from 'com/zkProtocol/invitegift';
import { InviteGiftModel } from './model/InviteGiftModel';

export class SM_ShareCodeHandler extends BaseHandler<SM_ShareCode> {
  override action() {
    InviteGiftModel.ins.updateShareCode(this.message);
  }
}

export class SM_InviteGiftInfoHandler extends BaseHandler<SM_InviteGiftInfo> {
  override action() {
    InviteGiftModel.ins.updateInviteGiftInfo(this.message);
  }
}
