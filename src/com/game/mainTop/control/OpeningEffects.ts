/*
 * Queues opened functions and shows one celebration screen at a time. A call to add starts the
 * queue only when it is idle; after that the screen's own close, or skipMissing if it never came,
 * moves on to the next row until none is left and isShowing falls back to false.
 */
import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { gameBus } from 'com/game/common/data/gameBus';
import { timer } from 'engine';

const SCREEN = 'sub.functionopen.view.FunctionOpenEffPanel';
/** A screen that has not come by then will not come. */
const LOAD_TIME = 10_000;

/** Celebrates functions that open, one after the other. */
export class OpeningEffects {
  private readonly waiting: BUTTONSORTRESOURCE[] = [];
  private isShowing = false;

  add(row: BUTTONSORTRESOURCE) {
    this.waiting.push(row);
    if (!this.isShowing) this.showNext();
  }

  private showNext() {
    const row = this.waiting.shift();
    this.isShowing = row !== undefined;
    if (!row) return;
    gameBus.on('PANEL_CLOSE', this, this.onPanelClosed);
    UIManager.ins.openModuleByName(SCREEN, '', row);
    timer.once(LOAD_TIME, this, this.skipMissing);
  }
  private skipMissing() {
    if (!UIManager.ins.getModuleIsOpen(SCREEN)) this.showNext();
  }
  private onPanelClosed(panel: BaseBox) {
    // PANEL_CLOSE may tell of another panel, which must not move the queue on.
    if (panel.clsName !== SCREEN) return;
    gameBus.off('PANEL_CLOSE', this, this.onPanelClosed);
    timer.callLater(this, this.showNext);
  }
}
