import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { claimableRows, freeAndPaid } from 'com/game/common/rewardLines';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { SM_NewDezarSignInfo } from 'com/zkProtocol/newwuhunsign';
import { EventDispatcher, single } from 'engine';
import { PagodaActivity } from './codes';
import { GlazedPagodaWarorderfgObj } from './GlazedPagodaWarorderfgObj';

/** Sign passes: a free and a paid reward for each day of an activity. */
export class GlazedPagodaWarorderModel extends EventDispatcher<'UPDATE_WARORDER'> {
  static get ins() {
    return single(GlazedPagodaWarorderModel);
  }

  /** By activity. */
  readonly progressInfo: Record<number, SM_NewDezarSignInfo | undefined> = {};

  updateInfo(pass: SM_NewDezarSignInfo) {
    const { activityId } = pass;
    this.progressInfo[activityId] = pass;
    if (activityId === PagodaActivity.PASS)
      ReddotControl.ins.SetValue(ReddotConst.GLAZED_PODAGO_WARORDER, this.checkRewardRed(activityId));
    this.event('UPDATE_WARORDER');
  }

  getProgressInfo(activityId: number): SM_NewDezarSignInfo | undefined {
    return this.progressInfo[activityId];
  }
  getCurProgress(activityId: number): number {
    return this.progressInfo[activityId]?.curDay ?? 0;
  }
  isunlockRechargeGift(activityId: number): boolean {
    return this.progressInfo[activityId]?.pay ?? false;
  }
  isFreeRewardGain(activityId: number, rowId: number): boolean {
    return this.progressInfo[activityId]?.freeRewards.includes(rowId) ?? false;
  }
  isPayRewardGain(activityId: number, rowId: number): boolean {
    return this.progressInfo[activityId]?.payRewards.includes(rowId) ?? false;
  }
  checkRewardRed(activityId: number): boolean {
    const pass = this.progressInfo[activityId];
    if (!pass) return false;
    const days = GlazedPagodaWarorderfgObj.ins.getTaskCfg(ActivityModel.ins.getActivityResIdByActId(activityId));
    const lines = freeAndPaid(pass.freeRewards, pass.payRewards, pass.pay);
    return claimableRows(days, ({ day }) => day <= pass.curDay, lines).length > 0;
  }
}
