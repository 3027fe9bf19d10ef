/*
 * Draws each guard's icon, its bust cut to a rounded square, under the `guard_` name that its item
 * uses.
 */
import { pictures } from '../../art/declare';
import { bust } from '../../art/figures/faces';
import { box } from '../../art/kit/shapes';
import { clip, group } from '../../art/kit/svg';
import { kinds } from './content';

export default pictures({
  icons: Object.fromEntries(
    kinds.map(({ figure }) => [
      `guard_${figure}`,
      () => group({ clip: clip(box(0, 0, 100, 100, 14)) }, group({ x: 50, y: 54, scale: 1 }, bust(figure)())),
    ]),
  ),
});
