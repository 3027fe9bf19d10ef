import { pending, single } from 'engine';

export class ArenaNewModel {
  static get ins() {
    return single(ArenaNewModel);
  }

  /** The player has as many challenge tickets as he can hold. */
  isLimitChallengeTicket(): boolean {
    return pending('ArenaNewModel.isLimitChallengeTicket') ?? false;
  }
  /** Arena fights ever won. */
  get historyWin(): number {
    return pending('ArenaNewModel.historyWin') ?? 0;
  }
}
