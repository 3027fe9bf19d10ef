import type { long } from 'com/common/connect/utils/long';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipType } from 'com/game/equip/EquipType';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { boxTicket, NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { TreasureBoxProtocol } from 'com/game/treasureBox/protocol/TreasureBoxProtocol';
import { TreasureBoxCompareView } from 'com/game/treasureBox/view/TreasureBoxCompareView';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import type { Equipment } from 'com/zkProtocol/item';
import type { SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import { EventDispatcher, Handler, single, timer } from 'engine';
import { BoxTimes } from './BoxTimes';
import {
  type AttributeChoice,
  attributeChoices,
  type QualityChoice,
  qualityChoices,
  readBoxCounts,
  readSwitch,
  writeSwitch,
} from './boxChoices';

const settingsScreen = 'sub.treasureBox.view.TreasureBoxDelegatePanel';
const rareItems = 100136;
const [fightAttributes, resistanceAttributes] = [100118, 100119];
const modeStopped = 1000105;
/** From this kind on panels cover the main screen. */
const coveringKind = 260;
const reopenDelay = 300;

/**
 * Opens boxes, and knows what the player asks of their pieces when they open by themselves. Raises
 * "AUTO_DELEGATE_CHANGE", "ON_REQ_OPEN_BOX" and "ON_DOUBLE_TIME_CHANGE".
 */
export class TreasureBoxControl extends EventDispatcher {
  static get ins() {
    return single(TreasureBoxControl);
  }

  readonly protocol = new TreasureBoxProtocol();
  /** What the server told last; conditions of the tables ask for the level in it. */
  mainBoxInfo: SM_MainBoxInfo | null = null;
  /** When the button last opened a box, in the server's milliseconds. */
  lastHandleTimeMS = 0;
  /** Sold since the equipment panel last showed the experience for it. */
  lastSellEquipmentArr: Equipment[] | null = null;
  /** The piece that the server did not let the player put on. */
  refusedObjId: long | null = null;
  /** Null until it first opens. */
  treasureBoxCompareView: TreasureBoxCompareView | null = null;
  private _isAutoOpen = false;
  private rareEquipment: Set<number> | null = null;
  private lastStartQuality = 0;
  private qualityChoices: QualityChoice[] | null = null;
  private fightChoices: AttributeChoice[] | null = null;
  private resistanceChoices: AttributeChoice[] | null = null;

  constructor() {
    super();
    // Written down, so that a player keeps what he has played with.
    for (const name of ['isAutoDissolve', 'isTicketToggle', 'isBattleScoreToggle', 'isAnd'] as const) {
      this[name] = readSwitch(name);
    }
    BattleMapControl.ins.on('BATTLE_MAP_OPEN_CHANGE', this, this.onBattleMapChange);
    PopManager.ins.on('hide_complete', this, this.autoOpenCompareView);
    PopManager.ins.on('show_complete', this, this.uncoverPanels);
  }

  updateMainBoxInfo(info: SM_MainBoxInfo) {
    this.mainBoxInfo = info;
  }
  /** The piece that waits for the player's choice. */
  getBoxFreeEquipment(): Equipment | null {
    return NewBoxModel.ins.getBoxFreeEquipment();
  }
  /** Tickets left. */
  getBoxRemainCount(): number {
    return BagModel.ins.getItemNumByModelId(boxTicket);
  }

  /** Asks for so many boxes, or as many as there are tickets; false when it asked for none. */
  openBox(count: number): boolean {
    const boxes = Math.min(count, this.getBoxRemainCount());
    if (!(boxes > 0) || !BagModel.ins.checkIsEnough(boxTicket, boxes)) return false;
    this.protocol.OpenMainBox(boxes);
    this.event('ON_REQ_OPEN_BOX');
    return true;
  }
  resetHandleTime() {
    this.lastHandleTimeMS = ToolKit.getServerTimeMS();
  }

  /** The slot, the quality and the item. */
  getEquipInfoByItemModelId(itemId: number): [slot: number, quality: number, itemId: number] {
    return [EquipType.itemId2EquipType(itemId), BagCfgObj.ins.getItemById(itemId)?.quality ?? 0, itemId];
  }
  getTimes(piece: Equipment): number | undefined {
    return BoxTimes.ins.getTimes(BagCfgObj.ins.getItemById(piece.itemModelId)?.quality ?? 0);
  }
  /** For screens that tell how long boxes take: see `BoxTimes`. */
  get quality2Times() {
    return BoxTimes.ins.quality2Times;
  }
  get times2TimeArr() {
    return BoxTimes.ins.times2TimeArr;
  }
  get times2TotalTimeSec() {
    return BoxTimes.ins.times2TotalTimeSec;
  }
  get times2TimeArrSpeedUp() {
    return BoxTimes.ins.times2TimeArrSpeedUp;
  }
  get times2TotalTimeSecSpeedUp() {
    return BoxTimes.ins.times2TotalTimeSecSpeedUp;
  }
  isRareEquipment(itemId: number): boolean {
    this.rareEquipment ??= new Set(ConfigValueHelper.getArray(rareItems).map(Number));
    return this.rareEquipment.has(itemId);
  }

  /** Boxes are being opened one after the other. */
  get isAutoOpen(): boolean {
    return this._isAutoOpen;
  }
  /** Boxes open at the desk only, so the character may have to walk there first. */
  startAutoOpenBox() {
    if (this._isAutoOpen || !BagModel.ins.checkIsEnough(boxTicket)) return;
    this.closeDelegatePanel();
    const walk = MainTopControl.ins.mainTopBox?.mainSceneMoveHandler;
    if (!walk || walk.isInOpenBoxPos()) this.setAutoOpen(true);
    else walk.openBoxMove(Handler.create(this, this.setAutoOpen, [true]));
  }
  stopAutoOpenBox(isNoticeShown = true) {
    if (!this._isAutoOpen) return;
    this._isAutoOpen = false;
    if (isNoticeShown) NoticeControl.ins.noticeConfig(modeStopped);
    this.event('AUTO_DELEGATE_CHANGE');
  }
  /** Stops for want of tickets, and shows how to get some. */
  stopWithoutTickets() {
    BagModel.ins.checkIsEnough(boxTicket);
    this.stopAutoOpenBox(false);
    PushGiftControl.ins.reqAddGift(PushGiftModel.EQUIP_BUILDING);
  }

  /** A piece taken off for a new one is sold at once. */
  get isAutoDissolve(): boolean {
    return readSwitch('isAutoDissolve');
  }
  set isAutoDissolve(isOn: boolean) {
    writeSwitch('isAutoDissolve', isOn);
  }
  /** The mode stops when the arena's tickets are full. */
  get isTicketToggle(): boolean {
    return readSwitch('isTicketToggle');
  }
  set isTicketToggle(isOn: boolean) {
    writeSwitch('isTicketToggle', isOn);
  }
  /** Pieces have to raise the battle score. */
  get isBattleScoreToggle(): boolean {
    return readSwitch('isBattleScoreToggle');
  }
  set isBattleScoreToggle(isOn: boolean) {
    writeSwitch('isBattleScoreToggle', isOn);
  }
  /** Score and attributes have to be right, not just one of them. */
  get isAnd(): boolean {
    return readSwitch('isAnd');
  }
  set isAnd(isOn: boolean) {
    writeSwitch('isAnd', isOn);
  }
  /** The hammer falls twice as fast, as long as the player has a month card. */
  get isSpeedToggle(): boolean {
    return readSwitch('isSpeedToggle') && GiftBagModel.ins.hasMonthCard();
  }
  setSpeedToggle(isOn: boolean) {
    writeSwitch('isSpeedToggle', isOn);
  }
  get isOpenBoxCountToggle(): boolean {
    return readSwitch('isOpenBoxCountToggle');
  }
  setOpenBoxCountToggle(isOn: boolean) {
    writeSwitch('isOpenBoxCountToggle', isOn);
  }

  /** How many boxes the player can have opened at once. It changes as cards come and go. */
  get openBoxCountArr(): number[] {
    return [1, ...readBoxCounts()];
  }
  /** How many boxes the mode opens with one request. The list can be shorter than when the player chose. */
  get openBoxCount(): number {
    if (!this.isOpenBoxCountToggle) return 1;
    return this.openBoxCountArr[this.getSelectValue(ClientSettingId.Box_EachNum)] ?? this.openBoxCountArr.at(-1)!;
  }

  getSelectValue(settingId: number): number {
    return Math.max(ClientSettingId.getValue(settingId), 0);
  }

  /** Whether the player wants to see a piece before it is sold. */
  isEquipmentSatisfy(piece: Equipment | null): boolean {
    if (!piece) return false;
    const row = BagCfgObj.ins.getItemById(piece.itemModelId);
    const lowest = this.getSelectValue(ClientSettingId.Box_EquipQuality) + Math.max(NewBoxModel.ins.startQuality, 1);
    if (row && row.quality < lowest) return false;
    const hasFirst = this.getSelectValue(ClientSettingId.Box_Cond_1) === 1;
    const hasSecond = this.getSelectValue(ClientSettingId.Box_Cond_2) === 1;
    if (this.isBattleScoreToggle) {
      const isGain = EquipControl.ins.getChangeBattleScore(piece) > 0;
      if (isGain && !this.isAnd) return true;
      if (!isGain && (this.isAnd || (!hasFirst && !hasSecond))) return false;
    }
    const { Box_Cond_1_Val, Box_Cond_1_Val2, Box_Cond_2_Val, Box_Cond_2_Val2 } = ClientSettingId;
    if (hasFirst && this.checkIsEnoughAttr(Box_Cond_1_Val, Box_Cond_1_Val2, piece)) return true;
    if (hasSecond) return this.checkIsEnoughAttr(Box_Cond_2_Val, Box_Cond_2_Val2, piece);
    return !hasFirst;
  }

  /** Whether the piece has the attributes that two settings choose. */
  checkIsEnoughAttr(fightSetting: number, resistanceSetting: number, piece: Equipment): boolean {
    const fight = this.getSelectValue(fightSetting);
    const resistance = this.getSelectValue(resistanceSetting);
    return (
      (fight === 0 || this.isEquipHasExAttr(this.ExAttrConfig, fight, piece)) &&
      (resistance === 0 || this.isEquipHasExAttr(this.ExAttrConfig2, resistance, piece))
    );
  }
  isEquipHasExAttr(choices: readonly AttributeChoice[], index: number, piece: Equipment | null): boolean {
    const choice = choices[index];
    return Boolean(choice && piece?.excellentData?.attributes?.has(choice.id));
  }

  /** The qualities that the player can ask for, from the lowest that the box gives. */
  get DelegateQualityConfig(): readonly QualityChoice[] {
    const { startQuality, highestQuality } = NewBoxModel.ins;
    if (startQuality !== this.lastStartQuality) this.qualityChoices = null;
    this.lastStartQuality = startQuality;
    this.qualityChoices ??= qualityChoices(Math.max(startQuality, 1), highestQuality);
    return this.qualityChoices;
  }

  get ExAttrConfig(): readonly AttributeChoice[] {
    this.fightChoices ??= attributeChoices(fightAttributes);
    return this.fightChoices;
  }
  get ExAttrConfig2(): readonly AttributeChoice[] {
    this.resistanceChoices ??= attributeChoices(resistanceAttributes);
    return this.resistanceChoices;
  }

  openDelegatePanel() {
    UIManager.ins.openModuleByName(settingsScreen);
  }
  closeDelegatePanel() {
    UIManager.ins.closeModuleByName(settingsScreen);
  }

  /** Shows the piece that waits beside the worn one, as soon as nothing else needs the screen. */
  openCompareView() {
    if (GuideControl1.ins.isForceGuide() || !this.isScreenFree || !this.getBoxFreeEquipment()) return;
    if (MainTopControl.ins.isPlayingOpenBoxAnim) return;
    if (MainTopControl.ins.mainTopBox?.mainSceneMoveHandler?.isWalking) {
      // Until the character has arrived.
      this.autoOpenCompareView();
      return;
    }
    this.treasureBoxCompareView ??= new TreasureBoxCompareView();
    if (this.treasureBoxCompareView.isOpen) this.treasureBoxCompareView.delayUpdateView();
    else this.treasureBoxCompareView.open();
  }
  closeCompareView() {
    if (this.treasureBoxCompareView?.$isWanted) this.treasureBoxCompareView.close();
  }
  compareViewIsOpen(): boolean {
    return this.treasureBoxCompareView?.isOpen ?? false;
  }
  lockCompareView() {
    if (this.compareViewIsOpen()) this.treasureBoxCompareView?.lockCompareView();
  }

  /** The request that the view was locked for is over. */
  releaseCompareView() {
    this.treasureBoxCompareView?.release();
  }

  /** The view comes back a moment after another panel has closed; the player may close the view itself. */
  autoOpenCompareView(closed: BaseBox | null = null) {
    if (closed && closed === this.treasureBoxCompareView) return;
    timer.once(reopenDelay, this, this.reopenCompareView);
  }
  private reopenCompareView() {
    if (PopManager.ins.curBox || (this._isAutoOpen && MainTopControl.ins.isPlayingOpenBoxAnim)) return;
    this.openCompareView();
  }

  /** A panel that was still loading when the view came would lie under it. The view waits until that has closed. */
  private uncoverPanels() {
    const view = this.treasureBoxCompareView;
    if (!view?.isOpen) return;
    const below = PopManager.ins.getMoreThenLayerKindBoxs(coveringKind).filter((box) => box.layerKind < view.layerKind);
    if (below.length > (ChatControl.ins.isOpenChat ? 1 : 0)) view.close();
  }

  /** The chat may stay open beside the view. */
  private get isScreenFree(): boolean {
    if (!MainTopControl.ins.isShowMainUI || BattleMapControl.ins.IsMapPanelOpen()) return false;
    const { curBox } = PopManager.ins;
    if (!curBox || curBox === this.treasureBoxCompareView) return true;
    return PopManager.ins.getMoreThenLayerKindBoxs(coveringKind).length === 1 && ChatControl.ins.isOpenChat;
  }

  private setAutoOpen(isOn: boolean) {
    this._isAutoOpen = isOn;
    this.event('AUTO_DELEGATE_CHANGE');
  }
  private onBattleMapChange() {
    if (BattleMapControl.ins.IsMapPanelOpen()) this.closeCompareView();
    else this.autoOpenCompareView();
  }
}
