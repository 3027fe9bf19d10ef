import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';

export class GeniusPointInfoVO extends record({ geniusPointMap: map(int, int) }) {}
export class SingleGeniusInfoVO extends record({ geniusTypeIdMap: map(int, list(int)) }) {}

export class CM_LearnGenius extends message(3391, { guardId: long, geniusId: int }) {}
export class SM_SingleGeniusInfo extends message(3392, { guardId: long, singleGeniusInfoVO: SingleGeniusInfoVO }) {}

export class CM_ResetGenius extends message(3393, { guardId: long }) {}

export class SM_GeniusInfo extends message(3394, {
  geniusInfoMap: map(long, SingleGeniusInfoVO),
  geniusPointInfoMap: map(long, GeniusPointInfoVO),
}) {}

export class SM_SingleGeniusPointInfo extends message(3395, { guardId: long, geniusPointInfoVO: GeniusPointInfoVO }) {}
