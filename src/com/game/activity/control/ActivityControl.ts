import { UIManager } from 'com/f1/ui/UIManager';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_QuestionnaireInfo } from 'com/zkProtocol/Questionnaire';
import { single } from 'engine';
import { ActivityModel } from '../model/ActivityModel';
import { ActivityProtocol } from '../protocol/ActivityProtocol';
import { followLink } from './links';

const GUARD_EVENT_PANEL = 'sub.guardActivity.view.GuardActivityMainPanel';

export class ActivityControl {
  static get ins() {
    return single(ActivityControl);
  }

  private readonly protocol = new ActivityProtocol();

  sendOpenActivity(activityId: number) {
    this.protocol.sendOpenActivity(activityId);
  }
  /** Claims a reward of an activity by its number. */
  sendActivityReward(activityId: number, index: number) {
    this.protocol.sendActivityReward(activityId, index);
  }

  openGuardActivityMainPanel() {
    UIManager.ins.openModuleByName(GUARD_EVENT_PANEL);
  }
  updateGuardActivityMainPanel() {
    UIManager.ins.upModuleData(GUARD_EVENT_PANEL, 'refresh');
  }

  QuestionnaireInfo(questionnaire: SM_QuestionnaireInfo) {
    ActivityModel.ins.QuestionnaireInfo = questionnaire;
  }

  jumpTo(link?: string | null) {
    if (link) followLink(link, (type) => UIOperUtil.openUIByType(type));
  }
}
