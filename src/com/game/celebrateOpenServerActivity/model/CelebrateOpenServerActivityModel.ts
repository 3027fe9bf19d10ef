import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ActivityProcessRewardCfgObj } from 'com/game/activity/model/ActivityProcessRewardCfgObj';
import { buysLeft } from 'com/game/activity/model/offers';
import { hasClaimableTask } from 'com/game/activity/model/tasks';
import { parseCost } from 'com/game/bag/costs';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ActivityQuestType } from 'com/game/serverOpen/model/ActivityQuestType';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { EventDispatcher, single } from 'engine';

const BUTTON = 30076;

/** A line of one of the screen's lists, with the activity that it belongs to. */
export interface Entry<T> {
  type: number;
  data: T;
}

/** The celebration: missions give score, which reaches tiers and pays for exchanges; beside them stand packs. */
export class CelebrateOpenServerActivityModel extends EventDispatcher {
  static get ins() {
    return single(CelebrateOpenServerActivityModel);
  }

  readonly exChangeType = 1;
  readonly missionType = 2;
  readonly giftPackageType = 3;

  /** Exchanges light the button only until the player has seen one that the score pays for. */
  hasShowExchangeRed = false;

  /** Every task of any event has the dot checked, so the goods of all events are searched only once. */
  private goodsByActivity: Map<number, MALLRESOURCE[]> | null = null;

  constructor() {
    super();
    const activities = ActivityModel.ins;
    activities.on('UPDATE_ACTIVITY_TASK', this, this.checkMainButtonRed);
    activities.on('UPDATE_ACTIVITY_INFO', this, this.checkMainButtonRed);
    activities.on('UPDATESCORE_REWARD_INFO', this, this.checkMainButtonRed);
    activities.on('UPDATEACTIVITYSCORE_INFO', this, this.checkMainButtonRed);
  }

  GetCelebratyOpenServerDatas(): Entry<MALLRESOURCE>[] {
    return this.entriesOf(ActivityModel.CELEBRATY_EXCHANGE);
  }
  GetCelebratyOpenServerGiftDatas(): Entry<MALLRESOURCE>[] {
    return this.entriesOf(ActivityModel.CELEBRATY_GIFTPACKAGE);
  }

  checkMainButtonRed() {
    const isRed =
      this.checkMissionRedPoint() ||
      this.checkGiftPackageRedPoint() ||
      this.checkExChangeRedPoint() ||
      this.checkScoreRewardListRedPoint();
    GameMenuModel.ins.setRed(BUTTON, Number(isRed));
    this.checkUpCloseMissionBtn();
  }
  checkMissionRedPoint(): boolean {
    return hasClaimableTask(this.missions);
  }
  checkGiftPackageRedPoint(): boolean {
    const gifts = ActivityModel.CELEBRATY_GIFTPACKAGE;
    return ActivityModel.ins.getActGiftPackageRed(gifts, this.goodsOf(gifts));
  }
  /** The screen sets `isSeen` when it shows the exchanges. */
  checkExChangeRedPoint(isSeen = false): boolean {
    if (this.hasShowExchangeRed) return false;
    const score = this.exchange?.activityRemainScore ?? 0;
    const isRed = this.exchangesLeft.some(
      ({ consumeDef }) => consumeDef.length > 0 && parseCost(consumeDef[0]).num <= score,
    );
    if (isRed && isSeen) {
      this.hasShowExchangeRed = true;
      this.checkMainButtonRed();
    }
    return isRed;
  }
  checkScoreRewardListRedPoint(): boolean {
    const { exchange } = this;
    if (!exchange) return false;
    const tiers = ActivityProcessRewardCfgObj.ins.GetCfgsByActOnlyId(exchange.id);
    return ActivityModel.ins.hasClaimableTier(exchange.activityId, tiers);
  }

  /** Hides the button on the last day once nothing is left, and tells whether it is hidden. */
  checkUpCloseMissionBtn(): boolean {
    if (!this.exchange) return false;
    const menu = GameMenuType.ins;
    const gifts = ActivityModel.CELEBRATY_GIFTPACKAGE;
    const isHidden =
      ActivityModel.ins.isLastDay(ActivityModel.CELEBRATY_EXCHANGE) &&
      this.exchangesLeft.length === 0 &&
      !menu.checkIsHasTask(this.missions) &&
      !menu.checkIsHasBuyTimes(gifts, this.goodsOf(gifts)) &&
      !this.checkScoreRewardListRedPoint();
    menu.setBtnShowState(BUTTON, isHidden);
    return isHidden;
  }

  private get exchange() {
    return ActivityModel.ins.GetInfoDicByActivityId(ActivityModel.CELEBRATY_EXCHANGE);
  }
  private get exchangesLeft(): MALLRESOURCE[] {
    return this.goodsOf(ActivityModel.CELEBRATY_EXCHANGE).filter((goods) => buysLeft(this.exchange, goods) > 0);
  }
  /** None once their activity has ended. */
  private get missions(): BaseTaskVO[] {
    const activities = ActivityModel.ins;
    const missions = ActivityModel.CELEBRATY_MISSION;
    const doCount = activities.GetInfoDicByActivityId(missions) && !activities.hasEnded(missions);
    return doCount ? activities.getTaskVOs(ActivityQuestType.Celebraty_OpenServer) : [];
  }

  private entriesOf(type: number): Entry<MALLRESOURCE>[] {
    return this.goodsOf(type).map((data) => ({ type, data }));
  }
  private goodsOf(activityId: number): MALLRESOURCE[] {
    const activities = ActivityModel.ins;
    const activity = activities.GetInfoDicByActivityId(activityId);
    if (!activity) return [];
    this.goodsByActivity ??= groupRows(
      MallCfgObj.ins.getAllData(activities.commonActivityMallType),
      (row) => row.activityId,
    );
    return this.goodsByActivity.get(activities.getActIdByActResId(activity.id)) ?? [];
  }
}
