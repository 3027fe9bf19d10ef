/*
 * Draws each armour piece from a shape of the ordinary gear, blue for the first suit and orange
 * otherwise, and offers the drawing as a named icon and as a file.
 */
import { icon, pictures } from '../../art/declare';
import { pieces } from '../../art/icons/gear';
import { blue, orange } from '../../art/kit/palette';
import { armours } from './content';

/** Of the equipment's drawings, by hole. */
const shapes = [5, 6, 9];
const drawings = armours.map(
  ({ iconImg, group, type }) => [iconImg, () => pieces[shapes[type - 1]](group === 1 ? blue : orange)] as const,
);

export default pictures({
  icons: Object.fromEntries(drawings),
  files: Object.fromEntries(
    drawings.map(([name, drawing]) => [`art/res/fightAmorIcon/${name}`, [70, 70, icon(drawing)]]),
  ),
});
