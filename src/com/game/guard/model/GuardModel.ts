/*
 * Keeps the state of the player's guards and tells screens and dots when it changes. The records
 * live in guardBagMap by object id; guardPropsList and the selections refer to those same objects,
 * so a server record copied into a held one is seen everywhere at once. Changes to the map go
 * through store or deletePosition and then rebuild, which brings the list and the selections back
 * in line before events are raised. Questions about talents go to a TalentTree built for the
 * occasion, and those about breaks to the helpers in breaks.
 */
import type { GUARDTALENTTYPERESOURCE } from 'ResourceSystem/csv';
import { Params } from 'app';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { long } from 'com/common/connect/utils/long';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { DayMark } from 'com/utils/DayMark';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { GeniusPointInfoVO, SingleGeniusInfoVO } from 'com/zkProtocol/genius';
import type { SellGuardVO, SM_DispatchGuardInfo, SM_GuardWishfulInfo } from 'com/zkProtocol/guard';
import type { AbstractItem, Guard } from 'com/zkProtocol/item';
import type { ChangeMesg } from 'com/zkProtocol/packet';
import { EventDispatcher, single } from 'engine';
import { GuardFunction, MAIN_POSITION } from '../constants';
import { GuardControl } from '../control/GuardControl';
import { attributeBreaks, canBreak, isBreakOpen, MOST_BREAKS, starCap, starsOfBreaks } from './breaks';
import { updateBreakDot, updateGrowthDots, updateRecruitDot } from './dots';
import { GuardCfgObj } from './GuardCfgObj';
import { TalentTree } from './TalentTree';

/** ["server_server", function]: these servers open the third position with another function. */
const THIRD_POSITION_ELSEWHERE = 101028;
/**
 * Config value with the score that one purchase adds.
 */
const SCORE_OF_PURCHASE = 102303;
/**
 * Config value whose entries read "type_name".
 */
const TYPE_NAMES = 203105;
/**
 * Being in battle outweighs quality as long as quality stays below 100, since 100 times
 * WEIGHT_OF_QUALITY equals this weight.
 */
const WEIGHT_OF_POSITION = 1_000_000_000;
const WEIGHT_OF_QUALITY = 10_000_000;

/** `key` is its cell in the guard bag, by which the server deletes it. */
export type HeldGuard = Guard & { key: string };
/**
 * `index` is the offer's place in the server's list, kept because empty places are dropped from
 * ours.
 */
export type GuardOffer = SellGuardVO & { index: number };
/** By cell. */
type GuardItems = ReadonlyMap<number, AbstractItem>;

type Events =
  | 'UPDATE_GUARDBAGUPDATE'
  | 'UPDATE_LEVEL'
  | 'UPDATE_GUARD_STEPLV'
  | 'UPDATE_GUARD_STARUP'
  | 'UPDATE_GUARDFIGHT'
  | 'UPDATE_GUARDFIGHT_NEW'
  | 'UPDATE_SELECTEDGUARD'
  | 'UPDATE_GUARDSHOP'
  | 'GUARD_SHOP_REFRESH'
  | 'WISH_GUARD_SELECT'
  | 'UPDATE_TRAMMELSIDS'
  | 'UPDATE_GUARDDISPATCH'
  | 'UPDATE_GUARDDISPATCHREWARD'
  | 'UPDATE_UNLOCK_TYPE'
  | 'UP_SINGLEGENIUSINFO';

/** The player's guards, with their shop, bonds, dispatch posts and talents. A selection is always a held record. */
export class GuardModel extends EventDispatcher<Events> {
  static readonly month_card_pos_id = 999;

  static get ins() {
    return single(GuardModel);
  }

  /** Those in battle first, then by quality and kind; of two alike the dispatched one. */
  static sortGuard(a: Guard, b: Guard): number {
    // Each difference counts only if the one before it is 0. A fighter of quality 5 weighs
    // 1,050,000,000 and so comes before an idle guard of quality 6 with 60,000,000.
    return (
      GuardModel.getGuardWeight(b) - GuardModel.getGuardWeight(a) ||
      b.itemModelId - a.itemModelId ||
      Number(GuardModel.ins.isGuardDispatch(b)) - Number(GuardModel.ins.isGuardDispatch(a))
    );
  }
  static getGuardWeight({ battleOn, itemModelId }: Guard): number {
    // An item without a config row ranks as quality 0.
    const quality = BagCfgObj.ins.getItemById(itemModelId)?.quality ?? 0;
    return (battleOn ? WEIGHT_OF_POSITION : 0) + WEIGHT_OF_QUALITY * quality;
  }

  /** By object id. */
  readonly guardBagMap = new Map<string, HeldGuard>();
  /**
   * The records of guardBagMap as an array. Some methods sort it in place and rebuild replaces it,
   * so neither its order nor the array itself should be relied on for long.
   */
  guardPropsList: HeldGuard[] = [];
  /** The guard whose position changed last, be it on or off. */
  _fightGuard: Guard | null = null;

  lifeCardGuarantee = 0;
  /** A screen sets it before a purchase, so that the guard who comes is celebrated. */
  isBuying = false;
  /**
   * Null until the first message about the wish arrives.
   */
  wishInfo: SM_GuardWishfulInfo | null = null;

  /** Bonds in effect. */
  trammelsIds: number[] = [];
  historyGuardItemIds: number[] = [];
  /** Kinds that count as collected, as of `updateActiveGuardIds`. */
  _activeGuardIds: Set<number> | null = null;

  /** By post. */
  dispatchLs = new Map<number, Guard>();
  canDispatchNum = 0;
  dispatchScore = 0;
  /**
   * Number of purchases, from which buyScore is worked out.
   */
  buyTime = 0;
  /** Unlocked dispatch maps. */
  _unlockType: number[] = [];
  /** By post. */
  _unlockGird = new Map<number, boolean>();
  _lastRewardGetTime: long | null = long.ZERO;

  /** Both by object id. */
  readonly geniusInfoMap = new Map<string, SingleGeniusInfoVO | null>();
  readonly talentPointMap = new Map<string, GeniusPointInfoVO | null>();

  // The screens keep these here.
  isOpenGuard = false;
  _starObjectId: long | null = null;
  _starStar = 0;
  _starSpec: unknown = null;
  _stepObjectId: long | null = null;
  _stepSpec: unknown = null;
  /**
   * Reset to null by updateStarUp once the server has answered.
   */
  _starUpConsumeId: long | null = null;
  _callSelectIndex = 0;
  fightGuardfInfo: unknown = null;
  curSelFightGuard: Guard | null = null;

  private _alreadyOpenCellNum = 0;
  /**
   * Like the other selections below, it points to a record in guardBagMap or is null; rebuild
   * keeps it so.
   */
  private _selectedGuard: Guard | null = null;
  private _newSelectedGuard: Guard | null = null;
  private _talentGuard: Guard | null = null;
  private _guardShopLs: GuardOffer[] = [];
  private _reFreeTime: long | null = long.ZERO;
  private _dsipatchReward = 0;
  /**
   * Remembers for the day that the hint at recruiting was seen.
   */
  private readonly recruitHint = new DayMark('GuardVideoRed', updateRecruitDot);

  get alreadyOpenCellNum(): number {
    return this._alreadyOpenCellNum;
  }
  set alreadyOpenCellNum(cells: number) {
    this._alreadyOpenCellNum = cells;
    this.event('UPDATE_GUARDBAGUPDATE');
  }

  get selectedGuard(): Guard | null {
    return this._selectedGuard;
  }
  set selectedGuard(guard: Guard | null) {
    // Callers may pass any record of the guard, such as one from a message. A guard that is not
    // held clears the selection.
    this._selectedGuard = this.held(guard);
    this.event('UPDATE_SELECTEDGUARD');
  }

  /** The guard last put on a position. */
  get newSelectedGuard(): Guard | null {
    return this._newSelectedGuard;
  }
  set newSelectedGuard(guard: Guard | null) {
    this._newSelectedGuard = this.held(guard);
    // Both selections raise the same event, so a listener has to look at the one it shows.
    this.event('UPDATE_SELECTEDGUARD');
    updateGrowthDots();
  }

  /** Takes over the whole collection. */
  initData(items: GuardItems) {
    // store merely adds and replaces, so without this, guards missing from the new collection
    // would stay.
    this.guardBagMap.clear();
    const guards = this.store(items);
    // When no guard in the message is in battle, the former one stays, provided that rebuild still
    // found it among the held.
    this._fightGuard = guards.findLast(({ battleOn }) => battleOn) ?? this._fightGuard;
    // A selection that survived the rebuild is kept, so a renewed collection does not move the
    // player to another guard.
    if (!this._selectedGuard && guards.length > 0) {
      const sorted = this.guardPropsList.sort(GuardModel.sortGuard);
      // The sort puts fighters in front, so this takes the last of them in that order, or the top
      // guard if none fights.
      this.selectedGuard = sorted.findLast(({ battleOn }) => battleOn) ?? sorted[0];
    }
    this.tellContent();
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GUARD_ACTIVITY_DISPATCH);
    updateRecruitDot();
  }

  /** Adds guards, or replaces their records. */
  changeItemNum(items: GuardItems) {
    for (const guard of this.store(items)) {
      // rebuild has already pointed the selection to the new record, so the comparison is true
      // when the selected guard was replaced. Setting it again then serves to raise the event.
      if (!this._selectedGuard || this._selectedGuard === guard) this.selectedGuard = guard;
    }
    this.tellContent();
  }

  updateCounts(changes: readonly ChangeMesg[]) {
    for (const { guid, num } of changes) {
      // Counts for guards that are not held are passed over. A count of 0 removes nothing; that is
      // left to deletePosition.
      const guard = this.getGuard(guid);
      if (guard) guard.num = num;
    }
    this.rebuild();
    this.tellContent();
  }

  /** Removes the guards of these cells. */
  deletePosition(keys: readonly (number | string)[]) {
    // Cells are compared as text, because store writes each key as text.
    const cells = new Set(keys.map(String));
    // Remembered now, since rebuild sets _fightGuard to null if its record is deleted, and the
    // loss could not be noticed afterwards.
    const fighter = this._fightGuard;
    // A Map allows entries to be deleted while it is being walked.
    for (const [id, { key }] of this.guardBagMap) if (cells.has(key)) this.guardBagMap.delete(id);
    this.rebuild();
    // The field is null already; the setter is used for its event and dots.
    if (fighter && !this._fightGuard) this.fightGuardId = null;
    // The first guard left takes over. With none left the selection is set to null, which still
    // raises the event.
    if (!this._selectedGuard) this.selectedGuard = this.guardPropsList[0] ?? null;
    this.event('UPDATE_GUARDBAGUPDATE');
    updateGrowthDots();
  }

  getGuard(objectId: long | null | undefined): HeldGuard | null {
    // Ids are objects, so they are compared by equal and not by identity. A null id matches
    // nothing.
    return this.guardPropsList.find((guard) => objectId?.equal(guard.objectId)) ?? null;
  }
  getGuardById(kind: number): HeldGuard | null {
    // Several guards of one kind may be held; this gives the first in the list's present order.
    return this.guardPropsList.find(({ itemModelId }) => itemModelId === kind) ?? null;
  }
  getPropsItemsByID(objectId: string): HeldGuard | undefined {
    return this.guardBagMap.get(objectId);
  }
  getTypeName(type: number | string): string {
    const entries: readonly string[] = ConfigValueHelper.getArray(TYPE_NAMES);
    // With an entry "3_Wind", both 3 and "3" give "Wind". An unknown type gives an empty name.
    return entries.map((entry) => entry.split('_')).find(([number]) => number === String(type))?.[1] ?? '';
  }

  // Battle positions

  get fightGuard(): Guard | null {
    return this._fightGuard;
  }
  get fightLis(): HeldGuard[] {
    // A new array at each call, so callers may sort it without disturbing guardPropsList.
    return this.guardPropsList.filter(({ battleOn }) => battleOn);
  }
  /** Moves a guard to the position that the record names. The one whom it displaces has a message of its own. */
  set fightGuardId(record: Guard | null) {
    const guard = this.held(record);
    if (guard && record) {
      // The record usually is another object than the held one, so the position must be written
      // over for fightLis and getGuardOnPos to see it.
      guard.battlePos = record.battlePos;
      // Position 0 means not in battle.
      guard.battleOn = record.battlePos !== 0;
    }
    // A guard just taken off also ends up here. Null, or a guard that is not held, clears the
    // field.
    this._fightGuard = guard;
    this.event('UPDATE_GUARDFIGHT');
    updateGrowthDots();
  }
  getCurSelectGuard(): Guard | null {
    return this._fightGuard;
  }
  /** The first that fights, else the best of all. */
  getMainShowGuard(): Guard | null {
    const [first] = this.fightLis.sort((a, b) => a.battlePos - b.battlePos);
    // With nobody in battle this sorts guardPropsList in place, so asking changes the order of the
    // list.
    return first ?? this.guardPropsList.sort(GuardModel.sortGuard)[0] ?? null;
  }
  getGuardOnPos(position: number): HeldGuard | null {
    return this.guardPropsList.find(({ battleOn, battlePos }) => battleOn && battlePos === position) ?? null;
  }
  isGuardPosHasGuard(position: number): boolean {
    return this.getGuardOnPos(position) !== null;
  }
  isPosLocked(position: number): boolean {
    if (position === MAIN_POSITION) return false;
    // Any position other than the main one and 2 is treated as the third.
    return !UIOperUtil.checkOpen(position === 2 ? GuardFunction.SECOND_POSITION : this.checkIsNewOpenDay());
  }
  /** The function that opens the third position on this server. */
  checkIsNewOpenDay(): number {
    const [servers, functionId] = ConfigValueHelper.getArray(THIRD_POSITION_ELSEWHERE);
    // With ["12_15", 3040], servers 12 and 15 use function 3040 and the others the usual one. The
    // list is made text first, since a single server could be read as a number. Without a function
    // id the usual one holds.
    const isListed = functionId !== undefined && String(servers).split('_').includes(String(Params.SERVER));
    return isListed ? wholeNumber(functionId) : GuardFunction.THIRD_POSITION;
  }

  // Levels, stars and breaks

  levelUp(guard: Guard | null) {
    // The held record is changed in place, so the list and the selections need no rebuild.
    this.copy(guard);
    this.event('UPDATE_GUARDBAGUPDATE');
    this.event('UPDATE_LEVEL');
    // The view receives the server's record. Without one there is no view, though the events are
    // still raised.
    if (guard) GuardControl.ins.openLevelSucView(guard);
    updateGrowthDots();
  }
  stepUp(guard: Guard | null) {
    this.copy(guard);
    this.event('UPDATE_GUARD_STEPLV');
  }
  updateRestore(guard: Guard | null) {
    this.copy(guard);
    this.event('UPDATE_GUARDBAGUPDATE');
  }
  /** The spare copy leaves the list at once, and the map when the server deletes it. */
  updateStarUp(guard: Guard | null, consumeId: long | null) {
    this.copy(guard);
    // A null consumeId keeps the whole list.
    this.guardPropsList = this.guardPropsList.filter(({ objectId }) => !consumeId?.equal(objectId));
    this._starUpConsumeId = null;
    this.event('UPDATE_GUARD_STARUP');
  }

  getGuardMaxStar({ breakNum }: Guard, isAfterNextBreak = false): number {
    // Counting one break more shows the cap that the next break would bring.
    return starCap(isAfterNextBreak ? breakNum + 1 : breakNum);
  }
  getGuardStepArrMaxCount(): number {
    return MOST_BREAKS;
  }
  getIsOpenGuardStep(guard: Guard | null): boolean {
    return !!guard && isBreakOpen(guard);
  }
  getGuardStepAddStar(guard: Guard): number {
    return starsOfBreaks(guard);
  }
  getCurLockStepIndex(guard: Guard, start = 0): number {
    // The floor matters for a negative start: -1 with no attribute breaks gives 0, and with three
    // it gives 2.
    return Math.max(0, start + attributeBreaks(guard));
  }
  checkGuardStepRed(guard: Guard | null): boolean {
    return !!guard && canBreak(guard);
  }
  checkAllBattleStepRed(): boolean {
    // Looks at the guard on the main position alone; an empty position gives false.
    return this.checkGuardStepRed(this.getGuardOnPos(MAIN_POSITION));
  }

  // The shop and the bonds

  get guardShopLs(): GuardOffer[] {
    return this._guardShopLs;
  }
  set guardShopLs(offers: readonly (SellGuardVO | null)[]) {
    // Empty places are dropped while the others keep their original index: [a, null, b] becomes a
    // with 0 and b with 2. The index is written onto the message's own objects.
    this._guardShopLs = offers.flatMap((offer, index) => (offer ? Object.assign(offer, { index }) : []));
    this.event('UPDATE_GUARDSHOP');
  }
  /** When the offers can next be changed for free. */
  get reFreeTime(): long | null {
    return this._reFreeTime;
  }
  set reFreeTime(time: long | null) {
    this._reFreeTime = time;
    this.event('UPDATE_GUARDSHOP');
  }
  get wishGuardId(): number {
    return this.wishInfo?.wishGuardId ?? 0;
  }
  /** A purchase that failed brings no guard. */
  updateShopLs(bought: Guard | null, index: number) {
    if (!bought) return;
    // Compared with the stored index, since the position in this array may differ once empty
    // places are dropped.
    for (const offer of this._guardShopLs) if (offer.index === index) offer.sell = true;
    this.event('UPDATE_GUARDSHOP');
  }

  get storageStr(): string {
    return this.recruitHint.key;
  }
  /** Whether today's hint at recruiting is still to be seen. */
  isNotRedToday(): boolean {
    return VideoRewardModel.ins.isVideoOpen() && !this.recruitHint.isSet;
  }
  set isRedToday(isSeen: boolean) {
    // Assigning false does nothing, nor does true when the hint was already seen or videos are
    // closed.
    if (isSeen && this.isNotRedToday()) this.recruitHint.set();
  }

  updatetrammelsIds(ids: number[], history: number[]) {
    this.trammelsIds = ids;
    this.historyGuardItemIds = history;
    this.event('UPDATE_TRAMMELSIDS');
  }
  updateActiveGuardIds() {
    // A bond without a config row adds no kinds.
    const bonded = this.trammelsIds.flatMap((id) => GuardCfgObj.ins.trammelsMap[id]?.items ?? []);
    // A snapshot of held and bonded kinds. It does not follow later changes, so it has to be made
    // again after guards or bonds change.
    this._activeGuardIds = new Set([...this.guardPropsList.map(({ itemModelId }) => itemModelId), ...bonded]);
  }

  // Dispatch

  /** Income that waits to be collected. */
  get dsipatchReward(): number {
    return this._dsipatchReward;
  }
  set dsipatchReward(income: number) {
    this._dsipatchReward = income;
    this.event('UPDATE_GUARDDISPATCHREWARD');
  }
  get buyScore(): number {
    // Three purchases at a score of 50 make 150.
    return this.buyTime * ConfigValueHelper.getNumber(SCORE_OF_PURCHASE);
  }

  setDispatchInfo(info: SM_DispatchGuardInfo) {
    // The message's map is taken over as it is, and updateDispatchLs later writes into it.
    this.dispatchLs = info.dispatchGuards;
    // The setter raises its event at once, while the fields below still hold old values. That is
    // why the same event is raised again at the end, when everything is in place.
    this.dsipatchReward = info.rewardNum;
    this.canDispatchNum = info.dispatchSize;
    this.dispatchScore = info.dispatchScore;
    this._unlockType = info.unlockType;
    this._unlockGird = info.unlockGrid;
    this._lastRewardGetTime = info.lastRewardTime;
    this.buyTime = info.buyTime;
    this.event('UPDATE_GUARDDISPATCH');
    this.event('UPDATE_GUARDDISPATCHREWARD');
  }
  updateDispatchLs(post: number, guard: Guard | null) {
    if (guard) this.dispatchLs.set(post, guard);
    else this.dispatchLs.delete(post);
    this.event('UPDATE_GUARDDISPATCH');
  }
  updateUnlockMapInfo(mapIds: number[]) {
    this._unlockType = mapIds;
    this.event('UPDATE_UNLOCK_TYPE');
  }
  updateUnlockGrid(posts: Map<number, boolean>) {
    this._unlockGird = posts;
    this.event('UPDATE_UNLOCK_TYPE');
  }

  isGuardDispatch({ objectId }: Guard): boolean {
    // The posts hold records from dispatch messages, which need not be the held objects, so ids
    // are compared.
    for (const posted of this.dispatchLs.values()) if (posted.objectId.equal(objectId)) return true;
    return false;
  }
  isDaspatchTypeUnlock(mapId: number): boolean {
    return this._unlockType.includes(mapId);
  }
  isDispatchGridUnlock(post: number): boolean {
    // A post that the server did not mention counts as locked.
    return this._unlockGird.get(post) ?? false;
  }
  hasEmptyUnlockGrid(): boolean {
    // One unlocked post without a guard is enough. canDispatchNum plays no part here.
    return [...this._unlockGird].some(([post, isUnlocked]) => isUnlocked && !this.dispatchLs.get(post));
  }
  /** Whether the posts before this one are unlocked. */
  isLastSlotUnlock(post: number, mapId: number): boolean {
    for (const other of GuardCfgObj.ins.getPostsByMapId(mapId)) {
      // Relies on the map listing its posts in rising order. For post 13 of [11, 12, 13], 11 and
      // 12 must be unlocked; for post 11 the answer is true at once.
      if (other >= post) return true;
      if (!this.isDispatchGridUnlock(other)) return false;
    }
    return true;
  }
  /** Whether the guard is of the type that the post's map pays best. */
  isInDoubleMap({ itemModelId }: Guard, post: number): boolean {
    const map = GuardCfgObj.ins.getMapCfgByPos(post);
    // A guard without a config row has no type and so matches no map.
    return map !== null && map.incomeType === GuardCfgObj.ins.getGuardBaseObj(itemModelId)?.type;
  }

  // Talents

  /** Whose talents the screens show; the main guard's while it is null. */
  get talentGuard(): Guard | null {
    return this._talentGuard;
  }
  set talentGuard(guard: Guard | null) {
    // Raises no event; whoever changes the guard has to redraw what depends on it.
    this._talentGuard = this.held(guard);
  }

  getTalentTree(objectId: long | null | undefined): TalentTree {
    // Built anew for each question, so it reflects what the maps hold now. For an unknown guard
    // both parts are undefined.
    return new TalentTree(this.geniusInfoMap.get(String(objectId)), this.talentPointMap.get(String(objectId)));
  }
  getActTalentArrByGuard(guard: Guard | null): number[] {
    return this.getTalentTree(guard?.objectId).types;
  }
  getCurGuardPointCount(objectId: long | null, kind: number): number {
    return this.getTalentTree(objectId).pointsOf(kind);
  }
  /** Points by kind; null for a guard of whose talents nothing is known. */
  getReSetGuardPointByGuardId(objectId: long | null): Map<number, number> | null {
    return this.getTalentTree(objectId).refund();
  }
  getTalentIsAct(talentId: number): boolean {
    return this.shownTalents.isLearnt(talentId);
  }
  getTalentIsUnLock(talentId: number): boolean {
    return this.shownTalents.isUnlocked(talentId);
  }
  getTalentLineActCount(line: GUARDTALENTTYPERESOURCE | null | undefined): number {
    return this.shownTalents.countLearnt(line?.talentID ?? []);
  }
  getTalentIsTop(talentIds: readonly number[], index: number): boolean {
    return this.shownTalents.isFirstLearnt(talentIds[index], talentIds);
  }
  checkTalentRed(): number {
    // Either a closed function or the lack of any guard ends in 0 below.
    const guard = UIOperUtil.checkOpen(GuardFunction.TALENTS) && this.shownGuard;
    return guard && this.getTalentTree(guard.objectId).canLearnAny(guard) ? 1 : 0;
  }

  private get shownGuard(): Guard | null {
    // The fallback is looked up at each call, so it follows changes of the battle positions.
    return this._talentGuard ?? this.getMainShowGuard();
  }
  private get shownTalents(): TalentTree {
    return this.getTalentTree(this.shownGuard?.objectId);
  }

  /** The held record of the guard that any record describes. */
  private held(record: Guard | null): HeldGuard | null {
    // A null record turns into the key "undefined", which no guard has, so the result is null.
    return this.guardBagMap.get(String(record?.objectId)) ?? null;
  }
  private copy(record: Guard | null) {
    const guard = this.held(record);
    // Copying into the object keeps its identity for the map, the list and the selections. The key
    // is put back last, because the server's record need not carry the cell, and deletePosition
    // depends on it.
    if (guard) Object.assign(guard, record, { key: guard.key });
  }
  private store(items: GuardItems): HeldGuard[] {
    // The cell is written onto the message's own object, which becomes the held record.
    const guards = [...items].map(([cell, item]) => Object.assign(item as Guard, { key: String(cell) }));
    for (const guard of guards) this.guardBagMap.set(String(guard.objectId), guard);
    // One rebuild after all are stored, so that selections move to the new records in a single
    // step.
    this.rebuild();
    return guards;
  }
  /** Has the list and the selections follow the map. */
  private rebuild() {
    // The list returns to the order of the map, and any earlier sorting is lost.
    this.guardPropsList = [...this.guardBagMap.values()];
    // Looks each selection up again by object id: a replaced record gives way to the new one, and
    // a deleted one becomes null. No event is raised here; that is left to the callers.
    this._fightGuard = this.held(this._fightGuard);
    this._selectedGuard = this.held(this._selectedGuard);
    this._newSelectedGuard = this.held(this._newSelectedGuard);
    this._talentGuard = this.held(this._talentGuard);
  }
  private tellContent() {
    // Called after a rebuild, so that listeners and dots find the list and the selections already
    // in line.
    this.event('UPDATE_GUARDBAGUPDATE');
    updateGrowthDots();
    updateBreakDot();
  }
}
