/*
 * Hands each message of the sign-in pass to `SignWarorderModel.updateInfo`, which stores it before
 * raising the event and refreshing dot and badge.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_SignFateInfo } from 'com/zkProtocol/signfate';
import { SignWarorderModel } from './model/SignWarorderModel';

export class SM_SignFateInfoHandler extends BaseHandler<SM_SignFateInfo> {
  override action() {
    SignWarorderModel.ins.updateInfo(this.message);
  }
}
