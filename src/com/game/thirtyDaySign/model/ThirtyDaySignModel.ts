import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { SM_ThirtyDaySignInfo } from 'com/zkProtocol/thirtysign';
import { EventDispatcher, single } from 'engine';
import { ThirtyDaySignCfgObj } from './ThirtyDaySignCfgObj';

export const SignDayState = { AHEAD: 1, CLAIMABLE: 2, CLAIMED: 3 } as const;

/** A reward for each of thirty days with a sign-in. */
export class ThirtyDaySignModel extends EventDispatcher<'UPDATE_INFO'> {
  static get ins() {
    return single(ThirtyDaySignModel);
  }

  progressInfo: SM_ThirtyDaySignInfo | null = null;
  readonly cfgArr = ThirtyDaySignCfgObj.ins.getTaskCfg();

  updateInfo(info: SM_ThirtyDaySignInfo) {
    this.progressInfo = info;
    this.event('UPDATE_INFO');
    ReddotControl.ins.SetValue(ReddotConst.THIRTY_SIGN_HW_REWARD, Number(this.checkRewardRed()));
  }
  getCurDay(): number {
    return this.progressInfo?.day ?? 1;
  }
  /** A `SignDayState`. */
  getStateByDay(rowId: number, day: number): number {
    if (!this.progressInfo || day > this.progressInfo.day) return SignDayState.AHEAD;
    return this.progressInfo.rewardList.includes(rowId) ? SignDayState.CLAIMED : SignDayState.CLAIMABLE;
  }
  checkRewardRed(): boolean {
    return this.cfgArr.some(({ id, day }) => this.getStateByDay(id, day) === SignDayState.CLAIMABLE);
  }
}
