import {
  CM_FiveDayRechargeChooseBigReward,
  CM_FiveDayRechargeGainBigReward,
  CM_FiveDayRechargeGainIndexReward,
  SM_FiveDayRechargeChooseBigReward,
  SM_FiveDayRechargeGainBigReward,
  SM_FiveDayRechargeGainIndexReward,
  SM_FiveDayRechargeInfo,
  SM_FiveDayRechargeUpdate,
} from 'com/zkProtocol/fivedayrecharge';
import { feature, on } from '../../game/feature';
import { toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { isRunning } from '../activities/calendar';
import { refusals } from '../activities/content';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { reward } from '../bag/server';
import { morningIn } from '../cards/server';
import { isOpen } from '../functions/server';
import { bigRewardIds, DAILY_TARGET, FIVE_DAYS_ACTIVITY, FIVE_DAYS_FUNCTION, LAST_DAY, rewardId } from './content';

const newDays = () => ({ day: 1, money: 0, claimed: [] as number[], choice: 0, hasBigReward: false });

declare module '../../game/feature' {
  interface PlayerState {
    fiveDays: ReturnType<typeof newDays>;
  }
}

export default feature({
  functions: [FIVE_DAYS_FUNCTION],
  fresh: () => ({ fiveDays: newDays() }),
  runs: {
    [FIVE_DAYS_ACTIVITY]: {
      begin({ state }) {
        state.fiveDays = newDays();
      },
    },
  },
  tell(player, { fiveDays: { day, money, claimed, choice, hasBigReward } }) {
    player.send(SM_FiveDayRechargeInfo, {
      index: day,
      rechargeNum: money,
      gainRewardIndexList: claimed,
      bigRewardIndex: choice,
      gainBigReward: hasBigReward,
      nextRefreshTime: toLong(morningIn(player.game, 1)),
    });
  },
  morning(_, { fiveDays }) {
    if (fiveDays.money < DAILY_TARGET || fiveDays.day === LAST_DAY) return;
    fiveDays.day++;
    fiveDays.money = 0;
  },
  paid(player, money) {
    if (!isRunning(player.game, FIVE_DAYS_ACTIVITY) || !isOpen(player, FIVE_DAYS_FUNCTION)) return;
    const days = daysOf(player);
    days.money += money;
    player.send(SM_FiveDayRechargeUpdate, { rechargeNum: days.money });
  },
  answers: [
    on(CM_FiveDayRechargeGainIndexReward, ({ gainIndex }, player) => {
      const { claimed } = daysOf(player);
      need(gainIndex >= 1 && gainIndex <= daysMet(player) && !claimed.includes(gainIndex), refusals.nothingToClaim);
      claimed.push(gainIndex);
      reward(player, goodsOfReward(player.game, rewardId(gainIndex)));
      player.send(SM_FiveDayRechargeGainIndexReward, { gainIndex });
    }),
    on(CM_FiveDayRechargeChooseBigReward, ({ bigRewardIndex }, player) => {
      const days = daysOf(player);
      need(!days.hasBigReward && bigRewardIds[bigRewardIndex - 1]);
      days.choice = bigRewardIndex;
      player.send(SM_FiveDayRechargeChooseBigReward, { bigRewardIndex });
    }),
    on(CM_FiveDayRechargeGainBigReward, (_, player) => {
      const days = daysOf(player);
      need(days.choice > 0 && !days.hasBigReward && daysMet(player) === LAST_DAY, refusals.nothingToClaim);
      days.hasBigReward = true;
      reward(player, goodsOfReward(player.game, bigRewardIds[days.choice - 1]));
      player.send(SM_FiveDayRechargeGainBigReward, {});
    }),
  ],
});

function daysOf(player: Player) {
  needRun(player, FIVE_DAYS_ACTIVITY);
  return player.state.fiveDays;
}

function daysMet({ state: { fiveDays } }: Player): number {
  return fiveDays.money >= DAILY_TARGET ? fiveDays.day : fiveDays.day - 1;
}
