import type { Effect } from './effects/frames';
import type { Timeline } from './effects/timeline';
import type { Figure } from './figures/rig';
import type { Catalogue } from './kit/catalogue';
import type { BitmapFont } from './pictures/bitmapFonts';

export * as light from './effects/lights';
export * as sign from './icons/symbols';
export * as thing from './icons/treasures';
export { type Catalogue, icon, layers, type Recipe, series, states } from './kit/catalogue';
export * as hud from './kit/hud';
export * as panel from './kit/panels';

/** All that a feature has drawn for it. Paths have no extension, except ".jpg". */
export interface Pictures {
  /** Icons of items by name, drawn on a square of 100. */
  icons?: Record<string, () => string>;
  /** Pictures that are a file each, by path. */
  files?: Catalogue;
  /** "res/_arena" to the pictures that code calls "_arena/<name>.png". Several features may add to one atlas. */
  atlases?: Record<string, Catalogue>;
  effects?: Record<string, Effect>;
  timelines?: Record<string, Timeline>;
  figures?: Record<string, Figure>;
  bitmapFonts?: Record<string, BitmapFont>;
}

/** The default export of a feature's `pictures.ts`. */
export const pictures = (declared: Pictures) => declared;

/** The same entries, their names in a folder. */
export const inFolder = <T>(folder: string, entries: Record<string, T>): Record<string, T> =>
  Object.fromEntries(Object.entries(entries).map(([name, entry]) => [folder + name, entry]));
