/*
 * Carries changes of map, the progress of the rounds fought there and the rewards for passing or
 * sweeping a map. SM_DetailInfoInBattle gives the full state of a fight, and smaller messages
 * follow with parts of it.
 */
import { bool, int, itemMap, list, long, message, record } from 'com/common/connect/structure/declare';
import { KillMonsterVO } from './area';
import { ItemInfo } from './item';

// Maps, and the rounds fought on them.

export class MonsterVO extends record({ objectId: long, objectResourceId: int }) {}

export class CM_ChangeMap extends message(-1201, { mapId: int }) {}
export class SM_ChangeMap extends message(-1202, { mapId: int }) {}

export class SM_DetailInfoInBattle extends message(-1204, {
  currMapId: int,
  endTime: int,
  currRound: int,
  limitRound: int, // last round
  killNum: int,
  recover: bool,
  currProgress: int,
}) {}

export class SM_MonsterDropItems extends message(-1205, { monsterReward: list(() => KillMonsterVO) }) {}

export class SM_PassMap extends message(-1207, {
  mapId: int,
  passLevel: int,
  rewardItemMap: itemMap(() => ItemInfo),
  passTime: int,
}) {}

export class CM_SweepMap extends message(-1209, { mapId: int }) {}
export class SM_SweepMap extends message(-1210, { mapId: int, rewardItems: itemMap(() => ItemInfo) }) {}

/**
 * Repeats the progress and round of SM_DetailInfoInBattle but neither the map nor limitRound, so a
 * display such as round 3 of 10 must keep the 10 from there.
 */
export class SM_ChangeProgressOrRound extends message(-1211, { currProgress: int, currRound: int, useTime: int }) {}
export class CM_EndPKInMap extends message(-1212, { objectId: long, killMonster: bool }) {}
export class CM_GetObjecAttr extends message(-1213, { ids: list(int) }) {}
