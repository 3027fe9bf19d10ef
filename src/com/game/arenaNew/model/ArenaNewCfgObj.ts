/*
 * Looks up stage rows and rank rewards in the configuration tables of the champion arena and its
 * copy. Each lookup asks CfgManager for its table anew and leaves the search to shared helpers, so
 * the two arenas differ only in the table that is passed.
 */
import { rankReward, stageRewards, stageRow } from 'ResourceSystem/data/stages';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Stages and rank rewards of the champion arena and of its copy. */
export class ArenaNewCfgObj {
  static get ins() {
    return single(ArenaNewCfgObj);
  }

  get ChampionStageResource() {
    return CfgManager.getConfigMap('CHAMPIONSTAGERESOURCE');
  }
  get AllStageObj() {
    return this.ChampionStageResource;
  }
  get ChampionRewardResource() {
    return CfgManager.getConfigMap('CHAMPIONREWARDRESOURCE');
  }

  getStageById(stage: number) {
    return stageRow(this.ChampionStageResource, stage);
  }
  /**
   * A stage without a row gives an empty name instead of an error.
   */
  GetStageNameById(stage: number): string {
    return this.getStageById(stage)?.name ?? '';
  }
  getRewardById(kind: number, stage: number) {
    return stageRewards(this.ChampionRewardResource, kind, stage);
  }
  /**
   * Takes the stage before the kind, the other way round from getRewardById and rankReward. All
   * are numbers, so the type check does not notice a swap.
   */
  getMySelf(stage: number, kind: number, rank: number) {
    return rankReward(this.ChampionRewardResource, kind, stage, rank);
  }

  get CopyChampionStageResource() {
    return CfgManager.getConfigMap('COPYCHAMPIONSTAGERESOURCE');
  }
  get AllCopyStageObj() {
    return this.CopyChampionStageResource;
  }
  get CopyChampionRewardResource() {
    return CfgManager.getConfigMap('COPYCHAMPIONREWARDRESOURCE');
  }

  getCoptStageById(stage: number) {
    return stageRow(this.CopyChampionStageResource, stage);
  }
  getCopyRewardById(kind: number, stage: number) {
    return stageRewards(this.CopyChampionRewardResource, kind, stage);
  }
  getCopyMySelf(stage: number, kind: number, rank: number) {
    return rankReward(this.CopyChampionRewardResource, kind, stage, rank);
  }
}
