import { area, plan, smallButtons } from '../../content/menus';
import type { Planned } from '../../content/planned';
import { ways } from '../../features/bag/content';
import { type Catalogue, type Entry, icon, layers, type Recipe } from '../kit/catalogue';
import { label } from '../kit/materials';
import { ink } from '../kit/palette';
import * as panel from '../kit/panels';
import { oval } from '../kit/shapes';
import { draw, glow, group } from '../kit/svg';

/** The buttons of all functions, drawn from the plan of the menus. */

const FOLDER = 'art/res/buttons2/';
const ALLIANCE = 30010;
const FIVE_DAY_PASS = 31240;

/** An icon on a round light ground, so that it reads on any scene. */
const onGround = (drawing: () => string): Recipe =>
  layers(
    (w, h) => draw(oval(w / 2, h / 2, Math.min(w, h) / 2), { fill: glow(['#fff6d8cc', '#c9b4ff88 60%', '#8f7be000']) }),
    icon(drawing, 0.07),
  );
/** Words along the lower edge. */
const caption =
  (text: string, size: number, foot = 0): Recipe =>
  (w, h) =>
    label(text, w / 2, h - foot - size * 0.68, size, ink, { fit: w - 6 });
/** A smaller drawing with its name below. */
const named = (text: string, drawing: Recipe) =>
  layers((w, h) => group({ x: w * 0.11, scale: 0.78 }, drawing(w, h)), caption(text, 15));
/** An icon in a golden ring. The free edge keeps neighbours apart, and the lowest row on the screen. */
const inRing = (drawing: () => string): Recipe =>
  icon(() => panel.roundButton('#6a5ad0', () => '')(100, 100) + icon(drawing, 0.17)(100, 100), 0.06);

/** Lists write the name beside the icon; on the main screen it is part of the picture. */
function button({ name, icon: drawing, row }: Planned): Entry {
  if (row.posType === area.top) return [84, 66, named(name, onGround(drawing))];
  if (row.posType === area.column) return [64, 64, layers(inRing(drawing), caption(name, 15))];
  return [100, 100, row.posType ? layers(inRing(drawing), caption(name, 20, 8)) : inRing(drawing)];
}

/** Among the ways to get an item, only the picture can tell the name. */
function wayButton({ name, looksLike }: (typeof ways)[number]): Entry {
  const { icon: drawing } = plan.find(({ id }) => id === looksLike) as Planned;
  return [100, 100, layers(inRing(drawing), caption(name, 24))];
}

const ofFunctions: Catalogue = Object.fromEntries(plan.map((planned) => [FOLDER + planned.id, button(planned)]));

export const buttons: Catalogue = {
  ...ofFunctions,
  ...Object.fromEntries(ways.map((way) => [FOLDER + way.row.icon, wayButton(way)])),
  ...Object.fromEntries(
    Object.entries(smallButtons).map(([key, drawing]) => [FOLDER + key, [64, 64, inRing(drawing)]]),
  ),
  // The client knows these two under other names as well.
  [`${FOLDER}a_1021001`]: ofFunctions[FOLDER + FIVE_DAY_PASS],
  [`mainIcon/${ALLIANCE}`]: ofFunctions[FOLDER + ALLIANCE],
};
