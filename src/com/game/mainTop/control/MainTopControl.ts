import { BtnProtocol } from 'com/game/mainTop/protocol/BtnProtocol';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { MainRoleHandler } from 'com/game/mainTop/view/mainRole/MainRoleHandler';
import { EventDispatcher, type Handler, pending, type Sprite, single } from 'engine';

/** The main screen. Raises "Event_Is_Show_Main_UI", "ON_CLICK_EQUIP", "ON_CLICK_SELL" and "ON_BACKGROUND_INFO_CHANGE". */
export class MainTopControl extends EventDispatcher {
  static get ins() {
    return single(MainTopControl);
  }

  /** Null until the main screen opens. */
  mainTopBox: MainInterfaceTopUI | null = null;
  /** Coins or goods fly to their counts, which keep still meanwhile. */
  isWaitAnim = false;

  private readonly _pro = new BtnProtocol();

  get isShowMainUI(): boolean {
    return pending('MainTopControl.isShowMainUI') ?? true;
  }
  /** The player's character is opening a box. */
  get isPlayingOpenBoxAnim(): boolean {
    return this.mainTopBox?.mainRoleHandler?.curState === MainRoleHandler.state_fight;
  }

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
  clickButton(_type: number): boolean {
    return pending('MainTopControl.clickButton') ?? false;
  }
  /** Places for the box button panel and the equipment panel. */
  addNewRewardBox(_panel: Sprite): void {
    return pending('MainTopControl.addNewRewardBox');
  }
  removeNewRewardBox(_panel: Sprite): void {
    return pending('MainTopControl.removeNewRewardBox');
  }
  addEquipMainPanel(_panel: Sprite): void {
    return pending('MainTopControl.addEquipMainPanel');
  }
  removeEquipMainPanel(_panel: Sprite): void {
    return pending('MainTopControl.removeEquipMainPanel');
  }
  /** Ends the automatic opening of boxes, and the hits for one. */
  interruptOpenBox(): void {
    return pending('MainTopControl.interruptOpenBox');
  }
  /** Walks the player's character along the main strip. */
  move(x: number, arrived: Handler | null = null, speed = -1): boolean {
    return this.mainTopBox?.mainSceneMoveHandler.setTargetPosX(x, arrived, speed) ?? false;
  }
}
