import type { long } from 'com/common/connect/utils/long';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { scoreOf } from '../growth/server';

/** Rivals are drawn from those who are this near to the player in strength, on either side. */
const REACH = 5;

/** Made-up players of about the player's strength, the weakest first. The first is weaker than he, if anyone is. */
export function drawRivals(player: Player, count = 3): Player[] {
  const { players, random } = player.game;
  const strength = scoreOf(player);
  const weaker = players.madeUp.filter((rival) => scoreOf(rival) < strength).length;
  const first = Math.min(Math.max(0, weaker - REACH), players.madeUp.length - count);
  const near = players.madeUp.slice(first, first + Math.max(2 * REACH, count));
  const bandStart = (band: number) => Math.floor((band * near.length) / count);
  return Array.from({ length: count }, (_, band) => {
    return near[bandStart(band) + Math.floor(random() * (bandStart(band + 1) - bandStart(band)))];
  });
}

/** The rivals on offer in a mode. They stay until `renewOffer`. */
export function offerIn(player: Player, mode: string): Player[] {
  player.state.offers[mode] ??= drawRivals(player).map(({ state }) => state.id);
  return player.state.offers[mode].map((id) => rivalOf(player, id));
}

export function renewOffer({ state }: Player, mode: string) {
  delete state.offers[mode];
}

/** Refuses a rival who is not on offer. */
export function offeredRival(player: Player, mode: string, id: long): Player {
  return need(offerIn(player, mode).find(({ state }) => state.id === id.toNumber()));
}

/** The player, real or made-up, whom a request or a saved state names. Refuses when there is none. */
export function rivalOf({ game }: Player, id: long | number): Player {
  return need(game.players.byId(typeof id === 'number' ? id : id.toNumber()));
}
