import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { ICECHALLENGESTAGERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';

export class LingBingCfgObj {
  static get ins() {
    return single(LingBingCfgObj);
  }

  /** The stage that runs so many minutes after the start; the last one stays. */
  getStageByTime(minutes: number): ICECHALLENGESTAGERESOURCE | undefined {
    const stages = rowsOf(CfgManager.getConfigMap('ICECHALLENGESTAGERESOURCE'));
    return stages.find(({ time }) => time > minutes) ?? stages.at(-1);
  }
}
