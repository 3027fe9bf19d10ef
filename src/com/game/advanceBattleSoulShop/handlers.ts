/*
 * Stores the shop's purchase info from the server in its model and then calls the control's
 * updateList, which is empty for this shop.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_TugOfWarMallInfo } from 'com/zkProtocol/tugofwar';
import { AdvanceBattleSoulShopControl } from './control/AdvanceBattleSoulShopControl';
import { AdvanceBattleSoulShopModel } from './model/AdvanceBattleSoulShopModel';

export class SM_TugOfWarMallInfoHandler extends BaseHandler<SM_TugOfWarMallInfo> {
  override action() {
    AdvanceBattleSoulShopModel.ins.setBuyInfo(this.message);
    AdvanceBattleSoulShopControl.ins.updateList();
  }
}
