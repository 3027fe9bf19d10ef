import type { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { gameBus } from 'com/game/common/data/gameBus';

/** A controller that starts when the player enters the game. */
export class Controller {
  private _dispatcher = gameBus;
  /** The sender, once registered. */
  protected socket: BaseProtocol | null = null;

  get dispatcher() {
    return this._dispatcher;
  }

  init() {
    this.listNotification();
    this.initController();
  }
  /** For subclasses. */
  initController() {}
  /** For subclasses: what they listen to. */
  listNotification() {}

  registerProtocol(Sender: new () => BaseProtocol) {
    this.socket = new Sender();
  }
}
