import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { SdkManager } from 'com/sdks/SdkManager';
import type { SM_GetShareSig } from './messages';

export class SM_GetShareSigHandler extends BaseHandler<SM_GetShareSig> {
  override action() {
    SdkManager.backTencentSig(this.message.sig);
  }
}
