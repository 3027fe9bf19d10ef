/*
 * Ties together the model, the requests and the screens of the five-day recharge. The model raises
 * its changes as events on this shared instance, where listeners pick them up.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { FiveDayRechargeModel } from 'com/game/fiveDayRecharge/model/FiveDayRechargeModel';
import { FiveDayRechargeProtocol } from 'com/game/fiveDayRecharge/protocol/FiveDayRechargeProtocol';
import { EventDispatcher, Handler, loader, single } from 'engine';

const ATLAS = 'res/_fiveDayRecharge.json';

export class FiveDayRechargeControl extends EventDispatcher<
  'UPDATE_MAIN_INFO' | 'UPDATE_RECHARGE_NUM' | 'UPDATE_REWARD_STATE' | 'UPDATE_BIG_REWARD_INDEX'
> {
  static get ins() {
    return single(FiveDayRechargeControl);
  }

  /**
   * The model is handed this instance because it raises its events on it.
   */
  readonly model: FiveDayRechargeModel = new FiveDayRechargeModel(this);
  readonly protocol = new FiveDayRechargeProtocol();

  GetModel() {
    return this.model;
  }
  GetProtocol() {
    return this.protocol;
  }

  OpenPanel() {
    const open = () => UIManager.ins.openModuleByName('sub.fiveDayRecharge.FiveDayRechargePanel');
    // The panel opens from the load's callback, so its atlas has been requested and handled before
    // the panel is built.
    loader.load([{ url: ATLAS, type: 'atlas' }], Handler.create(null, open));
  }
  OpenBigRewardSelectPanel() {
    UIManager.ins.openModuleByName('sub.fiveDayRecharge.FiveDayRechargeSelectPanel');
  }
}
