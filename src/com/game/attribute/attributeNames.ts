/** Numbers of the attributes that the table may leave out. */
// biome-ignore format: a table is easier to read with several fields on a line
export const fixedKeys = {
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

/** Attributes that only the table numbers. */
// biome-ignore format: a table is easier to read with several fields on a line
const tableKeys = [
  'SPEED', 'STUN_RATE', 'COUNTER_RATE', 'SUCKBLOOD_ALL', 'STUN_RATE_RESISTANCE', 'CRI_RATE_RESISTANCE',
  'DOUBLE_HIT_RATE_RESISTANCE', 'DODGE_RATE_RESISTANCE', 'COUNTER_RATE_RESISTANCE', 'SUCKBLOOD_ALL_RESISTANCE',
  'CRI_DAMAGE', 'CRI_DAMAGE_RESISTANCE', 'GET_CURE', 'REDUCE_CURE', 'GUARD_DAMAGE_ADD', 'GUARD_DAMAGE_RESISTANCE',
  'ESOTERIC_DAMAGE_ADD', 'ESOTERIC_DAMAGE_RESISTANCE', 'BATTLE_ADD', 'BATTLE_RESISTANCE', 'RESIST_ADD',
  'RESIST_RESISTANCE', 'FINAL_ADD_DAMAGE', 'FINAL_REDUCE_DAMAGE',
] as const;

/** By slot number, from 1. */
// biome-ignore format: a table is easier to read with several fields on a line
const slots = [
  'NECKLACE', 'LEFTRING', 'RIGHTRING', 'LEFTWEAPON', 'RIGHTWEAPON', 'HAT',
  'CLOTHES', 'GLOVE', 'PANTS', 'SHOES', 'BELT', 'PENDANT',
] as const;

/** Attribute numbers: 525 + 3 raises the battle attributes of the piece in slot 3, 537 + 3 its resistances. */
export const FIGHT_BONUS = 525;
export const RESISTANCE_BONUS = 537;

type Names = keyof typeof fixedKeys | (typeof tableKeys)[number];
type Slots = (typeof slots)[number];

/** `STRING_ATK` is "ATK", and so on. */
export const nameConstants = Object.fromEntries(
  [...Object.keys(fixedKeys), ...tableKeys].map((name) => [`STRING_${name}`, name]),
) as { readonly [Name in Names as `STRING_${Name}`]: Name };

/** `EQUIP_HAT_FIGHT_ADD` is "531", and so on. */
export const slotConstants = Object.fromEntries(
  slots.flatMap((slot, index) => [
    [`EQUIP_${slot}_FIGHT_ADD`, String(FIGHT_BONUS + index + 1)],
    [`EQUIP_${slot}_RESISTANCE_ADD`, String(RESISTANCE_BONUS + index + 1)],
  ]),
) as { readonly [Slot in Slots as `EQUIP_${Slot}_FIGHT_ADD` | `EQUIP_${Slot}_RESISTANCE_ADD`]: string };
