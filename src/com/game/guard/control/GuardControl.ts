/*
 * Opens, closes and refreshes the guards' screens by name through `UIManager`, and works out
 * whether a guard can be improved or placed. The guards themselves live in `GuardModel`; the only
 * state kept here is the held reward of a draw. The red dot checks build on each other: the
 * combined one asks about level and star of the main guard, then looks for an open position that
 * is empty. A change of the bag has the dots worked out anew.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { GUARD_EVENT_DRAW_SOURCE } from 'com/game/guardActivity/constants';
import { GuardActivityModel } from 'com/game/guardActivity/model/GuardActivityModel';
import { HeldReward } from 'com/game/item/HeldReward';
import type { SellGuardVO } from 'com/zkProtocol/guard';
import { Guard, type ItemInfo } from 'com/zkProtocol/item';
import { type Handler, single } from 'engine';
import { GUARD_MAIN_PANEL, GuardFunction, MAIN_POSITION, POSITIONS } from '../constants';
import { updateBreakDot, updateGrowthDots } from '../model/dots';
import { GuardCfgObj } from '../model/GuardCfgObj';
import { GuardModel } from '../model/GuardModel';

const BAG = 'sub.guard.viewNew.GuardBagPanel';
const BUY = 'sub.guard.view.GuardBuyViewPanel';
const SHOP = 'sub.guard.view.GuardShopPanel';
const CHANCES = 'sub.guard.view.GuardFreshPerPanel';
const INFO = 'sub.guard.view.GuardInfoPanel';
const DISPATCH = 'sub.guard.view.GuardDispatchPanel';
const DISPATCH_SELECT = 'sub.guard.view.GuardDispatchSelectPanel';

/** The main guard stands in the middle. */
const POSITIONS_AS_SHOWN = [2, 1, 3];

/** The guards' screens, and what lights their red dots. */
export class GuardControl {
  static get ins() {
    return single(GuardControl);
  }

  readonly MAX_NUM = POSITIONS.length;

  private readonly drawReward = new HeldReward(GUARD_EVENT_DRAW_SOURCE, () => {
    GuardActivityModel.ins.isInRaffleAni = false;
  });

  /**
   * The bag is listened to from the moment this object is built, so its updates refresh no dots
   * through here before the first read of `ins`.
   */
  constructor() {
    BagModel.ins.on('BAG_UPDATE', this, this.onBagUpdate);
  }

  /** Who has no guard yet comes to the recruiting. */
  openGuardPanel() {
    if (GuardModel.ins.guardPropsList.length > 0) this.openMainPanel();
    else this.openGuardCallView();
  }
  openMainPanel() {
    // Guards, recruiting and bonds share one screen; the function id passed along tells it which
    // of them is wanted.
    open(GUARD_MAIN_PANEL, GuardFunction.GUARDS);
  }
  openGuardCallView() {
    open(GUARD_MAIN_PANEL, GuardFunction.RECRUIT);
  }
  openGuardBondageView() {
    open(GUARD_MAIN_PANEL, GuardFunction.BONDS);
  }
  closeMainPanel() {
    UIManager.ins.closeModuleByName(GUARD_MAIN_PANEL);
  }
  setItemInfo(info: unknown) {
    UIManager.ins.upModuleData(GUARD_MAIN_PANEL, 'upItemInfo', info);
  }

  openGuardInfoPanel(flag = false) {
    open(INFO, flag);
  }
  closeGuardInfoPanel() {
    UIManager.ins.closeModuleByName(INFO);
  }
  openGuardInfoTips(item: unknown) {
    open('sub.guard.viewNew.GuardInfoTips', item);
  }
  openSkillTip0(skill: unknown) {
    open('sub.guard.viewNew.GuardSkillTip0', skill);
  }
  openSkillTip1(skill: unknown) {
    open('sub.guard.viewNew.GuardSkillTip1', skill);
  }

  /** Only a level that brings a skill is celebrated. */
  openLevelSucView(guard: Guard) {
    // The level is read from the guard as it is now, so this belongs after the level has been
    // raised. Called before, it would look up the skill of the old level.
    if (GuardCfgObj.ins.getSkillInfo(guard.itemModelId, guard.level))
      open('sub.guard.viewNew.GuardLevelSucView', guard);
  }
  openStarCostV(guard: unknown) {
    open('sub.guard.viewNew.GuardStarCostV', guard);
  }
  openStarV(guard: unknown) {
    open('sub.guard.viewNew.GuardStarV', guard);
  }
  openStarSucV() {
    open('sub.guard.viewNew.GuardStarSucV');
  }
  openGuardStepSucV() {
    open('sub.guard.viewNew.GuardStepSucV');
  }
  openResetAlertV() {
    open('sub.guard.view.GuardResetAlertV');
  }
  openResetPanel(guard: unknown) {
    open('sub.guard.viewNew.GuardResetPanel', guard);
  }
  openBreakOneResetPanel(guard: unknown, step: unknown) {
    // Screens take a single argument, so the two values travel as an array whose order the screen
    // relies on.
    open('sub.guard.viewNew.GuardBreakResetAlertV', [guard, step]);
  }

  openGuardBagPanel(choice: unknown) {
    open(BAG, choice);
  }
  upGuaradBagArrs(choice: unknown) {
    UIManager.ins.upModuleData(BAG, 'upArrs', choice);
  }
  /** Opens the bag to fill the battle positions. */
  jumpToGuardBagPanel() {
    const model = GuardModel.ins;
    // `index` is the battle position and not the place in the array: the first slot shown is
    // position 2. An empty position passes `null` as its guard.
    const slots = POSITIONS_AS_SHOWN.map((index) => ({
      index,
      guardInfo: model.getGuardOnPos(index),
      isLock: model.isPosLocked(index),
    }));
    this.openGuardBagPanel([1, slots, true]);
  }
  openGuardHelpFightSetV() {
    open('sub.guard.viewNew.GuardHelpFightSetPanel');
  }
  openGuardSelHelpFightV() {
    open('sub.guard.viewNew.GuardSelHelpFightPanel');
  }

  openShopPanel() {
    open(SHOP);
  }
  closeShopPanel() {
    UIManager.ins.closeModuleByName(SHOP);
  }
  openBuyView(guardSell: SellGuardVO, index: number) {
    open(BUY, { guardSell, index });
  }
  closeBuyView() {
    UIManager.ins.closeModuleByName(BUY);
  }
  openFreshPer() {
    open(CHANCES);
  }
  closeFreshPer() {
    UIManager.ins.closeModuleByName(CHANCES);
  }
  openGuardWishV() {
    open('sub.guard.viewNew.GuardWishV');
  }
  /** Celebrates a new guard. */
  openActiveV(guard: Guard) {
    open('sub.guard.viewNew.GuardActiveV', guard);
  }

  openDispatch() {
    open(DISPATCH);
  }
  closeDispatch() {
    UIManager.ins.closeModuleByName(DISPATCH);
  }
  openDispatchSelect(post: unknown) {
    open(DISPATCH_SELECT, post);
  }
  closeDispatchSelect() {
    UIManager.ins.closeModuleByName(DISPATCH_SELECT);
  }
  openGuardActivitySelectPanel(post: unknown) {
    open('sub.guardActivity.view.GuardDispatchSelectGuardPanel', post);
  }

  openGuardTalentPanel(guard: unknown) {
    open('sub.guardtalent.GuardTalentPanel', guard);
  }
  openGuardTalentReSetPanel(guard: Guard, extra?: unknown) {
    // When the model has no points to give back for this guard, the call ends without opening
    // anything.
    if (!GuardModel.ins.getReSetGuardPointByGuardId(guard.objectId)) return;
    open('sub.guardtalent.GuardTalentResetPanel', [guard, extra]);
  }
  openGuardTalentBagPanel() {
    open('sub.guardtalent.GuardTalentBagPanel');
  }
  openGuardTalentTips(talent: unknown) {
    open('sub.guardtalent.GuardTalentTips', talent);
  }

  /** Keeps the reward of the event's next draw back until `showReward`, which also runs the callback. */
  setDelayHandler(callback: Handler | null = null) {
    // The three calls belong in this order: hold before the draw, keep the items that arrive, then
    // show.
    this.drawReward.hold(callback);
  }
  setReward(items: ItemInfo[]) {
    this.drawReward.keep(items);
  }
  showReward() {
    this.drawReward.show();
  }

  // The badge manager hands these checks its list of parameters in place of a guard.

  /** Whether the guard, or else the one last put on a position, can gain a level. */
  checkGuardUpgradeRed(given?: unknown, mustFight = true): boolean {
    // Anything that is not a `Guard` falls back to the model's selection, so a list of parameters
    // never reaches the lines below as a guard.
    const guard = given instanceof Guard ? given : GuardModel.ins.newSelectedGuard;
    // An idle guard passes only with `mustFight` set to false. At the top level the check ends
    // before a cost is looked up.
    if (!guard || (mustFight && !guard.battleOn) || guard.level >= GuardCfgObj.ins.getMaxLevel) return false;
    const { itemModelId, level } = guard;
    const tables = GuardCfgObj.ins;
    // The base row is asked for first, so a guard of a kind missing from the table gives false
    // whatever its cost would be.
    return !!tables.getGuardBaseObj(itemModelId) && canPay(tables.getComsumeByIdLv(itemModelId, level));
  }

  /** Whether the guard, or else the main one, has a spare copy to gain a star by. The copy's breaks set the cap. */
  checkGuardUpStarRed(given?: unknown): boolean {
    const model = GuardModel.ins;
    // The fallback differs from that of the level check. The main guard shown can be an idle one
    // when no position is filled, which is why `battleOn` is tested next.
    const guard = given instanceof Guard ? given : model.getMainShowGuard();
    if (!guard?.battleOn) return false;
    // A copy counts if it is of the same kind, idle, and not the guard itself. Its own cap is
    // compared: a guard with 3 stars and a cap raised to 4 by a break gets no dot from an unbroken
    // copy whose cap is 3.
    return model.guardPropsList.some(
      (copy) =>
        copy.itemModelId === guard.itemModelId &&
        !copy.battleOn &&
        !copy.objectId?.equal(guard.objectId) &&
        guard.star < model.getGuardMaxStar(copy),
    );
  }

  checkGuardUpgradeOrUpStarRed(): boolean {
    // Takes strictly the guard on position 1, or none. The guards on the other positions do not
    // light this dot through their level or star.
    const main = GuardModel.ins.getGuardOnPos(MAIN_POSITION);
    if (main && (this.checkGuardUpgradeRed(main) || this.checkGuardUpStarRed(main))) return true;
    return this.checkAllGuardPosIsNeedFight();
  }

  checkAllGuardPosIsNeedFight(): boolean {
    return POSITIONS.some((position) => this.checkOneGuardIsNeedFight(position));
  }
  /** Whether the position is open and empty while a guard is idle. */
  checkOneGuardIsNeedFight(position: number): boolean {
    const guards = GuardModel.ins.guardPropsList;
    // One guard on the position settles it, before idle guards or the lock are looked at.
    if (guards.some(({ battlePos }) => battlePos === position)) return false;
    // Without any guards `some` gives false, so a player who owns none sees no dot for an empty
    // position.
    return guards.some(({ battleOn }) => !battleOn) && !GuardModel.ins.isPosLocked(position);
  }

  /**
   * Level costs and break costs are paid from the bag, so gaining or spending items can turn
   * either dot on or off.
   */
  private onBagUpdate() {
    updateGrowthDots();
    updateBreakDot();
  }
}

/**
 * Hides the browser's global `open` in this module. Without this function the calls above would
 * still resolve, but to the one that opens windows.
 */
function open(screen: string, argument?: unknown) {
  UIManager.ins.openModuleByName(screen, '', argument);
}
