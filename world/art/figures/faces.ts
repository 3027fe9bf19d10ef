import { group } from '../kit/svg';
import { heroes, type PersonName, people } from './looks';
import { backHair, head, torso } from './person';

/** Head and shoulders of a person, on a field of 100 by 100 around its middle. */
export const bust = (name: PersonName) => () =>
  group(
    { x: -2, y: 34, scale: 0.92 },
    group({ y: 4 }, backHair(people[name])),
    group({ y: 35, scale: 1.25 }, torso(people[name])),
    head(people[name]),
  );

/** Portraits by hero number; 0 is not used. */
export const heads = [bust('smith'), ...heroes.map(bust)];
