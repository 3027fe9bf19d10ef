/*
 * Holds what the server has told about daily gifts and cards, and derives from it the tabs to
 * show, their order and their red dots. The two update methods are the way in: each stores its
 * packet, raises its events, then refreshes the main button and the tab list. The checks work from
 * the stored state and from other models each time they are called; the two cached red flags serve
 * mainly to notice a change. Because events are raised during an update, state has to be stored
 * before them.
 */
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { sortRows } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { CommonModel } from 'com/game/common/CommonModel';
import { DailyOfferModel } from 'com/game/dailyOffer/DailyOfferModel';
import { fundOfTab } from 'com/game/growUpGift/model/funds';
import { GrowUpGiftModel } from 'com/game/growUpGift/model/GrowUpGiftModel';
import { ItemPopViewPanelControl } from 'com/game/item/control/ItemPopViewPanelControl';
import { ItemPopParams } from 'com/game/item/model/ItemPopParams';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UserObj } from 'com/game/model/UserObj';
import { NOOB_GIFT_FUNCTION, NoobGiftModel } from 'com/game/noobGift/model/NoobGiftModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { SelfPickGiftResourceCfgObj } from 'com/game/selfSelectGiftPackage/model/SelfPickGiftResourceCfgObj';
import { SelfSelectGiftPackageModel } from 'com/game/selfSelectGiftPackage/model/SelfSelectGiftPackageModel';
import { WarorderController } from 'com/game/warorder/control/WarorderController';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { type Definition, TableWordIndex } from 'com/utils/TableWordIndex';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { type DailyGiftVO, type SM_DailyGiftInfo } from 'com/zkProtocol/dailygift';
import { type SM_LandLadySubsidyInfo } from 'com/zkProtocol/landladysubsidy';
import { EventDispatcher, single } from 'engine';
import { readChains } from './dailyChains';
import { GiftBagCfgObj, Privilege } from './GiftBagCfgObj';
import { GiftTab } from './GiftTab';

export const CardKind = { MONTH: 1, WEEK: 2 } as const;
export const CardState = { NONE: 0, CLAIMABLE: 1, CLAIMED: 2, RUNNING_OUT: 3 } as const;
/**
 * The values 1 and 2 mean the reverse of those in `CardState`, so the two sets must not be mixed.
 */
export const LifelongState = { NONE: 0, CLAIMED: 1, CLAIMABLE: 2 } as const;

/** The flags of the card record, which the screens read this way round. */
const YES = 0;
/**
 * This is the truthy one of the two, so compare with `=== YES`; a bare `if (cards.monState)` would
 * take the wrong branch.
 */
const NO = 1;

const GIFT_BUTTON = 30022;
const FREE_CHAIN = 1;
const RESET_HOUR = 5;
const HOUR_SECONDS = 3600;
/**
 * Added to a tab's order, so a bought tab with order 7 sorts as 107. It sinks below every unbought
 * tab only while the orders span less than this.
 */
const BOUGHT_TAB_SHIFT = 100;
const TOO_LITTLE_COIN = 1000005;
const TOO_LITTLE_GOLD = 1000006;
const RUNNING_OUT_DAYS_VALUE = 100417;
const CARD_VALUES: Record<number, { product: number; rewards: number } | undefined> = {
  [CardKind.MONTH]: { product: 100414, rewards: 100416 },
  [CardKind.WEEK]: { product: 100411, rewards: 100413 },
};
/** They wait for the first purchase, so as not to compete with the gift for new players. */
const TABS_FOR_PAYERS: readonly number[] = [GiftTab.SELF_PICK, GiftTab.DAILY_GIFTS, GiftTab.DAILY_DEAL];

type GiftEvent =
  | 'DailyGiftUpdate'
  | 'DailyGiftRedUpdate'
  | 'MonthCardUpdate'
  | 'LifeLongCardUpdate'
  | 'MonthCardRedUpdate'
  | 'MainPanelListUpdate';

/** The gift centre: daily gifts, cards, its tabs and their red dots. Only the server resets anything. */
export class GiftBagModel extends EventDispatcher<GiftEvent> {
  static get ins() {
    return single(GiftBagModel);
  }

  /** The pack that each chain shows, in their order. */
  dailyGiftIdArr: number[] = [];
  /** Those that end their chain and are sold out. */
  dailyGiftIdArr_end: number[] = [];
  /** By shown pack. One that has just come up has the count of the pack before it. */
  readonly idToBuyTimesMap: Record<number, number | undefined> = {};
  /**
   * The value last announced, kept so that `DailyGiftRedUpdate` is raised on a change only.
   * `checkRedDailyGiftPanel` gives the current answer.
   */
  isDailyGiftRed = false;
  isMonthCardRed = false;
  /**
   * Before the first packet the reward flags say yes, yet nothing is claimable: zero days and an
   * inactive lifelong card are tested first.
   */
  readonly monthCardVO = {
    mon: 0,
    monState: YES,
    week: 0,
    weekState: YES,
    lifeLongActiveState: NO,
    lifeLongRewardStatus: YES,
  };

  private _dailyGiftVO: DailyGiftVO | null = null;
  /**
   * Starts with the tabs listed under the gift button. Without that row the set starts empty, as
   * `new Set(undefined)` is valid.
   */
  private readonly _curShowBtnIds = new Set<number>(ButtonSortCfgObj.ins.getButtonById(GIFT_BUTTON)?.twoButton);

  constructor() {
    super();
    // The main button also depends on models outside this one, whose changes bring no gift packet,
    // so it listens to them.
    SelfSelectGiftPackageModel.ins.on('DoUpdateSelfSelectPackageDatas', this, this.checkMainButtonRed);
    CommonModel.ins.on('CONDITION_CHANGE', this, this.checkMainButtonRed);
  }

  updateDailyGiftList({ dailyGiftVO }: SM_DailyGiftInfo) {
    const chains = readChains(dailyGiftVO);
    // Must be stored before the red check below, because `checkRedFreeGift` reads it.
    this._dailyGiftVO = dailyGiftVO;
    this.dailyGiftIdArr = chains.map(({ pack }) => pack.id);
    this.dailyGiftIdArr_end = chains.filter(({ isEnded }) => isEnded).map(({ pack }) => pack.id);
    for (const { pack, bought } of chains) this.idToBuyTimesMap[pack.id] = bought;
    this.event('DailyGiftUpdate');
    // Needs the new id lists, so it follows them. The flag is flipped only when it differs from
    // the check, which makes it equal to the new answer.
    if (this.isDailyGiftRed !== this.checkRedDailyGiftPanel()) {
      this.isDailyGiftRed = !this.isDailyGiftRed;
      this.event('DailyGiftRedUpdate');
    }
    this.checkMainButtonRed();
    // Assigning goes through the setter: the tab joins those already there, and
    // `MainPanelListUpdate` is raised even if it was present.
    this.curShowBtnIds = [GiftTab.DAILY_GIFTS];
  }
  getDailyGiftList(): number[] {
    return this.dailyGiftIdArr;
  }
  checkBuyEnd(id: number): boolean {
    return this.dailyGiftIdArr_end.includes(id);
  }
  /** What costs money is for the purchase road to refuse. */
  checkCanBuy(id: number, showNotice = false): boolean {
    const pack = GiftBagCfgObj.ins.getDailyGiftById(id);
    if (!pack) return false;
    const { gold, coin } = UserObj.ins.playerInfo;
    const costsGold = pack.gold > 0;
    // Gold takes precedence: for a pack with a gold price the coin price is not looked at. With 40
    // gold, a pack at 50 fails and the notice is the one for gold. A pack without any price
    // passes, since 0 coins are enough.
    if (pack.rechargeId || (costsGold ? gold >= pack.gold : coin >= pack.coin)) return true;
    if (showNotice) NoticeControl.ins.noticeConfig(costsGold ? TOO_LITTLE_GOLD : TOO_LITTLE_COIN);
    return false;
  }
  isFreeGift(id: number): boolean {
    const pack = GiftBagCfgObj.ins.getDailyGiftById(id);
    return pack !== undefined && !pack.rechargeId && !pack.coin && !pack.gold;
  }
  /** Shows what a pack has brought. */
  callBackBuy(id: number) {
    const pack = GiftBagCfgObj.ins.getDailyGiftById(id);
    if (!pack) return;
    const params = new ItemPopParams();
    params.itemBaseArray = pack.reward.map((definition) =>
      BaseItemData.CreateDataByRewardDefine(TableWordIndex.ins.parseSingleRewardByDef(definition)),
    );
    ItemPopViewPanelControl.ins.open(params);
  }
  /** The next daily reset, in milliseconds of the server's clock. */
  getDailyStartTime(): number {
    const { time, hour, minute, second, millisecond } = ToolKit.getServerDate();
    // At 03:20:10 this is 2 hours, and 7200 - 1200 - 10 = 5990 seconds lead to 05:00:00. At
    // 05:00:00 sharp it is 24, so the result is the reset of the next day.
    const hours = RESET_HOUR - hour + (hour >= RESET_HOUR ? 24 : 0);
    return time - millisecond + 1000 * (hours * HOUR_SECONDS - 60 * minute - second);
  }

  updateMonthCardInfo({ landLadySubsidyVO: told }: SM_LandLadySubsidyInfo) {
    // A packet without the record leaves the cards as they were and raises no event.
    if (!told) return;
    const cards = this.monthCardVO;
    cards.week = told.weekCardRemainDays;
    cards.weekState = told.canReceiveWeekCardReward ? YES : NO;
    cards.mon = told.monthCardRemainDays;
    cards.monState = told.canReceiveMonthCardReward ? YES : NO;
    cards.lifeLongActiveState = told.activeLiftCard ? YES : NO;
    cards.lifeLongRewardStatus = told.canReceiveLiftCardReward ? YES : NO;
    this.event('MonthCardUpdate');
    this.event('LifeLongCardUpdate');
    if (this.isMonthCardRed !== this.checkRedMonthCardPanel()) {
      this.isMonthCardRed = !this.isMonthCardRed;
      this.event('MonthCardRedUpdate');
    }
    this.checkMainButtonRed();
    this.curShowBtnIds = [GiftTab.MONTH_CARD];
    // Comes after the flag is brought up to date above, because it reads `isMonthCardRed` and not
    // the check itself.
    this.updatePrivilegeCardModule();
  }
  /** The button that offers the cards leaves once the player has both. */
  updatePrivilegeCardModule() {
    if (!UIOperUtil.checkOpen(GiftTab.PRIVILEGE_CARD)) return;
    if (this.hasMonthCard() && this.isActiveLiftCard()) {
      MainTopControl.ins.closeActivityIcon([GiftTab.PRIVILEGE_CARD]);
    } else {
      const isRed = this.isMonthCardRed || this.checkLifeLongCardRedPoint();
      ReddotControl.ins.SetValue(ReddotConst.PRIVILEGECARD, Number(isRed));
    }
  }
  getMonthCardVO() {
    return this.monthCardVO;
  }
  getMonthRemainDay(kind: number): number {
    if (kind === CardKind.MONTH) return this.monthCardVO.mon;
    return kind === CardKind.WEEK ? this.monthCardVO.week : 0;
  }
  hasMonthCard(): boolean {
    return this.monthCardVO.mon > 0;
  }
  getMonthCardState(): boolean {
    return this.hasMonthCard();
  }
  /** The month card is held and allows sweeps of the personal boss. */
  HasMonthCard(): boolean {
    // Stricter than `hasMonthCard`, from which its name differs only by a capital: the privilege
    // row must allow the sweep as well.
    return this.hasMonthCard() && GiftBagCfgObj.ins.getPrivilegeById(Privilege.MONTH_CARD)?.presonBossSweep === 1;
  }
  isActiveLiftCard(): boolean {
    return this.monthCardVO.lifeLongActiveState === YES;
  }
  getLifeLongActiveState(): boolean {
    return this.isActiveLiftCard();
  }
  /** Whether adverts have their shorter cooldown. With both cards the month card decides. */
  getMonthOrLifeCardCDState(): boolean {
    const shortens = (card: number) => GiftBagCfgObj.ins.getPrivilegeById(card)?.privilegeAdCd === 1;
    if (this.hasMonthCard()) return shortens(Privilege.MONTH_CARD);
    return this.isActiveLiftCard() && shortens(Privilege.LIFELONG_CARD);
  }
  /** A `CardState`. */
  getState(kind: number): number {
    const { mon, monState, week, weekState } = this.monthCardVO;
    // Any kind other than the month card is read as the week card, whereas `getMonthRemainDay`
    // gives 0 for an unknown kind.
    const [days, canClaim] = kind === CardKind.MONTH ? [mon, monState] : [week, weekState];
    if (days === 0) return CardState.NONE;
    if (days > 0 && canClaim === YES) return CardState.CLAIMABLE;
    // A reward still to be claimed wins over running out. With a configured limit of 3, a claimed
    // card with 3 days left is `CLAIMED` and one with 2 is `RUNNING_OUT`.
    return days >= ConfigValueHelper.getInteger(RUNNING_OUT_DAYS_VALUE) ? CardState.CLAIMED : CardState.RUNNING_OUT;
  }
  /** A `LifelongState`. */
  GetStateInLifeLongCard(): number {
    if (!this.isActiveLiftCard()) return LifelongState.NONE;
    return this.monthCardVO.lifeLongRewardStatus === YES ? LifelongState.CLAIMABLE : LifelongState.CLAIMED;
  }
  getMonthRechargeId(kind: number): number | null {
    const values = CARD_VALUES[kind];
    // `||` and not `??`, so that a configured 0 also becomes null, like an unknown kind.
    return (values && ConfigValueHelper.getNumber(values.product)) || null;
  }
  getMonthRewards(kind: number): Definition[] {
    const values = CARD_VALUES[kind];
    return values ? ConfigValueHelper.getArray(values.rewards) : [];
  }

  /** Reading gives the visible tabs in their order. Writing adds tabs. */
  get curShowBtnIds(): number[] {
    const keyOf = (id: number) => this.giftBuyState(id, ButtonSortCfgObj.ins.getOrderById(id));
    // Works on a copy, so changing the result does not change the set. Tabs with the same key are
    // ordered by id.
    return sortRows([...this._curShowBtnIds].filter(isTabVisible), keyOf, (id) => id);
  }
  set curShowBtnIds(ids: readonly number[]) {
    for (const id of ids) this._curShowBtnIds.add(id);
    this.event('MainPanelListUpdate');
  }
  deleteShowBtnIds(ids: readonly number[]) {
    // Not lasting for the tabs of daily gifts and the month card: the next packet of either adds
    // its tab again.
    for (const id of ids) this._curShowBtnIds.delete(id);
    this.event('MainPanelListUpdate');
  }
  /** What a tab is sorted by: those with nothing left to sell sink to the end. */
  giftBuyState(id: number, order: number): number {
    return this.isTabBought(id) ? this.getBuyOrder(id, order) : order;
  }
  getBuyOrder(_id: number, order: number): number {
    return order + BOUGHT_TAB_SHIFT;
  }

  getRedById(id: number): boolean {
    switch (id) {
      case GiftTab.DAILY_GIFTS:
        return this.checkRedDailyGiftPanel();
      case GiftTab.MONTH_CARD:
        return this.checkRedMonthCardPanel();
      case GiftTab.LIFELONG_CARD:
        return this.checkLifeLongCardRedPoint();
      case GiftTab.SELF_PICK:
        return this.checkSelfSelectGiftPackRedPoint();
      case GiftTab.BATTLE_PASS:
        return this.checkWarorderRed();
      case GiftTab.DAILY_DEAL:
        return this.checkDailyOfferRed();
    }
    // Tabs not named above can still belong to a fund; one that does not has no red dot.
    const fund = fundOfTab(id);
    return fund !== undefined && GrowUpGiftModel.ins.checkGrowUpGiftRed(fund);
  }
  /** The battle pass has a badge of its own. */
  checkExistRed(): boolean {
    // The main button is worked out apart from `getRedById`, so a new kind of red dot has to be
    // added in both places.
    return (
      this.checkRedDailyGiftPanel() ||
      this.checkRedMonthCardPanel() ||
      GrowUpGiftModel.ins.checkGrowUpGiftRed() ||
      this.checkLifeLongCardRedPoint() ||
      this.checkSelfSelectGiftPackRedPoint() ||
      this.checkDailyOfferRed()
    );
  }
  checkMainButtonRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GIFT_BAG);
  }
  checkRedDailyGiftPanel(): boolean {
    const isFreeAndLeft = (id: number) => this.isFreeGift(id) && !this.checkBuyEnd(id);
    // Three things must hold: the player has passed the first-purchase check, a free pack is shown
    // that is not sold out, and the free chain has no purchase on record.
    return NoobGiftModel.ins.isRecharge() && this.dailyGiftIdArr.some(isFreeAndLeft) && this.checkRedFreeGift();
  }
  checkRedFreeGift(): boolean {
    const purchases = this._dailyGiftVO?.dailyGiftMap.get(FREE_CHAIN)?.dailyGiftBuyTimesMap;
    // Only a purchase map that is present and empty counts. Before the first packet, or without
    // that chain, the size is undefined and the answer is false.
    return this.dailyGiftIdArr.length > 0 && purchases?.size === 0;
  }
  checkCardRed(kind: number): boolean {
    return this.getState(kind) === CardState.CLAIMABLE;
  }
  checkRedMonthCardPanel(): boolean {
    return this.checkCardRed(CardKind.MONTH);
  }
  checkLifeLongCardRedPoint(): boolean {
    return this.GetStateInLifeLongCard() === LifelongState.CLAIMABLE;
  }
  checkSelfSelectGiftPackRedPoint(): boolean {
    if (!NoobGiftModel.ins.isRecharge()) return false;
    const packs = SelfSelectGiftPackageModel.ins;
    // Compares with 0 strictly, so a pack without a config row is not taken for a free one. Only
    // the first free pack is looked at: no count or 0 lights the dot, 1 puts it out.
    const free = packs.getGiftArray()?.find((id) => SelfPickGiftResourceCfgObj.ins.getInfoById(id)?.rechargeId === 0);
    return free !== undefined && (packs.rewards.get(free) ?? 0) < 1;
  }
  checkWarorderRed(): boolean {
    const pass = WarorderController.ins;
    return pass.checkGiftRed() || pass.checkRewardRed() || pass.checkTaskRed();
  }
  checkDailyOfferRed(): boolean {
    return NoobGiftModel.ins.isRecharge() && DailyOfferModel.ins.checkRed();
  }

  private isTabBought(id: number): boolean {
    switch (id) {
      case GiftTab.BATTLE_PASS:
        // Both parts are needed before the tab sinks; one of them alone leaves it in its place.
        return WarorderController.ins.isunlockRechargeGift() && WarorderController.ins.isPayGift();
      case GiftTab.MONTH_CARD:
        return this.hasMonthCard();
      case GiftTab.LIFELONG_CARD:
        return this.isActiveLiftCard();
      case GiftTab.DAILY_DEAL:
        // Here bought means that no package can be bought any more.
        return !DailyOfferModel.ins.checkCanBuyPackage();
    }
    const fund = fundOfTab(id);
    return fund !== undefined && GrowUpGiftModel.ins.isVipByType(fund);
  }
}

function isTabVisible(id: number): boolean {
  // The battle pass depends on its function alone, and skips the early announcement and the fund
  // check below.
  if (id === GiftTab.BATTLE_PASS) return UIOperUtil.checkOpen(id);
  // Lets a tab show before its function opens, though `isOpenById` must still agree.
  const isAnnounced = Boolean(ButtonSortCfgObj.ins.getButtonById(id)?.earlyShow);
  // Applies only while the gift for new players is open. Once that function is closed, players who
  // have not paid see these tabs too.
  const isHeldBack =
    TABS_FOR_PAYERS.includes(id) && !NoobGiftModel.ins.isRecharge() && UIOperUtil.checkOpen(NOOB_GIFT_FUNCTION);
  return GrowUpGiftModel.ins.isOpenById(id) && (isAnnounced || UIOperUtil.checkOpen(id)) && !isHeldBack;
}
