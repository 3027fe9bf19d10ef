import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class PuzzleGameControl {
  static get ins() {
    return single(PuzzleGameControl);
  }

  openMainPanel() {
    UIManager.ins.openModuleByName('sub.puzzleGame.PuzzleGameMainPanel');
  }
}
