/*
 * Runs a reward pass with a free and a paid line. The claimed row ids and the purchase flag sit
 * together in the player's state; a new run of the pass activity replaces them, and a purchase or
 * a claim changes them and then sends the whole pass with the present day of the run. Beside the
 * pass, the feature ties two task modules to their activities, names the source of a draw and
 * turns money paid into score for the recharge activity.
 */
import { SM_MaxModelTaskInfo } from 'com/zkProtocol/modeltask';
import { CM_NewDezarSignGainReward, SM_NewDezarSignInfo } from 'com/zkProtocol/newwuhunsign';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { dayOfRun } from '../activities/calendar';
import { refusals } from '../activities/content';
import { needRun } from '../activities/runs';
import { addScore, goodsOfReward } from '../activities/score';
import { reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { forgetPurchases } from '../recharge/server';
import { HIGH_ACTIVITY, PAGODA_DRAW, PAGODA_FUNCTION, PASS_ACTIVITY, PASS_PRODUCT, RECHARGE_ACTIVITY } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The claimed rows of both lines, and whether the second is bought. */
    pagodaPass: { freeRewards: number[]; payRewards: number[]; pay: boolean };
  }
}

const [HERO_TAB, RECHARGE_TAB] = [31301, 31306];
/**
 * A function, not a constant, so that each player and each run gets arrays of its own: claimDays
 * pushes into them in place.
 */
const newPass = () => ({ freeRewards: [], payRewards: [], pay: false });

export default feature({
  functions: [PAGODA_FUNCTION, HERO_TAB, PAGODA_DRAW, RECHARGE_TAB],
  fresh: () => ({ pagodaPass: newPass() }),
  runs: {
    [PASS_ACTIVITY]: {
      begin(player) {
        player.state.pagodaPass = newPass();
        forgetPurchases(player, [PASS_PRODUCT]);
      },
    },
  },
  taskModules: {
    43: { activityId: RECHARGE_ACTIVITY },
    44: {
      activityId: HIGH_ACTIVITY,
      tell: (player, { moduleId, tasks, taskGainMap }) =>
        player.send(SM_MaxModelTaskInfo, { moduleId, tasks, taskGainMap }),
    },
  },
  draws: { [PAGODA_DRAW]: { source: 12901 } },
  tell: sendPass,
  sells(player, productId) {
    if (productId !== PASS_PRODUCT) return;
    needRun(player, PASS_ACTIVITY);
    // The checks run when sells is called, but the flag is set only by the function it returns.
    // For other products the result is undefined.
    return () => {
      player.state.pagodaPass.pay = true;
      sendPass(player);
      return undefined;
    };
  },
  paid(player, money) {
    if (isOpen(player, PAGODA_FUNCTION)) addScore(player, RECHARGE_ACTIVITY, money);
  },
  answers: [on(CM_NewDezarSignGainReward, claimDays)],
});

function claimDays({ activityId }: CM_NewDezarSignGainReward, player: Player) {
  const { game, state } = player;
  need(activityId === PASS_ACTIVITY);
  needRun(player, activityId);
  const { freeRewards, payRewards, pay } = state.pagodaPass;
  // On day 3 the rows of days 1 to 3 count. A row without a day counts as day 0, so it is reached
  // from the start.
  const reached = game.tables.rows('NEWWUHUNSIGNRESOURCE').filter(({ day = 0 }) => day <= dayOfRun(game, activityId));
  const free = reached.filter(({ id = 0 }) => !freeRewards.includes(id));
  // Without the purchase this list is empty. Whoever buys late can still claim the paid rewards of
  // all days reached so far, even where the free ones are long taken.
  const paid = reached.filter(({ id = 0 }) => pay && !payRewards.includes(id));
  need(free.length + paid.length > 0, refusals.nothingToClaim);
  // Both lists take the new ids before the goods are given, so a second request finds nothing left
  // and is refused above.
  freeRewards.push(...free.map(({ id = 0 }) => id));
  payRewards.push(...paid.map(({ id = 0 }) => id));
  const rewardIds = [...free.map((row) => row.freeRewardId), ...paid.map((row) => row.payRewardId)];
  reward(
    player,
    rewardIds.flatMap((id) => goodsOfReward(game, id)),
  );
  sendPass(player);
}

function sendPass(player: Player) {
  const curDay = dayOfRun(player.game, PASS_ACTIVITY);
  player.send(SM_NewDezarSignInfo, { activityId: PASS_ACTIVITY, curDay, ...player.state.pagodaPass });
}
