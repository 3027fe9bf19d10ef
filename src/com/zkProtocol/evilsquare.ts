import { int, long, map, message } from 'com/common/connect/structure/declare';

// The evil square.

export class CM_EvilSquareSettleCurrRound extends message(-1261, { reportId: long }) {}

export class SM_EvilSquareMapInfo extends message(-1262, {
  dailySweepMap: map(int, int), // sweeps of the day
  passRecordMap: map(int, int),
}) {}
