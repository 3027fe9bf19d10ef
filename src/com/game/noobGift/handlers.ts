/*
 * Passes the server's messages about the packs for new players on to the model, or to the control
 * when the screen is to open.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_AllNewPlayerGift,
  SM_NewPlayerExtraInfo,
  SM_NewPlayerGift,
  SM_OpenNewPlayerGiftResult,
} from 'com/zkProtocol/newPlayerGift';
import { NoobGiftControl } from './control/NoobGiftControl';
import { NoobGiftModel } from './model/NoobGiftModel';

export class SM_AllNewPlayerGiftHandler extends BaseHandler<SM_AllNewPlayerGift> {
  /**
   * Adds to the packs already marked, then may open the day's offer and sets the red dot.
   */
  override action() {
    NoobGiftModel.ins.initNoobWalfareMap(this.message.newPlayerGiftIdList);
  }
}

export class SM_NewPlayerGiftHandler extends BaseHandler<SM_NewPlayerGift> {
  /**
   * Marks one pack only; unlike the full list, it opens no offer.
   */
  override action() {
    NoobGiftModel.ins.addNoobWalfareMap(this.message.newPlayerGiftId);
  }
}

export class SM_OpenNewPlayerGiftResultHandler extends BaseHandler<SM_OpenNewPlayerGiftResult> {
  override action() {
    if (this.message.result) NoobGiftControl.ins.open();
  }
}

export class SM_NewPlayerExtraInfoHandler extends BaseHandler<SM_NewPlayerExtraInfo> {
  override action() {
    NoobGiftModel.ins.setIsFirstRecharge(this.message.buy);
  }
}
