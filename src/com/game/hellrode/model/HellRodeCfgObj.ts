/*
 * Groups the rows of three config tables by layer, reward type and rank type when the instance is
 * built, so that later lookups need no search through the tables.
 */
import type { BEASTTIDECHALLENGERESOURCE, BEASTTIDERANKRESOURCE, BEASTTIDEREWARDRESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The layers of the beast tide and its rewards. */
export class HellRodeCfgObj {
  static get ins() {
    return single(HellRodeCfgObj);
  }

  private readonly rounds = groupRows(CfgManager.getConfigMap('BEASTTIDECHALLENGERESOURCE'), (row) => row.layer);
  /**
   * The getter lies on the prototype, so it can already be used while the fields are being set.
   */
  private readonly rewards = groupRows(this.rewardMap, (row) => row.type);
  private readonly rankRewards = groupRows(CfgManager.getConfigMap('BEASTTIDERANKRESOURCE'), (row) => row.rankType);

  get rewardMap() {
    return CfgManager.getConfigMap('BEASTTIDEREWARDRESOURCE');
  }

  getChallengeResByChapter(layer: number): BEASTTIDECHALLENGERESOURCE[] | undefined {
    return this.rounds.get(layer);
  }
  /**
   * An unknown type gives an empty list here, while the other two lookups give undefined for an
   * unknown key.
   */
  getRewResByType(type: number): BEASTTIDEREWARDRESOURCE[] {
    return this.rewards.get(type) ?? [];
  }
  getRankRewResByType(rankType: number): BEASTTIDERANKRESOURCE[] | undefined {
    return this.rankRewards.get(rankType);
  }
}
