/*
 * Draws the scenery as one strip of stretches, each a record of colours and props, and returns SVG
 * text. landscape takes a stretch's number, gathers that stretch with its neighbours and lays sky,
 * clouds, hills, water, props, path and plants over one another from back to front. Positions that
 * look random are computed from a counter, so the pictures on both sides of a border agree about
 * what stands there. view fits one landscape to a screen of other proportions, and rays draws
 * slanting light by itself.
 */
import type { Recipe } from '../kit/catalogue';
import { shade, tint } from '../kit/palette';
import { box, oval, polygon, strokes } from '../kit/shapes';
import { between, down, draw, glow, group, mask, n } from '../kit/svg';
import * as prop from './props';

/**
 * The land is one long panorama, cut into stretches of equal width. Everything is placed in the panorama's own
 * units, so that a tree on a border is drawn by both neighbours and the edges join.
 */
const stretchWidth = 1024;
/**
 * Sky and hill outlines run down to this line. The shading at the bottom of landscape uses fixed
 * numbers, 676 + 41 = 717, that have to change with it.
 */
const height = 717;
/** Where feet stand. */
const ground = 637;

/**
 * A record's position in the list fixes both its place in the land and the number landscape
 * expects, so inserting one renumbers those after it.
 */
interface Stretch {
  /**
   * Set at 0, 45 and 82 per cent of the height. Below that the last colour holds, behind the
   * meadow.
   */
  sky: [string, string, string];
  /** Far mountains, hills behind the houses, meadow, path. */
  far: string;
  /**
   * Where sea is set this is the colour of the water, because the wave strokes are laid over this
   * range.
   */
  hill: string;
  /**
   * Also the base colour for tufts and specks. scattered recognises snow by the exact value
   * '#eef4ff', so changing it in the snowy stretch without changing that test brings grass and
   * flowers there.
   */
  near: string;
  path: string;
  /**
   * Turns on the wave strokes, swaps plants for flat specks and lets props with a foot above y 556
   * float behind the shore.
   */
  sea?: boolean;
  /** Things, from back to front: distance from the stretch's left border, foot, drawing. */
  things: [number, number, () => string][];
}

/**
 * The tuple type is needed: without it the list would be inferred as string[], which does not fit
 * the three colours of a Stretch.
 */
const seaside: [string, string, string] = ['#4fa4f2', '#a5dcfb', '#fdf3d8'];
/**
 * The order in things decides what covers what, not the foot. In the last stretch the crate with
 * its foot at 560 is listed after those at 594 and 596 and so lies on top of the pile.
 */
const stretches: Stretch[] = [
  {
    sky: seaside,
    far: '#8fc4ea',
    hill: '#4fb9dd',
    near: '#f6dfa6',
    path: '#f9e8be',
    sea: true,
    things: [
      [250, 500, () => group({ scale: 0.55 }, prop.ship('#ffffff', 1))],
      [640, 478, () => group({ scale: 0.34 }, prop.ship('#ffe9c0', 1))],
      [860, 560, () => prop.palm(1.25)],
      [930, 584, () => prop.palm(0.95)],
      [120, 580, () => prop.palm(1.35)],
      [470, 592, () => prop.parasol()],
      [556, 594, () => prop.crate(0.7)],
      [320, 590, () => prop.fence('#fff0d0', 3)],
      [740, 594, () => prop.barrel()],
    ],
  },
  {
    sky: ['#5b9bf0', '#b3dcff', '#fff3dc'],
    far: '#a3bdf0',
    hill: '#86c98a',
    near: '#a8d977',
    path: '#ecdcc0',
    things: [
      [330, 562, () => prop.tower('#fdf0dc', '#5f7be0', 190)],
      [700, 562, () => prop.tower('#fdf0dc', '#5f7be0', 190)],
      [515, 566, () => prop.hall('#fff6e6', '#6a86ea', 330, 130)],
      [515, 450, () => group({ scale: 0.9 }, prop.tower('#fff6e6', '#5f7be0', 130, 74))],
      [150, 570, () => prop.roundTree('#ff9fc0', 1.15)],
      [890, 574, () => prop.roundTree('#ffb3cf', 1.2)],
      [250, 586, () => prop.bush('#7cc76a')],
      [780, 586, () => prop.bush('#7cc76a')],
      [80, 594, () => prop.lamp()],
      [950, 594, () => prop.lamp()],
    ],
  },
  {
    sky: ['#56a6f5', '#abe0ff', '#fff6d6'],
    far: '#9cc8ec',
    hill: '#82cf70',
    near: '#9ddb62',
    path: '#efd9a8',
    things: [
      [770, 540, () => prop.windmill()],
      [120, 562, () => prop.cottage('#ef7a5c', 1.1)],
      [340, 570, () => prop.cottage('#5f9de8', 1.2)],
      [560, 556, () => prop.roundTree('#66be58', 1)],
      [930, 566, () => prop.roundTree('#74c95a', 1.25)],
      [600, 582, () => prop.fence()],
      [860, 588, () => prop.bush('#78c860', 1.1)],
      [230, 590, () => prop.bush('#78c860', 0.8)],
      [470, 594, () => prop.lamp()],
    ],
  },
  {
    sky: ['#3f8fb8', '#9fd8c0', '#f3f4c4'],
    far: '#7fbfa8',
    hill: '#4f9f72',
    near: '#6fb860',
    path: '#cfc08a',
    things: [
      [70, 550, () => prop.roundTree('#3f9560', 1.6, '#7a5238')],
      [250, 540, () => prop.pine('#3f8f66', 1.7)],
      [420, 556, () => prop.roundTree('#4fa860', 1.7, '#7a5238')],
      [610, 540, () => prop.pine('#378660', 1.9)],
      [760, 560, () => prop.roundTree('#5cb25c', 1.45, '#7a5238')],
      [930, 548, () => prop.pine('#3f8f66', 1.65)],
      [340, 588, () => prop.mushroom()],
      [372, 594, () => group({ scale: 0.7 }, prop.mushroom('#f0a24a'))],
      [690, 592, () => prop.mushroom('#a77ce8')],
      [520, 590, () => prop.bush('#58a85a', 1.1)],
    ],
  },
  {
    sky: ['#5a7fd8', '#b8cdfa', '#f6ecff'],
    far: '#b9c8f2',
    hill: '#dbe6fb',
    near: '#eef4ff',
    path: '#dfe3f4',
    things: [
      [300, 556, () => prop.tower('#e9e4f6', '#8a6cd8', 250, 60, true)],
      [740, 556, () => prop.tower('#e9e4f6', '#8a6cd8', 250, 60, true)],
      [420, 560, () => prop.tower('#f3effc', '#e8b04a', 190, 50, true)],
      [620, 560, () => prop.tower('#f3effc', '#e8b04a', 190, 50, true)],
      [520, 564, () => prop.hall('#f6f2ff', '#8f74e0', 270, 150, true)],
      [110, 570, () => prop.pine('#5f94a8', 1.45, true)],
      [200, 584, () => prop.pine('#6fa3b4', 1, true)],
      [890, 572, () => prop.pine('#5f94a8', 1.5, true)],
      [970, 586, () => prop.pine('#6fa3b4', 1, true)],
      [390, 594, () => prop.lamp()],
      [650, 594, () => prop.lamp()],
    ],
  },
  {
    sky: ['#4a8fe0', '#a9d4fa', '#ffeccf'],
    far: '#9fbfe6',
    hill: '#4aa5d6',
    near: '#c9b18a',
    path: '#d9b583',
    sea: true,
    things: [
      [880, 550, () => prop.lighthouse()],
      [330, 552, () => prop.ship('#fff4e0', 1.35)],
      [640, 548, () => prop.ship('#ff9d84', 1.05)],
      [110, 572, () => prop.cottage('#4f9ac8', 1.1, '#fdf0dc')],
      [480, 594, () => prop.crate()],
      [522, 596, () => prop.crate(0.8)],
      [500, 560, () => group({ scale: 0.8 }, prop.crate())],
      [740, 594, () => prop.barrel()],
      [776, 596, () => prop.barrel()],
      [220, 594, () => prop.lamp()],
    ],
  },
];

/** A colour that changes from stretch to stretch, softly around the borders. */
function passing(pick: (stretch: Stretch) => string): string {
  const total = stretches.length * stretchWidth;
  // Each stretch holds its colour up to 150 from a border, and the gradient blends over the 300
  // between. Over six stretches, 6144 units, the first colour holds to 874, or 14.2 per cent, and
  // the second begins at 1174, or 19.1 per cent. The first stretch starts at 0, having no left
  // neighbour.
  const colours = stretches.flatMap((stretch, i) => {
    const place = (x: number) => `${pick(stretch)} ${n((100 * x) / total)}%`;
    return [place(i * stretchWidth + (i ? 150 : 0)), place((i + 1) * stretchWidth - 150)];
  });
  // Spans the whole land and not one stretch, so two pictures that meet at a border read the same
  // colour there.
  return between(0, 0, total, 0, ...colours);
}

/** The outline of a range of hills over the whole land. */
function range(from: number, to: number, base: number, waves: [number, number, number][]): string {
  let d = `M${from} ${height}`;
  // Steps of 16 fit both the stretch width and the margin of 32 used by landscape, so neighbouring
  // pictures compute the same points at their border and the outlines meet.
  for (let x = from; x <= to; x += 16) {
    // The shift is a share of a full wave. As y grows downwards, a positive sum lowers the hill.
    // For the path at x 0, 604 + 2.9 - 1.2 gives about 605.7.
    const y = waves.reduce(
      (sum, [length, size, shift]) => sum + Math.sin((x / length + shift) * Math.PI * 2) * size,
      base,
    );
    d += `L${x} ${n(y)}`;
  }
  return `${d}L${to} ${height}Z`;
}

function sky(i: number, joined: boolean): string {
  const left = i * stretchWidth;
  const area = (stretch: Stretch) => ({
    fill: down(`${stretch.sky[0]} 0%`, `${stretch.sky[1]} 45%`, `${stretch.sky[2]} 82%`),
  });
  const whole = box(left, 0, stretchWidth, height);
  // Lays a neighbour's sky over this one through a mask that fades from mid grey at the border to
  // black. Grey lets about half through, so both sides of a border show the same even mixture;
  // white would swap the two skies there. The sign of inwards gives the direction: 300 runs right
  // from the left border, -300 left from the right one. At the ends of the land nothing is added.
  const neighbour = (other: Stretch | undefined, border: number, inwards: number) =>
    other
      ? draw(whole, {
          ...area(other),
          mask: mask(
            `<rect x="${left}" width="${stretchWidth}" height="${height}" fill="${between(border, 0, border + inwards, 0, '#808080', '#000000')}"/>`,
          ),
        })
      : '';
  if (!joined) return draw(whole, area(stretches[i]));
  return (
    draw(whole, area(stretches[i])) +
    neighbour(stretches[i - 1], left, 300) +
    neighbour(stretches[i + 1], left + stretchWidth, -300)
  );
}

/**
 * Clouds are worked out for the whole land and then filtered, so one that crosses a border has the
 * same place and size in both pictures. Cloud 3 lies at x 633 + 93 = 726, y 251, with width 139
 * and opacity 0.68.
 */
const clouds = (from: number, to: number) =>
  Array.from({ length: stretches.length * 5 }, (_, k) => [
    k * 211 + ((k * 71) % 120),
    90 + ((k * 137) % 250),
    110 + ((k * 53) % 130),
  ])
    .filter(([x, , w]) => x + w > from && x - w < to)
    .map(([x, y, w]) => prop.puff(x, y, w, 0.55 + (w % 3) * 0.13))
    .join('');

/** Waves and glitter where the hills of a stretch are water. */
const water = (i: number) =>
  stretches[i].sea
    ? Array.from({ length: 26 }, (_, k) => {
        // The remainder stays below 900 and the longest stroke is 54, so a wave ends at 60 + 899 +
        // 54 = 1013 at most and does not cross into the next stretch.
        const x = i * stretchWidth + 60 + ((k * 197) % 900);
        return draw(strokes(x, 486 + ((k * 31) % 88), x + 18 + (k % 4) * 12, 486 + ((k * 31) % 88)), {
          line: '#ffffff',
          width: 2.4,
          alpha: 0.5,
        });
      }).join('')
    : '';

const scattered = (i: number, from: number, to: number) => {
  const { near, sea } = stretches[i];
  const snowy = near === '#eef4ff';
  const colours = ['#ff8fae', '#ffffff', '#ffd95a', '#9f8cff'];
  return Array.from({ length: 30 }, (_, k) => {
    // The step is about 0.618 of the 984 it wraps round in, the golden section, so later plants
    // fall into the gaps between earlier ones instead of forming clumps.
    const x = i * stretchWidth + 20 + ((k * 608.4) % 984);
    const back = k % 2 === 0;
    // Even numbers stand at the back, from 596 to 605, and odd ones in front, from 694 to 713. The
    // strip between stays free around the line where feet stand.
    const y = back ? 596 + ((k * 7) % 10) : 694 + ((k * 11) % 20);
    if (x < from || x > to) return '';
    const drawing =
      sea || snowy
        ? draw(oval(0, 0, 9 + (k % 4) * 3, 3), { fill: shade(near, 0.12), alpha: 0.35 })
        : k % 3
          ? prop.tuft(shade(near, 0.16))
          : prop.flower(colours[k % 4]);
    return group({ x, y }, drawing);
  }).join('');
};

/** The picture of one stretch, numbered from 1; `joined` lets its sky pass into those of its neighbours. */
export const landscape =
  (number: number, joined = true): Recipe =>
  () => {
    // The number must lie between 1 and the length of stretches; beyond that the sky finds no
    // record and throws. The size handed to the recipe is ignored, as everything is drawn in
    // panorama units.
    const i = number - 1;
    const [from, to] = [i * stretchWidth, (i + 1) * stretchWidth];
    // The white line along the meadow follows the whole closed outline. The margin keeps its
    // upright sides out of the picture.
    const [a, b] = [from - 32, to + 32];
    // Keeps the order from left to right, so that at a border the right-hand stretch's props cover
    // the left-hand ones in both pictures.
    const around = [i - 1, i, i + 1].filter((k) => stretches[k]);
    // Neighbours' props are kept if they stand within 260 of the picture, since they may reach
    // into it. The hall of 330 extends 165 + 14 = 179 to each side; a prop broader than the limit
    // would be cut off at a border.
    const things = around
      .flatMap((k) =>
        stretches[k].things.map(([x, y, drawing]) => ({
          x: k * stretchWidth + x,
          y,
          drawing,
          afloat: stretches[k].sea && y < 556,
        })),
      )
      .filter(({ x }) => x > from - 260 && x < to + 260);
    // Inland records leave sea out, which makes afloat undefined, so the double negation is needed
    // before comparing. Floating props get no shadow.
    const shown = (afloat: boolean) =>
      things
        .filter((thing) => !!thing.afloat === afloat)
        .map(({ x, y, drawing }) =>
          group({ x, y }, afloat ? '' : draw(oval(4, 0, 46, 7), { fill: '#2b3a58', alpha: 0.16 }), drawing()),
        )
        .join('');
    // Drawn twice: a darker copy first, then the lighter one 6 lower, which leaves a dark edge
    // along the top of the path.
    const path = range(a, b, 604, [
      [1536, 3, 0.2],
      [512, 2, 0.6],
    ]);
    // Moves the stretch's left border to 0. Floating props come before the meadow, whose edge then
    // hides their feet, and standing ones after it. The sun's glow spans 570 to 950 within the
    // stretch and has to stay clear of the borders, because neighbours do not draw it.
    return group(
      { x: -from },
      sky(i, joined),
      draw(oval(from + 760, 150, 190), { fill: glow(['#ffffffcc', '#fff6d044 40%', '#fff6d000']) }),
      clouds(from, to),
      draw(
        range(a, b, 432, [
          [1024, 34, 0.1],
          [384, 20, 0.4],
          [171, 8, 0.2],
        ]),
        { fill: passing(({ far }) => tint(far, 0.35)), alpha: 0.75 },
      ),
      draw(
        range(a, b, 470, [
          [1536, 22, 0.7],
          [512, 16, 0.1],
          [205, 6, 0.5],
        ]),
        { fill: passing(({ far }) => far), alpha: 0.85 },
      ),
      draw(
        range(a, b, 500, [
          [1024, 10, 0.35],
          [439, 6, 0.9],
        ]),
        { fill: passing(({ hill }) => tint(hill, 0.15)) },
      ),
      ...around.map(water),
      shown(true),
      draw(
        range(a, b, 548, [
          [1024, 8, 0.85],
          [341, 4, 0.2],
        ]),
        { fill: passing(({ near }) => near) },
      ),
      draw(
        range(a, b, 548, [
          [1024, 8, 0.85],
          [341, 4, 0.2],
        ]),
        { line: '#ffffff', width: 4, alpha: 0.4 },
      ),
      shown(false),
      draw(path, { fill: passing((stretch) => shade(stretch.path, 0.24)) }),
      group({ y: 6 }, draw(path, { fill: passing((stretch) => stretch.path) })),
      draw(box(from, ground - 30, stretchWidth, 110), { fill: down('#ffffff00', '#ffffff30 40%', '#5a3a5a2e') }),
      ...around.map((k) => scattered(k, from - 20, to + 20)),
      draw(box(from, 676, stretchWidth, 41), { fill: down('#2b185800', '#2b185833') }),
    );
  };

/** A distant view without things on the ground, for screens of their own. */
export const view =
  (number: number): Recipe =>
  (width, tall) => {
    // The larger ratio wins, so the picture is always filled and at most 600 units of the stretch
    // show across. A picture of 1200 by 717 gets scale 2.
    const scale = Math.max(width / 600, tall / height);
    // Centred across and aligned at the bottom, so surplus height is lost from the sky: at 1200 by
    // 717 the shift is x -424, y -717. Passing false keeps the sky to this stretch's own colours.
    return group(
      { x: width / 2 - (stretchWidth / 2) * scale, y: tall - height * scale, scale },
      landscape(number, false)(stretchWidth, height),
    );
  };

/**
 * All rays start at one point 40 above the picture, so they have already spread when they enter
 * it. Each is 70 wide at the bottom; at width 600 the first ends between -90 and -20, outside the
 * left edge.
 */
export const rays = (width: number, tall: number) =>
  Array.from({ length: 7 }, (_, i) =>
    draw(polygon(width * 0.7, -40, (i * width) / 5 - 90, tall, (i * width) / 5 - 20, tall), {
      fill: down('#ffffff44', '#ffffff00'),
    }),
  ).join('');
