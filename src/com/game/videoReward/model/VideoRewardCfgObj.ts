import type { DAILYBENEFITSRESOURCE } from 'ResourceSystem/csv/shop';
import { pending, single } from 'engine';

export class VideoRewardCfgObj {
  static get ins() {
    return single(VideoRewardCfgObj);
  }
  getAllDailyCfg(): DAILYBENEFITSRESOURCE[] {
    return pending('VideoRewardCfgObj.getAllDailyCfg') ?? [];
  }
}
