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
}
