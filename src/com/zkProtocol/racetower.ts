import { bool, int, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Towers for guards of one race, 1 to 4.

export class RaceTowerVo extends record({
  race: int,
  level: int, // highest passed, 0 none
}) {}

export class CM_BuyRaceTowerSweepTime extends message(3481, { race: int, buyNum: int }) {}
export class CM_ChallengeRaceTower extends message(3482, { race: int, level: int, guardMap: map(int, long) }) {}

export class SM_RaceTowerInfo extends message(3483, {
  raceTowerVoMap: map(int, RaceTowerVo),
  freeSweepTime: int, // sweeps left
  paySweepTimes: int, // bought sweeps left
  paySweepTimesByToday: int,
  nextRecoverTime: long, // brings a free sweep
}) {}

export class SM_RaceFightResult extends message(3484, {
  race: int,
  level: int,
  win: bool,
  itemInfos: list(() => ItemInfo),
  guardList: list(long),
}) {}
