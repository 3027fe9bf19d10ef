import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_GainItemTips, SM_Pack_AddItem, SM_Pack_ItemInfo, SM_Pack_ReduceItem } from 'com/zkProtocol/item';
import { BagControl } from './control/BagControl';
import { BagModel } from './model/BagModel';

export class SM_Pack_ItemInfoHandler extends BaseHandler<SM_Pack_ItemInfo> {
  override action() {
    const { storageType, itemInfos } = this.message;
    BagModel.ins.GetBagData(storageType).InitData(itemInfos);
  }
}

export class SM_Pack_ReduceItemHandler extends BaseHandler<SM_Pack_ReduceItem> {
  override action() {
    const { storageType, packUpdate, packDelete } = this.message;
    BagModel.ins.GetBagData(storageType).ReduceOrDeleteItems(packUpdate, packDelete);
  }
}

export class SM_Pack_AddItemHandler extends BaseHandler<SM_Pack_AddItem> {
  override action() {
    const { storageType, addItems, sourceId } = this.message;
    BagModel.ins.GetBagData(storageType).AddItems(addItems, sourceId);
  }
}

/** Shows gains that are no reward of a feature. */
export class SM_GainItemTipsHandler extends BaseHandler<SM_GainItemTips> {
  override action() {
    BagControl.ins.OnGetItemList(this.message.itemTips);
  }
}

// What selling, using and opening bring comes with the messages above.
export class SM_SellHandler extends BaseHandler {}
export class SM_PandoraRewardHandler extends BaseHandler {}
export class ResUseItemHandler extends BaseHandler {}
