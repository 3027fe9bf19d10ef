/*
 * Builds the animated chat faces as SVG strings by combining a few eyes, mouths, extras and skin
 * colours. The face number selects one of each by remainders, so a face keeps its look through its
 * whole strip, while the share of the loop already played sets its motion. Frame counts lead to
 * catalogue entries, and each entry stacks one recipe per frame.
 */
import { type Catalogue, type Recipe, states } from '../kit/catalogue';
import { solid, words } from '../kit/materials';
import { ink } from '../kit/palette';
import { heart, oval, star, strokes } from '../kit/shapes';
import { draw, glow, group } from '../kit/svg';

/** Chat faces: each picture is a strip of frames from top to bottom. */

/** Frames of the faces 0 to 40; the chat counts on these. */
const frameCounts = [
  8, 2, 12, 2, 4, 5, 2, 2, 4, 2, 4, 2, 8, 4, 13, 3, 10, 12, 8, 6, 9, 4, 10, 4, 11, 6, 5, 8, 2, 8, 2, 12, 2, 2, 2, 4, 2,
  4, 2, 3, 4,
];

type Part = (t: number) => string;
const eyes: Part[] = [
  () =>
    draw(oval(36, 44, 6, 9) + oval(64, 44, 6, 9), { fill: ink }) +
    draw(oval(34, 40, 2.4) + oval(62, 40, 2.4), { fill: '#ffffff' }),
  () => draw('M26 46Q36 34 46 46M54 46Q64 34 74 46', { line: ink, width: 6 }),
  () => draw('M28 36L44 44L28 52M72 36L56 44L72 52', { line: ink, width: 6 }),
  () => draw(heart(36, 44, 11) + heart(64, 44, 11), { fill: '#f0405a' }),
  () => draw(strokes(28, 44, 44, 44) + strokes(56, 44, 72, 44), { line: ink, width: 6 }),
  () =>
    draw(oval(36, 44, 11) + oval(64, 44, 11), { fill: '#ffffff', line: ink, width: 3 }) +
    draw(oval(36, 44, 4) + oval(64, 44, 4), { fill: ink }),
  () => draw(star(36, 44, 13) + star(64, 44, 13), { fill: '#ffffff', line: '#d8862a', width: 2 }),
  () =>
    draw(strokes(26, 32, 44, 40) + strokes(74, 32, 56, 40), { line: ink, width: 5 }) +
    draw(oval(37, 47, 5.5, 7) + oval(63, 47, 5.5, 7), { fill: ink }),
];
const mouths: Part[] = [
  () => draw('M34 62Q50 78 66 62', { line: ink, width: 6 }),
  () =>
    draw('M32 60H68Q66 84 50 84T32 60Z', { fill: '#8a2a3a', line: ink, width: 4 }) +
    draw(oval(50, 79, 9, 5), { fill: '#ff8a9a' }),
  () => draw('M36 74Q50 60 64 74', { line: ink, width: 6 }),
  (t) => draw(oval(50, 69, 7 + 3 * t, 8 + 4 * t), { fill: '#8a2a3a', line: ink, width: 4 }),
  () => draw('M34 66Q42 60 50 66T66 66', { line: ink, width: 5 }),
  () =>
    draw('M38 64H62', { line: ink, width: 6 }) +
    draw('M48 66Q48 84 58 82Q64 78 60 66Z', { fill: '#ff7a8a', line: ink, width: 3 }),
];
/**
 * Here t runs from 0 to 1 and back during a loop. The tears grow 10 units longer, and the Z climbs
 * 10 units while growing from 0.8 to 1.1. The empty last entry leaves some faces plain.
 */
const extras: Part[] = [
  () => draw(oval(22, 60, 8, 5) + oval(78, 60, 8, 5), { fill: '#ff8a6a', alpha: 0.6 }),
  (t) =>
    draw(
      `M28 54Q22 ${68 + 10 * t} 28 ${74 + 10 * t}Q34 ${68 + 10 * t} 28 54ZM72 54Q66 ${68 + 10 * t} 72 ${74 + 10 * t}Q78 ${68 + 10 * t} 72 54Z`,
      { fill: '#7fd0ff', line: '#3a8ad0', width: 2 },
    ),
  (t) => group({ x: 80, y: 26 - 10 * t, scale: 0.8 + 0.3 * t }, words('Z', 0, 0, 26, { line: '#3a4688' })),
  (t) => draw(heart(82, 26 - 8 * t, 10 + 3 * t), { fill: '#ff5f7c', line: '#a82a44', width: 2 }),
  (t) =>
    draw(`M80 ${20 + 6 * t}Q72 ${34 + 6 * t} 80 ${38 + 6 * t}Q88 ${34 + 6 * t} 80 ${20 + 6 * t}Z`, {
      fill: '#8fd8ff',
      line: '#3a8ad0',
      width: 2,
    }),
  () => '',
];
const skins = ['#ffcf4a', '#ffcf4a', '#ffb35a', '#ffcf4a', '#ff8f6a', '#a8e07a', '#ffcf4a'];

/**
 * The shifts keep pairs from repeating early: faces 0 and 24 share eyes 0, and 24 * 5 alone would
 * also give mouth 0, but adding 24 >> 3 makes 123, which is mouth 3.
 */
const face =
  (number: number, share: number): Recipe =>
  (w, h) => {
    // One full sine wave per loop, so the motion joins up at the ends. With four frames the beat
    // is 0, 1, 0 and -1, and (beat + 1) / 2 turns that into 0.5, 1, 0.5 and 0 for the parts.
    const beat = Math.sin(share * Math.PI * 2);
    const colour = skins[number % skins.length];
    return group(
      {
        x: w / 2,
        y: h / 2 + beat * h * 0.025,
        turn: beat * (number % 3 ? 5 : 0),
        scale: (w / 106) * (number % 3 ? 1 : 1 + 0.05 * beat),
      },
      group(
        { x: -50, y: -50 },
        solid(oval(50, 50, 45), colour, { edge: 3.5, fill: glow(['#fff6b8', colour, colour], 0.4, 0.3, 0.8) }),
        eyes[number % eyes.length](share),
        mouths[(number * 5 + (number >> 3)) % mouths.length]((beat + 1) / 2),
        extras[(number * 7 + (number >> 2)) % extras.length]((beat + 1) / 2),
      ),
    );
  };

/**
 * k / count stays below 1, since a share of 1 would show frame 0 twice in a row. Both folders get
 * the same faces, and a face of 12 frames is 40 by 480.
 */
export const faces: Catalogue = Object.fromEntries(
  ['face', 'face2'].flatMap((folder) =>
    frameCounts.map((count, i) => [
      `art/res/${folder}/${String(i).padStart(2, '0')}`,
      [40, 40 * count, states(...Array.from({ length: count }, (_, k) => face(i, k / count)))] as Catalogue[string],
    ]),
  ),
);
