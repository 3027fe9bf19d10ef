import type {
  ICECHALLENGELEVELRESOURCE,
  ICECHALLENGERANKREWARDRESOURCE,
  ICECHALLENGEREWARDRESOURCE,
  ICECHALLENGESTAGERESOURCE,
} from 'ResourceSystem/csv';
import { filterRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

const BOSS = 1;

/** The stages, the boss and the rewards of the ice challenge. */
export class LingBingCfgObj {
  static get ins() {
    return single(LingBingCfgObj);
  }

  /** The rewards for damage. */
  getChallengeRankList(): ICECHALLENGEREWARDRESOURCE[] {
    return rowsOf(CfgManager.getConfigMap('ICECHALLENGEREWARDRESOURCE'));
  }
  getChallengeRankCfgById(id: number): ICECHALLENGEREWARDRESOURCE | undefined {
    return CfgManager.getConfigMap('ICECHALLENGEREWARDRESOURCE')[id];
  }
  /** The next one to reach; the last one stays. */
  getChallengeRankCfgBy(damage: number): ICECHALLENGEREWARDRESOURCE | undefined {
    const rewards = this.getChallengeRankList();
    return rewards.find((row) => row.damage.toNumber() > damage) ?? rewards.at(-1);
  }
  getRankListByType(type: number): ICECHALLENGERANKREWARDRESOURCE[] {
    return filterRows(CfgManager.getConfigMap('ICECHALLENGERANKREWARDRESOURCE'), (row) => row.type === type);
  }

  getIceChallengeStageObj() {
    return CfgManager.getConfigMap('ICECHALLENGESTAGERESOURCE');
  }
  getIceChallengeStageCfg(id: number): ICECHALLENGESTAGERESOURCE | undefined {
    return this.getIceChallengeStageObj()[id];
  }
  /** The stage that runs so many minutes after the start; the last one stays. */
  getStageByTime(minutes: number): ICECHALLENGESTAGERESOURCE | undefined {
    const stages = rowsOf(this.getIceChallengeStageObj());
    return stages.find(({ time }) => time > minutes) ?? stages.at(-1);
  }

  getBossCfg(): ICECHALLENGELEVELRESOURCE | undefined {
    return CfgManager.getConfigMap('ICECHALLENGELEVELRESOURCE')[BOSS];
  }
}
