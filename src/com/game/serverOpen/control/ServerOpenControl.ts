/*
 * Stands between the screens of the server-opening activity and the server. The Send methods pass
 * requests on to ServerOpenProtocal or MallControl and leave the model as it is. The other methods
 * turn what ServerOpenModel holds into what a screen needs, such as the state of a sign-in day or
 * the rewards of a column. The constructor listens for activity updates, so these reach the red
 * mark from here only after the instance has been created.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { MallControl } from 'com/game/mall/control/MallControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { single } from 'engine';
import { ServerOpenModel, SIGN_IN_ACTIVITY } from '../model/ServerOpenModel';
import { ServerOpenProtocal } from '../protocal/ServerOpenProtocal';

/** Items, and how many of each. */
export interface DayReward {
  itemArr: number[];
  numArr: number[];
}

export class ServerOpenControl {
  static get ins() {
    return single(ServerOpenControl);
  }

  readonly protocol = new ServerOpenProtocal();

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.onActivityChange);
  }

  openServerActivityPanel() {
    UIManager.ins.openModuleByName('sub.serverOpenActivity.view.ServerOpenActivityMainPanel');
  }

  SendSign() {
    this.protocol.ReqActibvitySign();
  }
  /** Signs for a day that was missed. */
  SendBuQian(day: number) {
    this.protocol.ReqActivityAddSign(day);
  }
  SendRefreshLimitMall(activityId: number) {
    this.protocol.ReqRefreshLimitMall(activityId);
  }
  SendMallBuy(mallId: number, count: number, activityId: number) {
    MallControl.ins.mallBuy(mallId, count, activityId);
  }
  SendGetTaskReward(moduleId: number, taskId: number) {
    this.protocol.ReqGetTaskReward(moduleId, taskId);
  }
  SendGetAllTaskReward(moduleId: number) {
    this.protocol.ReqGetAllTaskReward(moduleId);
  }

  /** The kind of the screen's tab at that place. */
  getTypeByIndex(index: number): number {
    const model = ServerOpenModel.ins;
    const kind = [model.SevenDaySign, model.KaiXaingyouli, model.TehuiLiBao, model.XiangouShangdian][index];
    // The kinds start at 1, so a missing kind means an index outside 0 to 3. The caller then gets
    // 0, which is no tab.
    if (!kind) console.error(`ServerOpenControl.getTypeByIndex error: ${index}`);
    return kind ?? 0;
  }

  GetStateByDay(day: number): number {
    const model = ServerOpenModel.ins;
    // Signed days are checked first, so today counts as signed once it is in the list. With curDay
    // 3 and days 1 and 3 signed, days 1 to 4 give 0, 1, 0 and 3. Before the first sign-in message
    // curDay is -1, so days from 0 on are unReach.
    if (model.openServerSignInfos?.[day] !== undefined) return model.hasSign;
    if (day === model.curDay) return model.canSign;
    return day < model.curDay ? model.buqian : model.unReach;
  }
  GetRewardById(day: number, column = 1): DayReward | undefined {
    return this.GetConditionRewardsArr(column)[day];
  }
  /** By day. Columns count from 0. */
  GetConditionRewardsArr(column = 1): (DayReward | undefined)[] {
    // The index is the day number itself, so the array can have holes: rows for days 1 and 2 leave
    // index 0 empty. The default column 1 is the second list of each row's reward.
    const days: DayReward[] = [];
    for (const { cond, reward } of ServerOpenModel.ins.qianDaoArr) {
      // Rows for the same day share one entry. Both arrays grow together, so an item and its
      // number have the same index.
      const day = (days[Number(cond[0])] ??= { itemArr: [], numArr: [] });
      for (const { modelId, num } of TableWordIndex.ins.getRewardDefsByRewardId(Number(reward[column]?.[0]))) {
        day.itemArr.push(modelId);
        day.numArr.push(num);
      }
    }
    return days;
  }

  private onActivityChange(activityId: number) {
    const isOurs = activityId === SIGN_IN_ACTIVITY || activityId === ActivityModel.ACTIVITY_TEHUIACTIVITYID;
    if (isOurs) ServerOpenModel.ins.checkMainButtonRed();
  }
}
