/*
 * Opens the treasure panel when its function is open, and answers from the treasures held in
 * `TreasurebowlModel` whether its two red dots are due.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { FULL_TREASURE, TreasurebowlModel, TreasureStatus } from 'com/game/treasurebowl/model/TreasurebowlModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';

export const TREASURE_BOWL_FUNCTION = 30103;

export class TreasurebowlControl {
  static get ins() {
    return single(TreasurebowlControl);
  }

  openPanel() {
    if (!UIOperUtil.checkOpen(TREASURE_BOWL_FUNCTION, true)) return;
    UIManager.ins.openModuleByName('sub.treasurebowl.view.TreasureBowlPanel');
  }

  checkRewardRed(): boolean {
    return treasures().some(({ status }) => status === TreasureStatus.CLAIMABLE);
  }
  /** Reminds of a full treasure until the screen has been opened. */
  checkLoginRed(): boolean {
    if (TreasurebowlModel.ins.hadOpenPanel) return false;
    // A treasure at 100 that is still IDLE counts here; once CLAIMABLE it counts for
    // `checkRewardRed` instead, so one treasure never lights both.
    return treasures().some(({ status, progress }) => status === TreasureStatus.IDLE && progress >= FULL_TREASURE);
  }
}

function treasures() {
  return [...TreasurebowlModel.ins.treasureVOMap.values()];
}
