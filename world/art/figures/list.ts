/*
 * Builds the record of skeletons by combining a person's look with one of three sets of motions:
 * main, town or fight. One person can appear under several paths, each with the set that suits the
 * place. The order of `heroes` matters: the position plus one becomes the number in the role, desk
 * and portrait names, so a hero inserted in the middle renumbers those after it.
 */
import { green, purple, red } from '../kit/palette';
import { heroes, type PersonName } from './looks';
import { fightMotions, mainMotions, townMotions } from './motions';
import { personFigure } from './personFigure';
import type { Figure } from './rig';
import { desk, giftRabbit, scoreBlaze, slime } from './things';

const spine = 'art/res/spine/';
/**
 * The names double as file names under npc/, so renaming a person also moves the skeleton.
 */
const townspeople: PersonName[] = ['guard', 'elder', 'merchant', 'archer', 'mage', 'queen', 'guide'];
/**
 * Guard, archer, mage and queen are also townspeople; here they get a second skeleton with fight
 * motions.
 */
const fighters: PersonName[] = [...heroes, 'guard', 'archer', 'mage', 'queen', 'imp', 'raider'];

/** The story numbers its heroes in an order of its own. */
const storyFigures = ['mainRole_3', 'mainRole_2', 'mainRole_1', 'mainrole_4', 'mainRole_5'];

/** Skeletons by path without extension. One line adds one. */
export const figures: Record<string, Figure> = {
  ...Object.fromEntries(
    heroes.map((name, i) => [`${spine}mainRole/mainRole_${i + 1}_01`, personFigure(name, mainMotions)]),
  ),
  ...Object.fromEntries(heroes.map((_, i) => [`${spine}desk/desk_${i + 1}`, desk(i + 1)])),
  ...Object.fromEntries(townspeople.map((name) => [`${spine}npc/${name}`, personFigure(name, townMotions)])),
  ...Object.fromEntries(fighters.map((name) => [`${spine}battle/${name}`, personFigure(name, fightMotions)])),
  [`${spine}battle/slime_green`]: slime('#6cc9a0', 'leaf'),
  [`${spine}battle/slime_red`]: slime(red, 'horn'),
  [`${spine}battle/slime_purple`]: slime(purple, 'crown'),
  [`${spine}battle/slime_king`]: { ...slime(green, 'crown'), size: 1.6 },
  [`${spine}tuzi/tuzhi`]: giftRabbit(),
  [`${spine}fishing/fishnpc`]: personFigure('fisher', townMotions),
  [`${spine}eff_zhanlihuo`]: scoreBlaze(),

  ...Object.fromEntries(heroes.map((name, i) => [`img/role_${i + 1}`, personFigure(name, townMotions, 2.3)])),
  ...Object.fromEntries(
    heroes.slice(0, 5).map((name, i) => [`img/${storyFigures[i]}_01`, personFigure(name, mainMotions)]),
  ),
};
