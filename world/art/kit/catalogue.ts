import { box } from './shapes';
import { clip, group, picture } from './svg';

/** Draws a picture of the given size; gives SVG markup. */
export type Recipe = (width: number, height: number) => string;

/** One line of a catalogue: width, height and how to draw it. */
export type Entry = [width: number, height: number, recipe: Recipe];

/** Picture name to its entry. The extension is ".png" unless the name says ".jpg". */
export type Catalogue = Record<string, Entry>;

/** A drawing on a square of 100 by 100 as a recipe; `pad` is the free share of each side. */
export const icon =
  (drawing: () => string, pad = 0): Recipe =>
  (width, height) => {
    const scale = (Math.min(width, height) * (1 - 2 * pad)) / 100;
    return group({ x: width / 2 - 50 * scale, y: height / 2 - 50 * scale, scale }, drawing());
  };

/** Several drawings on top of each other. */
export const layers =
  (...recipes: Recipe[]): Recipe =>
  (width, height) =>
    recipes.map((recipe) => recipe(width, height)).join('');

/** One picture holding several looks from top to bottom, as buttons want them. */
export const states =
  (...looks: Recipe[]): Recipe =>
  (width, height) =>
    looks
      .map((look, i) => {
        const each = height / looks.length;
        return group({ y: i * each }, group({ clip: clip(box(0, 0, width, each)) }, look(width, each)));
      })
      .join('');

/** Numbered pictures: "ring_" from 2 to 9 gives ring_2, ring_3 and so on. */
export function series(name: string, from: number, to: number, size: [number, number], recipe: (i: number) => Recipe) {
  const catalogue: Catalogue = {};
  for (let i = from; i <= to; i++) catalogue[name + i] = [...size, recipe(i)];
  return catalogue;
}

/** The same pictures under names that end in ".jpg". */
export const asJpg = (catalogue: Catalogue): Catalogue =>
  Object.fromEntries(Object.entries(catalogue).map(([name, entry]) => [`${name}.jpg`, entry]));

export const fileName = (name: string) => (name.endsWith('.jpg') ? name : `${name}.png`);

/** The SVG document of a catalogue entry. */
export const drawEntry = ([width, height, recipe]: Entry) => picture(width, height, () => recipe(width, height));
