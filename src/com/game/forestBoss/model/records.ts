import type { long } from 'com/common/connect/utils/long';

/** Hit points of players count in parts of this. */
export const FULL_HP = 10_000;

/** A player's hit points in a boss room, and the challenge that is changing them. */
export class MapForestBossPkHpVo {
  id: long | null = null;
  targetId: long | null = null;
  targetName: string | null = null;
  /** Server times in milliseconds: when the hit points were set, and when the challenge ends (0: there is none). */
  beginTime = 0;
  delayTime = 0;
  /** After and before the challenge. */
  curHp = Number.NaN;
  oldHp = Number.NaN;
  state = 0;
}

// Screens may look these up; the names of the events are `ForestBossControl`'s.
export class ForestBossEvent {}
export class ForestBossEvents {}
