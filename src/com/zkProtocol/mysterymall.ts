import { int, long, map, message } from 'com/common/connect/structure/declare';

// The mystery store.

export class SM_MysteryMallInfo extends message(1801, {
  refreshGoods: map(int, int), // purchases by shop row on offer
  nextRefreshTime: long,
}) {}
