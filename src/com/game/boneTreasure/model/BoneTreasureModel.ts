import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { itemInfosOf } from 'com/game/fightResult/results';
import { drawnEntries } from 'com/game/lottery/model/drawnEntries';
import { ResultScreenDraw } from 'com/game/lottery/model/ResultScreenDraw';
import { hasTicketsFor, isTicketOf } from 'com/game/lottery/model/tickets';
import { UserObj } from 'com/game/model/UserObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { ItemInfo } from 'com/zkProtocol/item';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { EventDispatcher, type Handler, LocalStorage, single } from 'engine';

export const BONE_FUNCTION = 31296;
export const BONE_TASK_MODULE = 42;
export const BoneActivity = { DRAW: 10310, GIFTS: 10312 } as const;

/** The bone treasure: its red dots, and the way of a draw to the result screen. */
export class BoneTreasureModel extends EventDispatcher<'LOTTERY_AGAIN' | 'LOTTERY_TICK_CHANGE'> {
  /** For the screens among themselves. */
  static readonly LOTTERY_AGAIN = 'LOTTERY_AGAIN';
  static readonly LOTTERY_TICK_CHANGE = 'LOTTERY_TICK_CHANGE';

  static get ins() {
    return single(BoneTreasureModel);
  }

  private readonly draw = new ResultScreenDraw(BONE_FUNCTION, openResult);

  constructor() {
    super();
    RechargeModel.ins.on('RECHARGE_SUCCESS', this, this.updateRedPoint);
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.onActivityChange);
    ActivityModel.ins.on('UPDATESCORE_REWARD_INFO', this, this.onActivityChange);
    ActivityModel.ins.on('UPDATE_ACTIVITY_TASK', this, this.onTaskChange);
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemChange);
    this.updateRedPoint();
  }

  /** The answer that has not been shown yet. */
  get lotteryResult(): SM_LotteryDraw | null {
    return this.draw.answer;
  }
  /** The result screen opens as soon as the answer comes. */
  get isCanShowReward(): boolean {
    return this.draw.isAskedFor;
  }
  setDelayHandler(callback: Handler | null = null) {
    this.draw.hold(callback);
  }
  showReward() {
    this.draw.show();
  }
  setReward(items: ItemInfo[]) {
    this.draw.reward.keep(items);
  }
  /** What was kept from the reward pop-up. */
  getItemInfos(): ItemInfo[] | null {
    return this.draw.reward.items;
  }

  /** Whether the player skips the animation. */
  getSkipTick(): boolean {
    return LocalStorage.getItemBoolean(skipKey());
  }
  setSkipTick(skips: boolean) {
    LocalStorage.setItemBoolean(skipKey(), skips);
    this.event(BoneTreasureModel.LOTTERY_TICK_CHANGE);
  }

  updateRedPoint() {
    const activities = ActivityModel.ins;
    ReddotControl.ins.SetValue(ReddotConst.BONE_TREASURE_TASK, activities.checkCanReceive(BONE_TASK_MODULE));
    ReddotControl.ins.SetValue(ReddotConst.BONE_TREASURE_GIFT, activities.getActGiftPackageRed(BoneActivity.GIFTS));
    this.updateLotteryRedPoint();
  }
  updateLotteryRedPoint() {
    ReddotControl.ins.SetValue(ReddotConst.BONE_TREASURE_LOTTERY, this.checkLotteryRedPoint());
  }
  checkLotteryRedPoint(): boolean {
    const activities = ActivityModel.ins;
    if (!UIOperUtil.checkOpen(BONE_FUNCTION) || !activities.GetInfoDicByActivityId(BoneActivity.DRAW)) return false;
    return hasTicketsFor(BoneActivity.DRAW) || activities.hasClaimableTier(BoneActivity.DRAW);
  }

  private onActivityChange(activityId: number) {
    if (activityId === BoneActivity.DRAW || activityId === BoneActivity.GIFTS) this.updateRedPoint();
  }
  private onTaskChange(moduleId: number) {
    if (moduleId === BONE_TASK_MODULE) this.updateRedPoint();
  }
  private onItemChange(itemId: number) {
    if (isTicketOf(BoneActivity.DRAW, itemId)) this.updateLotteryRedPoint();
  }
}

function openResult(answer: SM_LotteryDraw) {
  const prizes = drawnEntries(answer).flatMap(({ reward }) => ZkUtil.getRewardArrayByRewardId(reward).slice(0, 1));
  const itemInfoArr = itemInfosOf(prizes.map(({ modelId, num }) => ({ itemModelId: modelId, num })));
  UIManager.ins.openModuleByName('sub.boneTreasure.view.BoneTreasureLotteryResultPanel', '', { itemInfoArr });
}

function skipKey(): string {
  return `saveKey_BoneTreasureLotteryView_${UserObj.ins.playerInfo.personId}`;
}
