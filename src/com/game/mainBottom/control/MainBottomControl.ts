import type { BaseBox } from 'com/f1/ui/BaseBox';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { Point, type Sprite, single, stage } from 'engine';

/** Answers for a bar at the bottom that this client does not have, and tells the functions when payments switch. */
export class MainBottomControl {
  static get ins() {
    return single(MainBottomControl);
  }

  readonly mainBottomBox: BaseBox | null = null;

  constructor() {
    stage.on('PAY_SWITCH_CHANGE', this, this.updatePaySwitch);
  }

  updatePaySwitch() {
    GameMenuType.ins.updatePaySwitch();
  }

  getMainBottom(): BaseBox | null {
    return this.mainBottomBox;
  }
  getBagBtn(): Sprite | null {
    return null;
  }
  getCityPosition(): Point {
    return new Point();
  }

  // For callers that open, hide or refresh the bar.

  open() {}
  updateView() {}
  clearQue() {}
  strongOpenBottomMenu() {}
  closeBottom(_isShown = false) {}
  hideBottom(_isShown = false) {}
  hideBottomInterface(_isShown = false) {}
}
