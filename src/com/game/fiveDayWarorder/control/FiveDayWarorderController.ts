import { UIManager } from 'com/f1/ui/UIManager';
import { DIG_FUNCTION } from 'com/game/fiveDayBp/model/FiveDayBpModel';
import { single } from 'engine';

const RANKED_PLACES = 200;

export class FiveDayWarorderController {
  static get ins() {
    return single(FiveDayWarorderController);
  }

  /** A tab is named by its function. */
  openFiveDayWarorder(tab = DIG_FUNCTION) {
    UIManager.ins.openModuleByName('sub.fiveDaysWarorderSub.view.FiveDayWarorderMainPanel', '', tab);
  }
  /** The values pass from one screen to the other. */
  openRankPanel(first: unknown, second: unknown) {
    const screen = 'sub.fiveDaysWarorderSub.view.FiveDayWarorderRank2Panel';
    UIManager.ins.openModuleByName(screen, 'setRankType', first, second, RANKED_PLACES);
  }
}
