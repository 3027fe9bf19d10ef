/*
 * Draws the core icons, one orb per colour, and the star cells, where `stars` spreads a count of
 * stars evenly around the middle.
 */
import { pictures, series, thing } from '../../art/declare';
import { solid } from '../../art/kit/materials';
import { gold } from '../../art/kit/palette';
import { star } from '../../art/kit/shapes';
import { upTo } from '../../content/rows';

/**
 * A colour's place gives its icon number, so the first is core_1. Reordering the list repaints
 * existing cores.
 */
const colours = ['#ff7a5a', '#c9a36b', '#67d86e', '#ffd84f', '#8fdcff', '#b77cff'];

/** The stars on an item's cell. */
const stars = (count: number) => (width: number, height: number) =>
  upTo(count, (i) => solid(star(width / 2 + 20 * (i - (count + 1) / 2), height / 2, 10), gold.base, { edge: 2 })).join(
    '',
  );

export default pictures({
  icons: Object.fromEntries(colours.map((colour, i) => [`core_${i + 1}`, () => thing.orb(colour)])),
  atlases: { 'res/skins': series('icon_hhstar_', 1, 2, [44, 24], stars) },
});
