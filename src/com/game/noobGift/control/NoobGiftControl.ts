/*
 * Opens and closes the screen with the packs for new players, and remembers a request that comes
 * during login loading.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { Game } from 'com/Game';
import { NOOB_GIFT_FUNCTION } from 'com/game/noobGift/model/NoobGiftModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';

const SCREEN = 'sub.noobGift.view.NoobGiftMainPanel';

export class NoobGiftControl {
  static get ins() {
    return single(NoobGiftControl);
  }

  /** Somebody has asked for the screen while the launcher was still up. */
  canOpen = false;

  /**
   * Sets the flag anew on each call: true while loading, so that `reOpen` can try again; otherwise
   * false, and the screen opens if its function does.
   */
  open() {
    this.canOpen = Boolean(Game.gameCaller?.isLoginLoading);
    if (!this.canOpen && UIOperUtil.checkOpen(NOOB_GIFT_FUNCTION)) UIManager.ins.openModuleByName(SCREEN);
  }
  reOpen() {
    if (this.canOpen) this.open();
  }
  close() {
    UIManager.ins.closeModuleByName(SCREEN);
  }
}
