import { int, long, map, message } from 'com/common/connect/structure/declare';

export class CM_EvilSquareSettleCurrRound extends message(-1261, { reportId: long }) {}

export class SM_EvilSquareMapInfo extends message(-1262, {
  dailySweepMap: map(int, int),
  passRecordMap: map(int, int),
}) {}
