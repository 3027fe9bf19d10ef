/*
 * Draws the map of a battle as one SVG string. `battlefield` takes a number, picks its row of
 * colours and props from `fields`, and returns a recipe that fills a given width and height.
 * Positions come from fixed arithmetic on an index instead of chance, so the small things lie in
 * the same places at each drawing.
 */
import type { Recipe } from '../../art/declare';
import { clear, shade, tint } from '../../art/kit/palette';
import { box, oval, star } from '../../art/kit/shapes';
import { down, draw, glow, group } from '../../art/kit/svg';
import { landscape } from '../../art/scenes/land';
import * as prop from '../../art/scenes/props';

/** The landscape is scaled to the map's width and covered from its path down. */
const LAND_SCALE = 0.75;
/**
 * The ground starts here and hides the lower part of the landscape. The top of the ring, at 796 -
 * 272 = 524, lies 72 below.
 */
const HORIZON = 452;
/** The ring in which the ten stations lie. */
const RING = { x: 384, y: 796, rx: 376, ry: 272 };

interface Field {
  ground: string;
  ring: string;
  /** What grows or lies about, and what stands before the ring. */
  small: (i: number) => string;
  large: () => string;
}

const blossoms = ['#ff8fae', '#ffffff', '#ffd95a', '#9f8cff'];
/**
 * Every third thing is a flower. As 3 and 4 share no factor, the indices 0, 3, 6 and 9 go through
 * all four blossoms.
 */
const meadow = (grass: string) => (i: number) => (i % 3 ? prop.tuft(grass) : prop.flower(blossoms[i % 4]));
const pebbles = (colour: string) => (i: number) => draw(oval(0, 0, 7 + (i % 4) * 3, 3.5), { fill: colour });

/** One for each stretch of the land. */
const fields: Field[] = [
  { ground: '#f2d79a', ring: '#fbeac2', small: pebbles('#dfbf86'), large: () => prop.crate(1.3) },
  { ground: '#9fd46f', ring: '#e6d9c2', small: meadow('#79b457'), large: () => prop.bush('#7cc76a', 1.6) },
  { ground: '#93d35f', ring: '#ead19c', small: meadow('#6fb04c'), large: () => prop.bush('#6cbd58', 1.6) },
  { ground: '#5fab5c', ring: '#bfb07c', small: meadow('#478d50'), large: () => group({ scale: 2 }, prop.mushroom()) },
  { ground: '#e6edfc', ring: '#bcd4f2', small: pebbles('#c6d2ee'), large: () => prop.pine('#6fa3b4', 0.8, true) },
  { ground: '#c2a87f', ring: '#dfc79a', small: pebbles('#a88e6c'), large: () => group({ scale: 1.5 }, prop.barrel()) },
];

/** A map of 768 by 1280, numbered from 1: distant land above, a ring to fight in below. */
export const battlefield =
  (number: number): Recipe =>
  (w, h) => {
    // The numbers 1 to 6 have a row; with another one, taking `undefined` apart throws.
    const { ground, ring, small, large } = fields[number - 1];
    const edge = shade(ring, 0.16);
    const within = (share: number) => oval(RING.x, RING.y, RING.rx * share, RING.ry * share);
    const scattered = Array.from({ length: 70 }, (_, i) => {
      // The big steps wrap around at the edges and spread the things without a visible grid: at a
      // width of 768, index 2 gives 949.4 - 768 = 181.4.
      const [x, y] = [(i * 474.7) % w, HORIZON + 24 + ((i * 313) % (h - HORIZON - 30))];
      // Dividing by the radii turns the oval into a circle of radius 1, and 1.08 leaves a margin
      // around it. On the full map index 1 comes to 0.24 and is dropped, index 2 to 1.25 and
      // stays.
      const isInRing = Math.hypot((x - RING.x) / RING.rx, (y - RING.y) / RING.ry) < 1.08;
      // What lies lower on the map is nearer and so larger, from about 0.93 to 1.81.
      return isInRing ? '' : group({ x, y, scale: 0.4 + y / 900 }, small(i));
    });
    // Later parts paint over earlier ones, so this order runs from the far land to the shade at
    // the front.
    return (
      group({ scale: LAND_SCALE }, landscape(number, false)(w, h)) +
      draw(box(0, HORIZON - 2, w, h), { fill: down(tint(ground, 0.14), `${ground} 30%`, shade(ground, 0.3)) }) +
      group({ y: 7 }, draw(within(1), { fill: shade(ground, 0.22) })) +
      draw(within(1), { fill: glow([tint(ring, 0.4), `${ring} 70%`, shade(ring, 0.06)]), line: edge, width: 4 }) +
      draw(within(0.93), { line: edge, width: 5, alpha: 0.5, dash: '26 18' }) +
      draw(within(0.42), { line: edge, width: 4, alpha: 0.4 }) +
      group(
        { x: RING.x, y: RING.y, scale: [1, RING.ry / RING.rx] },
        draw(star(0, 0, 140, 8, 62), { fill: edge, alpha: 0.2 }),
      ) +
      scattered.join('') +
      group({ x: 150, y: 1210 }, large()) +
      group({ x: 640, y: 1240, scale: 1.2 }, large()) +
      draw(box(0, h * 0.75, w, h * 0.25), { fill: down(clear(shade(ground, 0.7), 0), clear(shade(ground, 0.7), 0.35)) })
    );
  };
