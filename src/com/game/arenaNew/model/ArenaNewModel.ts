/*
 * Keeps what the server last said about both arenas and derives tickets, the price and the red
 * dots from it. A Receive method first stores its message and then updates dots, raises an event
 * or opens a screen, so whoever reacts reads the new state. Most dots also depend on
 * ArenaNewControl, which knows whether an arena is open and in season. The own rank takes a path
 * of its own: setPopBtnHandler sends a request and leaves a callback, which runs when
 * ReceiveMyRank gets the answer.
 */
import { defencesIn, SeenDefences } from 'com/game/arena/model/SeenDefences';
import { ticketLimit } from 'com/game/arena/model/ticketLimit';
import { BagModel } from 'com/game/bag/model/BagModel';
import { canBuySomething } from 'com/game/mall/model/canBuySomething';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type * as champion from 'com/zkProtocol/arenaNew';
import type * as copy from 'com/zkProtocol/newarenacopy';
import { EventDispatcher, type Handler, LocalStorage, single } from 'engine';
import { ArenaFunction, COPY_COIN, COPY_SHOP } from '../constants';
import { ArenaNewControl } from '../control/ArenaNewControl';
import { ArenaNewProtocol } from '../protocol/ArenaNewProtocol';

/**
 * The item and cost constants are keys for ConfigValueHelper, not the item ids and the price
 * themselves.
 */
const TICKET_ITEM = 99364;
const COPY_TICKET_ITEM = 107016;
const TICKET_LIMIT = 99377;
const CHALLENGE_COST = 99378;

type FightResult = champion.SM_ArenaChallengeResult | copy.SM_ArenaChallengeResult_Copy;

/**
 * Records, the list of kings and the own rank raise none of these: they change a dot, open a
 * screen or run the waiting callback.
 */
type Events =
  | 'ArenaRankFresh'
  | 'ArenaTicketFresh'
  | 'ArenaFightResult'
  | 'ArenaChangeStage'
  | 'Copy_ArenaRankFresh'
  | 'Copy_ArenaChallengFresh'
  | 'Copy_ArenaChangeStage';

/** The last message of each kind from the champion arena and from its copy, and their red dots. */
export class ArenaNewModel extends EventDispatcher<Events> {
  static get ins() {
    return single(ArenaNewModel);
  }

  /**
   * Null until the first message of its kind; each later one replaces the whole object. The
   * getters below turn null into 0.
   */
  OpenArenaData: champion.SM_OpenArenaRank | null = null;
  FreshArenaTargetData: champion.SM_FreshArenaTarget | null = null;
  ArenaKingListData: champion.SM_OpenArenaKingRank | null = null;
  ArenaNewStageData: champion.SM_ChangeArenaLevel | null = null;
  ArenaRecordData: champion.SM_ArenaRecords | null = null;
  ArenaMyRankData: champion.SM_MyArenaRank | null = null;

  CopyOpenArenaData: copy.SM_OpenArenaRank_Copy | null = null;
  FreshArenaCopyTargetData: copy.SM_FreshArenaTarget_Copy | null = null;
  ArenaCopyNewStageData: copy.SM_ChangeArenaLevel_Copy | null = null;
  ArenaCopyRecordData: copy.SM_ArenaRecords_Copy | null = null;

  /** Of either arena. */
  ArenaFightResultData: FightResult | null = null;

  /** These three are the screens' own. */
  CurrentChallengePlayerVo: champion.SimplePlayerShowVo | null = null;
  isRobot = false;
  isFirstReceiveData = true;

  /** Waits for the own rank. */
  MainPopBtnHandler: Handler | null = null;

  /**
   * 0 means not read yet. The getters use ||=, so a configured value is looked up once, while a 0
   * is looked up again next time.
   */
  private _ticketItemId = 0;
  private _copytItemId = 0;
  private _cost: string | 0 = 0;

  /**
   * The defences are passed as a function because no records have arrived when this field is set
   * up; each call reads the latest message.
   */
  private readonly defences = new SeenDefences(
    'arenaNormalReadedDefenseRecordNum',
    ReddotConst.ARENA_NORMAL_DEFENSE_RECORD,
    () => defencesIn(this.ArenaRecordData?.records),
  );
  private readonly copyDefences = new SeenDefences(
    'copyArenaNormalReadedDefenseRecordNum',
    ReddotConst.ARENA_NORMAL_DEFENSE_RECORD_COPY,
    () => defencesIn(this.ArenaCopyRecordData?.records),
  );

  constructor() {
    super();
    // The shop's dot depends on what the player owns, so a change of the coins or of the bag
    // checks it again.
    UserObj.ins.playerInfo.on(`UPDATE_COIN_TYPE_${COPY_COIN}`, this, this.checkRed);
    BagModel.ins.on('BAG_UPDATE', this, this.checkRed);
  }

  ReceiveOpenArenaData(message: champion.SM_OpenArenaRank) {
    this.OpenArenaData = message;
    this.event('ArenaRankFresh');
  }
  ReceiveFreshArena(message: champion.SM_FreshArenaTarget) {
    this.FreshArenaTargetData = message;
    this.UpdateReddot();
    this.event('ArenaTicketFresh');
  }
  /**
   * Serves both arenas. The result is stored before the event and before the screen opens, since
   * neither is handed the message.
   */
  ReceiveFightResData(message: FightResult) {
    this.ArenaFightResultData = message;
    this.event('ArenaFightResult');
    ArenaNewControl.ins.openArenaFightResult();
  }
  ReceiveKingResData(message: champion.SM_OpenArenaKingRank) {
    this.ArenaKingListData = message;
    ArenaNewControl.ins.OpenArenaKingList();
  }
  ReceiveArenaNewStageData(message: champion.SM_ChangeArenaLevel) {
    this.ArenaNewStageData = message;
    this.event('ArenaChangeStage');
  }
  ReceiveRecordData(message: champion.SM_ArenaRecords) {
    this.ArenaRecordData = message;
    this.UpdateDefenseLogRed();
  }
  ReceiveMyRank(message: champion.SM_MyArenaRank) {
    this.ArenaMyRankData = message;
    this.doPopBtnHandler();
  }

  ReceiveCopyOpenArenaData(message: copy.SM_OpenArenaRank_Copy) {
    this.CopyOpenArenaData = message;
    this.event('Copy_ArenaRankFresh');
  }
  ReceiveCopyFreshArena(message: copy.SM_FreshArenaTarget_Copy) {
    this.FreshArenaCopyTargetData = message;
    this.UpdateCopyReddot();
    this.event('Copy_ArenaChallengFresh');
  }
  ReceiveCopyArenaNewStageData(message: copy.SM_ChangeArenaLevel_Copy) {
    this.ArenaCopyNewStageData = message;
    this.event('Copy_ArenaChangeStage');
  }
  ReceiveCopyRecordData(message: copy.SM_ArenaRecords_Copy) {
    this.ArenaCopyRecordData = message;
    this.CopyUpdateDefenseLogRed();
  }

  /** The champion arena's stage. */
  GetLevel(): number {
    return this.OpenArenaData?.levelId ?? 0;
  }
  get historyWin(): number {
    return this.FreshArenaTargetData?.historyWin ?? 0;
  }
  getRefreshTime(): number {
    return this.FreshArenaTargetData?.refreshTime.toNumber() ?? 0;
  }
  getCopyRefreshTime(): number {
    return this.FreshArenaCopyTargetData?.refreshTime.toNumber() ?? 0;
  }

  get ticketItemId(): number {
    this._ticketItemId ||= ConfigValueHelper.getInteger(TICKET_ITEM);
    return this._ticketItemId;
  }
  get copyTItemId(): number {
    this._copytItemId ||= ConfigValueHelper.getInteger(COPY_TICKET_ITEM);
    return this._copytItemId;
  }
  /**
   * Whatever the name useTime suggests, it is treated as tickets in hand: above 0 the challenge
   * dot may light, and at the limit no more can be held.
   */
  getTicketNum(): number {
    return this.FreshArenaTargetData?.useTime ?? 0;
  }
  getCopyTicketNum(): number {
    return this.FreshArenaCopyTargetData?.useTime ?? 0;
  }
  getTicketLimitNum(): number {
    return ticketLimit(TICKET_LIMIT);
  }
  /** The player has as many challenge tickets as he can hold. */
  isLimitChallengeTicket(): boolean {
    return this.getTicketNum() >= this.getTicketLimitNum();
  }
  /** The amount of the configured price, as the text that it is there. */
  getChallengeCost(): string | 0 {
    // Takes the second of the parts between colons in the first entry: '3:200' gives the text
    // '200'. No entry, or one without a colon, gives 0.
    this._cost ||= ConfigValueHelper.getArray(CHALLENGE_COST)[0]?.value.split(':')[1] ?? 0;
    return this._cost;
  }

  /** Asks for the own rank and hands it to the callback; none only drops the one that waits. */
  setPopBtnHandler(callback: Handler | null) {
    // A callback that still waits is released without being run, so only the latest one hears of
    // the rank.
    this.MainPopBtnHandler?.recover();
    this.MainPopBtnHandler = callback;
    if (callback) ArenaNewProtocol.ins.SendOpenArenaRank();
  }
  doPopBtnHandler() {
    const callback = this.MainPopBtnHandler;
    if (!callback) return;
    // Cleared before the callback runs: it may call setPopBtnHandler itself, and clearing
    // afterwards would lose the new one.
    this.MainPopBtnHandler = null;
    // One that runs once releases itself, and may be someone else's by then.
    const releasesItself = callback.once;
    callback.runWith(this.ArenaMyRankData?.myRank ?? 0);
    if (!releasesItself) callback.recover();
  }

  UpdateReddot() {
    // Both conditions count: 3 tickets after the season leave the dot out, and so do 0 tickets
    // during it.
    const canChallenge = ArenaNewControl.ins.IsFunctionValid() && this.getTicketNum() > 0;
    ReddotControl.ins.SetValue(ReddotConst.ARENA_NORMAL_CHALLENGE, canChallenge);
    this.UpdateDefenseLogRed();
  }
  UpdateDefenseLogRed() {
    this.defences.updateDot(ArenaNewControl.ins.IsFunctionValid());
  }
  OnReadDefenseLog() {
    this.defences.markAsRead();
  }

  /**
   * Does for the copy arena what UpdateReddot does for the champion arena, and checks the shop as
   * well.
   */
  UpdateCopyReddot() {
    const canChallenge = ArenaNewControl.ins.IsCopyFunctionValid() && this.getCopyTicketNum() > 0;
    ReddotControl.ins.SetValue(ReddotConst.ARENA_NORMAL_CHALLENGE_COPY, canChallenge);
    this.CopyUpdateDefenseLogRed();
    this.checkRed();
  }
  CopyUpdateDefenseLogRed() {
    this.copyDefences.updateDot(ArenaNewControl.ins.IsCopyFunctionValid());
  }
  CopyOnReadDefenseLog() {
    this.copyDefences.markAsRead();
  }
  /** The dot of the copy arena's shop. */
  checkRed() {
    // The season is not asked for, so this dot can stay lit when the copy arena's season is over.
    const canBuy = UIOperUtil.checkOpen(ArenaFunction.COPY_SHOP) && canBuySomething(COPY_SHOP, COPY_COIN);
    ReddotControl.ins.SetValue(ReddotConst.ARENA_NORMAL_SHOP_COPY, canBuy);
  }

  /** Where the screens mark records of the log, by their times. */
  get logRedStorageKey(): string {
    // The person's id keeps the marks of several characters on one device apart.
    return `Arena_New_Log${UserObj.ins.playerInfo.personId}`;
  }
  getLogRed(): boolean {
    // Marks are looked up by the record's time as text, and only a 1 counts: a mark of 1 under
    // '170' and a record of time 170 give true. No stored marks or no records give false.
    const marks: Record<string, number> | null = LocalStorage.getJSON(this.logRedStorageKey);
    return this.ArenaRecordData?.records.some(({ time }) => marks?.[time.toString()] === 1) ?? false;
  }
}
