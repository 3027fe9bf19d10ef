/*
 * Lets a player unlock rides, raise their levels and choose the one to ride. The state holds the
 * owned rides with their levels and the id of the ridden one, where 0 stands for none. After each
 * request the whole list is sent again, and unlocking or raising a ride sends the attributes as
 * well.
 */
import {
  ChitaVO,
  CM_ChitaActivation,
  CM_ChitaLevelup,
  CM_ChitaOnRide,
  CM_ChitaUnRide,
  SM_ChitaInfo,
  SM_ChitaLevelup,
} from 'com/zkProtocol/chitaguard';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { CARROT, RIDES } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    rides: { owned: { id: number; level: number }[]; ridden: number };
  }
}

export default feature({
  functions: [RIDES],
  fresh: () => ({ rides: { owned: [], ridden: 0 } }),
  // Ten carrots are enough to unlock the first ride for 5 and raise it to level 2 for 4.
  begin: (player) => give(player, [items(CARROT, 10)]),
  tell,
  answers: [
    on(CM_ChitaActivation, unlock),
    on(CM_ChitaLevelup, raise),
    on(CM_ChitaOnRide, ({ id }, player) => ride(player, need(find(player, id)).id)),
    on(CM_ChitaUnRide, (_, player) => ride(player, 0)),
  ],
  // Every owned ride counts, whether ridden or not, with the row of its current level alone.
  attributes(player) {
    const cells = player.state.rides.owned.flatMap(({ id, level }) => rowOf(player, id, level)?.attr ?? []);
    return readAttributes(player.game.tables, cells);
  },
});

function tell(player: Player) {
  const { owned, ridden } = player.state.rides;
  player.send(SM_ChitaInfo, { chitaId: ridden, list: owned.map((ride) => make(ChitaVO, ride)) });
}

/**
 * Only the unlock price is paid. The price in the row for level 1 is not asked for, since a ride
 * starts at that level.
 */
function unlock({ id }: CM_ChitaActivation, player: Player) {
  need(!find(player, id));
  pay(player, readGoods(need(player.game.tables.row('CHITAGUARDRESOURCE', id)).consume));
  player.state.rides.owned.push({ id, level: 1 });
  sendAttributes(player);
  tell(player);
}

/**
 * The price is in the row of the level to be reached, so going from 2 to 3 costs 6 carrots. At
 * level 5 there is no such row, and need refuses before anything is paid.
 */
function raise({ id }: CM_ChitaLevelup, player: Player) {
  const owned = need(find(player, id));
  pay(player, readGoods(need(rowOf(player, id, owned.level + 1)).consume));
  owned.level++;
  player.send(SM_ChitaLevelup, { chitaVO: make(ChitaVO, owned) });
  sendAttributes(player);
  tell(player);
}

/**
 * Leaves the check of ownership to its callers: getting on looks the ride up first, and getting
 * off passes 0.
 */
function ride(player: Player, id: number) {
  player.state.rides.ridden = id;
  tell(player);
}

/**
 * Gives the stored object, which raise then changes in place.
 */
function find({ state }: Player, id: number) {
  return state.rides.owned.find((ride) => ride.id === id);
}

function rowOf({ game }: Player, id: number, level: number) {
  return game.tables.rows('CHITAGUARDLEVELRESOURCE').find((row) => row.type === id && row.level === level);
}
