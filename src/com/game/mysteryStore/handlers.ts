/*
 * Stores the purchase info in the model before the control refreshes the panel, so that the
 * refresh finds the new state in place.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_MysteryMallInfo } from 'com/zkProtocol/mysterymall';
import { MysteryStoreControl } from './control/MysteryStoreControl';
import { MysteryStoreModel } from './model/MysteryStoreModel';

export class SM_MysteryMallInfoHandler extends BaseHandler<SM_MysteryMallInfo> {
  override action() {
    MysteryStoreModel.ins.setBuyInfo(this.message);
    MysteryStoreControl.ins.updateList();
  }
}
