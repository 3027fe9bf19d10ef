/*
 * Works out a monster's attributes at a level by joining the monster's own row with the level's
 * row from MonsterLevelCfgObj. A request goes through getAttrById, which keeps finished lists by
 * monster and level, to computeAttrs and its helper scale. The display variant wraps the same
 * numbers in AttrVO objects. The remaining lookups index their table by id.
 */
import { AttrVO } from 'com/game/attr/AttrVO';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { single } from 'engine';
import type { MONSTERLEVELRESOURCE, OBJECTRESOURCE } from '../csv';
import { MonsterLevelCfgObj } from './MonsterLevelCfgObj';

interface Attr {
  /** The attribute's name in tables. */
  type: string;
  value: number;
}

/** Attributes that a monster scales: the column of its level with the base value, and its own with the factor. */
const scaledAttrs = {
  MAXHP: ['MAXHP', 'hpCoefficient'],
  ATK: ['ATK', 'attackCoefficient'],
  DEFENSE: ['DEFENSE', 'defenseCoefficient'],
  SPEED: ['SPEED', 'speedCoefficient'],
  STUN_RATE: ['STUNRATE', 'stunCoefficient'],
  CRI_RATE: ['CRIRATE', 'criCoefficient'],
  DOUBLE_HIT_RATE: ['DOUBLEHITRATE', 'doubleHitCoefficient'],
  DODGE_RATE: ['DODGERATE', 'dodgeCoefficient'],
  COUNTER_RATE: ['COUNTERRATE', 'counterCoefficient'],
  SUCKBLOOD_ALL: ['SUCKBLOODALL', 'suckbloodCoefficient'],
  STUN_RATE_RESISTANCE: ['STUNRATERESISTANCE', 'stunResistanceCoefficient'],
  CRI_RATE_RESISTANCE: ['CRIRATERESISTANCE', 'criResistanceCoefficient'],
  DOUBLE_HIT_RATE_RESISTANCE: ['DOUBLEHITRATERESISTANCE', 'doubleHitResistanceCoefficient'],
  DODGE_RATE_RESISTANCE: ['DODGERATERESISTANCE', 'dodgeResistanceCoefficient'],
  COUNTER_RATE_RESISTANCE: ['COUNTERRATERESISTANCE', 'counterResistanceCoefficient'],
  SUCKBLOOD_ALL_RESISTANCE: ['SUCKBLOODALLRESISTANCE', 'suckBloodResistanceCoefficient'],
} as const;

/** Attributes that all monsters of a level have alike. */
// biome-ignore format: a table
const specialAttrs = [
  'CRI_DAMAGE', 'CRI_DAMAGE_RESISTANCE', 'GET_CURE', 'GUARD_DAMAGE_ADD', 'GUARD_DAMAGE_RESISTANCE',
  'ESOTERIC_DAMAGE_ADD', 'ESOTERIC_DAMAGE_RESISTANCE', 'BATTLE_ADD', 'BATTLE_RESISTANCE', 'RESIST_ADD',
  'RESIST_RESISTANCE', 'FINAL_ADD_DAMAGE', 'FINAL_REDUCE_DAMAGE', 'REDUCE_CURE',
];

/** Monsters, and the attributes that they have at a level. */
export class ObjectresourceCfgObj {
  static get ins() {
    return single(ObjectresourceCfgObj);
  }

  /**
   * Keyed by monster and level, as "1_2" for monster 1 at level 2. Entries are not dropped here,
   * so a list once made does not follow later changes of the tables.
   */
  private readonly attrs = new Map<string, readonly Attr[]>();

  get map() {
    return CfgManager.getConfigMap('OBJECTRESOURCE');
  }
  get levelMap() {
    return CfgManager.getConfigMap('OBJECTLEVELRATERESOURCE');
  }
  get rateMap() {
    return CfgManager.getConfigMap('OBJECTRATERESOURCE');
  }

  getElement(monsterId: number): OBJECTRESOURCE | undefined {
    return this.map[monsterId];
  }
  getLvResById(id: number) {
    return this.levelMap[id];
  }
  getRateResById(id: number) {
    return this.rateMap[id];
  }

  /**
   * The first entry of the type counts and later duplicates are ignored. A type that is not listed
   * gives 0, and fractions are cut, so 5.5 becomes 5.
   */
  GetSpecialAttr(type: string, attrs: readonly ConfigAttr[]): number {
    return wholeNumber(attrs.find((attr) => attr.type === type)?.value);
  }

  /** For display. */
  GetMonsterAttr(monsterId: number, level: number): AttrVO[] {
    return this.getAttrById(monsterId, level).map(({ type, value }) => AttrVO.Generate(type, value));
  }
  /** The same list at every call. */
  getAttrById(monsterId: number, level = 1): readonly Attr[] {
    // The separator keeps pairs apart: without it, monster 1 at level 12 and monster 11 at level 2
    // would share a key.
    const key = `${monsterId}_${level}`;
    const attrs = this.attrs.get(key) ?? this.computeAttrs(monsterId, level);
    this.attrs.set(key, attrs);
    return attrs;
  }

  /** All are 0 for an unknown monster or level. */
  private computeAttrs(monsterId: number, level: number): Attr[] {
    const monster = this.getElement(monsterId);
    // An unknown monster leaves the base undefined too, so the special attributes become 0 along
    // with the scaled ones.
    const base = monster && MonsterLevelCfgObj.ins.GetCfgByLevel(level);
    const scaled = Object.entries(scaledAttrs).map(([type, columns]) => ({
      type,
      value: scale(base, monster, columns),
    }));
    const special = specialAttrs.map((type) => ({ type, value: this.GetSpecialAttr(type, base?.specialAttrs ?? []) }));
    // The scaled attributes come first, in the order of their table, then the special ones: 16 and
    // 14 make 30 entries, with or without matching rows.
    return [...scaled, ...special];
  }
}

/**
 * Factors count in ten-thousandths and the product is rounded up: 1000 with factor 3333 is 333.3,
 * which gives 334. A missing row or factor gives 0, while a positive product, however small, gives
 * at least 1.
 */
function scale(
  base: MONSTERLEVELRESOURCE | undefined,
  monster: OBJECTRESOURCE | undefined,
  [column, factor]: (typeof scaledAttrs)[keyof typeof scaledAttrs],
): number {
  return Math.ceil((wholeNumber(base?.[column]) * (monster?.[factor] ?? 0)) / 10_000);
}
