import { pending, single } from 'engine';

export class ArenaNewModel {
  static get ins() {
    return single(ArenaNewModel);
  }

  /** Arena fights ever won. */
  get historyWin(): number {
    return pending('ArenaNewModel.historyWin') ?? 0;
  }
}
