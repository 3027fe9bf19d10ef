/*
 * Keeps the server's latest record of the dig pass and works out from it what is unlocked, claimed
 * or waiting. Each new record replaces the old one along with the lookups built from it, and then
 * the event and the badge update follow. Changes in pass items and the closing of the dig function
 * refresh the badge too. Until the first record arrives every line counts as locked and nothing as
 * claimed, yet held pass items can already light the red dot.
 */
import type { FIVEDAYBPRESOURCE, FIVEDAYBPUNLOCKRESOURCE } from 'ResourceSystem/csv';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { claimableRows } from 'com/game/common/rewardLines';
import { FiveDayBpControl } from 'com/game/fiveDayBp/control/FiveDayBpControl';
import { FiveDayBpEvent } from 'com/game/fiveDayBp/enum/FiveDayBpEvent';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type {
  ActivityDropDetailVO,
  SM_FiveDayBattlePassDig,
  SM_FiveDayBattlePassInfo,
} from 'com/zkProtocol/fivedaybattlepass';
import { single } from 'engine';
import { FiveDayBPResourceCfgObj } from './FiveDayBPResourceCfgObj';
import { FiveDayBPUnlockResourceCfgObj } from './FiveDayBPUnlockResourceCfgObj';

export const DIG_FUNCTION = 31241;
export const DIG_ACTIVITY = 10211;

const PASS_ITEMS_VALUE = 202504;
const EXTRA_REWARD_VALUE = 202502;

/** The dig pass: items are spent for score, and each level has a reward on up to three lines. */
export class FiveDayBpModel {
  static get ins() {
    return single(FiveDayBpModel);
  }

  /**
   * Line numbers index both the claimed sets and the run's unlock rows, so the three must keep
   * this order.
   */
  static readonly bp_index_free = 0;
  static readonly bp_index_cream = 1;
  static readonly bp_index_apex = 2;

  smFiveDayBattlePassInfo: SM_FiveDayBattlePassInfo | null = null;
  /** Beyond the last level, each so much score brings that reward. */
  readonly extraBpScore: number;
  readonly extraBpRewardId: number;

  /**
   * Maps a run's id to the id of its pass item.
   */
  private readonly itemOfRun = ConfigValueHelper.getPairs(PASS_ITEMS_VALUE);
  private readonly passItems = new Set(this.itemOfRun.values());
  /** The ids of level rows, by line. */
  private claimed: Set<number>[] = [];
  private drops = new Map<number, ActivityDropDetailVO>();

  constructor() {
    // A missing entry becomes 0, and a score step of 0 turns extra rewards off in
    // checkBpExtraRewardNum.
    const [score = 0, rewardId = 0] = ConfigValueHelper.getArray(EXTRA_REWARD_VALUE);
    this.extraBpScore = Number(score);
    this.extraBpRewardId = Number(rewardId);
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemUpdate);
    gameBus.on('BUTTON_CLOSE', this, this.OnFunctionClose);
  }

  /** The present run. */
  get subActivityId(): number {
    return ActivityModel.ins.getActivityResIdByActId(DIG_ACTIVITY);
  }
  get activityItemId(): number {
    // 0 when the present run has no item in the config.
    return this.itemOfRun.get(this.subActivityId) ?? 0;
  }
  /** The items of other runs count too. */
  get activityItemNum(): number {
    return [...this.passItems].reduce((sum, itemId) => sum + BagModel.ins.getItemNumByModelId(itemId), 0);
  }

  updateFiveDayBattlePassInfo(info: SM_FiveDayBattlePassInfo) {
    this.smFiveDayBattlePassInfo = info;
    // The order here makes the line numbers: free 0, cream 1, apex 2.
    this.claimed = [info.commonRewards, info.creamRewards, info.apexRewards].map((ids) => new Set(ids));
    // A record without drops gives an empty map, so the drops of the previous record don't linger.
    this.drops = new Map(info.activityDropDetailVOS?.map((drop) => [drop.id, drop]));
    // Raised after the lookups are rebuilt, so that listeners reading the model see the new
    // record.
    FiveDayBpControl.ins.event(FiveDayBpEvent.ON_BP_INFO_CHANGE);
    updateBadge();
  }
  /** The new score comes with the next record. */
  onUseBpItem(_result: SM_FiveDayBattlePassDig) {}

  getUnlockCfgByIndex(line: number): FIVEDAYBPUNLOCKRESOURCE | undefined {
    return FiveDayBPUnlockResourceCfgObj.ins.getCfgByIndex(this.subActivityId, line);
  }
  /**
   * A line is open when the stage of its unlock row is among the owned pass types. The line number
   * itself is not compared, so a missing row is logged and counts as locked.
   */
  isUnlock(line: number): boolean {
    const info = this.smFiveDayBattlePassInfo;
    if (!info || !ActivityModel.ins.GetInfoDicByActivityId(DIG_ACTIVITY)) return false;
    const unlock = this.getUnlockCfgByIndex(line);
    if (!unlock) console.error(`FIVEDAYBPUNLOCKRESOURCE has no line ${line} for run ${this.subActivityId}`);
    return unlock !== undefined && info.ownBattlePassTypes.includes(unlock.stage);
  }
  isAlreadyReceive(line: number, rowId: number): boolean {
    return this.claimed[line]?.has(rowId) ?? false;
  }
  /** How many extra rewards wait. */
  checkBpExtraRewardNum(): number {
    const extraScore = this.smFiveDayBattlePassInfo?.extraScore ?? 0;
    // Part of a step earns nothing: with a step of 100, an extra score of 250 gives 2. The check
    // for a positive step avoids dividing by zero.
    return this.extraBpScore > 0 ? Math.floor(extraScore / this.extraBpScore) : 0;
  }
  getDropDetailVO(id: number): ActivityDropDetailVO | undefined {
    return this.drops.get(id);
  }

  checkBpRedPoint(): boolean {
    if (!UIOperUtil.checkOpen(DIG_FUNCTION)) return false;
    // Neither reason needs the level rows, so these cheaper checks come before the search through
    // the lines.
    if (this.checkBpExtraRewardNum() > 0 || this.activityItemNum > 0) return true;
    const info = this.smFiveDayBattlePassInfo;
    if (!info) return false;
    // The index in claimed is the line number, which pairs each line's claimed ids with its own
    // unlock state.
    const lines = this.claimed.map((ids, line) => ({
      isOpen: this.isUnlock(line),
      isClaimed: ({ id }: FIVEDAYBPRESOURCE) => ids.has(id),
    }));
    const levels = FiveDayBPResourceCfgObj.ins.getCfgs(this.subActivityId);
    // Levels count up to and including the reached one: at level 3, rows 1 to 3 are looked at.
    return claimableRows(levels, ({ level }) => level <= info.level, lines).length > 0;
  }
  onItemUpdate(itemId: number) {
    // Other items can't change the pass's red dot, so their updates are ignored.
    if (this.passItems.has(itemId)) updateBadge();
  }
  OnFunctionClose(functionId: number) {
    if (functionId === DIG_FUNCTION) updateBadge();
  }
}

function updateBadge() {
  BadgeMgr.ins.updateRedByEnum(BadgeEnum.FIVE_DAY_WARORDER_BP);
}
