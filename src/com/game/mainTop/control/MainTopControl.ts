import type { BaseBox } from 'com/f1/ui/BaseBox';
import { CommonModel } from 'com/game/common/CommonModel';
import { MainBottomControl } from 'com/game/mainBottom/control/MainBottomControl';
import { BtnProtocol } from 'com/game/mainTop/protocol/BtnProtocol';
import { MainSceneProtocol } from 'com/game/mainTop/protocol/MainSceneProtocol';
import type { CurrencyCell } from 'com/game/mainTop/view/CurrencyCell';
import { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { MainRoleHandler } from 'com/game/mainTop/view/mainRole/MainRoleHandler';
import { BottomMenuControl } from 'com/game/mainview/bottommenu/BottomMenuControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { type Box, EventDispatcher, type Handler, pending, type Sprite, single, timer } from 'engine';

/** The equipment panel, as far as the main screen knows it. */
export interface EquipmentPanel extends BaseBox {
  /** Where the experience of a sale flies to. */
  miracleManualBtn: Sprite;
  updateNumWithAnim(): void;
}

/** The main screen. Raises "Event_Is_Show_Main_UI", "ON_CLICK_EQUIP", "ON_CLICK_SELL" and "ON_BACKGROUND_INFO_CHANGE". */
export class MainTopControl extends EventDispatcher {
  static get ins() {
    return single(MainTopControl);
  }

  /** Null until the main screen opens. */
  mainTopBox: MainInterfaceTopUI | null = null;
  /** Docked last, also while it is taken out. */
  equipMainPanel: EquipmentPanel | null = null;
  /** Coins or goods fly to their counts, which keep still meanwhile. */
  isWaitAnim = false;

  readonly protocol = new MainSceneProtocol();
  private readonly _pro = new BtnProtocol();
  private _isShowMainUI = true;
  /** Panels that came before the main screen showed. */
  private _menu: BaseBox | null = null;
  private _newRewardBox: BaseBox | null = null;

  get isShowMainUI(): boolean {
    return this._isShowMainUI;
  }
  /** The player's character is opening a box. */
  get isPlayingOpenBoxAnim(): boolean {
    return this.mainTopBox?.mainRoleHandler?.curState === MainRoleHandler.state_fight;
  }

  open() {
    if (!this.mainTopBox) {
      this.mainTopBox = new MainInterfaceTopUI();
      this.mainTopBox.on('box_show', this, this.showMain);
    }
    this.mainTopBox.open();
  }
  reLogin() {
    this.mainTopBox?.reLogin();
  }

  /** Puts the panels of other features into their places. */
  showMain() {
    const { mainTopBox, _menu, _newRewardBox, equipMainPanel } = this;
    if (!mainTopBox?.isOpen) return;
    dock(_menu, mainTopBox.m_gamemenubox);
    dock(_newRewardBox, mainTopBox.m_newrewardbox);
    dock(equipMainPanel, mainTopBox.m_equipmentbox);
    this._menu = null;
    this._newRewardBox = null;
  }
  addGameMenu(panel: BaseBox) {
    this._menu = panel;
    this.showMain();
  }
  removeGameMenu(panel: BaseBox) {
    undock(panel, this.mainTopBox?.m_gamemenubox);
  }
  addNewRewardBox(panel: BaseBox) {
    this._newRewardBox = panel;
    this.showMain();
  }
  removeNewRewardBox(panel: BaseBox) {
    undock(panel, this.mainTopBox?.m_newrewardbox);
  }
  addEquipMainPanel(panel: EquipmentPanel) {
    this.equipMainPanel = panel;
    this.showMain();
  }
  removeEquipMainPanel(panel: BaseBox) {
    undock(panel, this.mainTopBox?.m_equipmentbox);
  }
  updateNumWithAnim() {
    this.equipMainPanel?.updateNumWithAnim();
  }

  /** Shows or hides the frame: top, bottom and menus. */
  hideTop(isShown: boolean) {
    this.hideMainTop(isShown);
    MainBottomControl.ins.hideBottom(isShown);
    BottomMenuControl.ins.hideBottom(isShown);
    this.hideMenuInterface(isShown);
  }
  hideMainTop(isShown: boolean) {
    this.mainTopBox?.hideTop(isShown);
  }
  /** Panels that follow each other would make the menus flicker, so they go one frame later. */
  hideMenuInterface(isShown: boolean) {
    this._isShowMainUI = isShown;
    timer.clear(this, this.hideMenus);
    if (isShown) this.mainTopBox?.hideMenuInterface(true);
    else timer.frameOnce(1, this, this.hideMenus);
    this.event('Event_Is_Show_Main_UI');
  }
  private hideMenus() {
    this.mainTopBox?.hideMenuInterface(false);
  }

  setMainTopChatContent(message: unknown) {
    CommonModel.ins.event('SHOW_CHAT', { chatMsg: message });
  }

  /** Ends the automatic opening of boxes, and the hits for one. */
  interruptOpenBox() {
    if (!TreasureBoxControl.ins.isAutoOpen) return;
    TreasureBoxControl.ins.stopAutoOpenBox();
    if (this.isPlayingOpenBoxAnim) this.chageMainRoleState(MainRoleHandler.state_wait_select);
  }
  /** States are those of `MainRoleHandler`. */
  chageMainRoleState(state: number) {
    this.mainTopBox?.mainRoleHandler?.changeState(state);
  }
  /** Walks the player's character along the main strip; whether it sets off. */
  move(x: number, arrived: Handler | null = null, speed = -1): boolean {
    return this.mainTopBox?.mainSceneMoveHandler?.setTargetPosX(x, arrived, speed) ?? false;
  }

  getCurrencyCell(itemId: number): CurrencyCell | null {
    return this.mainTopBox?.getCurrencyCell(itemId) ?? null;
  }

  /** Asks the server for the data of functions. */
  reqFunction(functionIds: number[]) {
    this._pro.reqFunction(functionIds);
  }
  clickButton(_type: number): boolean {
    return pending('MainTopControl.clickButton') ?? false;
  }
}

function dock(panel: BaseBox | null, place: Box) {
  if (panel && panel.parent !== place) place.addChildAt(panel, 0);
}

function undock(panel: BaseBox, place: Box | undefined) {
  if (panel.parent === place) panel.removeSelf();
}
