/*
 * Draws the horn, a beast for each elite and a crystal bearing that beast for its piece.
 */
import { pictures, sign, thing } from '../../art/declare';
import { blue, cyan, gold, green, purple, red } from '../../art/kit/palette';
import { group } from '../../art/kit/svg';

/**
 * In the order of the elites, so the first colour belongs to `elite1`.
 */
const colours = [green, blue, purple, red, gold.base, cyan];

const piece = (colour: string) => thing.crystal(colour) + group({ x: 44, y: 44, scale: 0.56 }, sign.beast(colour));

export default pictures({
  icons: {
    elite_horn: sign.horn,
    ...Object.fromEntries(
      colours.flatMap((colour, i) => [
        [`elite${i + 1}`, () => sign.beast(colour)],
        [`elite_piece${i + 1}`, () => piece(colour)],
      ]),
    ),
  },
});
