/*
 * Takes the server's messages about sign-in, the limited shop, box tasks and task rewards to the
 * place that keeps or shows them. State goes to ServerOpenModel or ActivityModel, which store it,
 * while rewards just received go to BagControl. The handlers keep nothing themselves.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagControl } from 'com/game/bag/control/BagControl';
import type { SM_LimitMallInfo } from 'com/zkProtocol/limitmall';
import type { SM_ModelTaskInfo, SM_OpenBoxTaskInfo, SM_TaskReward, SM_TaskRewardAll } from 'com/zkProtocol/modeltask';
import type { SM_ActivitySign } from 'com/zkProtocol/serverOpen';
import { ServerOpenModel } from './model/ServerOpenModel';

const PAGODA_REPEATABLE_TASKS = 44;

export class SM_ActivitySignHandler extends BaseHandler<SM_ActivitySign> {
  override action() {
    const { sign, day, signList } = this.message;
    const model = ServerOpenModel.ins;
    // The flag and the day must be set before initActivitySignInfo: that call works out the red
    // mark from curDayIsSign and fires events whose listeners may read curDay.
    model.curDayIsSign = sign;
    model.curDay = day;
    model.initActivitySignInfo(signList);
  }
}

export class SM_LimitMallInfoHandler extends BaseHandler<SM_LimitMallInfo> {
  override action() {
    ServerOpenModel.ins.StoreMallInfo(this.message);
  }
}

export class SM_OpenBoxTaskInfoHandler extends BaseHandler<SM_OpenBoxTaskInfo> {
  override action() {
    ServerOpenModel.ins.StoreBaoXiangInfos(this.message);
  }
}

export class SM_ModelTaskInfoHandler extends BaseHandler<SM_ModelTaskInfo> {
  override action() {
    ActivityModel.ins.updateModelTaskInfo(this.message.moduleId, this.message.tasks);
  }
}

export class SM_TaskRewardHandler extends BaseHandler<SM_TaskReward> {
  override action() {
    const { moduleId, itemInfoMap } = this.message;
    // A single claim in this module does not open its rewards here; the handler for claiming all
    // has no such exception.
    if (moduleId !== PAGODA_REPEATABLE_TASKS) BagControl.ins.openRewardItemMap(itemInfoMap);
  }
}

export class SM_TaskRewardAllHandler extends BaseHandler<SM_TaskRewardAll> {
  override action() {
    BagControl.ins.openRewardItemMap(this.message.itemInfoMap);
  }
}
