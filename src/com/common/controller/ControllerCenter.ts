/*
 * Each entry discards the previous list, then adds and initialises the controllers again.
 */
import { GMController } from 'com/game/controller/gm/GMController';
import { single } from 'engine';
import { Controller } from './Controller';

/** Starts the registered controllers at every entry into the game. */
export class ControllerCenter extends Controller {
  static get ins() {
    return single(ControllerCenter);
  }

  private _controllerList: Controller[] = [];

  enterGame() {
    this.initController();
    this.listNotification();
    this.registerStartController();
  }

  override initController() {
    this._controllerList = [];
  }

  /**
   * Runs after the list is emptied; otherwise a second entry would keep the first one's
   * controllers too.
   */
  registerStartController() {
    this.addController(GMController);
  }

  /**
   * Takes the class and reads its static `ins`; null skips it.
   */
  addController({ ins }: { readonly ins: Controller | null }) {
    if (!ins) return;
    this._controllerList.push(ins);
    ins.init();
  }
}
