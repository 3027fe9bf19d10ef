/*
 * Sends elite monsters against evil ones and tracks the score, the rewards and the time of the
 * next item. The info message gives the starting state; the updates then change parts of it.
 */
import { int, itemMap, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Evil monsters, against which the player sends elite monsters.

export class EvilMonsterVO extends record({ id: int, status: int }) {}

export class SM_EvilMonsterDispelInfo extends message(-14831, {
  monsterInfoMap: map(int, EvilMonsterVO),
  dispatchEliteMonsterList: list(int), // on their way
  score: int,
  nextItemTime: long,
}) {}

export class CM_EvilMonsterDispel extends message(-14832, { index: int, eliteMonsterList: list(int) }) {}

/**
 * Merge this map into the one already held; replacing it would lose the monsters that did not
 * change.
 */
export class SM_EvilMonsterUpdate extends message(-14833, {
  monsterInfoMap: map(int, EvilMonsterVO), // changed ones only
  dispatchEliteMonsterList: list(int),
}) {}

export class CM_EvilMonsterRefresh extends message(-14834, {}) {}
export class SM_EvilMonsterScoreUpdate extends message(-14835, { score: int }) {}
export class SM_EvilMonsterTimeUpdate extends message(-14836, { nextItemTime: long }) {}
/**
 * Carries the score along with the items, so both can be taken from one message.
 */
export class SM_EvilMonsterReward extends message(-14837, { items: itemMap(() => ItemInfo), score: int }) {}
