/*
 * Declares the messages for hunting on a field map: entering, the monsters there, a report of
 * kills, the answer with drops and monsters, and leaving.
 */
import { itemMap, list, long, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';
import { MonsterVO } from './world';

// Monsters on a map of the field.

export class KillMonsterVO extends record({
  id: long,
  itemInfoMap: itemMap(() => ItemInfo), // what it dropped
}) {}

export class CM_EnterArea extends message(-7665, {}) {}
export class SM_MapMonsterInfo extends message(-7666, { monsterCurrList: list(() => MonsterVO) }) {}
export class CM_KillMonsterInMap extends message(-7667, { objectIdList: list(long) }) {}

/**
 * Match drops to monsters by KillMonsterVO's id, not by position: monsterReward and
 * killMonsterIdList are two separate lists.
 */
export class SM_NextMonsterInfo extends message(-7668, {
  monsterCurrList: list(() => MonsterVO),
  monsterReward: list(KillMonsterVO),
  killMonsterIdList: list(long),
}) {}

export class CM_LeaveArea extends message(-7669, {}) {}
