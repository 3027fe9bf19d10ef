import { CM_ActivityRewardGain } from 'com/zkProtocol/activity';
import { SM_RechargeRebateInfo } from 'com/zkProtocol/rechargerebate';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { innerCoin } from '../bag/content';
import { items } from '../bag/goods';
import { reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { REBATE_ACTIVITY, REBATE_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The rebate money that the player has exchanged so far. */
    rebateTaken: number;
  }
}

const INNER_COIN_RATE = 201801;
/** One unit of money comes back for so many. */
const MONEY_PER_REBATE = 10;

export default feature({
  functions: [REBATE_FUNCTION],
  fresh: () => ({ rebateTaken: 0 }),
  tell: sendRebate,
  paid(player) {
    if (isOpen(player, REBATE_FUNCTION)) sendRebate(player);
  },
  answers: [
    on(CM_ActivityRewardGain, ({ activityId }, player, usual) =>
      activityId === REBATE_ACTIVITY ? exchange(player) : usual(),
    ),
  ],
});

function exchange(player: Player) {
  const money = need(isOpen(player, REBATE_FUNCTION) && waiting(player));
  player.state.rebateTaken += money;
  reward(player, [items(innerCoin, money * Number(player.game.tables.value(INNER_COIN_RATE)))]);
  sendRebate(player);
}

function waiting({ state }: Player): number {
  return Math.floor(state.payments.money / MONEY_PER_REBATE) - state.rebateTaken;
}

function sendRebate(player: Player) {
  player.send(SM_RechargeRebateInfo, { money: waiting(player) });
}
