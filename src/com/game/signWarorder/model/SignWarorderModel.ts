import type { SIGNBATTLEPASSRESOURCE } from 'ResourceSystem/csv';
import { findRow } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { claimableRows, freeAndPaid } from 'com/game/common/rewardLines';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { SM_SignFateInfo } from 'com/zkProtocol/signfate';
import { single } from 'engine';
import { SignWarorderCfgObj } from './SignWarorderCfgObj';

export const SIGN_PASS_ACTIVITY = 10070;

const UNLOCK_PRODUCTS_VALUE = 201001;

/** The pass that counts days with a sign-in. Its event is raised on `ActivityModel`. */
export class SignWarorderModel {
  static get ins() {
    return single(SignWarorderModel);
  }

  progressInfo: SM_SignFateInfo | null = null;

  /** The rows of the present run. */
  get cfgArr(): SIGNBATTLEPASSRESOURCE[] {
    return SignWarorderCfgObj.ins.getTaskCfg(presentRun());
  }

  updateInfo(info: SM_SignFateInfo) {
    this.progressInfo = info;
    ActivityModel.ins.event('UPDATE_INFO');
    ReddotControl.ins.SetValue(ReddotConst.SIGN_WARORDER, Number(this.checkRewardRed()));
    // The button shows the badge too, which would else stay as it was at the login.
    BadgeMgr.ins.updateBadgeState(BadgeEnum.SIGN_WARORDER);
  }
  /** The paid line is bought. */
  isunlockRechargeGift(): boolean {
    return this.progressInfo?.pay ?? false;
  }
  /** The product that buys it in this run, or 0. */
  getUnlockRechargeId(): number {
    return ConfigValueHelper.findInPairs(UNLOCK_PRODUCTS_VALUE, presentRun());
  }
  /** The first row of any run that the activity's score does not reach, or 0. */
  getRewardRedId(): number {
    const activity = ActivityModel.ins.GetInfoDicByActivityId(SIGN_PASS_ACTIVITY);
    if (!activity || !this.progressInfo) return 0;
    return findRow(SignWarorderCfgObj.ins.map, ({ day }) => day > activity.activityScore)?.id ?? 0;
  }
  checkRewardRed(): boolean {
    if (!this.progressInfo) return false;
    const { curDay, freeRewards, payRewards, pay } = this.progressInfo;
    return claimableRows(this.cfgArr, ({ day }) => day <= curDay, freeAndPaid(freeRewards, payRewards, pay)).length > 0;
  }
}

function presentRun(): number {
  return ActivityModel.ins.getActivityResIdByActId(SIGN_PASS_ACTIVITY);
}
