import type { ActivityVO } from 'com/zkProtocol/activity';
import { pending, single } from 'engine';

export class ActivityModel {
  static get ins() {
    return single(ActivityModel);
  }

  /** The activity of this type runs now. */
  checkActIdOpen(_activityId: number): boolean {
    return pending('ActivityModel.checkActIdOpen') ?? false;
  }
  /** The running activity of this type. */
  GetInfoDicByActivityId(_activityId: number): ActivityVO | undefined {
    return pending('ActivityModel.GetInfoDicByActivityId');
  }
}
