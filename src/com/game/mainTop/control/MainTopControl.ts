import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import type { FlyRecord } from 'com/game/attribute/view/IFlyAction';
import { BagModel } from 'com/game/bag/model/BagModel';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { CommonModel } from 'com/game/common/CommonModel';
import { MainBottomControl } from 'com/game/mainBottom/control/MainBottomControl';
import { MainSceneProtocol } from 'com/game/mainTop/protocol/MainSceneProtocol';
import type { CurrencyCell } from 'com/game/mainTop/view/CurrencyCell';
import { FlyAnimCell } from 'com/game/mainTop/view/FlyAnimCell';
import { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { MainRoleHandler } from 'com/game/mainTop/view/mainRole/MainRoleHandler';
import { BottomMenuControl } from 'com/game/mainview/bottommenu/BottomMenuControl';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_Chat } from 'com/zkProtocol/chat';
import type { OpenId } from 'com/zkProtocol/functionopen';
import { type Box, EventDispatcher, type Handler, type Sprite, single, timer } from 'engine';
import { FunctionOpening } from './FunctionOpening';
import { SCORE_CHANGE, ScoreFlyUp } from './ScoreFlyUp';

const flySounds: Readonly<Record<number, number>> = { [Item.DIAMONDS]: 102, [Item.BOX_TICKET]: 103 };
const FLYING_ICONS = 5;
const FLY_TIME = 800;
/** Counts wait no longer for an animation that never ends, as after a refused sale. */
const LONGEST_WAIT = 3000;
const MALL = { functionId: 1016, bubbleText: 11820 };

/** The equipment panel, as far as the main screen knows it. */
export interface EquipmentPanel extends BaseBox {
  /** Where the experience of a sale flies to. */
  miracleManualBtn: Sprite;
  updateNumWithAnim(): void;
}

/**
 * The main screen, for all other features. Raises "Event_Is_Show_Main_UI", "ON_CLICK_EQUIP", "ON_CLICK_SELL" and
 * "ON_BACKGROUND_INFO_CHANGE".
 */
export class MainTopControl extends EventDispatcher {
  static get ins() {
    return single(MainTopControl);
  }

  /** Null until the main screen opens. */
  mainTopBox: MainInterfaceTopUI | null = null;
  /** Docked last, also while it is taken out. */
  equipMainPanel: EquipmentPanel | null = null;

  readonly protocol = new MainSceneProtocol();
  private readonly functions = new FunctionOpening();
  /** Function → the one in whose list it stands. */
  readonly bindParentObj: Record<number, number | undefined> = {};
  private readonly flyUp = new ScoreFlyUp();
  private readonly bubbleTxtMap = new Map<number, string>();
  private _isShowMainUI = true;
  private _isWaitAnim = false;
  /** Panels that came before the main screen showed. */
  private _menu: BaseBox | null = null;
  private _newRewardBox: BaseBox | null = null;
  /** The last known score; null until the main screen opens. */
  private curBattleScore: number | null = null;

  constructor() {
    super();
    UserObj.ins.playerInfo.on('UPDATE_BATTLE_SCORE', this, this.onUpdateBattleScore);
  }

  open() {
    if (!this.mainTopBox) {
      this.mainTopBox = new MainInterfaceTopUI();
      this.mainTopBox.on('box_show', this, this.showMain);
    }
    this.mainTopBox.open();
    this.curBattleScore = UserObj.ins.playerInfo.fightPower.toNumber();
  }
  /** After a login, or one anew after a cut. */
  reLogin() {
    this.endWait();
    this.mainTopBox?.reLogin();
  }
  updateChangeMap(flag = true) {
    this.mainTopBox?.updateChangeMap(flag);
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

  get isShowMainUI(): boolean {
    return this._isShowMainUI;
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

  setMainTopChatContent(message: SM_Chat | null) {
    ChatModel.lastShowMsg = message;
    CommonModel.ins.event('SHOW_CHAT', { chatMsg: message });
  }

  /** Shows a few words over a function's button; none takes them away. */
  setBubbleTxt(functionId: number, text?: string | null) {
    if ((text || undefined) === this.bubbleTxtMap.get(functionId)) return;
    if (text) this.bubbleTxtMap.set(functionId, text);
    else this.bubbleTxtMap.delete(functionId);
    GameMenuControl.ins.getBtn(functionId)?.showOrHideBubble();
  }
  getBubbleTxt(functionId: number): string | undefined {
    return this.bubbleTxtMap.get(functionId);
  }
  showMallButtonBubble() {
    if (UIOperUtil.checkOpen(MALL.functionId)) this.setBubbleTxt(MALL.functionId, Lan.getLan(MALL.bubbleText));
  }

  /** The player's character is opening a box. */
  get isPlayingOpenBoxAnim(): boolean {
    return this.mainTopBox?.isPlayingOpenBoxAnim() ?? false;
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
  gotoAndInteractNpc(npcId: number, params: object | null = null) {
    this.mainTopBox?.mainNpcHandler?.clickNpc(npcId, params);
  }
  addDrag(target: Sprite, isInParent = false) {
    this.mainTopBox?.dragTestHandler?.addDrag(target, isInParent);
  }
  removeDrag(target: Sprite) {
    this.mainTopBox?.dragTestHandler?.removeDrag(target);
  }

  /** Coins or goods fly to their counts, which keep still meanwhile and then show all that has changed. */
  get isWaitAnim(): boolean {
    return this._isWaitAnim;
  }
  set isWaitAnim(value: boolean) {
    const isOver = this._isWaitAnim && !value;
    this._isWaitAnim = value;
    if (value) timer.once(LONGEST_WAIT, this, this.endWait);
    else timer.clear(this, this.endWait);
    if (!isOver) return;
    this.updateNumWithAnim();
    for (const itemId of [Item.DIAMONDS, Item.COINS]) this.getCurrencyCell(itemId)?.updateNumWithAnim();
  }
  private endWait() {
    this.isWaitAnim = false;
  }

  getCurrencyCell(itemId: number): CurrencyCell | null {
    return this.mainTopBox?.getCurrencyCell(itemId) ?? null;
  }
  /** Lets gained gold or box tickets fly into their count. */
  showFlyAnim(itemId: number, gain: number) {
    const sound = flySounds[itemId];
    if (!sound) return;
    this.isWaitAnim = true;
    for (let i = 0; i < FLYING_ICONS; i++) FlyAnimCell.fly(itemId);
    const before = Math.max(BagModel.ins.getItemNumByModelId(itemId) - gain, 0);
    if (itemId === Item.BOX_TICKET) NewBoxControl.ins.panelTop?.forceSetNum(before);
    else this.getCurrencyCell(itemId)?.forceSetNum(before);
    GSoundManager.ins.playSound(sound);
    timer.once(FLY_TIME, this, this.endFlight, [itemId, gain], false);
  }
  private endFlight(itemId: number, gain: number) {
    this.isWaitAnim = false;
    if (itemId === Item.BOX_TICKET) NewBoxControl.ins.panelTop?.updateNumWithAnim(gain);
  }

  onUpdateBattleScore() {
    const score = UserObj.ins.playerInfo.fightPower.toNumber();
    const { curBattleScore } = this;
    this.curBattleScore = score;
    if (curBattleScore !== null && curBattleScore !== score) this.showFightNumChange(score, curBattleScore);
  }
  showFightNumChange(score: number, oldScore: number) {
    this.flyUp.add(score, oldScore);
  }
  /** Only changes of the battle score have a banner. */
  addFlyAction(record: FlyRecord) {
    if (record.type === SCORE_CHANGE) this.flyUp.play(record);
  }

  /** The buttons of the first functions are still coming. */
  get isFirstCheck(): boolean {
    return this.functions.isFirstCheck;
  }
  /** Opens functions as the server says. */
  setOpenButton(records: readonly OpenId[] | null) {
    this.functions.open(records);
  }
  openActivityIcon(records: readonly OpenId[] | null) {
    this.setOpenButton(records);
  }
  setCloseButton(functionIds: readonly number[], isTimeCleared = true) {
    this.functions.close(functionIds, isTimeCleared);
  }
  closeActivityIcon(functionIds: readonly number[]) {
    this.setCloseButton(functionIds);
  }
  /** Whether the feature of that type may open now; tells the player why not. */
  clickButton(type: number): boolean {
    return this.functions.enter(type);
  }
  /** For taps that `clickButton` does not note. */
  noteClick(row: BUTTONSORTRESOURCE) {
    this.functions.noteClick(row);
  }
  isNotedByEntering(row: BUTTONSORTRESOURCE): boolean {
    return this.functions.isNotedByEntering(row);
  }
  sendClickRecord(functionId: number) {
    this.functions.protocol.sendClickBtn(functionId);
  }
  /** Asks the server for the data of functions. */
  reqFunction(functionIds: number[]) {
    this.functions.protocol.reqFunction(functionIds);
  }
  /** Celebrates a function that has opened. */
  showFcOpenEffView(row: BUTTONSORTRESOURCE) {
    this.functions.effects.add(row);
  }

  /** For callers that report these; the main screen follows its data by itself. */
  setRechargeRedTip() {}
  updateCoin() {}
  refresh() {}
  showFightEff() {}
  onRechargeSuccess() {}
}

function dock(panel: BaseBox | null, place: Box) {
  if (panel && panel.parent !== place) place.addChildAt(panel, 0);
}

function undock(panel: BaseBox, place: Box | undefined) {
  if (panel.parent === place) panel.removeSelf();
}
