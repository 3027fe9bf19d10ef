export { Camp, FightResult, SkillType } from 'com/game/battleVision/constant/codes';

/** Rates, chances and bonuses count in parts of this. */
export const WHOLE = 10_000;

export const Row = { NONE: 0, FRONT: 1, BACK: 2 } as const;

/** The beginning of the fight, and the three phases of a turn. */
export const Timing = { BEGIN: 1, EARLY: 2, MID: 3, END: 4 } as const;

/** Where a buff names the type of skill that it works against: every type. */
export const ANY_ATTACK = 3;

/** What a random number is drawn for. Only the fight log shows it. */
export const Purpose = {
  CRITICAL: 2,
  TARGET: 4,
  BUFF: 5,
  WEIGHT: 6,
  STRENGTH: 7,
  RELEASE: 8,
  STUN: 9,
  CONTROL_IMMUNITY: 10,
  KEEP_RECOVER: 11,
  COMBO: 12,
  MASTERY: 13,
  BLOCK: 14,
} as const;

/** When a passive skill or a buff acts: the `triggerPoint` of its row. */
export const Point = {
  FIGHT_BEGIN: 1,
  SOURCE_TURN_EARLY: 2,
  SOURCE_TURN_END: 3,
  OWN_TURN_EARLY: 4,
  OWN_TURN_END: 5,
  HIT_BY_NORMAL: 6,
  HIT: 8,
  ATTACKED_NORMAL: 9,
  ATTACKED_ACTIVE: 10,
  ATTACKED: 11,
  HP_BELOW: 12,
  BLOCKED: 13,
  FRIEND_LOST_SHIELD: 14,
  FRIEND_CAST_ACTIVE: 16,
  DOT_HURT: 17,
  ENEMY_GOT_STATE: 18,
  ENEMY_LOST_STATE: 19,
  DEATH: 20,
  GOT_SHIELD: 21,
  LOST_SHIELD: 22,
  HP_CHANGED: 24,
  CURED: 25,
  LOST_HP: 26,
  NTH_RING: 27,
  MADE_CRITICAL: 28,
  TOOK_CRITICAL: 29,
  HIT_BY_ACTIVE: 30,
  TAUNTED_ONES_CHANGED: 31,
  TAUNTER_CHANGED: 32,
  BUFF_CHANGED: 33,
  BUFF_ADDED: 34,
  BUFF_REMOVED: 35,
  BEFORE_NORMAL_HIT: 38,
  BEFORE_ACTIVE_HIT: 39,
  BEFORE_HIT: 40,
} as const;
