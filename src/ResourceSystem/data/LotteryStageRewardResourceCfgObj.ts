/*
 * Gives the rewards for reaching a number of draws, by row id or as the list that shares a
 * lotteryRewardId.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { LOTTERYSTAGEREWARDRESOURCE } from '../csv';
import { filterRows } from './rows';

/** Rewards for a number of draws. */
export class LotteryStageRewardResourceCfgObj {
  static get ins() {
    return single(LotteryStageRewardResourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('LOTTERYSTAGEREWARDRESOURCE');
  }

  getCfg(id: number): LOTTERYSTAGEREWARDRESOURCE | undefined {
    return this.map[id];
  }
  getCfgsByLotteryId(lotteryRewardId: number): LOTTERYSTAGEREWARDRESOURCE[] {
    // Filtered anew on each call and not sorted here; an id without rows gives an empty list.
    return filterRows(this.map, (row) => row.lotteryRewardId === lotteryRewardId);
  }
}
