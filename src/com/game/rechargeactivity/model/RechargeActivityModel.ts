import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { NoobGiftModel } from 'com/game/noobGift/model/NoobGiftModel';
import { EventDispatcher, single } from 'engine';

/** All money that the player has paid. */
export const TOTAL_RECHARGE = { functionId: 30073, activityId: 10035, moduleId: 11 };
/** What he has paid today. */
export const DAILY_RECHARGE = { functionId: 30086, activityId: 10036, moduleId: 12 };

const CLAIMED = 1;

/** The free rewards of activities, and the red dots of the two that count money. */
export class RechargeActivityModel extends EventDispatcher<'UPDATE_FREE_REWARD'> {
  static get ins() {
    return single(RechargeActivityModel);
  }

  /** The status of the free reward, by activity type. */
  readonly rewardInfos = new Map<number, number>();

  constructor() {
    super();
    ActivityModel.ins.on('UPDATE_ACTIVITY_TASK', this, this.updateAllRed);
  }

  isFreeRewardClaimed(activityId: number): boolean {
    return this.rewardInfos.get(activityId) === CLAIMED;
  }

  checkTaskMoenyRed(): boolean {
    return NoobGiftModel.ins.isRecharge() && this.hasSomethingToClaim(TOTAL_RECHARGE);
  }
  checkTaskDayRed(): boolean {
    return this.hasSomethingToClaim(DAILY_RECHARGE);
  }
  updateAllRed() {
    const { RECHARGEACT_ICON, RECHARGEACT_MONEY, RECHARGEACT_DAY, FIVE_DAY_WARORDER_GIFT_TASK } = BadgeEnum;
    for (const badge of [RECHARGEACT_ICON, RECHARGEACT_MONEY, RECHARGEACT_DAY, FIVE_DAY_WARORDER_GIFT_TASK]) {
      BadgeMgr.ins.updateBadgeState(badge);
    }
    this.event('UPDATE_FREE_REWARD');
  }

  private hasSomethingToClaim({ functionId, activityId, moduleId }: typeof TOTAL_RECHARGE): boolean {
    const menu = GameMenuType.ins;
    if (!menu.getOtherFunctionOpen(functionId) && !menu.getButtonOpen(functionId)) return false;
    return !this.isFreeRewardClaimed(activityId) || ActivityModel.ins.checkCanReceive(moduleId);
  }
}
