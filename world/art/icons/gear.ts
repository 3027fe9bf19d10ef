/*
 * Builds twelve equipment pictures as strings of SVG markup, each from one quality colour. Layers
 * are joined in painting order, so a later term covers an earlier one, and swapping two terms
 * changes which part lies in front. Some pieces give the colour to their whole body, others just
 * to a guard or a stone, while metal, wood and gold keep their own tones. The array at the end
 * counts from zero, so slot 1 is index 0 and slot 12 is index 11; reordering it moves pictures to
 * other slots.
 */
import { golden, sheen, solid, sparkle } from '../kit/materials';
import { gold, ink, shade, steel, tint, wood } from '../kit/palette';
import { box, heart, oval, polygon, soft, star, strokes } from '../kit/shapes';
import { draw, group } from '../kit/svg';

/** The twelve pieces of equipment, on 100 by 100, each in the colour of its quality. */
type Piece = (colour: string) => string;

/**
 * The highlight is placed and sized in proportion to `r`, so it keeps its place on a stone of
 * another size: at (50, 70) with r 12 it lands at (46.4, 65.2), sized 4.8 by 3.
 */
const gemOn = (x: number, y: number, r: number, colour: string) =>
  solid(oval(x, y, r), tint(colour, 0.2), { edge: 2.5, line: gold.line }) +
  sheen(x - r * 0.3, y - r * 0.4, r * 0.4, r * 0.25, 0.9);

/**
 * Drawn upright around the origin, then turned about the middle of the square. The blade's tip at
 * (0, -50) ends near (85, 15), at the upper right.
 */
const sword: Piece = (colour) =>
  group(
    { x: 50, y: 50, turn: 45 },
    solid(polygon(-10, 18, -10, -34, 0, -50, 10, -34, 10, 18), steel.base, { edge: 4, line: steel.line }),
    draw(polygon(-7, 18, -7, -33, 0, -45, 0, 18), { fill: '#ffffff', alpha: 0.65 }),
    solid(box(-24, 14, 48, 11, 5), colour, { edge: 4 }),
    solid(box(-5, 25, 10, 18, 3), wood.base, { edge: 4, line: wood.line }),
    golden(oval(0, 46, 7), { edge: 3 }),
    gemOn(0, 19, 6, colour),
  );

const helmet: Piece = (colour) =>
  solid('M46 24C40 4 70 0 82 16C72 12 62 18 56 28Z', '#ff7a68', { edge: 4 }) +
  solid('M14 66C10 34 28 20 50 20S90 34 86 66L78 82H66L62 58H38L34 82H22Z', colour, { edge: 4 }) +
  golden('M14 60Q50 44 86 60L85 70Q50 54 15 70Z', { edge: 2.5 }) +
  gemOn(50, 54, 8, '#7fd8ff') +
  sheen(34, 34, 12, 6, 0.6, -30);

/**
 * The neckline curve from (38, 12) to (62, 12) occurs in both the body and the golden collar;
 * change both together or the collar leaves the edge.
 */
const armour: Piece = (colour) =>
  solid('M22 16L38 12Q50 24 62 12L78 16L92 38L78 48L76 84Q50 94 24 84L22 48L8 38Z', colour, { edge: 4 }) +
  draw('M24 56Q50 68 76 56L75 64Q50 76 25 64Z', { fill: shade(colour, 0.35), alpha: 0.7 }) +
  golden('M38 12Q50 24 62 12L66 16Q50 34 34 16Z', { edge: 2.5 }) +
  golden(star(50, 48, 13), { edge: 2.5 }) +
  sheen(30, 30, 6, 12, 0.5, 20);

/**
 * The cuff starts at 60, just above the hand's lower edge at 62, so it hides that edge.
 */
const gloves: Piece = (colour) =>
  solid('M26 54Q14 40 22 34T40 42V20Q42 10 50 12V10Q58 6 62 14Q72 10 74 20Q84 20 82 34L78 62H32Z', colour, {
    edge: 4,
  }) +
  draw(strokes(50, 16, 50, 34) + strokes(62, 16, 62, 34) + strokes(73, 22, 72, 36), {
    line: shade(colour, 0.45),
    width: 3,
  }) +
  solid(box(26, 60, 58, 28, 8), tint(colour, 0.15), { edge: 4 }) +
  golden(box(26, 70, 58, 8, 2), { edge: 2 });

/**
 * Buckle, inner plate and gem share the centre (50, 57); move them as one.
 */
const belt: Piece = (colour) =>
  solid('M6 40Q50 58 94 40V62Q50 82 6 62Z', colour, { edge: 4 }) +
  draw('M8 47Q50 65 92 47', { line: tint(colour, 0.6), width: 2.5, dash: '6 5' }) +
  golden(box(32, 38, 36, 38, 9), { edge: 4 }) +
  draw(box(40, 46, 20, 22, 4), { fill: shade(colour, 0.45) }) +
  gemOn(50, 57, 7, '#ff8fa6');

const trousers: Piece = (colour) =>
  solid('M24 20H76L84 86Q72 92 60 87L51 48L40 87Q28 92 16 86Z', colour, { edge: 4 }) +
  draw(strokes(28, 34, 22, 74) + strokes(72, 34, 78, 74), { line: tint(colour, 0.6), width: 3 }) +
  solid(box(21, 13, 58, 15, 6), wood.base, { edge: 4, line: wood.line }) +
  golden(box(42, 11, 16, 19, 4), { edge: 3 });

const boots: Piece = (colour) => {
  const boot = (x: number) =>
    group(
      { x, y: 0 },
      solid('M8 18H34V58Q54 62 56 76V86H4Q8 60 8 18Z', colour, { edge: 4 }),
      draw(box(3, 80, 54, 8, 3), { fill: wood.dark, line: wood.line, width: 2 }),
      golden(box(5, 14, 32, 12, 5), { edge: 3 }),
      sheen(16, 44, 4, 14, 0.5),
    );
  // The smaller right boot comes first, so the larger left one overlaps it in front. The outer
  // offsets are not scaled.
  return group({ scale: 0.88, x: 34, y: 2 }, boot(8)) + group({ scale: 0.94, x: 2, y: 6 }, boot(4));
};

const necklace: Piece = (colour) =>
  draw('M16 14C14 54 34 66 50 66S86 54 84 14', { line: gold.line, width: 11 }) +
  draw('M16 14C14 54 34 66 50 66S86 54 84 14', { line: gold.base, width: 5.5, dash: '7 3' }) +
  golden(soft(6, 50, 48, 72, 68, 50, 94, 28, 68), { edge: 4 }) +
  gemOn(50, 70, 12, colour) +
  sparkle(72, 44, 11);

/**
 * The same circle is stroked at 18 and then at 11, which leaves a dark rim of 3.5 on either side.
 */
const ring: Piece = (colour) =>
  draw(oval(50, 62, 27), { line: gold.line, width: 18 }) +
  draw(oval(50, 62, 27), { line: gold.base, width: 11 }) +
  draw('M25 52A27 27 0 0 1 75 52', { line: gold.light, width: 4 }) +
  solid(soft(5, 34, 10, 66, 10, 78, 24, 50, 46, 22, 24), colour, { edge: 4 }) +
  draw(polygon(38, 13, 62, 13, 68, 24, 32, 24), { fill: '#ffffff', alpha: 0.6 }) +
  sparkle(78, 14, 10);

/**
 * The golden rims lie 9 outside and 9 inside the middle oval, exactly on the edges of the 18-wide
 * coloured band.
 */
const bracelet: Piece = (colour) =>
  draw(oval(50, 54, 35, 28), { line: shade(colour, 0.72), width: 26 }) +
  draw(oval(50, 54, 35, 28), { line: colour, width: 18 }) +
  draw('M18 46A35 28 0 0 1 82 46', { line: tint(colour, 0.7), width: 5 }) +
  draw(oval(50, 54, 44, 37) + oval(50, 54, 26, 19), { line: gold.base, width: 3.5 }) +
  golden(soft(5, 50, 62, 66, 76, 50, 92, 34, 76), { edge: 3.5 }) +
  gemOn(50, 77, 7, '#8fe3ff');

const shield: Piece = (colour) =>
  golden('M50 4Q70 16 90 15Q94 66 50 96Q6 66 10 15Q30 16 50 4Z', { edge: 4 }) +
  solid('M50 15Q66 24 81 24Q82 62 50 85Q18 62 19 24Q34 24 50 15Z', colour, { edge: 3 }) +
  draw('M50 15Q66 24 81 24Q82 62 50 85Z', { fill: shade(colour, 0.3), alpha: 0.55 }) +
  golden(star(50, 47, 17), { edge: 3 }) +
  sheen(30, 36, 5, 13, 0.6, 12);

const charm: Piece = (colour) =>
  draw('M50 24V8', { line: ink, width: 8 }) +
  draw('M50 24V8', { line: '#ff7a68', width: 4 }) +
  golden(soft(8, 50, 16, 84, 34, 84, 66, 50, 84, 16, 66, 16, 34), { edge: 4 }) +
  solid(oval(50, 50, 22), colour, { edge: 3 }) +
  draw(heart(50, 50, 11), { fill: '#ffffff', alpha: 0.92 }) +
  draw('M42 84L38 98M50 86V99M58 84L62 98', { line: '#ff7a68', width: 4 });

/** By slot number, from 1; the second ring is a broad one. */
export const pieces: Piece[] = [
  necklace,
  ring,
  bracelet,
  sword,
  shield,
  helmet,
  armour,
  gloves,
  trousers,
  boots,
  belt,
  charm,
];
