/*
 * Builds two lists of rows from plain names: attributes with ids from 9001, and state values with
 * ids from 1. Ids follow the position in each list, so a name put in the middle renumbers all that
 * come after it.
 */
import type { SourceRow } from '../../content/declare';

// Names that the rules of fights read. A name without a row counts as 0 there, with a complaint.

const FIRST_HIDDEN_ID = 9001;
const COMPUTED_BY_FIGHTER = 3;

const dots = ['BLEED', 'BURN', 'POISON'];
/**
 * Each state gives two names, such as ADD_DAMAGE_BURN and BURN_RESISTANCE. They follow 22 fixed
 * names, so ADD_DAMAGE_BLEED gets 9001 + 22 = 9023.
 */
const states = [...dots, 'DIZZY', 'FROZEN', 'SILENCE'];
/**
 * Each profession also gives two names, one for damage added and one for damage reduced.
 */
const professions = ['WARRIOR', 'ASSASSIN', 'WIZARD', 'TANK', 'ASSIST'];

// biome-ignore format: a table
const hiddenAttributes = [
  'ADD_DAMAGE', 'REDUCE_DAMAGE', 'ADD_VIP_DAMAGE', 'REDUCE_VIP_DAMAGE', 'ADD_SKILL_DAMAGE', 'REDUCE_SKILL_DAMAGE',
  'VULNERABLE', 'IGNORE_DEF', 'IGNORE_DEF_RESISTANCE', 'BLOCK_RATE', 'BLOCK_RATE_RESISTANCE', 'CURE_RATE', 'SHIELD_RATE',
  'SUCKBLOOD_PHYSIC', 'SUCKBLOOD_WIZARD', 'KEEP_RECOVER', 'ANGER_RECOVER', 'JING_TONG', 'CONTROL_RATE',
  'CONTROL_RATE_RESISTANCE', 'CONTROL_FREE_RATE', 'ADD_DAMAGE_DOT',
  ...states.flatMap((state) => [`ADD_DAMAGE_${state}`, `${state}_RESISTANCE`]),
  ...[...dots, 'DOT'].flatMap((dot) => [`ADD_DAMAGE_TO_${dot}`, `REDUCE_DAMAGE_${dot}`]),
  ...professions.flatMap((profession) => [`${profession}_ADD_DAMAGE`, `${profession}_REDUCE_DAMAGE`]),
];

// biome-ignore format: a table
const stateValues = [
  'HP_RATE', 'HP', 'ANGER', 'HP_LOST_RATE', 'HP_START', 'ATK_START', 'DEF_START', 'ACTOR_DAMAGE_SUMMARY',
  'STATE_SELF_TAUNT', 'STATE_SELF_BE_TAUNT',
];

/** No screen shows these. */
export const hiddenAttributeRows = hiddenAttributes.map(
  (attr, i): SourceRow<'ATTRSHOWRESOURCE'> => ({
    id: FIRST_HIDDEN_ID + i,
    sort: FIRST_HIDDEN_ID + i,
    attr,
    attrName: attr,
    attrType: 1,
  }),
);

export const stateValueRows = stateValues.map((attr, i) => ({ id: i + 1, attr, type: COMPUTED_BY_FIGHTER }));
