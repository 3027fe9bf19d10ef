/*
 * Keeps one intimacy level for each equipment slot and lets the player raise it by paying with
 * items. The level table decides the price, the attributes and where the levels end. The same map
 * of levels goes to the owner and into what the player shows.
 */
import {
  CM_SoulLoopIntimacyLevelUp,
  SM_SoulLoopIntimacyInfo,
  SM_SoulLoopIntimacyLevelUp,
  SoulLoopIntimacyVO,
} from 'com/zkProtocol/soulloopintimacy';
import { feature, on } from '../../game/feature';
import { make, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { pay } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';

declare module '../../game/feature' {
  interface PlayerState {
    /** Levels by slot. */
    intimacy: Record<number, number>;
  }
}

export default feature({
  isAlwaysTold: true,
  fresh: () => ({ intimacy: {} }),
  tell: (player) => player.send(SM_SoulLoopIntimacyInfo, { soulLoopIntimacyVO: toVO(player) }),
  answers: [on(CM_SoulLoopIntimacyLevelUp, raise)],
  // Takes just the row of the current level, since its values are totals. A level without a row
  // adds nothing.
  attributes(player) {
    const rows = Object.entries(player.state.intimacy).map(([slot, level]) => rowOf(player, Number(slot), level));
    return readAttributes(
      player.game.tables,
      rows.flatMap((row) => row?.attr ?? []),
    );
  },
  shows: (player) => ({ soulLoopIntimacyInfo: toVO(player) }),
});

/**
 * A slot that was never raised starts at 0, so its first step is level 1. Beyond level 5, or for
 * an unknown slot, there is no row and need stops the request before anything is paid.
 */
function raise({ index }: CM_SoulLoopIntimacyLevelUp, player: Player) {
  const level = (player.state.intimacy[index] ?? 0) + 1;
  pay(player, readGoods(need(rowOf(player, index, level)).consume));
  player.state.intimacy[index] = level;
  player.send(SM_SoulLoopIntimacyLevelUp, { index, level });
  // Comes after the new level is stored, because attributes reads it from the state.
  sendAttributes(player);
}

/**
 * Compares strictly, so callers must pass the slot as a number, not as an object key.
 */
function rowOf({ game }: Player, slot: number, level: number) {
  return game.tables.rows('SOULLOOPINTIMACYRESOURCE').find((row) => row.equipmentType === slot && row.level === level);
}

function toVO({ state }: Player): SoulLoopIntimacyVO {
  return make(SoulLoopIntimacyVO, { levelMap: toMap(state.intimacy) });
}
