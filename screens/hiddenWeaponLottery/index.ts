/*
 * Shows what one draw brought, taken from the answer's reward map. Without an answer the list is
 * empty.
 */
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { result, type Screens } from '../kit';

const HiddenWeaponLotteryRewardPanel = result((_, [answer]: SM_LotteryDraw[] = []) => ({
  rewards: [...(answer?.rewardMap.values() ?? [])],
}));

export default {
  'sub.hiddenWeaponLottery.HiddenWeaponLotteryRewardPanel': HiddenWeaponLotteryRewardPanel,
} satisfies Screens;
