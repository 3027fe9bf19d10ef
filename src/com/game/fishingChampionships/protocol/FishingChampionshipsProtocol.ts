/*
 * Sends the player's fishing requests, each method packing its arguments into one CM_ message and
 * handing it to the inherited request. Nothing is checked or stored here and no method returns a
 * value, so a caller must decide beforehand whether a request makes sense.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_FishBuyWarOrder,
  CM_FishHandBookGainCatchReward,
  CM_FishHandBookGainLightReward,
  CM_FishHandBookGainStarReward,
  CM_FishStart,
  CM_FishUpLevelEquipment,
  CM_FishWarOrderGainReward,
} from 'com/zkProtocol/fish';

export class FishingChampionshipsProtocol extends BaseProtocol {
  /**
   * Without a chosen big reward the message still carries the field, as 0.
   */
  cmFishStart(
    activityId: number,
    fishType: number,
    useItemMap: Map<number, number>,
    fishTimes: number,
    chooseBigReward = 0,
  ) {
    this.request(CM_FishStart, { activityId, fishType, useItemMap, fishTimes, chooseBigReward });
  }
  cmFishUpLevelEquipment(activityId: number, equipmentType: number) {
    this.request(CM_FishUpLevelEquipment, { activityId, equipmentType });
  }

  /** The reward for the first catch of a kind. */
  cmFishHandBookGainLightReward(activityId: number, handBookid: number) {
    this.request(CM_FishHandBookGainLightReward, { activityId, handBookid });
  }
  /**
   * The message takes a list, so the single row is wrapped: rowId 7 goes out as rewardIdList [7].
   */
  cmFishHandBookGainCatchReward(activityId: number, handBookType: number, rowId: number) {
    this.request(CM_FishHandBookGainCatchReward, { activityId, handBookType, rewardIdList: [rowId] });
  }
  cmFishHandBookGainStarReward(activityId: number, rewardIdList: number[]) {
    this.request(CM_FishHandBookGainStarReward, { activityId, rewardIdList });
  }

  /** Opens a track of the pass. */
  sendBuyWarorder(activityId: number, warOrderId: number) {
    this.request(CM_FishBuyWarOrder, { activityId, warOrderId });
  }
  sendFishWarOrderGainReward(activityId: number, rewardType: number) {
    this.request(CM_FishWarOrderGainReward, { activityId, rewardType });
  }
}
