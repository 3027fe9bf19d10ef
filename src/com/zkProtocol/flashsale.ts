import { bool, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';

// The flash sale, held in turns.

export class BigPlayerVO extends record({
  playerId: long,
  name: text,
  headDisguise: int,
  headUrl: text,
  rebirthLv: int,
}) {}

export class FlashSaleVieVO extends record({
  turn: int,
  position: int, // what the player bought in this turn, 0 nothing
  bigOpenTime: long, // rewards can be taken from then on
  startTime: long,
  endTime: long,
  rewards: list(int), // types already taken
  canReward: map(int, bool), // by type, 1 or 2
  bigPlayerVO: BigPlayerVO,
}) {}

export class FlashSaleInfoVO extends record({ activityOnlyId: int, list: list(FlashSaleVieVO) }) {}

export class SM_FlashSaleInfo extends message(-3580, { vo: FlashSaleInfoVO }) {}
export class CM_FlashSaleVieReward extends message(-3581, { turn: int, type: int }) {}
export class CM_FlashSaleBuy extends message(-3582, { position: int }) {}

export class CM_FlashSaleRank extends message(-3583, { turn: int }) {}
export class SM_FlashSaleRank extends message(-3584, { turn: int, rank: list(BigPlayerVO) }) {}

export class CM_FlashSaleLoad extends message(-3585, {}) {}
