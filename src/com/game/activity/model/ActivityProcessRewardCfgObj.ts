import type { ACTIVITYPROCESSREWARDRESOURCE as Tier } from 'ResourceSystem/csv';
import { groupRows, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { ActivityModel } from './ActivityModel';

/** Rewards for the score in an activity. */
export class ActivityProcessRewardCfgObj {
  static get ins() {
    return single(ActivityProcessRewardCfgObj);
  }

  private readonly tiersByRun = new Map<number, Tier[]>();

  /** Rows that name the same runs form a group. A run has one group: its own, or else the first that it shares. */
  constructor() {
    const groups = [...groupRows(this.map, (tier) => tier.activityOnlyId.join()).values()];
    for (const tiers of sortRows(groups, ([first]) => Number(first.activityOnlyId.length > 1))) {
      for (const run of tiers[0].activityOnlyId) if (!this.tiersByRun.has(run)) this.tiersByRun.set(run, tiers);
    }
  }

  get map() {
    return CfgManager.getConfigMap('ACTIVITYPROCESSREWARDRESOURCE');
  }

  GetCfg(tierId: number): Tier | undefined {
    return this.map[tierId];
  }
  GetCfgsByActOnlyId(resourceId: number): Tier[] {
    return this.tiersByRun.get(resourceId) ?? [];
  }
  GetCfgsByActTypeId(activityId: number): Tier[] {
    return this.GetCfgsByActOnlyId(ActivityModel.ins.getActivityResIdByActId(activityId));
  }
}
