/*
 * Fills treasure bowls over time and pays one out when it is full. No progress is stored: it is
 * worked out from the minute in which the bowl was last emptied, so bowls also fill while the
 * player is away. The client gets the whole list when the next full minute is due, and a single
 * bowl after a claim.
 */
import {
  CM_TerritoryTreasureReward,
  SM_TerritoryTreasureInfo,
  SM_TerritoryTreasureUpdate,
  TreasureVO,
} from 'com/zkProtocol/territorytreasure';
import { MINUTE } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { goodsOfReward } from '../activities/score';
import { reward } from '../bag/server';
import { BOWL_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** When each treasure was last empty, and when the player is told next. */
    treasureBowl: { emptiedAt: Record<number, number>; nextUpdate: number };
  }
}

/**
 * At 10 a minute, a bowl is full after ten minutes.
 */
const GAIN_PER_MINUTE = 10;
const FULL = 100;
const [FILLING, CLAIMABLE] = [1, 2];

export default feature({
  functions: [BOWL_FUNCTION],
  fresh: () => ({ treasureBowl: { emptiedAt: {}, nextUpdate: 0 } }),
  tell: sendTreasures,
  second(player, { treasureBowl }) {
    if (player.game.now >= treasureBowl.nextUpdate) sendTreasures(player);
  },
  answers: [
    on(CM_TerritoryTreasureReward, ({ id }, player) => {
      // The row is looked up first because toVo starts a filling time for whatever id it is given.
      // An unknown id must not get that far.
      const row = need(player.game.tables.row('TERRITORYTREASURERESOURCE', id));
      need(toVo(player, id).status === CLAIMABLE, refusals.nothingToClaim);
      // Emptied before the new state is sent, so the client sees progress 0 and the filling starts
      // over. Time beyond the full mark is lost.
      player.state.treasureBowl.emptiedAt[id] = thisMinute(player);
      reward(player, goodsOfReward(player.game, row.reward));
      player.send(SM_TerritoryTreasureUpdate, { id, treasureVO: toVo(player, id) });
    }),
  ],
});

function thisMinute({ game: { now } }: Player): number {
  return now - (now % MINUTE);
}

function toVo(player: Player, id: number): TreasureVO {
  const { emptiedAt } = player.state.treasureBowl;
  // A bowl seen for the first time starts empty in the current minute.
  emptiedAt[id] ??= thisMinute(player);
  // Both times are cut to whole minutes, so progress moves in steps of 10 and reaches FULL
  // exactly, which the status check relies on. A bowl emptied at 12:00:40 counts from 12:00, shows
  // 70 at 12:07:10 and is full at 12:10.
  const progress = Math.min(FULL, (GAIN_PER_MINUTE * (thisMinute(player) - emptiedAt[id])) / MINUTE);
  return make(TreasureVO, { id, progress, status: progress === FULL ? CLAIMABLE : FILLING });
}

function sendTreasures(player: Player) {
  const { game, state } = player;
  // Set before sending, because the message carries this time. It is the start of the next minute,
  // when progress can change again.
  state.treasureBowl.nextUpdate = thisMinute(player) + MINUTE;
  player.send(SM_TerritoryTreasureInfo, {
    treasureVOMap: new Map(game.tables.rows('TERRITORYTREASURERESOURCE').map(({ id = 0 }) => [id, toVo(player, id)])),
    nextUpdateTime: toLong(state.treasureBowl.nextUpdate),
  });
}
