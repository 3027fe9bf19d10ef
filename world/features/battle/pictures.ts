/*
 * Declares the pictures of battles: an atlas of bars, an atlas of flying digits and words, single
 * files such as maps, marks and result sheets, and the frames of effects. An entry is a width, a
 * height and a recipe, which gets that size and returns the drawing as SVG text. Small factories
 * like `glyph`, `kindMark` and `resultSheet` make the recipes from colours and texts. The loops
 * fill `flynumber` while the module loads, and they must run before the export at the end hands it
 * over.
 */
import {
  type Catalogue,
  hud,
  icon,
  inFolder,
  layers,
  panel,
  pictures,
  type Recipe,
  series,
  sign,
} from '../../art/declare';
import type { Effect } from '../../art/effects/frames';
import { figures } from '../../art/figures/list';
import { still } from '../../art/figures/still';
import { asJpg } from '../../art/kit/catalogue';
import { solid, sparkle, words } from '../../art/kit/materials';
import { blue, clear, gold, green, grey, orange, purple, quality, red, shade, tint } from '../../art/kit/palette';
import { box, oval, star } from '../../art/kit/shapes';
import { across, down, draw, glow, group } from '../../art/kit/svg';
import { FILMED } from '../../content/data/figures';
import { say } from '../../content/say';
import { skillEffects } from './effects';
import { battlefield } from './fields';
import { baneNames, boonNames, skillNames } from './looks';

const bar = (colour: string) => hud.barFill(colour, 8);
/**
 * Later shapes of a recipe cover earlier ones. `bar_shield` draws one outline twice, a blue line
 * of 6 under a pale one of 2.5, which leaves a blue rim. The box is inset by 3, half of the wide
 * line, so the stroke just fits the frame.
 */
const battle: Catalogue = {
  bar_bg1: [142, 26, hud.barFrame],
  bar_bg2: [136, 14, (w, h) => draw(box(0, 0, w, h, 6), { fill: '#1d1745', line: gold.line, width: 1.5 })],
  bar_hpgreen: [136, 20, bar('#67d84e')],
  bar_hpred: [136, 20, bar('#f0564a')],
  bar_blink: [136, 20, bar('#fff2c0')],
  bar_anger: [130, 8, bar('#ff9a35')],
  bar_soul: [130, 8, bar('#a77cf5')],
  bar_shield: [
    142,
    26,
    (w, h) =>
      draw(box(3, 3, w - 6, h - 6, h / 2), { line: '#2f8fff', width: 6 }) +
      draw(box(3, 3, w - 6, h - 6, h / 2), { line: '#e6f6ff', width: 2.5 }),
  ],
  bgSkill: [
    282,
    86,
    (w, h) =>
      draw(box(0, 14, w, h - 28), { fill: across('#5a1f8a00', '#5a1f8aee 22%', '#8a2a7aee 78%', '#8a2a7a00') }) +
      draw(box(0, 12, w, 3) + box(0, h - 15, w, 3), {
        fill: across(clear(gold.base, 0), gold.light, clear(gold.base, 0)),
      }) +
      sparkle(w * 0.2, 14, 12) +
      sparkle(w * 0.8, h - 14, 10),
  ],
};

/** The colours of the digits by style: critical, hidden weapon, bleeding, burning, poison, heal, damage, shield. */
const styleColours = ['#ffb81f', '#b98af5', '#e0304a', '#ff7a2a', '#a5c92e', '#4fd24a', '#ffd9c8', '#5ab0ff'];
/**
 * Five of the words take their colour from `styleColours` by index, so a change of order there
 * recolours these labels as well as the digits.
 */
const flyWords: Record<string, [string, string]> = {
  counter: [say('反击', 'Counter'), orange],
  dodge: [say('闪避', 'Dodge'), grey],
  doublehit: [say('连击', 'Combo'), '#ffb03a'],
  stun: [say('击晕', 'Stun'), purple],
  critical: [say('暴击', 'Crit'), styleColours[0]],
  bleed: [say('流血', 'Bleed'), styleColours[2]],
  burn: [say('灼烧', 'Burn'), styleColours[3]],
  poison: [say('中毒', 'Poison'), styleColours[4]],
  shield: [say('护盾', 'Shield'), styleColours[7]],
};

/** The next glyph covers the last 15 pixels of each, so they are drawn narrower than their frames. */
const glyph =
  (text: string, colour: string, size: number, fit?: number): Recipe =>
  (w, h) =>
    words(text, w / 2, h / 2, size, {
      fill: down('#ffffff', tint(colour, 0.45), colour),
      line: shade(colour, 0.85),
      width: 3.4,
      fit,
    });

const flynumber: Catalogue = {};
// Styles count from 1 in the names but from 0 in the array: the heal colour at index 5 makes `6_0`
// to `6_9`, `6_reduce` and `6_plus`.
styleColours.forEach((colour, i) => {
  for (const digit of '0123456789') flynumber[`${i + 1}_${digit}`] = [40, 50, glyph(digit, colour, 42)];
  flynumber[`${i + 1}_reduce`] = [36, 50, glyph('-', colour, 42)];
  flynumber[`${i + 1}_plus`] = [40, 50, glyph('+', colour, 42)];
});
// Fitted to 92 and centred in a frame of 124, a word spans x 16 to 108 and ends just before the 15
// pixels that the next glyph covers.
for (const [name, [text, colour]] of Object.entries(flyWords)) {
  flynumber[`label_${name}`] = [124, 50, glyph(text, colour, 40, 92)];
}

/** By `buffKind` from 1: attack, defence, speed, stun, burning, poison, recovery, silence. */
const kindSigns: [string, () => string][] = [
  [red, sign.crossedSwords],
  [blue, () => sign.shield()],
  [green, () => sign.wing()],
  [purple, () => solid(star(50, 52, 46), gold.base, { edge: 5 })],
  [shade(red, 0.5), () => sign.flame()],
  [shade(purple, 0.4), () => sign.leaf()],
  [green, () => sign.plus()],
  [grey, () => sign.speech()],
];
/**
 * The plate comes first and the sign is laid over it, with an inset that lets the coloured rim
 * show.
 */
const kindMark = ([colour, drawing]: [string, () => string]) =>
  layers(
    icon(() => solid(box(6, 6, 88, 88, 22), colour, { edge: 6 })),
    icon(drawing, 0.12),
  );

/**
 * The file name must equal the `imgName` that `nameRows` gives for the same id, or a row would
 * point to no picture. The annotated tuple keeps TypeScript from widening each pair to a plain
 * array.
 */
const namePictures = (
  folder: string,
  names: Record<number, string>,
  size: [number, number],
  fill: string,
  line: string,
) =>
  Object.fromEntries(
    Object.entries(names).map(([id, text]): [string, Catalogue[string]] => [
      `art/res/battleFlyNumber/${folder}/name_${id}`,
      [...size, hud.wordPicture(text, fill, line, true)],
    ]),
  );

/** A card under a ribbon; the screens fill it from y 260 to 690. */
const resultSheet =
  (title: string, isWon: boolean): Recipe =>
  (w) => {
    const light = isWon ? gold.base : '#8a94b8';
    // A triangle with its tip at the centre of the halo, 38 wide at its far end. Sixteen of them
    // at 22.5 degrees make the full 360. Pointing up, a ray ends at y 4, still inside the sheet.
    const ray = (i: number) =>
      group({ x: w / 2, y: 200, turn: i * 22.5 }, draw('M0 0L-19 -196H19Z', { fill: down(clear(light, 0), light) }));
    // The order is the stacking: halo, rays, panel, ribbon, title. The panel covers y 200 to 710
    // and the ribbon 152 to 252, which leaves the space from 260 to 690 free for the screens.
    // Moving either one shifts that space.
    return (
      draw(oval(w / 2, 200, w / 2, 190), { fill: glow([clear(light, 0.7), clear(light, 0)]) }) +
      (isWon ? Array.from({ length: 16 }, (_, i) => ray(i)).join('') : '') +
      group({ x: 28, y: 200 }, panel.nightPanel(28, 6)(w - 56, 510)) +
      group({ x: w / 2 - 210, y: 152 }, panel.ribbon(isWon ? red : grey)(420, 100)) +
      words(title, w / 2, 193, 56, {
        fill: down('#ffffff', tint(light, 0.4)),
        line: isWon ? '#8a2a1c' : '#3a4466',
        width: 5,
        fit: 260,
      }) +
      (isWon ? sparkle(96, 130, 20) + sparkle(486, 146, 15) : '')
    );
  };

/** The motions of a fighter as frames, which a lower picture quality prefers to its skeleton. */
function filmed(name: string): Record<string, Effect> {
  // The name has to be a key of `figures`; without a figure, reading its motions throws while the
  // module loads.
  const figure = figures[`art/res/spine/battle/${name}`];
  const frames = 10;
  // One film for each motion, named by its index. The pace divides the duration by the frames, so
  // a motion of 1.2 plays as ten steps of 0.12 and lasts as long as before.
  const films = Object.entries(figure.motions).map(([index, motion]): [string, Effect] => [
    `art/res/frameAnime/battle/${name}/${index}`,
    { frames, pace: motion.duration / frames, size: [280, 400], draw: (t) => still(figure, motion, t) },
  ]);
  return Object.fromEntries(films);
}

/**
 * The marks count from 1, hence `i - 1` for `kindSigns`, while `quality[1 + i]` reads the entries
 * 2 to 9. Boons and banes go to the same folder and differ only in colours and ids.
 */
export default pictures({
  atlases: { 'res/_battle': battle, 'res/flynumber': flynumber },
  files: {
    ...asJpg(series('art/res/battleMap/', 1, 6, [768, 1280], battlefield)),
    ...series('art/res/battle/buffTypeMark_', 1, 8, [22, 22], (i) => kindMark(kindSigns[i - 1])),
    ...series('art/res/battle/buffUniqueMark_', 1, 8, [22, 22], (i) =>
      icon(() => solid(star(50, 54, 48), quality[1 + i], { edge: 6 })),
    ),
    ...namePictures('skillName', skillNames, [220, 50], '#fff0a8', '#5a1a4a'),
    ...namePictures('buffTypeName', boonNames, [130, 36], '#e0ffd2', '#2a6a28'),
    ...namePictures('buffTypeName', baneNames, [130, 36], '#ffd8d2', '#8a2a2a'),
    'res/unpack/personboss_bg_suc': [576, 848, resultSheet(say('胜利', 'Victory'), true)],
    'res/unpack/personboss_bg_fail': [576, 848, resultSheet(say('失败', 'Defeat'), false)],
  },
  effects: { ...inFolder('art/res/skillEff/', skillEffects), ...filmed(FILMED) },
});
