/*
 * Declares the messages of the blood town: its map state, the end of viewing a battle report and
 * the return of an item.
 */
import { int, long, map, message } from 'com/common/connect/structure/declare';

// The blood town.

export class CM_EndViewBattleReport extends message(-1251, { reportId: long }) {}
export class CM_GiveBackRuleItem extends message(-1252, {}) {}

export class SM_BloodTownMapInfo extends message(-1253, {
  privilegeUseTime: int,
  privilegeTotalTime: int,
  dailySweepMap: map(int, int), // sweeps of the day
  passRecordMap: map(int, int),
}) {}
