/*
 * Draws possessions as strings of SVG markup, with a few shared builders behind the many variants:
 * one for coins, one for cut stones, and a hammer, flask, chest and orb that are recoloured.
 * Pictures also nest, as the ticket can carry a hammer and the open chest holds a gem and a coin,
 * so a change to one of these shows in its hosts. Shades are mostly derived from the colour passed
 * in, which lets a single argument recolour a whole object. Clip groups keep inner details within
 * an outline.
 */
import { golden, sheen, solid, sparkle, words } from '../kit/materials';
import {
  cyan,
  gold,
  green,
  ink,
  mix,
  night,
  orange,
  paper,
  pink,
  purple,
  red,
  shade,
  tint,
  wood,
} from '../kit/palette';
import { box, oval, polygon, soft, star, strokes } from '../kit/shapes';
import { clip, down, draw, glow, group } from '../kit/svg';

/** Things one owns, each drawn on a square of 100 by 100. */

const disc = (colours: string[], mark: string, line: string) =>
  solid(oval(50, 50, 42), colours[1], { edge: 4, line, fill: down(...colours) }) +
  draw(oval(50, 50, 31), { fill: down(colours[2], colours[1]), line: colours[3], width: 3 }) +
  mark +
  sheen(38, 27, 15, 7, 0.6, -25) +
  sparkle(76, 26, 11);

/**
 * `disc` reads this list by position, so it needs four colours running from light to dark. The
 * rim's gradient follows the list, while the inner field runs from the third colour back to the
 * second; that reversal makes it look sunken. The fourth also draws the inner circle.
 */
export const coin = () =>
  disc(
    [gold.light, gold.base, gold.mid, gold.dark],
    solid(star(50, 52, 21), '#ffe27a', { edge: 2, line: gold.dark }),
    gold.line,
  );

export const silver = () =>
  disc(['#ffffff', '#d5def0', '#a9b6d4', '#7c88ae'], draw(star(50, 52, 20), { fill: '#f7faff' }), '#3c4570');

/** A cut stone: crown above, pavilion below, every facet its own shade. */
function cutStone(colour: string, sides: number[]) {
  // Seven numbers in a fixed order, whose count the type does not check. `a` and `b` are the ends
  // of the flat top edge, `waist` is the height of the widest line and `foot` that of the lowest
  // point.
  const [left, right, top, waist, foot, a, b] = sides;
  // The foot is fixed at x 50, so `left` and `right` should lie equally far from 50 to keep the
  // stone even.
  const outline = soft(5, a, top, b, top, right, waist, 50, foot, left, waist);
  const facet = (tone: string, ...points: number[]) => draw(polygon(...points), { fill: tone });
  // Takes 0.3 of the width, not a full third, so the middle facets are wider: for `gem` the waist
  // of 84 splits into 25.2, 33.6 and 25.2.
  const third = (right - left) * 0.3;
  // The facets have sharp corners and the outline has softened ones, so the clip trims what would
  // stick out.
  return (
    solid(outline, colour, { edge: 4 }) +
    group(
      { clip: clip(outline) },
      facet(tint(colour, 0.7), a, top, b, top, right - third, waist, left + third, waist),
      facet(tint(colour, 0.35), a, top, left, waist, left + third, waist),
      facet(shade(colour, 0.08), b, top, right, waist, right - third, waist),
      facet(tint(colour, 0.15), left, waist, left + third, waist, 50, foot),
      facet(colour, left + third, waist, right - third, waist, 50, foot),
      facet(shade(colour, 0.3), right - third, waist, right, waist, 50, foot),
      facet('#ffffffaa', a + 4, top + 3, a + 16, top + 3, left + third + 4, waist - 4, left + third - 6, waist - 4),
    ) +
    sparkle(76, 22, 12)
  );
}
export const gem = (colour = '#58b9ff') => cutStone(colour, [8, 92, 20, 44, 90, 28, 72]);
export const ruby = () => gem('#ff5f7c');
export const emerald = () => gem('#58d97c');
export const amethyst = () => gem('#b77cff');

export const crystal = (colour = cyan) => {
  // The origin is the middle of the base, so a turn leans the shard without moving its foot. The
  // edge is divided by `size` to stay 4 wide after scaling.
  const shard = (x: number, y: number, turn: number, size: number) =>
    group(
      { x, y, turn, scale: size },
      solid(polygon(-12, 0, -12, -42, 0, -60, 12, -42, 12, 0), colour, { edge: 4 / size }),
      draw(polygon(-12, 0, -12, -42, 0, -60, -3, 0), { fill: '#ffffff', alpha: 0.4 }),
    );
  // The tall middle shard comes last, to stand in front of the leaning ones.
  return shard(30, 88, -24, 0.85) + shard(70, 88, 22, 0.8) + shard(50, 92, 0, 1.28) + sparkle(70, 22, 11);
};

/** A ticket with a notch on each side; `mark` sits on its middle. */
export const ticket = (colour = orange, mark = '') =>
  group(
    { x: 50, y: 52, turn: -12, scale: 0.93 },
    solid('M-42 -24H42V-9a9 9 0 0 0 0 18V24H-42V9a9 9 0 0 0 0 -18Z', colour, { edge: 4 }),
    draw(box(-30, -16, 60, 32, 5), { line: tint(colour, 0.7), width: 3, dash: '6 5' }),
    mark || solid(star(0, 1, 14), '#fff2b0', { edge: 2, line: shade(colour, 0.5) }),
  ) + sparkle(80, 24, 10);

export const hammer = (head = '#9fb3d9', handle = wood.base) =>
  group(
    { x: 47, y: 53, turn: 38, scale: 0.86 },
    solid(box(-7, -16, 14, 62, 6), handle, { edge: 4, line: wood.line }),
    draw(strokes(-4, 24, 4, 20) + strokes(-4, 34, 4, 30), { line: wood.dark, width: 3 }),
    solid(box(-34, -42, 68, 32, 8), head, { edge: 4 }),
    solid(box(-40, -45, 17, 38, 6), tint(head, 0.25), { edge: 3 }),
    solid(box(23, -45, 17, 38, 6), tint(head, 0.25), { edge: 3 }),
    golden(star(0, -26, 10), { edge: 2 }),
  );
export const goldenHammer = () => hammer(gold.base, '#9b5a8f') + sparkle(24, 26, 13) + sparkle(84, 70, 8);
export const crystalHammer = () => hammer('#7fe0ff', '#6a62c8') + sparkle(24, 26, 13);

/**
 * A ticket's mark is drawn around the ticket's own middle, not in the square of 100. Scaling the
 * hammer by 0.52 makes it 52 wide, and the shift of -26 brings its centre (50, 50) to (0, 0). It
 * then takes on the ticket's tilt as well.
 */
export const hammerTicket = () =>
  ticket('#7f6cf0', group({ scale: 0.52, x: -26, y: -26 }, hammer('#ffe08a', '#b3713f')));

/** The treasure chest; `open` from 0 to 1 lifts its lid. */
export function chest(colour = wood.base, open = 0) {
  const lid = 'M12 48V38C12 18 28 12 50 12S88 18 88 38V48Z';
  // Used for both body and lid, so the straps line up at the same x. The lid's pair sits inside
  // its group to be squashed with it.
  const bands = (top: number, height: number) =>
    golden(box(18, top, 11, height, 2), { edge: 2 }) + golden(box(71, top, 11, height, 2), { edge: 2 });
  // The lid is flattened, not turned. At `open` 1 its lower edge goes from 48 to 48 * 0.55 + 2 =
  // 28.4, and the dark inside fills 28 to 46. Any `open` other than 0 shows the inside and its
  // treasure at full size, since just the lid follows the value. The clasp is painted last, over
  // everything but its keyhole.
  return (
    solid(box(12, 44, 76, 44, [4, 4, 10, 10]), colour, { edge: 4 }) +
    bands(48, 38) +
    group(
      { y: 2 * open, scale: [1, 1 - 0.45 * open] },
      solid(lid, tint(colour, 0.08), { edge: 4 }),
      bands(17, 30),
      draw(strokes(14, 34, 86, 34), { line: shade(colour, 0.35), width: 2.5, alpha: 0.6 }),
    ) +
    (open
      ? draw(box(16, 28, 68, 18, 4), { fill: shade(colour, 0.6), line: shade(colour, 0.72), width: 4 }) +
        draw(oval(50, 40, 44, 30), { fill: glow(['#fffbe0', '#ffe28acc', '#ffb84400']) }) +
        group({ scale: 0.3, x: 24, y: 20 }, gem()) +
        group({ scale: 0.34, x: 44, y: 14 }, coin())
      : '') +
    golden(box(40, 38, 20, 24, 6), { edge: 3 }) +
    draw(`${oval(50, 48, 3.5)}M48 48h4l2 8h-8Z`, { fill: gold.line })
  );
}
export const openChest = () => chest(wood.base, 1);
export const royalChest = () => chest('#8a5ed8') + sparkle(24, 18, 12);

export const gift = (colour = '#ff7b8f') =>
  solid(box(16, 42, 68, 46, 8), colour, { edge: 4 }) +
  solid(box(10, 30, 80, 20, 7), tint(colour, 0.15), { edge: 4 }) +
  golden(box(42, 32, 16, 55, 2), { edge: 2.5 }) +
  golden('M50 30C30 34 18 20 28 12S46 18 50 30ZM50 30C70 34 82 20 72 12S54 18 50 30Z', { edge: 3 });

/**
 * The rods overlap the paper's ends and hide them. The third line of text stops at 54 to leave
 * room for the seal, which begins at 56.
 */
export const scroll = (seal = red) =>
  solid(box(22, 18, 56, 64, 4), paper.base, { edge: 4, line: paper.line }) +
  draw(strokes(33, 36, 67, 36) + strokes(33, 47, 67, 47) + strokes(33, 58, 54, 58), { line: paper.line, width: 4 }) +
  solid(box(14, 10, 72, 15, 7), paper.mid, { edge: 4, line: paper.line }) +
  solid(box(14, 75, 72, 15, 7), paper.mid, { edge: 4, line: paper.line }) +
  solid(oval(66, 64, 10), seal, { edge: 2.5 });

export const flask = (colour = green) => {
  // Serves as both outline and clip, so the liquid can be a rough shape wider than the flask and
  // still fit the glass.
  const glass = 'M40 16H60V36C78 42 86 56 84 70C82 84 68 90 50 90S18 84 16 70C14 56 22 42 40 36Z';
  return (
    solid(glass, '#cfe4f7', { edge: 4 }) +
    group(
      { clip: clip(glass) },
      draw('M8 58Q30 50 50 58T92 56V96H8Z', { fill: down(tint(colour, 0.4), colour, shade(colour, 0.25)) }),
    ) +
    draw(oval(38, 70, 5) + oval(58, 76, 4) + oval(62, 64, 3), { fill: '#ffffff', alpha: 0.55 }) +
    sheen(30, 54, 5, 13, 0.8, 24) +
    solid(box(36, 8, 28, 13, 5), wood.base, { edge: 3.5 })
  );
};
export const lifeFlask = () => flask('#ff6a7d');
export const magicFlask = () => flask('#5aa8ff');

/**
 * The pages lie between the back cover and the front one, so they show as a strip below the front
 * cover, from 78 to 86.
 */
export const book = (colour = '#5f7df0') =>
  solid(box(16, 14, 68, 74, 7), shade(colour, 0.25), { edge: 4 }) +
  solid(box(24, 76, 58, 10, 3), paper.light, { edge: 2 }) +
  solid(box(16, 12, 66, 66, 7), colour, { edge: 4 }) +
  draw(box(16, 12, 13, 66, 6), { fill: shade(colour, 0.3), alpha: 0.7 }) +
  golden(star(55, 44, 18), { edge: 2.5 });

export const key = () =>
  group(
    { x: 50, y: 50, turn: 42 },
    golden(`${box(-5, -8, 10, 52, 3)}${box(3, 22, 15, 8, 2)}${box(3, 36, 12, 8, 2)}`, { edge: 4 }),
    golden(oval(0, -22, 21), { edge: 4 }),
    draw(oval(0, -22, 9), { fill: ink, line: gold.dark, width: 2 }),
  );

/** A glowing ball of experience or soul power. */
export const orb = (colour = '#7fd8ff', mark = '') =>
  draw(oval(50, 50, 48), { fill: glow([tint(colour, 0.6), `${colour}aa 60%`, `${colour}00`]) }) +
  solid(oval(50, 50, 33), colour, {
    edge: 3.5,
    fill: glow([tint(colour, 0.9), `${colour} 65%`, shade(colour, 0.35)], 0.4, 0.35, 0.7),
  }) +
  mark +
  sheen(40, 34, 13, 7, 0.8, -28) +
  sparkle(72, 30, 9);
/**
 * The text goes over the ball but under its highlight, as `orb` adds the sheen after the mark.
 */
export const experience = () => orb('#63c8ff', words('EXP', 50, 52, 24, { line: '#2261a8', width: 3.5 }));
export const soulOrb = () => orb(purple);

/**
 * The second ribbon mirrors the first about x 50 and is darker, so the crossing reads clearly. The
 * star hides the lower ends of both.
 */
export const medal = (colour = '#ffcf5a', ribbon = '#e2587a') =>
  solid(polygon(26, 8, 46, 8, 60, 44, 42, 52), ribbon, { edge: 3.5 }) +
  solid(polygon(74, 8, 54, 8, 40, 44, 58, 52), shade(ribbon, 0.15), { edge: 3.5 }) +
  solid(star(50, 62, 32, 12, 28, 3), colour, { edge: 4 }) +
  draw(oval(50, 62, 20), { fill: down(tint(colour, 0.6), colour), line: shade(colour, 0.35), width: 2.5 }) +
  solid(star(50, 63, 12), '#ffffff', { edge: 1.5, line: shade(colour, 0.4) });

/**
 * The bone starts at 14 and the meat reaches down to 22, so the meat must come second to cover the
 * join.
 */
export const meat = () =>
  group(
    { x: 50, y: 50, turn: 40 },
    solid('M-5 14H5V40a7 7 0 1 1 -10 0Z', '#fff6e4', { edge: 4, line: wood.line }),
    solid(oval(0, -8, 27, 30), '#d9713f', { edge: 4 }),
    sheen(-9, -20, 7, 11, 0.5, 20),
  );

export const carrot = () =>
  group(
    { x: 50, y: 54, turn: 35 },
    solid('M-4 -22C-16 -44 -6 -46 0 -30C2 -50 14 -44 6 -22Z', green, { edge: 4 }),
    solid('M-18 -18Q0 -30 18 -18Q14 22 0 42Q-14 22 -18 -18Z', '#ff8d36', { edge: 4 }),
    draw(strokes(-12, -4, -2, -4) + strokes(2, 8, 10, 8) + strokes(-7, 18, 0, 18), { line: '#c85a1c', width: 3 }),
  );

export const fish = (colour = '#5fb7f0') =>
  solid('M64 50L92 28Q86 50 92 72Z', shade(colour, 0.1), { edge: 4 }) +
  solid('M8 52Q34 18 72 46Q74 50 72 56Q34 84 8 52Z', colour, { edge: 4 }) +
  draw('M36 64Q50 70 62 62Q48 60 36 64Z', { fill: '#ffffff', alpha: 0.6 }) +
  draw(oval(26, 46, 5.5), { fill: '#ffffff' }) +
  draw(oval(25, 46, 3), { fill: ink });

export const feather = (colour = '#ffffff') =>
  group(
    { x: 50, y: 50, turn: 30 },
    solid('M0 44V30C-26 20 -22 -24 4 -44C28 -20 24 18 0 30', colour, { edge: 4 }),
    draw(strokes(0, 44, 2, -26), { line: shade(colour, 0.35), width: 3 }),
  );

/**
 * `orb` appends two alpha digits to its colour, so it needs a hex colour of six digits; a colour
 * name or a short hex would give a broken gradient.
 */
export const pearl = () => orb(mix(pink, '#ffffff', 0.5));
export const moonStone = () => orb(night.light, draw(star(50, 50, 18, 4, 7, 1), { fill: '#ffffff', alpha: 0.9 }));
