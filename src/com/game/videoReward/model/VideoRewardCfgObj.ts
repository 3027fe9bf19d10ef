import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { DAILYBENEFITSRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';

export class VideoRewardCfgObj {
  static get ins() {
    return single(VideoRewardCfgObj);
  }

  /** The daily gifts. */
  getAllDailyCfg(): DAILYBENEFITSRESOURCE[] {
    return rowsOf(CfgManager.getConfigMap('DAILYBENEFITSRESOURCE'));
  }
}
