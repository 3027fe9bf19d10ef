import { int, long, map, message, record } from 'com/common/connect/structure/declare';

// Seasons of the contests.

export class SeasonTimeVO extends record({
  type: int, // 1 champion arena, 2 tug of war, 3 second arena
  openTime: long,
  closeTime: long,
}) {}

export class SM_SeasonOpenAndEndTime extends message(3901, { seasonTimeMap: map(int, SeasonTimeVO) }) {}
