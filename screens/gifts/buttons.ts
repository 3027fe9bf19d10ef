import { RechargeActivityControl } from 'com/game/rechargeactivity/control/RechargeActivityControl';
import { RechargeActivityModel } from 'com/game/rechargeactivity/model/RechargeActivityModel';
import { type Button, type Row, say } from '../kit';
import { type Visit } from '../kit/Visit';
import { payButton } from '../mall/shop';

/** For a reward that is ahead, waits, or has been taken. */
export function claimButton(canClaim: boolean, tap: () => unknown, isClaimed = false): Button {
  return { label: isClaimed ? say('已领取', 'Claimed') : say('领取', 'Claim'), enabled: canClaim, dot: canClaim, tap };
}

/** A card that sells the paid line of a track, until it is bought. */
export function paidLine(screen: Visit, productId: number, isBought: boolean): Row | false {
  return !isBought && { name: say('解锁高级奖励', 'Unlock the paid rewards'), button: payButton(screen, productId) };
}

/** The card of an activity's free reward. */
export function freeReward({ watch }: Visit, activityId: number): Row {
  const isClaimed = watch(RechargeActivityModel.ins, 'UPDATE_FREE_REWARD').isFreeRewardClaimed(activityId);
  const claim = () => RechargeActivityControl.ins.sendGainFreeReward(activityId);
  return { name: say('免费奖励', 'Free reward'), button: claimButton(!isClaimed, claim, isClaimed) };
}
