import { pending, single } from 'engine';

export class PuzzleGameModel {
  static get ins() {
    return single(PuzzleGameModel);
  }

  checkPlayRed(): boolean {
    return pending('PuzzleGameModel.checkPlayRed') ?? false;
  }

  checkGiftRed(): boolean {
    return pending('PuzzleGameModel.checkGiftRed') ?? false;
  }
}
