import { DAY, dayStart, resetHours } from '../../game/Clock';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { NO_TRIES } from './content';

/** A newcomer has so many in each mode, and each morning fills up to it. */
const DAILY_TICKETS = 5;

export function ticketsIn({ state }: Player, mode: string): number {
  return state.contestTickets[mode] ?? DAILY_TICKETS;
}

export function addTickets(player: Player, mode: string, count: number) {
  player.state.contestTickets[mode] = ticketsIn(player, mode) + count;
}

export function spendTickets(player: Player, mode: string, count = 1) {
  need(ticketsIn(player, mode) >= count, NO_TRIES);
  addTickets(player, mode, -count);
}

/** For the hook `receives`: items of that type become tickets of the mode. */
export function asTickets(mode: string, functionId: number) {
  return (player: Player, _itemId: number, count: number) => {
    addTickets(player, mode, count);
    player.game.tell(player, 'asked', [functionId]);
  };
}

export function refillTickets({ state: { contestTickets } }: Player) {
  for (const [mode, count] of Object.entries(contestTickets)) contestTickets[mode] = Math.max(count, DAILY_TICKETS);
}

export function nextRefill({ game }: Player): number {
  return dayStart(game.now, resetHours.morning) + DAY;
}
