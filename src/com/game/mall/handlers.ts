import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { BagControl } from 'com/game/bag/control/BagControl';
import type { SM_MallGVGRecord } from 'com/zkProtocol/mall';
import type { SM_MallBuy, SM_MallBuyRecord } from 'com/zkProtocol/shop';
import { MallControl } from './control/MallControl';
import { MallModel } from './model/MallModel';

export class SM_MallBuyHandler extends BaseHandler<SM_MallBuy> {
  override action() {
    BagControl.ins.openRewardItemMap(this.message.itemInfos);
  }
}

export class SM_MallBuyRecordHandler extends BaseHandler<SM_MallBuyRecord> {
  override action() {
    MallModel.ins.parseBuyTimesInfo(this.message.buyTimes);
    MallControl.ins.updateList();
  }
}

export class SM_MallGVGRecordHandler extends BaseHandler<SM_MallGVGRecord> {
  override action() {
    MallModel.ins.setGvgBuyTimesInfo(this.message.buyTimes);
    MallControl.ins.updateList();
  }
}
