/*
 * Draws one icon, a bone with two round lobes at each end, turned by 45 degrees about its middle.
 */
import { pictures } from '../../art/declare';
import { solid } from '../../art/kit/materials';
import { group } from '../../art/kit/svg';

const BONE = 'M30 42H70A12 12 0 1 1 88 50A12 12 0 1 1 70 58H30A12 12 0 1 1 12 50A12 12 0 1 1 30 42Z';

export default pictures({
  icons: {
    dragon_bone: () =>
      group({ x: 50, y: 50, turn: -45 }, group({ x: -50, y: -50 }, solid(BONE, '#f6ecd2', { edge: 5 }))),
  },
});
