/*
 * Finds the days of a recharge activity and its great reward, both by activityOnlyId.
 * GetCfgByIndex searches the sorted list that GetCfgsByActivityUniqueId builds anew on each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { FIVEDAYRECHARGERESOURCE, FIVEDAYREWARDRESOURCE } from '../csv';
import { filterRows, findRow, sortRows } from './rows';

/** The five days of a recharge activity, and its great reward. */
export class FiveDayRechargeCfgObj {
  static get ins() {
    return single(FiveDayRechargeCfgObj);
  }

  get maps() {
    return CfgManager.getConfigMap('FIVEDAYRECHARGERESOURCE');
  }
  get rewardMaps() {
    return CfgManager.getConfigMap('FIVEDAYREWARDRESOURCE');
  }

  GetCfgsByActivityUniqueId(resourceId: number): FIVEDAYRECHARGERESOURCE[] {
    const days = filterRows(this.maps, (row) => row.activityOnlyId === resourceId);
    return sortRows(days, (row) => row.index);
  }
  GetCfgByIndex(resourceId: number, index: number): FIVEDAYRECHARGERESOURCE | undefined {
    // Compares the index field and not the place in the list, so a gap in the days shifts nothing;
    // a day without a row gives undefined.
    return this.GetCfgsByActivityUniqueId(resourceId).find((row) => row.index === index);
  }
  GetBigRewardCfg(resourceId: number): FIVEDAYREWARDRESOURCE | undefined {
    return findRow(this.rewardMaps, (row) => row.activityOnlyId === resourceId);
  }
}
