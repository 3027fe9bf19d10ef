import { BtnProtocol } from 'com/game/mainTop/protocol/BtnProtocol';
import { EventDispatcher, pending, single } from 'engine';

/** The main screen. */
export class MainTopControl extends EventDispatcher {
  static get ins() {
    return single(MainTopControl);
  }

  /** Null until the main screen opens. */
  mainTopBox: { showAndhideMainEff(isShown: boolean): void } | null = null;

  private readonly _pro = new BtnProtocol();

  open(): void {
    return pending('MainTopControl.open');
  }
  reLogin(): void {
    return pending('MainTopControl.reLogin');
  }
  /** Asks the server for the data of functions. */
  reqFunction(functionIds: number[]) {
    this._pro.reqFunction(functionIds);
  }
  /** States are those of `MainRoleHandler`. */
  chageMainRoleState(_state: number): void {
    return pending('MainTopControl.chageMainRoleState');
  }
  /** Shows or hides the frame: top, bottom and menus. */
  hideTop(_isShown: boolean): void {
    return pending('MainTopControl.hideTop');
  }
}
