/*
 * Looks up reward rows by id and hands their definitions to the shared parser, which turns them
 * into entries for display.
 */
import type { REWARDRESOURCE } from 'ResourceSystem/csv';
import { App } from 'app';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { single } from 'engine';
import type { RewardDefines } from './RewardDefines';

/** Rewards by id. */
export class MissionEndCfgObj {
  static get ins() {
    return single(MissionEndCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('REWARDRESOURCE');
  }

  getItemById(rewardId: number): REWARDRESOURCE | undefined {
    const reward = this.map[rewardId];
    // Id 0 passes silently as no reward. Another unknown id is reported, yet still returns
    // undefined instead of throwing, and the parser then receives undefined definitions.
    if (rewardId && !reward) {
      const message = `找不到REWARDRESOURCE id:${rewardId}`;
      App.sendError(message);
      console.error(message);
    }
    return reward;
  }

  getParseRewardObjList(rewardId: number, btnType = 14, isSort = true, skipZero = false): RewardDefines[] {
    const reward = this.getItemById(rewardId);
    return TableWordIndex.ins.getParseRewardObjByDefs(reward?.rewardDefs, btnType, isSort, skipZero);
  }
}
