import type { ActivityVO } from 'com/zkProtocol/activity';
import type { SM_QuestionnaireInfo } from 'com/zkProtocol/Questionnaire';
import { EventDispatcher, pending, single } from 'engine';
import type { SCANTIMERESOURCE } from 'ResourceSystem/csv';

/** Raises "UPDATE_ACTIVITY_INFO" with the id of an activity, and "INIT_ACTIVITY_INFO" when all have been replaced. */
export class ActivityModel extends EventDispatcher {
  static get ins() {
    return single(ActivityModel);
  }

  // Switches of the developer console; nothing here reads them.
  curScanTimeCfg: SCANTIMERESOURCE | null = null;
  curScanTimeIsChange = false;
  openAutoPlay = true;

  /** The questionnaire that the server offers. */
  get QuestionnaireInfo(): Pick<SM_QuestionnaireInfo, 'url' | 'qid'> | null {
    return pending('ActivityModel.QuestionnaireInfo') ?? null;
  }

  /** The activity of this type runs now. */
  checkActIdOpen(_activityId: number): boolean {
    return pending('ActivityModel.checkActIdOpen') ?? false;
  }
  /** The running activity of this type. */
  GetInfoDicByActivityId(_activityId: number): ActivityVO | undefined {
    return pending('ActivityModel.GetInfoDicByActivityId');
  }

  /** The id under which tables know the present run of an activity; -1 when it does not run. */
  getActivityResIdByActId(_activityId: number): number {
    return pending('ActivityModel.getActivityResIdByActId') ?? -1;
  }
  /** The way back. */
  getActIdByActResId(_resourceId: number): number {
    return pending('ActivityModel.getActIdByActResId') ?? -1;
  }
  /** The day of the server that counts for an activity. */
  GetOpenServerDay(_activityId: number): number {
    return pending('ActivityModel.GetOpenServerDay') ?? 1;
  }
  getOpenTimes(_activityId: number): number {
    return pending('ActivityModel.getOpenTimes') ?? 0;
  }
  upWeekendWealRed(): void {
    return pending('ActivityModel.upWeekendWealRed');
  }
  checkUpCloseStateWeelendWeal(): void {
    return pending('ActivityModel.checkUpCloseStateWeelendWeal');
  }
}
