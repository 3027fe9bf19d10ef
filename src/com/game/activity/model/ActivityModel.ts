import type { ActivityVO } from 'com/zkProtocol/activity';
import { pending, single } from 'engine';

export class ActivityModel {
  static get ins() {
    return single(ActivityModel);
  }

  /** The running activity of this type. */
  GetInfoDicByActivityId(_activityId: number): ActivityVO | undefined {
    return pending('ActivityModel.GetInfoDicByActivityId');
  }
}
