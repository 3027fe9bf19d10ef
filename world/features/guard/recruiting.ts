/*
 * Runs the park where players recruit guards: offers, refreshes, a wished kind and the size of the
 * guard bag. `recruitingAnswers` ties each request to its handler, and all of them work on
 * `player.state.recruiting`. Handlers check and take payment before they change that state, so a
 * refused request leaves it as it was.
 */
import {
  CM_BuyGuard,
  CM_Guard_OpenGrid,
  CM_RefreshGuardPark,
  CM_SelectWishfulGuard,
  SellGuardVO,
  SM_BuyGuard,
  SM_Guard_OpenGrid,
  SM_GuardShopPark,
  SM_GuardWishfulInfo,
} from 'com/zkProtocol/guard';
import { MINUTE } from '../../game/Clock';
import { on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readGoods, readItems } from '../bag/goods';
import { pay } from '../bag/server';
import { count } from '../task/server';
import { BAG_FULL, kinds, Refresh, Setting } from './content';
import { guardsOf, newGuard, toGuard, welcome } from './guards';

export interface Recruiting {
  /**
   * Requests name an offer by its index, so a sold one is marked and keeps its place.
   */
  offers: { kind: number; isSold: boolean }[];
  /**
   * Game time from which a refresh is free again; 0 makes the first one free at once.
   */
  freeAt: number;
  /**
   * The wished kind's id; 0 is none.
   */
  wish: number;
  /** Refreshes since the wished kind was last offered. */
  misses: number;
  /** Times that the bag was made larger. */
  extensions: number;
}

const OFFERS = 3;
const FREE_EVERY = 10 * MINUTE;
const WISH_EVERY = 3;
const FIRST_CELLS = 30;
const CELLS_OF_EXTENSION = 10;

export const recruitingAnswers = [
  on(CM_BuyGuard, buy),
  on(CM_RefreshGuardPark, refresh),
  on(CM_SelectWishfulGuard, wish),
  on(CM_Guard_OpenGrid, extend),
];

export function freshRecruiting(): Recruiting {
  const offers = kinds.slice(0, OFFERS).map(({ id }) => ({ kind: id, isSold: false }));
  return { offers, freeAt: 0, wish: 0, misses: 0, extensions: 0 };
}

export function cellsOf({ state }: Player): number {
  return FIRST_CELLS + CELLS_OF_EXTENSION * state.recruiting.extensions;
}

export function sendRecruiting(player: Player) {
  const { offers, freeAt, wish, misses } = player.state.recruiting;
  const sellGuards = offers.map(({ kind, isSold }) => make(SellGuardVO, { guardItemId: kind, sell: isSold }));
  player.send(SM_GuardShopPark, { freeRefreshMs: toLong(freeAt), sellGuards });
  player.send(SM_GuardWishfulInfo, { wishGuardId: wish, unHitTime: misses });
}

function buy({ index }: CM_BuyGuard, player: Player) {
  const offer = need(player.state.recruiting.offers[index]);
  need(!offer.isSold);
  // Has to come before `pay`, or a full bag would cost the player the price.
  need(guardsOf(player).length < cellsOf(player), BAG_FULL);
  pay(player, readGoods(player.game.tables.row('GUARDBASICRESOURCE', offer.kind)?.price));
  offer.isSold = true;
  const guard = newGuard(player, offer.kind);
  player.send(SM_BuyGuard, { index, guard: toGuard(player, guard) });
  welcome(player, [guard]);
  count(player, 'RECRUIT_GUARD');
}

function refresh({ type }: CM_RefreshGuardPark, player: Player) {
  const { game } = player;
  const { recruiting } = player.state;
  // Only the free refresh has to wait; a paid one neither waits nor moves `freeAt`.
  need(type !== Refresh.FREE || game.now >= recruiting.freeAt);
  // The free row has no `consume`, so both types take the same path. A type without a row is
  // refused.
  pay(player, readGoods(need(game.tables.row('GUARDPARKRESOURCE', type)).consume));
  if (type === Refresh.FREE) recruiting.freeAt = game.now + FREE_EVERY;
  // Each offer is drawn on its own with equal chances, so a kind can appear twice.
  recruiting.offers = recruiting.offers.map(() => ({
    kind: kinds[Math.floor(game.random() * kinds.length)].id,
    isSold: false,
  }));
  // Misses go 1, 2, 0, so each third refresh, free or paid, puts the wished kind in the first
  // place.
  if (recruiting.wish) {
    recruiting.misses = (recruiting.misses + 1) % WISH_EVERY;
    if (recruiting.misses === 0) recruiting.offers[0].kind = recruiting.wish;
  }
  sendRecruiting(player);
}

function wish({ wishGuardId }: CM_SelectWishfulGuard, player: Player) {
  need(player.game.tables.row('GUARDBASICRESOURCE', wishGuardId));
  player.state.recruiting.wish = wishGuardId;
  sendRecruiting(player);
}

function extend(_: CM_Guard_OpenGrid, player: Player) {
  const { recruiting } = player.state;
  // The number of extensions so far picks the price: 10, 50, then 100 snacks, for 40, 50 and 60
  // cells. After the last price `need` refuses.
  pay(player, [need(readItems(player.game.tables.value(Setting.cellPrices))[recruiting.extensions])]);
  recruiting.extensions++;
  player.send(SM_Guard_OpenGrid, { gridOpenSize: cellsOf(player) });
}
