import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { DayMark } from 'com/utils/DayMark';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { LocalStorage, single } from 'engine';
import { EliteMonsterCfgObj } from '../model/EliteMonsterCfgObj';
import { EliteMonsterModel } from '../model/EliteMonsterModel';

const ELITE_FUNCTION = 30068;
const DRAW_FUNCTION = 30069;
const AWAKENING_FUNCTION = 30054;
const SLOTS = [0, 1, 2];
/** With a slot's number: where the device notes who has had an elite in that slot. */
const SLOT_MARK = 'EliteMonster';

/** Opens the screens of the elite monsters and keeps their red dots. */
export class EliteMonsterController {
  static get ins() {
    return single(EliteMonsterController);
  }

  // The screens read these when they open.
  _openInfoEliteId = 0;
  _editSquadId = 0;
  _openSuitTipId = 0;

  private readonly videoMark = new DayMark('EliteVideoRed', () => this.checkCallRed());

  constructor() {
    BagModel.ins.GetSoulSpiritBag().on('BAG_UPDATE', this, this.checkInfoRed);
    BagModel.ins.on('BAG_UPDATE', this, this.checkCallRed);
    UserObj.ins.playerInfo.on('update_lv', this, this.checkStationRed);
    GlobalData.dispatcher.on('LEVEL', this, this.checkStationRed);
  }

  openMainView(tab = 0) {
    open('ElitemonsterMainBottomPanel', [tab]);
  }
  openEliteMonsterUpLvSuccess() {
    open('EliteMonsterUpLvSuccess');
  }
  openEliteMonsterSuccess() {
    open('EliteMonsterSuccess');
  }
  openInfoView(eliteId: number, param?: unknown) {
    this._openInfoEliteId = eliteId;
    open('EliteMonsterInfoView', param);
  }
  openNoteView() {
    open('EliteMonsterSkillDetailView');
  }
  openSquadSwitch() {
    open('EliteMonsterSquadSwitchView');
  }
  /** Edits the active squad unless another is named. */
  openEditView(squadId = 0) {
    this._editSquadId = squadId || (EliteMonsterModel.ins.eliteMonsterPlayerInfo?.squadId ?? 0);
    open('EliteMonsterEditView');
  }
  openSuitView() {
    open('EliteMonsterSuitView');
  }
  openSuitTipView(suitId: number) {
    this._openSuitTipId = suitId;
    open('EliteMonsterSuitTipView');
  }
  openLotteryView() {
    open('EliteMonsterLotteryView');
  }
  openRefreshView() {
    open('EliteMonsterRefreshView');
  }
  openRewardView(param?: unknown) {
    open('EliteMonsterLotteryRewardView', param);
  }
  openSpecialAttrTip() {
    open('ElitemonsterAwakenAttrPanel');
  }

  checkRed() {
    this.checkInfoRed();
    this.checkSuitRed();
    this.checkCallRed();
    this.checkStationRed();
  }
  checkInfoRed() {
    ReddotControl.ins.SetValue(ReddotConst.ELITE_INFO, this.checkEliteInfoRed());
  }
  checkSuitRed() {
    ReddotControl.ins.SetValue(ReddotConst.ELITE_SUIT, this.checkEliteSuitRed());
  }
  checkCallRed() {
    ReddotControl.ins.SetValue(ReddotConst.ELITE_CALL, this.checkEliteCallRed());
  }
  checkStationRed() {
    ReddotControl.ins.SetValue(ReddotConst.ELITE_STATION, this.checkEliteStationRed());
  }
  checkSpecialRed() {
    ReddotControl.ins.SetValue(
      ReddotConst.ELITE_SPECIAL,
      this.checkIsEliteSpecialOpen() && this.checkEliteSpecialRed(),
    );
  }

  checkEliteInfoRed(): boolean {
    return isOpen() && EliteMonsterCfgObj.ins.eliteMonsterIds.some((id) => EliteMonsterModel.ins.canLevelUp(id));
  }
  checkEliteSuitRed(): boolean {
    return isOpen() && EliteMonsterCfgObj.ins.suitIds.some((id) => EliteMonsterModel.ins.canRaiseSuit(id));
  }
  checkEliteCallRed(): boolean {
    if (!isOpen()) return false;
    const draw = LotteryCfgObj.ins.GetCfgByButtonId(DRAW_FUNCTION);
    return this.isNotRedToday() || (draw !== undefined && BagModel.ins.getItemNumByModelId(draw.itemId) > 0);
  }
  checkEliteStationRed(): boolean {
    const model = EliteMonsterModel.ins;
    if (!isOpen() || !model.eliteMonsterPlayerInfo) return false;
    const isUnlocked = (slot: number) => UserObj.ins.playerInfo.level >= (model.getEliteSlotConds()[slot] ?? Infinity);
    const isEmpty = (slot: number) => (model.getSlots().get(slot) ?? 0) <= 0;
    return SLOTS.some((slot) => isUnlocked(slot) && isEmpty(slot) && this.hasStationRed(slot));
  }
  checkEliteSpecialRed(): boolean {
    return EliteMonsterModel.ins.getEliteSpecialRed();
  }
  checkIsEliteSpecialOpen(): boolean {
    return UIOperUtil.checkOpen(AWAKENING_FUNCTION);
  }

  /** A slot that has held an elite asks for none again. */
  setInStation(slot: number) {
    LocalStorage.setItem(SLOT_MARK + slot, ownId());
  }
  hasStationRed(slot: number): boolean {
    return LocalStorage.getItem(SLOT_MARK + slot) !== ownId() && EliteMonsterModel.ins.getEliteMonsterCount() > slot;
  }

  get storageStr(): string {
    return this.videoMark.key;
  }
  /** Whether the player is still to be reminded of today's draw for a video. */
  isNotRedToday(): boolean {
    return VideoRewardModel.ins.isVideoOpen() && !this.videoMark.isSet;
  }
  set isRedToday(isSeen: boolean) {
    if (isSeen && this.isNotRedToday()) this.videoMark.set();
  }
}

function open(screen: string, ...param: unknown[]) {
  UIManager.ins.openModuleByName(`sub.elitemonster.view.${screen}`, '', ...param);
}

function isOpen(): boolean {
  return UIOperUtil.checkOpen(ELITE_FUNCTION);
}

function ownId(): string {
  return String(UserObj.ins.playerInfo.personId);
}
