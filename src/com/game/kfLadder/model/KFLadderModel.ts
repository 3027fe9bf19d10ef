import { pending, single } from 'engine';

export class KFLadderModel {
  static get ins() {
    return single(KFLadderModel);
  }

  /** The bouts of a match are being played. */
  isInFight = false;

  /** When the game ends, or before it when it begins; 0 without a season. */
  get getBtnTime(): number {
    return pending('KFLadderModel.getBtnTime') ?? 0;
  }
  get isGameBegin(): boolean {
    return pending('KFLadderModel.isGameBegin') ?? false;
  }
}
