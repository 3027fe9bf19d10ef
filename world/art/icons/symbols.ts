/*
 * Draws the signs as functions that return SVG markup, nearly all built from layers of kit shapes
 * in which later ones cover earlier ones. Bigger signs reuse smaller ones by wrapping their markup
 * in a scaled and shifted group, so a change to `plus`, `arrowUp` or `person` also shows in the
 * signs made from them. Thick line signs are stroked twice along one path, first wide and dark,
 * then narrower in colour, and the difference forms the outline. No state is shared, and each call
 * builds its string afresh.
 */
import { golden, sheen, solid, sparkle, words } from '../kit/materials';
import {
  blue,
  cyan,
  gold,
  green,
  grey,
  ink,
  night,
  orange,
  paper,
  pink,
  purple,
  red,
  shade,
  steel,
  tint,
  wood,
} from '../kit/palette';
import { box, curve, heart, oval, polygon, soft, star, strokes } from '../kit/shapes';
import { clip, down, draw, group } from '../kit/svg';

/** Signs for buttons and functions, each drawn on a square of 100 by 100. */

export const arrowUp = (colour = green) =>
  solid(soft(6, 50, 8, 90, 50, 67, 50, 67, 90, 33, 90, 33, 50, 10, 50), colour, { edge: 6 });
/**
 * Mirrors the up arrow, since a height y becomes 100 - y: the tip at 8 moves to 92.
 */
export const arrowDown = (colour = red) => group({ y: 100, scale: [1, -1] }, arrowUp(colour));
/**
 * The turn swings the arrow about the origin and out of the square, so the shift by 100 brings it
 * back. A point (x, y) ends at (y, 100 - x), which takes the tip (50, 8) to (8, 50).
 */
export const arrowLeft = (colour = gold.base) => group({ y: 100, turn: -90 }, arrowUp(colour));
/**
 * Here (x, y) ends at (100 - y, x), so the tip lands at (92, 50).
 */
export const arrowRight = (colour = gold.base) => group({ x: 100, turn: 90 }, arrowUp(colour));

/**
 * Points up at 0 and turns clockwise in degrees, so 90 points right. It is drawn around the origin
 * so that the turn keeps it centred.
 */
export const chevron = (turn = 0, colour = '#ffffff', line = ink) =>
  group(
    { x: 50, y: 50, turn },
    draw(strokes(-26, 14, 0, -14, 26, 14), { line, width: 30 }),
    draw(strokes(-26, 14, 0, -14, 26, 14), { line: colour, width: 17 }),
  );

/**
 * Both bars are outlined before either is coloured. Finishing one bar before the other would leave
 * the second bar's dark outline running across the first.
 */
export const plus = (colour = '#ffffff', line = ink) =>
  draw(strokes(50, 22, 50, 78) + strokes(22, 50, 78, 50), { line, width: 30 }) +
  draw(strokes(50, 22, 50, 78) + strokes(22, 50, 78, 50), { line: colour, width: 17 });

/**
 * Turning by 45 about the origin takes the plus's centre (50, 50) to (0, 70.7), and the shift of
 * 50 and -20.7 returns it to (50, 50).
 */
export const cross = (colour = '#ffffff', line = ink) => group({ x: 50, y: -20.7, turn: 45 }, plus(colour, line));
export const tick = (colour = '#ffffff', line = ink) =>
  draw(strokes(20, 52, 42, 74, 82, 26), { line, width: 30 }) +
  draw(strokes(20, 52, 42, 74, 82, 26), { line: colour, width: 18 });

/**
 * The shackle runs down to 48 while the body starts at 44, so the body must come later to cover
 * its ends.
 */
export const lock = (colour = grey) =>
  draw('M30 48V32a20 20 0 0 1 40 0V48', { line: ink, width: 20 }) +
  draw('M30 48V32a20 20 0 0 1 40 0V48', { line: steel.base, width: 11 }) +
  solid(box(16, 44, 68, 48, 11), colour, { edge: 4 }) +
  draw(`${oval(50, 64, 7)}M46 66h8l3 14h-14Z`, { fill: ink });

export const mail = () =>
  solid(box(10, 24, 80, 56, 9), paper.light, { edge: 4, line: wood.line }) +
  draw('M14 74L40 52M86 74L60 52', { line: paper.dark, width: 4 }) +
  draw('M14 30L44 56Q50 61 56 56L86 30', { line: paper.line, width: 5 }) +
  solid(heart(50, 57, 11), red, { edge: 3 });

/**
 * Bubble and tail are one path, so no outline cuts between them.
 */
export const speech = (colour = '#7fc6ff') =>
  solid('M50 12C78 12 92 26 92 45S78 78 50 78Q42 78 35 76L16 90L21 69Q8 60 8 45C8 26 22 12 50 12Z', colour, {
    edge: 4,
  }) +
  draw(oval(30, 46, 6) + oval(50, 46, 6) + oval(70, 46, 6), { fill: '#ffffff', line: shade(colour, 0.5), width: 2 });

/**
 * The hole is an ink disc painted on top, not an opening, so the background does not show through
 * it.
 */
export const cog = (colour = steel.base) =>
  solid(star(50, 50, 44, 8, 33, 7), colour, { edge: 4 }) +
  draw(oval(50, 50, 15), { fill: ink, line: steel.line, width: 3 });

/** Four tiles: more of everything. */
export const tiles = () =>
  [blue, orange, green, pink]
    .map((colour, i) => solid(box(i % 2 ? 54 : 10, i > 1 ? 54 : 10, 36, 36, 9), colour, { edge: 4 }))
    .join('');

export const trophy = () =>
  draw('M28 24C6 20 8 50 34 52M72 24C94 20 92 50 66 52', { line: gold.line, width: 15 }) +
  draw('M28 24C6 20 8 50 34 52M72 24C94 20 92 50 66 52', { line: gold.base, width: 7 }) +
  golden('M24 12H76Q76 56 56 62V74H44V62Q24 56 24 12Z', { edge: 4 }) +
  solid(box(28, 73, 44, 17, 5), '#8a5a9a', { edge: 4 }) +
  solid(star(50, 34, 14), '#fff4bf', { edge: 2, line: gold.dark }) +
  sparkle(76, 18, 10);

/**
 * The side balls sit 2 inward of their points, which keeps their left and right edges 2 inside the
 * square before any outline.
 */
export const crown = () =>
  golden(soft(5, 10, 78, 6, 26, 30, 46, 50, 12, 70, 46, 94, 26, 90, 78), { edge: 4 }) +
  solid(oval(50, 14, 7), red, { edge: 3 }) +
  solid(oval(8, 26, 6), blue, { edge: 3 }) +
  solid(oval(92, 26, 6), blue, { edge: 3 }) +
  draw(box(14, 64, 72, 10, 3), { fill: gold.dark, alpha: 0.7 }) +
  solid(soft(3, 50, 52, 59, 63, 50, 76, 41, 63), '#ff6f91', { edge: 2.5 });

export const banner = (colour = blue) =>
  solid(box(12, 8, 9, 84, 4), wood.base, { edge: 3.5, line: wood.line }) +
  solid('M21 14H88L74 38L88 62H21Z', colour, { edge: 4 }) +
  golden(star(48, 38, 15), { edge: 3 });

/**
 * `mark` is finished markup laid on top as it is, so it must already be placed around (50, 46).
 * Leaving it out gives the star, while an empty string leaves the field plain.
 */
export const shield = (colour = blue, mark = golden(star(50, 46, 17), { edge: 3 })) =>
  golden('M50 6Q68 18 88 18V48Q86 78 50 94Q14 78 12 48V18Q32 18 50 6Z', { edge: 4 }) +
  solid('M50 17Q64 26 79 27V48Q77 70 50 83Q23 70 21 48V27Q36 26 50 17Z', colour, { edge: 2.5 }) +
  mark;

export const crossedSwords = () => {
  // Drawn upright around the origin, so opposite turns give mirrored swords that cross near the
  // centre. The blade turned by 42 is painted second and lies in front.
  const blade = (turn: number) =>
    group(
      { x: 50, y: 50, turn },
      solid(polygon(-7, 16, -7, -38, 0, -48, 7, -38, 7, 16), steel.base, { edge: 4, line: steel.line }),
      draw(polygon(-4, 14, -4, -36, 0, -42, 0, 14), { fill: '#ffffff', alpha: 0.7 }),
      golden(box(-18, 14, 36, 9, 4), { edge: 3.5 }),
      solid(box(-5, 23, 10, 17, 4), red, { edge: 3.5 }),
    );
  return blade(-42) + blade(42);
};

/**
 * The road runs from 92 to 8, past the board's edges at 88 and 14, so the clip repeats the board's
 * box to trim it. The pin stays outside the clip because its head rises above the board.
 */
export const road = () =>
  solid(box(8, 14, 84, 74, 9), '#8fd66f', { edge: 4 }) +
  group(
    { clip: clip(box(8, 14, 84, 74, 9)) },
    draw('M26 92C60 74 12 58 46 44S70 24 64 8', { line: paper.line, width: 21 }),
    draw('M26 92C60 74 12 58 46 44S70 24 64 8', { line: paper.base, width: 15 }),
    draw(oval(78, 66, 12, 9), { fill: '#58b7e8' }),
  ) +
  solid('M74 12C88 12 92 26 86 36L74 52L62 36C56 26 60 12 74 12Z', red, { edge: 4 }) +
  draw(oval(74, 27, 6), { fill: '#ffffff' });

export const bag = (colour = '#ff8c6b') =>
  draw('M34 36V26a16 16 0 0 1 32 0V36', { line: wood.line, width: 12 }) +
  draw('M34 36V26a16 16 0 0 1 32 0V36', { line: paper.mid, width: 5 }) +
  solid('M16 34H84L90 84Q90 92 80 92H20Q10 92 10 84Z', colour, { edge: 4 }) +
  golden(star(50, 64, 17), { edge: 3 });

/**
 * Five stripes of width 17 run from 8 to 93, red where the index is even. The arc radius 8.5 is
 * half that width, so each stripe ends in a full half circle; change both numbers together.
 */
export const shop = () =>
  solid(box(14, 40, 72, 50, 5), paper.base, { edge: 4, line: wood.line }) +
  solid(box(24, 56, 22, 34, 3), wood.base, { edge: 3, line: wood.line }) +
  solid(box(54, 56, 24, 18, 3), '#8fd8ff', { edge: 3 }) +
  [0, 1, 2, 3, 4]
    .map((i) =>
      solid(`M${8 + i * 17} 14H${25 + i * 17}V40a8.5 8.5 0 0 1 -17 0Z`, i % 2 ? '#fff7ea' : red, { edge: 3.5 }),
    )
    .join('');

export const tower = (colour = '#9aa9dd') =>
  solid('M26 36H74L80 92H20Z', colour, { edge: 4 }) +
  solid('M16 16H28V24H38V16H62V24H72V16H84V40H16Z', tint(colour, 0.15), { edge: 4 }) +
  draw('M40 92V74a10 10 0 0 1 20 0V92Z', { fill: night.deep, line: ink, width: 3 }) +
  draw(box(43, 46, 14, 14, 6), { fill: '#ffe68a', line: ink, width: 3 });

/** A floating island with a tree. */
export const island = () =>
  solid('M10 62H90Q84 84 64 88L52 98L40 88Q16 84 10 62Z', wood.light, { edge: 4 }) +
  solid(box(6, 54, 88, 16, 8), green, { edge: 4 }) +
  solid(box(45, 34, 10, 24, 3), wood.base, { edge: 3.5 }) +
  solid(oval(50, 24, 25, 20), tint(green, 0.2), { edge: 4 }) +
  [36, 52, 62].map((x, i) => draw(oval(x, [26, 16, 30][i], 4), { fill: red })).join('');

/**
 * The four day boxes fill two columns and two rows: index 3 gives x 22 + 30 = 52 and y 48 + 18 =
 * 66. The heart at (65, 73) marks that last box, so it must move with the grid.
 */
export const calendar = () =>
  solid(box(12, 18, 76, 72, 9), paper.light, { edge: 4, line: wood.line }) +
  solid(box(12, 18, 76, 22, [9, 9, 0, 0]), red, { edge: 4 }) +
  solid(box(28, 8, 9, 20, 4), steel.base, { edge: 3 }) +
  solid(box(63, 8, 9, 20, 4), steel.base, { edge: 3 }) +
  draw([0, 1, 2, 3].map((i) => box(22 + (i % 2) * 30, 48 + (i >> 1) * 18, 25, 13, 3)).join(''), { fill: paper.dark }) +
  solid(heart(65, 73, 10), green, { edge: 2.5 });

export const horn = () =>
  group(
    { x: 50, y: 50, turn: -14 },
    solid('M-38 -10L8 -14L36 -34Q44 0 36 34L8 14L-38 10Q-44 0 -38 -10Z', gold.base, { edge: 4, line: gold.line }),
    solid(oval(36, 0, 8, 33), shade(gold.mid, 0.1), { edge: 3.5, line: gold.line }),
    solid('M-22 10L-12 36H2L-4 12Z', red, { edge: 3.5 }),
  );

/**
 * The group scales line widths too, so edges are divided by `size` first: at 0.72 an edge of 4 is
 * given as 5.56 and comes out as 4 again. `size` must not be zero.
 */
const person = (x: number, y: number, size: number, colour: string) =>
  group(
    { x, y, scale: size },
    solid('M-26 36Q-26 6 0 6T26 36Q26 44 0 44T-26 36Z', colour, { edge: 4 / size }),
    solid(oval(0, -12, 19), '#ffe0c2', { edge: 4 / size, line: wood.line }),
    solid('M-20 -12Q-22 -36 2 -34Q24 -32 19 -10Q10 -18 2 -22Q-8 -14 -20 -12Z', wood.base, {
      edge: 3 / size,
      line: wood.line,
    }),
  );
export const hero = () => person(50, 54, 1.05, blue);
/**
 * The two smaller figures come first, so the larger one in the middle stands in front of them.
 */
export const friends = () => person(26, 50, 0.72, green) + person(74, 50, 0.72, pink) + person(50, 60, 0.9, blue);
/**
 * The plus shrinks to a badge with its centre at (76, 70). Its outline is not corrected for scale,
 * so 30 becomes 13.2.
 */
export const apply = () =>
  person(42, 54, 0.98, orange) + group({ x: 54, y: 48, scale: 0.44 }, plus('#9af07a', '#23521c'));
export const invite = () => person(42, 54, 0.98, purple) + group({ x: 52, y: 44, scale: 0.5 }, arrowRight());

export const hourglass = () =>
  solid('M28 16H72Q72 38 56 50Q72 62 72 84H28Q28 62 44 50Q28 38 28 16Z', '#d8efff', { edge: 4 }) +
  draw('M35 32H65Q60 42 50 48Q40 42 35 32ZM34 80Q36 66 50 62Q64 66 66 80Z', { fill: down(gold.base, gold.mid) }) +
  golden(box(18, 6, 64, 13, 5), { edge: 4 }) +
  golden(box(18, 81, 64, 13, 5), { edge: 4 });

/**
 * Both hands are one line bent at the centre of the face (50, 52). The longer points straight up
 * and the shorter towards four.
 */
export const clock = () =>
  solid(oval(50, 52, 41), gold.base, { edge: 4, line: gold.line }) +
  draw(oval(50, 52, 31), { fill: paper.light, line: gold.dark, width: 3 }) +
  draw(strokes(50, 32, 50, 52, 64, 60), { line: ink, width: 7 });

/**
 * `colour` reaches just the outer flame; the inner one keeps its pale yellow whatever is passed.
 */
export const flame = (colour = orange) =>
  solid(
    'M52 6C56 26 84 36 82 64C80 84 66 94 50 94S18 84 18 62C18 48 28 42 30 28C38 32 42 38 42 44C50 34 54 22 52 6Z',
    colour,
    { edge: 4 },
  ) +
  draw(
    'M52 46C56 58 68 62 66 76C64 86 56 90 50 90S34 86 34 74C34 66 40 64 42 58C46 60 47 62 48 66C52 60 53 54 52 46Z',
    {
      fill: down('#fff7c2', '#ffd95a'),
    },
  );

/** Fire, ice and lightning. */
export const elements = () =>
  group({ x: 22, y: 0, scale: 0.56 }, flame()) +
  group({ x: 0, y: 44, scale: 0.54 }, snow()) +
  group({ x: 48, y: 44, scale: 0.54 }, bolt());
/**
 * `elements` above calls this before its place in the file, which works because the call runs when
 * the picture is asked for, after the module has loaded.
 */
export const bolt = (colour = '#ffe04f') =>
  solid(soft(3, 58, 4, 18, 56, 44, 56, 36, 96, 82, 38, 54, 38), colour, { edge: 5, line: gold.line });
export const snow = (colour = '#bfeaff') => {
  // Three lines through the centre give six spokes, because each runs both ways from the middle.
  const arm = [0, 60, 120].map((turn) => {
    const a = (turn * Math.PI) / 180;
    // Gives a point at distance `r` from (50, 50), turned by `off` radians from the arm. A
    // negative `r` reaches the opposite side: for the first arm, 42 gives (92, 50) and -42 gives
    // (8, 50).
    const at = (r: number, off: number) => [50 + Math.cos(a + off) * r, 50 + Math.sin(a + off) * r];
    // Each end gets a V that opens outward. On the first arm it runs from about (86.5, 66.3)
    // through (75, 50) to (86.5, 33.7).
    return (
      strokes(...at(42, 0), ...at(-42, 0)) +
      [1, -1].map((side) => strokes(...at(40 * side, 0.42), ...at(25 * side, 0), ...at(40 * side, -0.42))).join('')
    );
  });
  // All arms are outlined together before the colour goes on, so no dark line crosses the middle.
  return draw(arm.join(''), { line: '#2f5fa8', width: 16 }) + draw(arm.join(''), { line: colour, width: 8 });
};
export const leaf = (colour = green) =>
  solid('M14 86C6 40 34 10 88 12C92 62 64 90 26 80Z', colour, { edge: 4 }) +
  draw('M14 90Q40 52 70 30M36 62L34 42M52 46L68 50', { line: shade(colour, 0.45), width: 4 });
export const wing = (colour = '#ffffff') =>
  solid('M10 82C8 40 30 12 92 12Q92 26 78 32Q86 36 70 46Q78 52 60 58Q64 66 46 68Q30 70 22 84Z', colour, { edge: 4 }) +
  draw('M26 66Q36 40 76 32M34 66Q46 54 68 46', { line: shade(colour, 0.25), width: 3.5 });

/** A friendly monster's face: round, horned, with one tooth. */
export const beast = (colour = purple) =>
  solid('M20 36Q4 22 12 6Q26 10 38 24Z', paper.mid, { edge: 4, line: wood.line }) +
  solid('M80 36Q96 22 88 6Q74 10 62 24Z', paper.mid, { edge: 4, line: wood.line }) +
  solid(curve([50, 18, 84, 34, 88, 64, 68, 88, 50, 91, 32, 88, 12, 64, 16, 34]), colour, { edge: 4 }) +
  draw(`${oval(34, 52, 9, 11)}${oval(66, 52, 9, 11)}`, { fill: '#ffffff', line: ink, width: 3 }) +
  draw(`${oval(36, 54, 4.5, 6)}${oval(64, 54, 4.5, 6)}`, { fill: ink }) +
  draw(strokes(22, 36, 42, 43) + strokes(78, 36, 58, 43), { line: ink, width: 6 }) +
  draw('M34 72Q50 82 66 72', { line: ink, width: 5 }) +
  draw(polygon(40, 74, 48, 76, 44, 84) + polygon(52, 76, 60, 74, 56, 84), { fill: '#ffffff', line: ink, width: 2 });

/**
 * The highlight comes last because it overlaps the edge of the pupil.
 */
export const eye = () =>
  solid('M4 50Q50 2 96 50Q50 98 4 50Z', '#ffffff', { edge: 4 }) +
  solid(oval(50, 50, 21), blue, { edge: 3 }) +
  draw(oval(50, 50, 10), { fill: ink }) +
  sheen(43, 42, 6, 5, 0.95);

/**
 * The handle's dark stroke starts about 31 from the lens centre, within the ring's radius of 33,
 * so the ring painted later hides its start.
 */
export const magnifier = () =>
  draw(strokes(64, 64, 88, 88), { line: ink, width: 24 }) +
  draw(strokes(66, 66, 88, 88), { line: wood.base, width: 14 }) +
  solid(oval(42, 42, 33), gold.base, { edge: 4, line: gold.line }) +
  draw(oval(42, 42, 23), { fill: down('#d9f4ff', '#8fcdf2'), line: gold.dark, width: 3 }) +
  sheen(34, 32, 9, 5, 0.9, -30);

export const notice = () =>
  solid(box(14, 12, 72, 70, 8), paper.base, { edge: 4, line: wood.line }) +
  draw(strokes(28, 40, 72, 40) + strokes(28, 53, 72, 53) + strokes(28, 66, 56, 66), { line: paper.line, width: 5 }) +
  solid(box(22, 6, 56, 18, 7), orange, { edge: 4 });

export const headset = () =>
  draw('M20 56V48a30 30 0 0 1 60 0V56', { line: ink, width: 17 }) +
  draw('M20 56V48a30 30 0 0 1 60 0V56', { line: blue, width: 9 }) +
  solid(box(10, 48, 22, 34, 9), blue, { edge: 4 }) +
  solid(box(68, 48, 22, 34, 9), blue, { edge: 4 }) +
  draw('M78 82Q76 92 56 92', { line: ink, width: 8 }) +
  solid(oval(52, 91, 7, 5), orange, { edge: 3 });

/**
 * The red band covers the join between stick and bristles. The sparkle stays outside the group so
 * that it is not turned.
 */
export const broom = () =>
  group(
    { x: 50, y: 50, turn: 38 },
    solid(box(-5, -46, 10, 56, 4), wood.base, { edge: 4, line: wood.line }),
    solid('M-14 8H14L26 44Q0 52 -26 44Z', '#ffd27a', { edge: 4, line: wood.line }),
    draw(strokes(-6, 20, -10, 42) + strokes(6, 20, 10, 42), { line: wood.dark, width: 3 }),
    solid(box(-15, 4, 30, 10, 4), red, { edge: 3.5 }),
  ) + sparkle(78, 74, 12);

/** A mark of one letter or two on a coloured disc. */
export const letter = (text: string, colour = red) =>
  solid(oval(50, 50, 42), colour, { edge: 4 }) +
  words(text, 50, 51, 62, { fill: '#ffffff', line: shade(colour, 0.5), width: 5 });

export const exclamation = () => letter('!', '#6f9df5');

/** The pointing hand that guides new players. */
export const hand = () =>
  solid(
    'M34 8Q44 2 48 14L56 40Q62 34 68 40Q76 36 80 44Q90 42 90 54L88 78Q86 96 66 96H54Q44 96 36 84L16 62Q10 52 20 50Q28 48 36 58Q30 34 28 18Q28 10 34 8Z',
    '#ffe2c6',
    { edge: 4, line: wood.line },
  ) +
  draw('M58 42L60 58M70 44L71 60M81 48L80 62', { line: '#c98d63', width: 3.5 }) +
  solid(box(46, 82, 46, 16, 5), cyan, { edge: 4 });
