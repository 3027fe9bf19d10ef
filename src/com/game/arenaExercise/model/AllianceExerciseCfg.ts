import type { ALLIANCECHALLENGEACHIEVERESOURCE, ALLIANCECHALLENGEBOSSRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

const MOST_LAYERS = 200905;

/** The training bosses, and the rewards for damage done to them. */
export class AllianceExerciseCfg {
  static get ins() {
    return single(AllianceExerciseCfg);
  }

  private bosses: ALLIANCECHALLENGEBOSSRESOURCE[] | undefined;
  private achievements: ALLIANCECHALLENGEACHIEVERESOURCE[] | undefined;

  getChallengeBossCfgById(id: number): ALLIANCECHALLENGEBOSSRESOURCE | undefined {
    return CfgManager.getConfigMap('ALLIANCECHALLENGEBOSSRESOURCE')[id];
  }
  /** All bosses; each names its rewards. */
  get rewardArr(): ALLIANCECHALLENGEBOSSRESOURCE[] {
    this.bosses ??= rowsOf(CfgManager.getConfigMap('ALLIANCECHALLENGEBOSSRESOURCE'));
    return this.bosses;
  }
  getAchieveCfgArr(): ALLIANCECHALLENGEACHIEVERESOURCE[] {
    this.achievements ??= rowsOf(CfgManager.getConfigMap('ALLIANCECHALLENGEACHIEVERESOURCE'));
    return this.achievements;
  }
  getMaxBuffLayer(): number {
    return ConfigCfgObj.ins.getContenIntById(MOST_LAYERS);
  }
}
