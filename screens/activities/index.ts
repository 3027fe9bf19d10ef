/*
 * Registers the dialog that lists a lottery's prizes with the chance of each, worked out from the
 * weights it is opened with.
 */
import type { LotteryShowVO } from 'com/game/lottery/model/LotteryShowVO';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { dialog, type Screens, say } from '../kit';
import { rewardOf } from './tabs';

const LotteryContentShowPanel = dialog((_, prizes: LotteryShowVO[] | null) => {
  // No prizes or a sum of 0 becomes 1, which avoids dividing by zero. Weights of 30 and 10 give
  // 75.0% and 25.0%.
  const total = prizes?.reduce((sum, { showWeight }) => sum + showWeight, 0) || 1;
  return {
    title: say('奖池', 'Contents'),
    rows: (prizes ?? []).map(({ rewardId, showWeight }) => {
      const [item] = rewardOf(rewardId);
      return {
        item,
        name: inOwnWords(item?.itemData?.chinaname ?? '?'),
        value: `${((100 * showWeight) / total).toFixed(1)}%`,
      };
    }),
    empty: say('奖池是空的', 'The pool is empty'),
  };
});

export default { 'sub.lotteryCommon.LotteryContentShowPanel': LotteryContentShowPanel } satisfies Screens;
