import { single } from 'engine';
import { AttrShowCfgObj } from './model/AttrShowCfgObj';

/** Numbers of the attributes that the table may leave out. */
// biome-ignore format: a table is easier to read with several fields on a line
const fixedKeys = {
  STRENGTH: 1, VITALITY: 2, AGILITY: 3, INTELLIGENCE: 4, ATTRIBUTEPOINT: 5, MAXHP: 6, MAXHP_RATE: 7, MAXHP_FIX: 8,
  ATK: 9, ATK2: 10, ATK_RATE: 11, ATK_FIX: 12, ATTACK: 13, ATTACK_BY_LEVEL: 14, DEFENSE: 15, ATTACKSPEED: 16,
  CRI: 17, HIT: 18, DODGE: 19, KNOWINGATTACK: 20, DEADLY_ATTACK: 21, PERFECTATTACK: 22, IGNOREATTACK: 23,
  PERFECTDAMAGE: 24, RUNSPEED: 25, EXP_PLUS: 26, REDUCEDAMAGE: 27, ADDDAMAGE: 28, DAMAGE_FIX: 29, HP_INCREASE: 30,
  DAMAGE_REFLECT: 31, DROPCOIN_INCREASE: 32, RECOVER_HP: 33, DODGE_RATE: 34, ATKSPEED: 35, VITALITY_ADD: 36,
  RECOVER_HP_SECOND: 37, KEEP_RECOVER: 38, SKILL_ATK_ADD: 39, SKILL_HURT_RATE: 40, DEFENSE_RATE: 41,
  KNOWING_ATTACK_RATE: 42, PERFECT_DAMAGE_RATE: 43, DODGE_BASE: 44, CRI_RATE: 45, KNOWING_ATTACK_REDUCE_RATE: 47,
  PERFECT_DAMAGE_REDUCE_RATE: 48, DEADLY_DAMAGE_REDUCE_RATE: 49, DEADLY_DAMAGE_ADD_RATE: 50,
  BASE_MAXHP_DEFANCE_EQUIP: 51, BASE_ATK_WEAPON: 52, MAXSD: 53, MAXSD_RATE: 54, SHIELD_REDUCEDAMAGE: 55,
  HIT_RATE: 56, BASE_MAXHP_DEFANCE_EQUIP_VALUE: 57, BASE_ATK_WEAPON_VALUE: 58, CRI_REDUCE_RATE: 59, CRI_ADD_RATE: 60,
  SKILL_REDUCE_RATE: 61, NEW_ATK_SPEED: 75, DOUBLE_HIT_RATE: 76,
};

/** Name and number of every attribute, built on first use. */
class AttributeKeys {
  readonly numbers = new Map(Object.entries(fixedKeys).map(([name, id]) => [name, String(id)]));
  readonly names = new Map<string, string>();

  constructor() {
    for (const { attr, id } of AttrShowCfgObj.ins.allShowAttrTypes) this.numbers.set(attr, String(id));
    for (const [name, id] of this.numbers) if (!this.names.has(id)) this.names.set(id, name);
  }
}

/** Attributes have a name in tables and code and a number in the server's maps. */
export class AttributeType {
  /** A text that is no known name comes back as it is, so numbers pass through. */
  static string2NumKey(name: string): string {
    return single(AttributeKeys).numbers.get(name) ?? name;
  }
  static numKey2String(id: number | string): string | null {
    return single(AttributeKeys).names.get(String(id)) ?? null;
  }
  static hasAttribue(name: string): boolean {
    return single(AttributeKeys).numbers.has(name);
  }
  static GetAttrId(name: string): string {
    return single(AttributeKeys).numbers.get(name) ?? '';
  }
}
