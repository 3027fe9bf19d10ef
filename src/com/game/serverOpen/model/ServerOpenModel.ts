import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { replaceTasks, type TaskUpdate } from 'com/game/activity/model/tasks';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import type { SM_LimitMallInfo } from 'com/zkProtocol/limitmall';
import type { BaseTaskVO, SM_OpenBoxTaskInfo } from 'com/zkProtocol/modeltask';
import { EventDispatcher, single } from 'engine';
import { ServerOpenCfgObj } from './ServerOpenCfgObj';

export const SIGN_IN_ACTIVITY = 10008;
const BUTTON = 30031;

/** What a day of the sign-in gives: `cond` begins with the day, each list of `reward` with the reward of a column. */
export interface SignReward {
  cond: (number | string)[];
  reward: (number | string)[][];
}

/** A server's first week: sign-in, tasks for opening boxes, special offers and a limited shop. */
export class ServerOpenModel extends EventDispatcher<
  | 'DoRefreshSignDatas'
  | 'DoRefreshSignRedPoint'
  | 'DoRefreshXianGouShop'
  | 'DoInitKaiXiangYouLi'
  | 'DoRefreshKaiXiangYouLi'
  | 'DoRefreshKaiXiangRedPoint'
> {
  static get ins() {
    return single(ServerOpenModel);
  }

  // The tabs; events name the one that has changed.
  readonly SevenDaySign = 1;
  readonly KaiXaingyouli = 2;
  readonly TehuiLiBao = 3;
  readonly XiangouShangdian = 4;

  // A day is signed, missed, today's to sign, or still ahead.
  readonly hasSign = 0;
  readonly buqian = 1;
  readonly canSign = 2;
  readonly unReach = 3;

  readonly activityResId_QianDao = 1000801;
  /** The special offers have their run in the column `activityId`. */
  readonly activityId_TeHui = 1001001;
  readonly diamondItemId = 1;

  readonly qianDaoArr: readonly SignReward[] =
    ServerOpenCfgObj.ins.GetActivityInfoById(this.activityResId_QianDao)?.conditionRewards ?? [];
  /** Each signed day under its own number. */
  openServerSignInfos: Record<number, number | undefined> | null = null;
  curDayIsSign = false;
  curDay = -1;

  refreshGoods: number[] | null = null;
  boughtGoods: number[] | null = null;
  manualRefreshTime = 0;

  tasks: BaseTaskVO[] | null = null;
  // The last update of the tasks.
  updateTasks: BaseTaskVO[] | null = null;
  moduleId = 0;

  initActivitySignInfo(days: readonly number[]) {
    this.openServerSignInfos = Object.fromEntries(days.map((day) => [day, day]));
    this.checkMainButtonRed();
    this.event('DoRefreshSignDatas', this.SevenDaySign);
    this.event('DoRefreshSignRedPoint');
  }
  CheckQianDaoRedPoint(): boolean {
    return !this.curDayIsSign && !ActivityModel.ins.hasEnded(SIGN_IN_ACTIVITY);
  }
  checkMainButtonRed() {
    GameMenuModel.ins.setRed(BUTTON, Number(this.CheckQianDaoRedPoint()));
  }

  StoreMallInfo({ refreshGoods, boughtGoods, manualRefreshTime }: SM_LimitMallInfo) {
    this.refreshGoods = refreshGoods;
    this.boughtGoods = boughtGoods;
    this.manualRefreshTime = manualRefreshTime;
    this.event('DoRefreshXianGouShop', this.XiangouShangdian);
  }
  GetTeHuiPackage(): MALLRESOURCE[] {
    const packs = MallCfgObj.ins.getAllData(ActivityModel.ins.commonActivityMallType);
    return packs.filter(({ activityId }) => activityId === this.activityId_TeHui);
  }

  StoreBaoXiangInfos({ tasks }: SM_OpenBoxTaskInfo) {
    this.tasks = tasks;
    this.tasksChanged('DoInitKaiXiangYouLi');
  }
  UpdateBaoXiangInfos({ moduleId, tasks }: TaskUpdate) {
    if (!this.tasks) return;
    this.updateTasks = tasks;
    this.moduleId = moduleId;
    replaceTasks(this.tasks, tasks);
    this.tasksChanged('DoRefreshKaiXiangYouLi');
  }

  private tasksChanged(event: 'DoInitKaiXiangYouLi' | 'DoRefreshKaiXiangYouLi') {
    this.checkMainButtonRed();
    this.event(event, this.KaiXaingyouli);
    this.event('DoRefreshKaiXiangRedPoint');
  }
}
