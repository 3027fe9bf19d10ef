/*
 * Opens the puzzle panels by name through UIManager and has the main panel run its setRed. Panels
 * and methods are named in plain strings, so the compiler does not notice when one is renamed.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

const MAIN_PANEL = 'sub.puzzleGame.PuzzleGameMainPanel';

export class PuzzleGameControl {
  static get ins() {
    return single(PuzzleGameControl);
  }

  openMainPanel() {
    UIManager.ins.openModuleByName(MAIN_PANEL);
  }
  updateMainPanel() {
    UIManager.ins.upModuleData(MAIN_PANEL, 'setRed');
  }
  /** Both values pass from one screen to the other. */
  openItemTipPanel(first: unknown, second: unknown) {
    UIManager.ins.openModuleByName('sub.puzzleGame.PuzzleGameTaskPanel', 'setData', [first, second]);
  }
  openCardShowPanel() {
    UIManager.ins.openModuleByName('sub.puzzleGame.PuzzleGameShowTaskPanel');
  }
}
