import { drawEffect } from './effects/frames';
import { everything } from './everything';
import { type Catalogue, drawEntry, fileName } from './kit/catalogue';
import { saysSomething } from './kit/language';

/** Pictures whose words are given by `say` have an English copy under this folder, at their own path. */
export const ENGLISH_FOLDER = 'art/res/hwResource/en/ArtFont/';

const speaks = ([, entry]: [string, Catalogue[string]]) => saysSomething(() => drawEntry(entry));

export const spokenFiles: Catalogue = Object.fromEntries(Object.entries(everything.files).filter(speaks));
/** An atlas is copied whole, so that its frames stay together. */
export const spokenAtlases = Object.entries(everything.atlases).filter(([, frames]) =>
  Object.entries(frames).some(speaks),
);

export const spokenEffects = Object.keys(everything.effects).filter((path) =>
  saysSomething(() => drawEffect(everything.effects[path])),
);

/** What tells the client, in its config bundle, to load the copies. */
export function englishArt(): Record<string, Record<string, unknown>> {
  const paths = [
    ...Object.keys(spokenFiles).map(fileName),
    ...[...spokenAtlases.map(([path]) => path), ...spokenEffects].flatMap((path) => [`${path}.json`, `${path}.png`]),
  ];
  return { [ENGLISH_FOLDER]: { curKey: ENGLISH_FOLDER, ...Object.fromEntries(paths.map((path) => [path, 1])) } };
}
