/*
 * Finds rewards of the peak match by type, rank or id, and robots by id. The lookup by rank first
 * narrows the table to one type, as the ranks of different types may overlap.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { PEAKRANKREWARDRESOURCE, PEAKROBOTRESOURCE } from '../csv';
import { filterRows, findRow, inRange } from './rows';

/** Rewards and robots of the peak match. */
export class PeakMatchCfgObj {
  static get ins() {
    return single(PeakMatchCfgObj);
  }

  get rewardMap() {
    return CfgManager.getConfigMap('PEAKRANKREWARDRESOURCE');
  }
  get robotMap() {
    return CfgManager.getConfigMap('PEAKROBOTRESOURCE');
  }

  GetRewardList(type: number): PEAKRANKREWARDRESOURCE[] {
    return filterRows(this.rewardMap, (row) => row.type === type);
  }
  GetRewardCfgByRank(type: number, rank: number): PEAKRANKREWARDRESOURCE | undefined {
    // A row with a single rank is treated as a range that begins and ends there: [5] becomes [5,
    // 5].
    return findRow(this.GetRewardList(type), ({ rank: [first, last = first] }) => inRange([first, last], rank));
  }
  GetRewardCfg(id: number): PEAKRANKREWARDRESOURCE | undefined {
    return this.rewardMap[id];
  }
  GetRobotCfg(id: number): PEAKROBOTRESOURCE | undefined {
    return this.robotMap[id];
  }
}
