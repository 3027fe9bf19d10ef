/*
 * Opens and closes the talent panel and decides when its three red dots are lit. Three events of
 * ActivityModel lead to updateAllRed, which has BadgeMgr refresh the dots; the check methods
 * answer from the activity and mall data as they stand at the call, so nothing is cached here. The
 * listeners exist only once the single instance has been made.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { buysLeft } from 'com/game/activity/model/offers';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { single } from 'engine';
import { TALENT_GIFTS, TALENT_TASK_MODULE, TALENT_TIERS } from '../model/TalentDisModel';

const PANEL = 'sub.talentdis.view.TalentdisMainV';

/** The talent derivation: tasks, score tiers and packs. */
export class TalentDisControl {
  static get ins() {
    return single(TalentDisControl);
  }

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateAllRed);
    ActivityModel.ins.on('UPDATESCORE_REWARD_INFO', this, this.updateAllRed);
    ActivityModel.ins.on('UPDATEACTIVITYSCORE_INFO', this, this.updateAllRed);
  }

  openMainV() {
    UIManager.ins.openModuleByName(PANEL);
  }
  closeMainV() {
    UIManager.ins.closeModuleByName(PANEL);
  }

  updateAllRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.Talentdis_Sub);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.Talentdis_Task);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.Talentdis_Gift);
  }
  checkTaskRed(): boolean {
    return ActivityModel.ins.checkCanReceive(TALENT_TASK_MODULE);
  }
  checkSubRed(): boolean {
    return ActivityModel.ins.hasClaimableTier(TALENT_TIERS);
  }
  checkGiftRed(): boolean {
    // Without the activity there is no record to count purchases against, so no pack can light the
    // dot.
    const activity = ActivityModel.ins.GetInfoDicByActivityId(TALENT_GIFTS);
    if (!activity) return false;
    return MallCfgObj.ins
      .GetCfgsByActivityTypeId(TALENT_GIFTS)
      .some((pack) => isFree(pack) && buysLeft(activity, pack) > 0);
  }
}

/** Unlike in other events, a pack with a product but without a reward counts as free. */
function isFree({ rechargeId, rewardId, consumeDef }: MALLRESOURCE): boolean {
  // With no cost, a pack with rechargeId 5 and rewardId 0 is free, one with rewardId 7 is not.
  return (!rechargeId || rewardId <= 0) && consumeDef.length === 0;
}
