import { int, long, map, message, record } from 'com/common/connect/structure/declare';

export class TreasureVO extends record({ id: int, progress: int, status: int }) {}

export class SM_TerritoryTreasureInfo extends message(1791, {
  treasureVOMap: map(int, TreasureVO),
  nextUpdateTime: long,
}) {}

export class CM_TerritoryTreasureReward extends message(1792, { id: int }) {}
export class SM_TerritoryTreasureUpdate extends message(1793, { id: int, treasureVO: TreasureVO }) {}
