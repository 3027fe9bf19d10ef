import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';

// Talents of the guards. `guardId` is the guard's object id.

export class GeniusPointInfoVO extends record({
  geniusPointMap: map(int, int), // points by kind
}) {}

export class SingleGeniusInfoVO extends record({
  geniusTypeIdMap: map(int, list(int)), // learned talents by type
}) {}

export class CM_LearnGenius extends message(3391, { guardId: long, geniusId: int }) {}
export class SM_SingleGeniusInfo extends message(3392, { guardId: long, singleGeniusInfoVO: SingleGeniusInfoVO }) {}
export class CM_ResetGenius extends message(3393, { guardId: long }) {}

export class SM_GeniusInfo extends message(3394, {
  geniusInfoMap: map(long, SingleGeniusInfoVO), // by guard
  geniusPointInfoMap: map(long, GeniusPointInfoVO), // by guard
}) {}

export class SM_SingleGeniusPointInfo extends message(3395, { guardId: long, geniusPointInfoVO: GeniusPointInfoVO }) {}
