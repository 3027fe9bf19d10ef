import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { buysLeft, isFreePack, SCORE_ITEM } from 'com/game/activity/model/offers';
import { BagModel } from 'com/game/bag/model/BagModel';
import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { ResultScreenDraw } from 'com/game/lottery/model/ResultScreenDraw';
import { hasTicketsFor, isTicketOf } from 'com/game/lottery/model/tickets';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { ActivityVO } from 'com/zkProtocol/activity';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { EventDispatcher, type Handler, LocalStorage, single } from 'engine';
import { GlazedPagodaControl } from '../control/GlazedPagodaControl';
import { PagodaActivity, PagodaFunction, PagodaTasks } from './codes';
import { stagedPrizes } from './stagedPrizes';

const USUAL_LOTTERY = 1901;

/** The pagoda's draw, and the red dots of its draw, gift and high pages. */
export class GlazedPagodaModel extends EventDispatcher {
  static get ins() {
    return single(GlazedPagodaModel);
  }

  private readonly draw = new ResultScreenDraw(PagodaFunction.DRAW, (answer) => this.openResult(answer));

  constructor() {
    super();
    const activities = ActivityModel.ins;
    RechargeModel.ins.on('RECHARGE_SUCCESS', this, this.updateGiftRed);
    activities.on('UPDATE_ACTIVITY_INFO', this, this.onActivityChange);
    activities.on('UPDATEACTIVITYSCORE_INFO', this, this.onActivityChange);
    activities.on('UPDATESCORE_REWARD_INFO', this, this.onActivityChange);
    activities.on('UPDATE_ACTIVITY_TASK', this, this.onTaskChange);
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemChange);
    LotteryModel.ins.on('RESP_LOTTERY_DRAW', this, this.updateDrawRed);
    this.updateRedPoint();
  }

  get lotteryId(): number {
    return LotteryCfgObj.ins.GetCfgByActivityId(PagodaActivity.DRAW)?.id ?? USUAL_LOTTERY;
  }
  /** The stage whose prize is drawn next; 0 for none. */
  get rewardStageId(): number {
    return LotteryModel.ins.getParam(PagodaFunction.DRAW, 'STAGE_DRAW_INFO');
  }
  get saveKey_skipAnim(): string {
    return `saveKey_GPLottery_${UserObj.ins.playerInfo.personId}`;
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

  /** Whether the player skips the animation. */
  getSkipTick(): boolean {
    return LocalStorage.getItemBoolean(this.saveKey_skipAnim, true);
  }
  setSkipTick(skips: boolean) {
    LocalStorage.setItemBoolean(this.saveKey_skipAnim, skips);
  }

  updateRedPoint() {
    this.updateDrawRed();
    this.updateGiftRed();
    this.updateHighRed();
  }
  checkLotteryRedPoint(): boolean {
    const isRunning =
      UIOperUtil.checkOpen(PagodaFunction.DRAW) &&
      ActivityModel.ins.GetInfoDicByActivityId(PagodaActivity.DRAW) !== undefined &&
      LotteryModel.ins.getLotteryInfo(PagodaFunction.DRAW) !== undefined;
    return isRunning && (hasTicketsFor(PagodaActivity.DRAW) || this.checkLotteryShopRedPoint());
  }
  /** Something in the exchange can be had. */
  checkLotteryShopRedPoint(): boolean {
    const activity = ActivityModel.ins.GetInfoDicByActivityId(PagodaActivity.DRAW);
    if (!activity) return false;
    return MallCfgObj.ins.GetCfgsByActivityTypeId(PagodaActivity.DRAW).some((goods) => canExchange(activity, goods));
  }

  private openResult(answer: SM_LotteryDraw) {
    GlazedPagodaControl.ins.openCommonLotteryResultPanel(
      PagodaActivity.DRAW,
      stagedPrizes(answer),
      () => this.getSkipTick(),
      (skips) => this.setSkipTick(skips),
    );
  }

  private onActivityChange(activityId: number) {
    if (activityId === PagodaActivity.DRAW) this.updateDrawRed();
    else if (activityId === PagodaActivity.GIFTS) this.updateGiftRed();
    else if (activityId === PagodaActivity.HIGH) this.updateHighRed();
  }
  private onTaskChange(moduleId: number) {
    if (moduleId === PagodaTasks.HIGH) this.updateHighRed();
  }
  private onItemChange(itemId: number) {
    if (isTicketOf(PagodaActivity.DRAW, itemId)) this.updateDrawRed();
  }

  private updateDrawRed() {
    ReddotControl.ins.SetValue(ReddotConst.GLAZED_PAGODA_LOTTERY, this.checkLotteryRedPoint());
  }
  private updateGiftRed() {
    const isRed = ActivityModel.ins.getActGiftPackageRed(PagodaActivity.GIFTS);
    ReddotControl.ins.SetValue(ReddotConst.GLAZED_PAGODA_GIFT, isRed);
  }
  private updateHighRed() {
    const activities = ActivityModel.ins;
    const isRed =
      activities.checkProgressCanReceive() ||
      activities.checkCanReceiveWithTimes(PagodaTasks.HIGH, PagodaActivity.HIGH);
    ReddotControl.ins.SetValue(ReddotConst.GLAZED_PAGODA_HIGH, isRed);
  }
}

/** Priced goods without a limit have fewer than no buys left, and still count. */
function canExchange(activity: ActivityVO, goods: MALLRESOURCE): boolean {
  const left = buysLeft(activity, goods);
  if (isFreePack(goods)) return left > 0;
  const held = (itemId: number) =>
    itemId === SCORE_ITEM ? activity.activityRemainScore : BagModel.ins.getItemNumByModelId(itemId);
  const costs = TableWordIndex.ins.getParseRewardObjByDefs(goods.consumeDef);
  return left !== 0 && costs.every(({ modelId, num }) => held(modelId) >= num);
}
