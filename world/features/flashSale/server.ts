import {
  BigPlayerVO,
  CM_FlashSaleBuy,
  CM_FlashSaleLoad,
  CM_FlashSaleRank,
  CM_FlashSaleVieReward,
  FlashSaleInfoVO,
  FlashSaleVieVO,
  SM_FlashSaleInfo,
  SM_FlashSaleRank,
} from 'com/zkProtocol/flashsale';
import { diamonds } from '../../content/declare';
import { HOUR, MINUTE } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { goodsOfReward } from '../activities/score';
import { readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { looksOf } from '../profile/looks';
import { FLASH_SALE_FUNCTION, POSITIONS, PRICE, rewardId, sale } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** What the player has done in the turn that began at `start`. */
    flashSale: { start: number; position: number; claimed: number[]; isDrawn: boolean };
  }
}

const UNTIL_PRIZES = 30 * MINUTE;
const OTHER_BUYERS = 5;

const newTurn = (start: number) => ({ start, position: 0, claimed: [] as number[], isDrawn: false });

export default feature({
  functions: [FLASH_SALE_FUNCTION],
  fresh: () => ({ flashSale: newTurn(0) }),
  tell: sendSale,
  // The client does not look again when the prizes open.
  second(player, { flashSale }) {
    const isDue = player.game.now >= flashSale.start + (flashSale.isDrawn ? HOUR : UNTIL_PRIZES);
    if (isDue) sendSale(player);
  },
  answers: [
    on(CM_FlashSaleLoad, (_, player) => sendSale(player)),
    on(CM_FlashSaleBuy, buy),
    on(CM_FlashSaleVieReward, claim),
    on(CM_FlashSaleRank, sendBuyers),
  ],
});

function turnOf({ game: { now }, state }: Player) {
  const start = now - (now % HOUR);
  if (state.flashSale.start !== start) state.flashSale = newTurn(start);
  state.flashSale.isDrawn = now >= start + UNTIL_PRIZES;
  return state.flashSale;
}

/** Every buyer wins prize 2, and position 1 the first one too. */
function prizesOf(position: number): Map<number, boolean> {
  return new Map([
    [1, position === 1],
    [2, position > 0],
  ]);
}

function buy({ position }: CM_FlashSaleBuy, player: Player) {
  const turn = turnOf(player);
  need(isOpen(player, FLASH_SALE_FUNCTION) && turn.position === 0 && position >= 1 && position <= POSITIONS);
  pay(player, readGoods([diamonds(PRICE)]));
  turn.position = position;
  reward(player, goodsOfReward(player.game, rewardId(position)));
  sendSale(player);
}

function claim({ type }: CM_FlashSaleVieReward, player: Player) {
  const { isDrawn, position, claimed } = turnOf(player);
  need(isDrawn && prizesOf(position).get(type) && !claimed.includes(type), refusals.nothingToClaim);
  claimed.push(type);
  reward(player, goodsOfReward(player.game, rewardId(POSITIONS + type)));
  sendSale(player);
}

function sendBuyers({ turn }: CM_FlashSaleRank, player: Player) {
  const others = player.game.players.madeUp.slice(-OTHER_BUYERS);
  const buyers = turnOf(player).position > 0 ? [player, ...others] : others;
  player.send(SM_FlashSaleRank, { turn, rank: buyers.map(toBuyer) });
}

function toBuyer(player: Player): BigPlayerVO {
  const { playerId, name, headDisguise, rebirthLv } = looksOf(player);
  return make(BigPlayerVO, { playerId, name, headDisguise, rebirthLv });
}

function sendSale(player: Player) {
  const { start, position, claimed } = turnOf(player);
  const turn = make(FlashSaleVieVO, {
    turn: sale.turn,
    position,
    startTime: toLong(start),
    bigOpenTime: toLong(start + UNTIL_PRIZES),
    endTime: toLong(start + HOUR),
    rewards: claimed,
    canReward: prizesOf(position),
  });
  player.send(SM_FlashSaleInfo, { vo: make(FlashSaleInfoVO, { activityOnlyId: sale.activityOnlyId, list: [turn] }) });
}
