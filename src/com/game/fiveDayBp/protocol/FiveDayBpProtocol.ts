/*
 * Sends the dig pass's requests: digging, buying a pass type and claiming extra rewards. The
 * methods return nothing and leave the model untouched, whose state changes when an info message
 * comes in.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_FiveDayBattlePassBuy,
  CM_FiveDayBattlePassDig,
  CM_FiveDayBattlePassExtraReward,
} from 'com/zkProtocol/fivedaybattlepass';

export class FiveDayBpProtocol extends BaseProtocol {
  /** Spends pass items for score. */
  cmFiveDayBattlePassDig(activityId: number, itemId: number, num: number) {
    this.request(CM_FiveDayBattlePassDig, { activityId, itemId, num });
  }
  cmFiveDayBattlePassBuy(activityId: number, battlePassType: number) {
    this.request(CM_FiveDayBattlePassBuy, { activityId, battlePassType });
  }
  /**
   * Carries no amount; the request names only the activity.
   */
  cmFiveDayBattlePassExtraReward(activityId: number) {
    this.request(CM_FiveDayBattlePassExtraReward, { activityId });
  }
}
