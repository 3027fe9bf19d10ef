import { int, long, map, message, record } from 'com/common/connect/structure/declare';

// The treasure bowl, whose treasures fill up by themselves.

export class TreasureVO extends record({
  id: int,
  progress: int, // 100 is full
  status: int, // 2 to claim
}) {}

export class SM_TerritoryTreasureInfo extends message(1791, {
  treasureVOMap: map(int, TreasureVO),
  nextUpdateTime: long,
}) {}

export class CM_TerritoryTreasureReward extends message(1792, { id: int }) {}
export class SM_TerritoryTreasureUpdate extends message(1793, { id: int, treasureVO: TreasureVO }) {}
