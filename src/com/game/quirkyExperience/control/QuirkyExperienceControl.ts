/*
 * Links the screens of the dispel event with its model and its requests. It opens and refreshes
 * panels by name, has the event's button checked when one of its activities changes, and asks for
 * the activities when the function opens during play.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { GameControl } from 'com/game/GameControl';
import type { SM_EvilMonsterReward } from 'com/zkProtocol/evilmonsterdispel';
import { single } from 'engine';
import { DISPEL_FUNCTION, DispelActivity } from '../model/codes';
import { QuirkyExperienceModel } from '../model/QuirkyExperienceModel';
import { QuirkyExperienceActivityProtocal } from '../protocal/QuirkyExperienceActivityProtocal';

const VIEWS = 'sub.quirkyExperience.view';
const MAIN_PANEL = `${VIEWS}.QuirkyExperienceMainPanel`;

export class QuirkyExperienceControl {
  static get ins() {
    return single(QuirkyExperienceControl);
  }

  readonly protocol = QuirkyExperienceActivityProtocal.ins;
  private hasAsked = false;

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.HandlerRedPoint);
  }

  HandlerRedPoint(activityId?: number) {
    const { MISSIONS, GIFTS, RECHARGE } = DispelActivity;
    // Updates for other activities, or without an id, are passed over, and so are those of the
    // ranking.
    if ([MISSIONS, GIFTS, RECHARGE].some((id) => id === activityId)) QuirkyExperienceModel.ins.checkMainButtonRed();
  }
  /** At the login the activities are asked for with all the others. */
  onFunctionOpen(functionIds: readonly number[], isFirst: boolean) {
    if (isFirst || this.hasAsked || !functionIds.includes(DISPEL_FUNCTION)) return;
    // The flag is set before the request goes out, so a later opening of the function does not ask
    // again.
    this.hasAsked = true;
    GameControl.ins.reqActivity(Object.values(DispelActivity), true);
  }

  GetTypeByIdx(tab: number): number | undefined {
    const { rankType, missionType, giftPackageType, rechargeType, experienceType } = QuirkyExperienceModel.ins;
    // The order here is the order of the tabs: tab 1 gives missionType, which is 2, and a tab past
    // 4 gives undefined. Only the rank type can differ between calls.
    return [rankType, missionType, giftPackageType, rechargeType, experienceType][tab];
  }

  OpenQuirkyMainPanel() {
    UIManager.ins.openModuleByName(MAIN_PANEL);
  }
  UpdateQuirkyRankDatas() {
    UIManager.ins.upModuleData(MAIN_PANEL, 'updateView');
  }
  openQuirkyDispealPanel(data: unknown) {
    UIManager.ins.openModuleByName(`${VIEWS}.QuirkyDispealPanel`, 'SetData', data);
  }
  openRewardPanel(reward: SM_EvilMonsterReward) {
    UIManager.ins.openModuleByName(`${VIEWS}.QuirkyRewardPanel`, '', reward);
  }
}
