/*
 * Hands the dig pass's two server messages to the model. An info message ends there, as the model
 * raises its own event, while a dig result is also raised here.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_FiveDayBattlePassDig, SM_FiveDayBattlePassInfo } from 'com/zkProtocol/fivedaybattlepass';
import { FiveDayBpControl } from './control/FiveDayBpControl';
import { FiveDayBpEvent } from './enum/FiveDayBpEvent';
import { FiveDayBpModel } from './model/FiveDayBpModel';

export class SM_FiveDayBattlePassInfoHandler extends BaseHandler<SM_FiveDayBattlePassInfo> {
  override action() {
    FiveDayBpModel.ins.updateFiveDayBattlePassInfo(this.message);
  }
}

export class SM_FiveDayBattlePassDigHandler extends BaseHandler<SM_FiveDayBattlePassDig> {
  override action() {
    // The model's hook runs first, so it is done before listeners hear of the dig.
    FiveDayBpModel.ins.onUseBpItem(this.message);
    FiveDayBpControl.ins.event(FiveDayBpEvent.ON_USE_BP_ITEM_RESULT, this.message);
  }
}
