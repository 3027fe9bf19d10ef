/*
 * Keeps the claim status of the growth fund steps and the set of bought funds, and derives from
 * them what can be claimed, which tabs are open and whether a red dot is due. New state comes in
 * through `initMap`, `changeGift` and `setVipByType`, which all end in `changed`. A claim check
 * joins the step's task condition, its stored status and, for the paid line, the purchase.
 */
import { type GROWTHFUNDSRESOURCE } from 'ResourceSystem/csv';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { claimableRows, type RewardLine } from 'com/game/common/rewardLines';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { UserObj } from 'com/game/model/UserObj';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { GrowthFundRewardStatus } from 'com/zkProtocol/growthfund';
import { EventDispatcher, single } from 'engine';
import { FUND_TABS, Fund, fundOfTab } from './funds';
import { GrowUpGiftCfgObj } from './GrowUpGiftCfgObj';

type Step = GROWTHFUNDSRESOURCE;
type Claims = ReadonlyMap<number, GrowthFundRewardStatus>;

/** So many steps stay in view above the last one that is reached. */
const STEPS_ABOVE = 3;

/** Which growth funds are bought, and what has been claimed on the free and the paid line of their steps. */
export class GrowUpGiftModel extends EventDispatcher<'UPDATE_GROW_UP_GIFT' | 'UPDATE_GROW_UP_RED_POINT'> {
  static get ins() {
    return single(GrowUpGiftModel);
  }

  readonly allFundType = Fund.ALL;
  readonly gradeGrowthFundType = Fund.LEVEL;
  readonly treasureBoxFundType = Fund.BOX;
  readonly advantureFundType = Fund.ADVENTURE;
  readonly climbTowerFundType = Fund.TOWER;
  readonly hiddenWeaponFundType = Fund.HIDDEN_WEAPON;

  readonly gradeGrowthRechargeId = 401;
  readonly treasureBoxRechargeId = 402;
  readonly advantureRechargeId = 403;
  readonly climbTowerRechargeId = 404;
  readonly hiddenWeaponRechargeId = 405;

  readonly freeStatus = 1;
  readonly vipStatus = 2;

  /** By step. */
  readonly growUpGiftStatusMap = new Map(
    GrowUpGiftCfgObj.ins.steps.map(({ id }) => [id, new GrowthFundRewardStatus()]),
  );
  /**
   * The single record of purchases; the `...FundsVip` properties below read and write this set and
   * hold nothing themselves.
   */
  private readonly boughtFunds = new Set<number>();

  /**
   * Steps are reached by conditions on the player, so a new level can make one claimable without
   * any message about the funds.
   */
  constructor() {
    super();
    UserObj.ins.playerInfo.on('update_lv', this, this.updateRedPoint);
  }

  get playerFundsVip() {
    return this.isVipByType(Fund.LEVEL);
  }
  set playerFundsVip(isBought: boolean) {
    this.setVipByType(Fund.LEVEL, isBought);
  }
  get boxFundsVip() {
    return this.isVipByType(Fund.BOX);
  }
  set boxFundsVip(isBought: boolean) {
    this.setVipByType(Fund.BOX, isBought);
  }
  get advantureFundsVip() {
    return this.isVipByType(Fund.ADVENTURE);
  }
  set advantureFundsVip(isBought: boolean) {
    this.setVipByType(Fund.ADVENTURE, isBought);
  }
  get climbTowerFundsVip() {
    return this.isVipByType(Fund.TOWER);
  }
  set climbTowerFundsVip(isBought: boolean) {
    this.setVipByType(Fund.TOWER, isBought);
  }
  get hiddenWeaponFundsVip() {
    return this.isVipByType(Fund.HIDDEN_WEAPON);
  }
  set hiddenWeaponFundsVip(isBought: boolean) {
    this.setVipByType(Fund.HIDDEN_WEAPON, isBought);
  }

  isVipByType(fund: number): boolean {
    return this.boughtFunds.has(fund);
  }
  /**
   * Raises both events at each call, even when the set already held the same answer.
   */
  setVipByType(fund: number, isBought: boolean) {
    if (isBought) this.boughtFunds.add(fund);
    else this.boughtFunds.delete(fund);
    this.changed();
  }

  initMap(claims: Claims) {
    // Merges rather than replaces: a step that `claims` does not name keeps the status it had.
    for (const [id, status] of claims) this.growUpGiftStatusMap.set(id, status);
    this.changed();
  }
  /** Steps that are not known are passed over. */
  changeGift(claims: Claims) {
    // Goes through `initMap` even when the filter leaves nothing, so the events are raised in that
    // case too.
    this.initMap(new Map([...claims].filter(([id]) => this.growUpGiftStatusMap.has(id))));
  }
  getGiftStatus(id: number): GrowthFundRewardStatus | undefined {
    return this.growUpGiftStatusMap.get(id);
  }

  claimableSteps(steps: readonly Step[], isBought: boolean): Step[] {
    return claimableRows(steps, isStepReached, this.lines(isBought));
  }
  checkGrowUpGiftAllGet(fund: number = Fund.ALL): boolean {
    // With `true` the paid line is asked as well, bought or not, so a fund with only its free
    // rewards taken is not finished.
    const lines = this.lines(true);
    return GrowUpGiftCfgObj.ins.getGiftLsByType(fund).every((step) => lines.every((line) => line.isClaimed(step)));
  }
  /** The place in the screen's list to scroll to. */
  getRewardRedIndex(items: readonly { growthObj: Step }[], _unused?: unknown): number {
    // With ten items of which the first six are reached, `unreached` is 6, `lastReached` is 5 and
    // the list scrolls to 2. The first unreached item ends the count, even if later ones are
    // reached.
    const unreached = items.findIndex(({ growthObj }) => !isStepReached(growthObj));
    // `findIndex` gives -1 when all are reached; the length takes its place, so ten reached items
    // give 9 and then 6.
    const lastReached = (unreached < 0 ? items.length : unreached) - 1;
    // With nothing reached `lastReached` is -1, and the lower bound turns -4 into 0.
    return Math.max(0, lastReached - STEPS_ABOVE);
  }

  /** Whether a tab of the gift centre has anything to show. The first two funds leave when all is claimed. */
  isOpenById(id: number): boolean {
    const menu = GameMenuType.ins;
    const fund = fundOfTab(id);
    const isListed = menu.getOtherFunctionOpen(id) || menu.getButtonOpen(id);
    // For these two an open button is not enough: the function itself must be open and a reward
    // still unclaimed.
    if (fund === Fund.LEVEL || fund === Fund.BOX)
      return menu.getOtherFunctionOpen(id) && !this.checkGrowUpGiftAllGet(fund);
    if (id === GiftTab.SELF_PICK) {
      return isListed && Boolean(ActivityModel.ins.GetInfoDicByActivityId(ActivityModel.SELF_SELCTGIFTPACKAGE));
    }
    // The condition groups as `(fund || shop) ? isListed : true`, so a tab that is neither a fund
    // nor the shop counts as open.
    return fund || id === GiftTab.SHOP ? isListed : true;
  }

  checkRed(steps: readonly Step[], isBought: boolean): boolean {
    return this.claimableSteps(steps, isBought).length > 0;
  }
  checkGrowUpGiftRed(fund: number = Fund.ALL): boolean {
    // The recursion ends after one round because `FUND_TABS` has no entry for `Fund.ALL`.
    if (fund === Fund.ALL) return [...FUND_TABS.keys()].some((each) => this.checkGrowUpGiftRed(each));
    const tab = FUND_TABS.get(fund);
    // A fund whose tab is closed shows no dot, even if steps of it could be claimed.
    if (!tab || !UIOperUtil.checkOpen(tab)) return false;
    return this.checkRed(GrowUpGiftCfgObj.ins.getGiftLsByType(fund), this.isVipByType(fund));
  }
  updateRedPoint() {
    GiftBagModel.ins.checkMainButtonRed();
    this.event('UPDATE_GROW_UP_RED_POINT');
  }

  /**
   * The closures look the status up when they are asked, so they see later changes. A step without
   * a status counts as unclaimed.
   */
  private lines(isBought: boolean): RewardLine<Step>[] {
    return [
      { isOpen: true, isClaimed: ({ id }) => Boolean(this.getGiftStatus(id)?.receivedCream) },
      { isOpen: isBought, isClaimed: ({ id }) => Boolean(this.getGiftStatus(id)?.receivedApex) },
    ];
  }
  /**
   * The main button and the red point come first, so they are already refreshed when listeners of
   * `UPDATE_GROW_UP_GIFT` run.
   */
  private changed() {
    this.updateRedPoint();
    this.event('UPDATE_GROW_UP_GIFT');
  }
}

export function isStepReached({ task }: Step): boolean {
  return TableWordIndex.ins.checkConditionsEnough(UserObj.ins.playerInfo, task);
}
