/*
 * Holds the state of the battle pass and decides when its badges light up. Server messages arrive
 * through the two update methods, which store the message, announce it on `ActivityModel` and then
 * refresh the badges concerned. The `check...Red` methods compute their answers from that state,
 * the activity records and the configuration tables. Until the messages and records have arrived,
 * queries answer false or 0 instead of failing. Each badge refresh passes through `mark`, which
 * ends by renewing the entrance.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { filterRows, findRow, rowsOf } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ActivityProcessRewardCfgObj } from 'com/game/activity/model/ActivityProcessRewardCfgObj';
import { gameBus } from 'com/game/common/data/gameBus';
import { claimableRows } from 'com/game/common/rewardLines';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { WarorderCfgObj } from 'com/game/warorder/model/WarorderCfgObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_DivineFateInRechargeInfo, SM_DivineFateProgressInfo } from 'com/zkProtocol/divinefate';
import { EventDispatcher, single } from 'engine';

export const BattlePass = { SCORE_ACTIVITY: 10038, GIFT_ACTIVITY: 10040, TASK_MODULE: 13 } as const;
/**
 * These numbers are also the entries of the claimed lists in `gainRewardMap`.
 */
export const PassLine = { FREE: 1, PAID: 2 } as const;

const SCREEN = 'sub.warorder.view.WarorderMainPanel';
/**
 * Key of the configured pairs that link a run's resource id to a product.
 */
const UNLOCK_PRODUCTS_VALUE = 104002;
const FREE_PACK_INDEX = 1;
/** With so many paid packs bought, the gift page counts as bought. */
const ENOUGH_PAID_PACKS = 2;

/** The battle pass: a score track with a free and a paid line, tasks, and a page of gifts. */
export class WarorderController extends EventDispatcher<'WarorderEntranceRed'> {
  static get ins() {
    return single(WarorderController);
  }

  /**
   * Null until the first message; after that each message replaces the whole object.
   */
  progressInfo: SM_DivineFateProgressInfo | null = null;
  divineFateInRechargeInfo: SM_DivineFateInRechargeInfo | null = null;
  /**
   * Looked up on the first gift check and kept. While no pack is found, each check searches again.
   */
  private _freeMallItem: MALLRESOURCE | undefined;

  constructor() {
    super();
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateAllRed);
    ActivityModel.ins.on('UPDATEACTIVITYSCORE_INFO', this, this.updateAllRed);
    // Sends along a function id, which `updateAllRedByFuncId` compares so that other buttons cause
    // no refresh.
    gameBus.on('BUTTON_CLOSE', this, this.updateAllRedByFuncId);
  }

  openWarorder() {
    UIManager.ins.openModuleByName(SCREEN);
  }
  closeWarorder() {
    UIManager.ins.closeModuleByName(SCREEN);
  }

  updateDivineFateProgressInfo(info: SM_DivineFateProgressInfo) {
    // Read before the assignment below, which would make it false every time. The first message
    // also refreshes the task badge, later ones just the reward badge.
    const isFirst = !this.progressInfo;
    this.progressInfo = info;
    // Announced after storing, so listeners that read the controller find the new state.
    ActivityModel.ins.event('Update_DivineFateProgressInfo');
    this.mark(BadgeEnum.WARORDER_REWARD, ...(isFirst ? [BadgeEnum.WARORDER_TASK] : []));
  }
  updateDivineFateInRechargeInfo(info: SM_DivineFateInRechargeInfo) {
    this.divineFateInRechargeInfo = info;
    ActivityModel.ins.event('Update_DivineFateInRechargeInfo');
    this.mark(BadgeEnum.WARORDER_GIFT);
  }

  /** The paid line is bought. */
  isunlockRechargeGift(): boolean {
    return this.progressInfo?.unlockRechargeGift ?? false;
  }
  /** The product that buys it in this run, or 0. */
  getUnlockRechargeId(): number {
    const resourceId = ActivityModel.ins.getActivityResIdByActId(BattlePass.SCORE_ACTIVITY);
    return ConfigValueHelper.findInPairs(UNLOCK_PRODUCTS_VALUE, resourceId);
  }
  isClaimed(tierId: number, line: number): boolean {
    // A tier missing from the map has nothing claimed on either line.
    return this.progressInfo?.gainRewardMap.get(tierId)?.includes(line) ?? false;
  }
  isPayGift(): boolean {
    const gifts = recordOf(BattlePass.GIFT_ACTIVITY);
    if (!gifts || !isOpen()) return false;
    // Counts different packs, not purchases: one paid pack bought three times is still 1 and falls
    // short of the 2 needed.
    const bought = packs().filter(({ id, index }) => index !== FREE_PACK_INDEX && (gifts.progressMap.get(id) ?? 0) > 0);
    return bought.length >= ENOUGH_PAID_PACKS;
  }
  /** The first tier that is not reached, or 0. */
  getRewardRedId(): number {
    const track = recordOf(BattlePass.SCORE_ACTIVITY);
    if (!track || !this.progressInfo) return 0;
    // With tiers at 100, 200 and 300 and a score of 200, the third is returned, since a tier equal
    // to the score is reached. The result relies on the table being in rising order.
    return findRow(WarorderCfgObj.ins.map, ({ task }) => task > track.activityScore)?.id ?? 0;
  }

  checkRewardRed(): boolean {
    const track = recordOf(BattlePass.SCORE_ACTIVITY);
    if (!track || !this.progressInfo || !isOpen()) return false;
    // The free line is open to everyone, the paid one only once bought. With a score of 200, a
    // tier at 200 whose free reward is claimed still lights the badge if the paid line is unlocked
    // and unclaimed.
    const claimable = claimableRows(rowsOf(WarorderCfgObj.ins.map), ({ task }) => task <= track.activityScore, [
      { isOpen: true, isClaimed: ({ id }) => this.isClaimed(id, PassLine.FREE) },
      { isOpen: this.isunlockRechargeGift(), isClaimed: ({ id }) => this.isClaimed(id, PassLine.PAID) },
    ]);
    return claimable.length > 0;
  }
  checkTaskRed(): boolean {
    return ActivityModel.ins.checkCanReceive(BattlePass.TASK_MODULE) && isOpen();
  }
  checkGiftRed(): boolean {
    const [gifts, paid] = [recordOf(BattlePass.GIFT_ACTIVITY), this.divineFateInRechargeInfo];
    if (!gifts || !paid || !isOpen()) return false;
    this._freeMallItem ??= packs().find(({ index }) => index === FREE_PACK_INDEX);
    if (!this._freeMallItem) {
      console.error('免费礼包为空');
      return false;
    }
    // A pack without progress counts as not taken, and the untaken free pack alone is enough for
    // the badge.
    if ((gifts.progressMap.get(this._freeMallItem.id) ?? 0) <= 0) return true;
    const tiers = ActivityProcessRewardCfgObj.ins.GetCfgsByActTypeId(BattlePass.GIFT_ACTIVITY);
    // With 30 recharged, tiers at 10 and 30 qualify and one at 50 does not; those in the claimed
    // list are left out.
    return tiers.some(({ id, process }) => process <= paid.rechargeNum && !paid.gainRechargeRewardList.includes(id));
  }

  updateAllRed() {
    this.mark(BadgeEnum.WARORDER_REWARD, BadgeEnum.WARORDER_TASK, BadgeEnum.WARORDER_GIFT);
  }
  updateAllRedByFuncId(functionId: number) {
    if (functionId === GiftTab.BATTLE_PASS) this.updateAllRed();
  }
  updateEntranceRed() {
    this.event('WarorderEntranceRed');
    GiftBagModel.ins.checkMainButtonRed();
  }

  /**
   * Updates the badges first and the entrance once afterwards, however many badges there were, so
   * listeners of the entrance event meet badges that are already up to date.
   */
  private mark(...badges: number[]) {
    for (const badge of badges) BadgeMgr.ins.updateBadgeState(badge);
    this.updateEntranceRed();
  }
}

function isOpen(): boolean {
  return UIOperUtil.checkOpen(GiftTab.BATTLE_PASS);
}

/**
 * May find no record for the activity, so callers test the result before use.
 */
function recordOf(activityId: number) {
  return ActivityModel.ins.GetInfoDicByActivityId(activityId);
}

/** Of all runs. */
function packs(): MALLRESOURCE[] {
  return filterRows(MallCfgObj.ins.map, ({ activityId }) => activityId === BattlePass.GIFT_ACTIVITY);
}
