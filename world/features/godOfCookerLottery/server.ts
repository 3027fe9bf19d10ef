/*
 * Plays the game of pairs. The state holds one record of open cards for each floor reached, so the
 * length of the list is the present floor's number and climbing means adding an empty record.
 * Turning a card takes the price, draws what the card shows and gives the prize if that completes
 * a pair. Both requests end by sending the present floor, while the full message carries all
 * floors.
 */
import {
  CM_GoodLuckNextFloor,
  CM_GoodLuckReq,
  GoodLuckFloorVO,
  GoodLuckIndexVO,
  SM_GoodLuckInfo,
  SM_GoodLuckRes,
  SM_GoodLuckUpdate,
} from 'com/zkProtocol/goodluck';
import { feature, on } from '../../game/feature';
import { make, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { pickByWeight } from '../../game/random';
import { needRun, sendActivity } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { readGoods } from '../bag/goods';
import { pay, reward, shownItems } from '../bag/server';
import { serverDay } from '../functions/server';
import { BIG_PAIR_FIRST, CARDS, FLOORS, PAIRS_ACTIVITY, PAIRS_FUNCTION, PAIRS_GIFTS } from './content';

/** The row of each open card, by position. What a card hides is decided when it is turned. */
type Floor = Record<number, number>;

declare module '../../game/feature' {
  interface PlayerState {
    /** The last is the present one. */
    pairFloors: Floor[];
  }
}

export default feature({
  functions: [PAIRS_FUNCTION],
  // Starts with one empty floor, not with an empty list, since the length has to be 1 on the first
  // floor.
  fresh: () => ({ pairFloors: [{}] }),
  runs: { [PAIRS_ACTIVITY]: { begin: ({ state }) => (state.pairFloors = [{}]) } },
  tell(player, { pairFloors }) {
    player.send(SM_GoodLuckInfo, {
      activityId: PAIRS_ACTIVITY,
      floor: pairFloors.length,
      floorInfoMap: new Map(pairFloors.map((floor, i) => [i + 1, toVo(player, floor)])),
      openServerDay: serverDay(player.game),
    });
    // The packs' dot listens only from the first cards on.
    sendActivity(player, PAIRS_GIFTS);
  },
  answers: [on(CM_GoodLuckReq, turn), on(CM_GoodLuckNextFloor, (_, player) => climb(player))],
});

function turn({ index }: CM_GoodLuckReq, player: Player) {
  const { game, state } = player;
  const open = needFloor(player);
  // A position outside the six or already open is refused before anything is paid.
  need(index >= 0 && index < CARDS && !open[index]);
  const rows = game.tables.rows('GOODLUCKRESOURCE').filter(({ floor }) => floor === state.pairFloors.length);
  // Each row of the table has the same price, so the first will do.
  pay(player, readGoods(rows[0].consume));
  // The weight is the number of cards of this pair still hidden. With one card of the first pair
  // open the weights are 1, 2 and 2, just like five hidden cards; a complete pair has 0. A floor
  // has as many cards as its pairs together, so while one is hidden some weight is above 0.
  const hidden = rows.map((row) => ({ ...row, weight: (row.number ?? 0) - timesOpen(open, row.id) }));
  const { id = 0, rewardId } = pickByWeight(hidden, game.random);
  // Must come before the test for a pair, which counts the new card too.
  open[index] = id;
  // The first card of a pair gives nothing. As there are only two of each, the prize comes once.
  const goods = isPair(open, id) ? goodsOfReward(game, rewardId) : [];
  if (goods.length > 0) reward(player, goods);
  player.send(SM_GoodLuckRes, { index, id, rewards: shownItems(goods), openIndex: [index] });
  sendFloor(player);
}

function climb(player: Player) {
  // One open card of the big pair is not enough: hasBigReward wants both.
  need(toVo(player, needFloor(player)).hasBigReward, BIG_PAIR_FIRST);
  need(player.state.pairFloors.length < FLOORS);
  player.state.pairFloors.push({});
  sendFloor(player);
}

function needFloor(player: Player): Floor {
  needRun(player, PAIRS_ACTIVITY);
  // The last record is the floor in play; earlier ones are kept just to be shown.
  return need(player.state.pairFloors.at(-1));
}

function sendFloor(player: Player) {
  const floorInfo = toVo(player, needFloor(player));
  player.send(SM_GoodLuckUpdate, { activityId: PAIRS_ACTIVITY, floor: player.state.pairFloors.length, floorInfo });
}

function timesOpen(floor: Floor, id?: number): number {
  return Object.values(floor).filter((card) => card === id).length;
}

function isPair(floor: Floor, id: number): boolean {
  return timesOpen(floor, id) > 1;
}

function toVo({ game }: Player, floor: Floor): GoodLuckFloorVO {
  const rowOf = (id: number) => need(game.tables.row('GOODLUCKRESOURCE', id));
  return make(GoodLuckFloorVO, {
    indexInfoMap: toMap(floor, (id) => make(GoodLuckIndexVO, { id, group: rowOf(id).group, pair: isPair(floor, id) })),
    hasBigReward: Object.values(floor).some((id) => rowOf(id).isBigReward && isPair(floor, id)),
  });
}
