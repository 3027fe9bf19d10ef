/*
 * Draws the pictures and icons of the fishing game. Recipes take a width and height and place
 * their shapes mostly as shares of these, so one fish recipe serves species of different
 * proportions. The sizes come from the content, which keeps a picture as large as the area of its
 * kind. The same recipe then gives the icon, scaled down or up by iconOf.
 */
import { icon, pictures, type Recipe, sign, thing } from '../../art/declare';
import { solid } from '../../art/kit/materials';
import { blue, cyan, gold, green, ink, orange, purple, red, shade, steel, tint, wood } from '../../art/kit/palette';
import { box, cloud, oval, polygon } from '../../art/kit/shapes';
import { clip, down, draw, group } from '../../art/kit/svg';
import { sizeOf } from './content';

/** It faces right and fills its picture. */
const fish =
  (colour: string, stripes = 0): Recipe =>
  (w, h) => {
    // The right end lies at w - 3 and the bottom at h - 4, which leaves room for the edge of 3
    // inside the picture.
    const body = oval(w * 0.6, h * 0.54, w * 0.4 - 3, h * 0.46 - 4);
    // Stripes run the full height and are cut to the body by the clip below.
    const stripe = (i: number) => draw(box(w * (0.34 + 0.15 * i), 0, w * 0.06, h), { fill: tint(colour, 0.75) });
    // Small fish would get a dot: a sprat of height 40 comes to 4, so 5 is used.
    const eye = Math.max(h * 0.1, 5);
    return (
      solid(polygon(w * 0.3, h * 0.54, 4, h * 0.18, w * 0.09, h * 0.54, 4, h * 0.9), shade(colour, 0.15), { edge: 3 }) +
      solid(polygon(w * 0.38, h * 0.3, w * 0.42, 4, w * 0.7, h * 0.22), shade(colour, 0.15), { edge: 3 }) +
      solid(body, colour, { edge: 3 }) +
      group({ clip: clip(body) }, ...Array.from({ length: stripes }, (_, i) => stripe(i))) +
      draw(oval(w * 0.83, h * 0.46, eye), { fill: '#ffffff' }) +
      draw(oval(w * 0.84, h * 0.46, eye * 0.55), { fill: ink })
    );
  };

const slime: Recipe = (w, h) =>
  solid(box(3, 3, w - 6, h - 6, [w, w, 16, 16]), green, { edge: 3 }) +
  [0.5, 0.72].map((x) => draw(oval(w * x, h * 0.5, 4, 7), { fill: ink })).join('');

const looks: Record<string, Recipe> = {
  sprat: fish(steel.base),
  clown: fish(orange, 3),
  puffer: fish('#e8d27a'),
  pike: fish(green, 2),
  lantern: fish(purple, 1),
  ruby: fish(red, 2),
  king: fish(gold.base, 3),
  slime,
  chest: icon(() => thing.chest()),
  bottle: icon(() => thing.flask(cyan)),
};

function iconOf(key: string): string {
  const [w, h] = sizeOf(key);
  // The width is fitted to 92 and the height centred on 50. The king, 160 by 100, gets scale
  // 0.575, height 57.5 and y 21.25. A species taller than wide could outgrow the icon.
  const scale = 92 / w;
  return group({ x: 4, y: 50 - (h * scale) / 2, scale }, looks[key](w, h));
}

const HOOK = 'M30 4V40C30 60 6 60 6 40L13 46';
/**
 * The wide dark stroke under the narrow light one leaves an outline of 2 on both sides.
 */
const hook: Recipe = () => draw(HOOK, { line: ink, width: 8 }) + draw(HOOK, { line: steel.light, width: 4 });

/** The sky, down to the water line, with the boat from which the line hangs. */
const sky: Recipe = (w, h) =>
  draw(box(0, 0, w, h), { fill: down(tint(blue, 0.2), tint(cyan, 0.8)) }) +
  draw(cloud(110, 150, 150) + cloud(450, 220, 120), { fill: '#ffffff', alpha: 0.9 }) +
  group({ x: w / 2 - 50, y: h - 128 }, sign.hero()) +
  solid(polygon(w / 2 - 110, h - 48, w / 2 + 110, h - 48, w / 2 + 70, h + 8, w / 2 - 70, h + 8), wood.base, {
    edge: 4,
  });

/**
 * These keys must also be species in the content, as sizeOf fails on an unknown one.
 */
const keys = Object.keys(looks);

export default pictures({
  icons: { fish_pearl: thing.pearl, ...Object.fromEntries(keys.map((key) => [`fish_${key}`, () => iconOf(key)])) },
  files: {
    ...Object.fromEntries(keys.map((key) => [`art/res/fish/${key}`, [...sizeOf(key), looks[key]]])),
    'art/res/fish/hook': [40, 62, hook],
    'art/res/fish/sky.jpg': [576, 400, sky],
    'art/res/fish/water.jpg': [
      16,
      1024,
      (w, h) => draw(box(0, 0, w, h), { fill: down('#4cc3e6', '#1d6fb8', '#123a7a', '#090f33') }),
    ],
  },
});
