import { pending, single } from 'engine';
import type { ACTIVITYPROCESSREWARDRESOURCE } from 'ResourceSystem/csv';

/** Rewards for the score in an activity. */
export class ActivityProcessRewardCfgObj {
  static get ins() {
    return single(ActivityProcessRewardCfgObj);
  }

  GetCfgsByActTypeId(_activityId: number): ACTIVITYPROCESSREWARDRESOURCE[] {
    return pending('ActivityProcessRewardCfgObj.GetCfgsByActTypeId') ?? [];
  }
}
