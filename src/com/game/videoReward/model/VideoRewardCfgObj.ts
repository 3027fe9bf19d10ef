import type { ADVERTISEMENTRESOURCE, DAILYBENEFITSRESOURCE } from 'ResourceSystem/csv';
import { findRow, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

export class VideoRewardCfgObj {
  static get ins() {
    return single(VideoRewardCfgObj);
  }

  private dailyGifts?: DAILYBENEFITSRESOURCE[];

  /** Only a function with such a row has a video button. */
  getCfgByFuncId(functionId: number): ADVERTISEMENTRESOURCE | undefined {
    return findRow(CfgManager.getConfigMap('ADVERTISEMENTRESOURCE'), ({ buttonId }) => buttonId === functionId);
  }
  /** The steps of the daily gift. */
  getAllDailyCfg(): DAILYBENEFITSRESOURCE[] {
    this.dailyGifts ??= rowsOf(CfgManager.getConfigMap('DAILYBENEFITSRESOURCE'));
    return this.dailyGifts;
  }
}
