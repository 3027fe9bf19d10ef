import type { ACTIVITYREWARDREVIEWRESOURCE } from 'ResourceSystem/csv';
import { appliesOn } from 'ResourceSystem/data/activityDays';
import { findRow } from 'ResourceSystem/data/rows';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The rewards that main activities show in advance. */
export class ActivityRewardReviewCfg {
  static get ins() {
    return single(ActivityRewardReviewCfg);
  }

  get map() {
    return CfgManager.getConfigMap('ACTIVITYREWARDREVIEWRESOURCE');
  }

  getCfgById(id: number): ACTIVITYREWARDREVIEWRESOURCE | undefined {
    return this.map[id];
  }
  /** The reward for a day of the server, by default today; 0 for none. */
  getCfgByAct(mainResourceId: number, day = 0): number {
    const serverDay = day || TimeLimit.openServerDay;
    const row = findRow(this.map, (row) => row.mainActivityId === mainResourceId && appliesOn(row.openDay, serverDay));
    return row?.rewardReview ?? 0;
  }
}
