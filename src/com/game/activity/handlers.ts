import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { GameControl } from 'com/game/GameControl';
import type {
  SM_ActivityRewardGain,
  SM_ActivitySendRewardStatus,
  SM_AllActivity,
  SM_OpenActivity,
  SM_SingleActivity,
} from 'com/zkProtocol/activity';
import type { SM_MaxModelTaskInfo, SM_UpdateTasks, SM_UpdateTasksAll } from 'com/zkProtocol/modeltask';
import type { SM_QuestionnaireInfo } from 'com/zkProtocol/Questionnaire';
import type { SM_WeekendVideoLotteryDrawInfo } from 'com/zkProtocol/weekendvideolotterydraw';
import { ActivityControl } from './control/ActivityControl';
import { ActivityModel } from './model/ActivityModel';
import { applyTaskUpdate } from './taskRouting';

/** The activities that the client asks the server to open when they run, in this order. */
const OPENED_ON_REQUEST = [
  10008, 10009, 10010, 10011, 10012, 10014, 10015, 10030, 10031, 10032, 10033, 10034, 10037, 10038, 10039, 10040, 10049,
  10047, 10048, 10035, 10036, 10041, 10042, 10043, 10019, 10016, 10013, 10050, 10061, 10062, 10063, 10064, 10065, 10066,
  11061, 11062, 11063, 11064, 11065, 11066, 10070, 10082, 10090, 10091, 10093, 10092, 10094, 11094, 10081, 10083, 10100,
  10110, 10111, 10120, 10121, 10130, 10131, 10140, 10141, 10150, 10151, 10250, 10251, 10300, 10340, 10180, 10160, 10075,
  10077, 10078, 10170, 10076, 10191, 10192, 10193, 10194, 10201, 10200, 10215, 10214, 10212, 10210, 10211, 10220, 10221,
  10222, 10230, 10231, 10242, 10243, 10241, 10260, 10270, 90000, 10310, 10311, 10312, 10326, 10320, 10322, 10324, 10325,
  10323,
];

export class SM_AllActivityHandler extends BaseHandler<SM_AllActivity> {
  override action() {
    ActivityModel.ins.initData(this.message.activityVOs);
    GameControl.ins.reqActivity(OPENED_ON_REQUEST);
  }
}

export class SM_OpenActivityHandler extends BaseHandler<SM_OpenActivity> {
  override action() {
    const { id, activityId, addtionInfoMap, leftTime } = this.message;
    const model = ActivityModel.ins;
    model.updateActivityIds(activityId, id);
    model.updateAddtionInfoMap(activityId, addtionInfoMap);
    model.setActivityLastTime(activityId, leftTime);
    model.event('change');
  }
}

export class SM_SingleActivityHandler extends BaseHandler<SM_SingleActivity> {
  override action() {
    const { activityVO } = this.message;
    if (activityVO) ActivityModel.ins.updateInfo(activityVO);
  }
}

/** The reward and the new state come in messages of their own. */
export class SM_ActivityRewardGainHandler extends BaseHandler<SM_ActivityRewardGain> {
  override action() {}
}

/** The state comes with the activity's record too. */
export class SM_ActivitySendRewardStatusHandler extends BaseHandler<SM_ActivitySendRewardStatus> {
  override action() {}
}

export class SM_QuestionnaireInfoHandler extends BaseHandler<SM_QuestionnaireInfo> {
  override action() {
    ActivityControl.ins.QuestionnaireInfo(this.message);
  }
}

export class SM_WeekendVideoLotteryDrawInfoHandler extends BaseHandler<SM_WeekendVideoLotteryDrawInfo> {
  override action() {
    ActivityModel.ins.updateWeekendDrawInfo(this.message);
  }
}

export class SM_MaxModelTaskInfoHandler extends BaseHandler<SM_MaxModelTaskInfo> {
  override action() {
    const { moduleId, tasks, taskGainMap } = this.message;
    ActivityModel.ins.updateReceiveTimes(taskGainMap);
    ActivityModel.ins.updateModelTaskInfoWithTimes(moduleId, tasks);
  }
}

export class SM_UpdateTakesHandler extends BaseHandler<SM_UpdateTasks> {
  override action() {
    applyTaskUpdate(this.message);
  }
}

export class SM_UpdateTakesAllHandler extends BaseHandler<SM_UpdateTasksAll> {
  override action() {
    for (const update of this.message.updateTaskVOList) applyTaskUpdate(update);
  }
}
