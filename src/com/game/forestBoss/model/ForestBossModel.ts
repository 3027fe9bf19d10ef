import { pending, single } from 'engine';

export class ForestBossModel {
  static get ins() {
    return single(ForestBossModel);
  }
  /** 0: the field can be entered. */
  get funState(): number {
    return pending('ForestBossModel.funState') ?? 0;
  }
  /** Room of the best boss that can be fought; 0 none. */
  get aliveBoosId(): number {
    return pending('ForestBossModel.aliveBoosId') ?? 0;
  }
  getBossAlive(): boolean {
    return pending('ForestBossModel.getBossAlive') ?? false;
  }
  get curLineId(): number {
    return pending('ForestBossModel.curLineId') ?? 0;
  }
  /** On the field the player walks on to that boss. */
  isMoveBs = false;
  /** Bosses that the player may kill today, and those killed. */
  get totalTiredTimes(): number {
    return pending('ForestBossModel.totalTiredTimes') ?? 0;
  }
  tiredValue(): number {
    return pending('ForestBossModel.tiredValue') ?? 0;
  }
  /** Bosses give double now. */
  getIsDouble(): boolean {
    return pending('ForestBossModel.getIsDouble') ?? false;
  }
}
