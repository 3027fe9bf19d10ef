import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_SelfPickGiftInfo } from 'com/zkProtocol/selfpickgift';
import { SelfSelectGiftPackageModel } from './model/SelfSelectGiftPackageModel';

export class SM_SelfPickGiftInfoHandler extends BaseHandler<SM_SelfPickGiftInfo> {
  override action() {
    SelfSelectGiftPackageModel.ins.updateInfos(this.message);
  }
}
