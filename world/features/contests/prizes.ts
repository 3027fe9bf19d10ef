import type { Player } from '../../game/Player';
import { type Goods, readGoods } from '../bag/goods';
import { sendMail } from '../mail/server';
import { rankLetter, rankPrizes } from './content';

/** What a rank wins, in every mode alike. */
export function prizeOf(rank: number): Goods[] {
  return readGoods(rankPrizes.find(({ rank: [, last] }) => rank <= last)?.rewardDefs);
}

export function mailPrize(player: Player, rank: number) {
  sendMail(player, { ...rankLetter, values: [rank], rewards: prizeOf(rank) });
}
