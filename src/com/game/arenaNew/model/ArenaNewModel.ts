import { type Handler, pending, single } from 'engine';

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
  /** Asks for the own rank and hands it to the callback; none drops the one that waits. */
  setPopBtnHandler(_callback: Handler | null): void {
    return pending('ArenaNewModel.setPopBtnHandler');
  }
  getTicketNum(): number {
    return pending('ArenaNewModel.getTicketNum') ?? 0;
  }
  GetLevel(): number {
    return pending('ArenaNewModel.GetLevel') ?? 0;
  }
}
