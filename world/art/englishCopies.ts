import { drawEffect } from './effects/frames';
import { everything } from './everything';
import { type Catalogue, drawEntry, fileName } from './kit/catalogue';
import { saysSomething } from './kit/language';

/** Pictures whose words are given by `say` have an English copy under this folder, at their own path. */
export const ENGLISH_FOLDER = 'art/res/hwResource/en/ArtFont/';

const speaking = (pictures: Catalogue): Catalogue =>
  Object.fromEntries(Object.entries(pictures).filter(([, entry]) => saysSomething(() => drawEntry(entry))));

export const spokenFiles = speaking(everything.files);

interface SpokenAtlas {
  path: string;
  pictures: Catalogue;
  /** Also single files, for screens that ask before the atlas is there. */
  spoken: Catalogue;
}

/** An atlas is copied whole, so that its frames stay together. */
export const spokenAtlases: SpokenAtlas[] = Object.entries(everything.atlases)
  .map(([path, pictures]) => ({ path, pictures, spoken: speaking(pictures) }))
  .filter(({ spoken }) => Object.keys(spoken).length > 0);

export const spokenEffects = Object.keys(everything.effects).filter((path) =>
  saysSomething(() => drawEffect(everything.effects[path])),
);

/** What tells the client, in its config bundle, to load the copies. Pictures that an atlas brings are not named here. */
export function englishArt(): Record<string, Record<string, unknown>> {
  const paths = [
    ...Object.keys(spokenFiles).map(fileName),
    ...[...spokenAtlases.map(({ path }) => path), ...spokenEffects].flatMap((path) => [`${path}.json`, `${path}.png`]),
  ];
  return { [ENGLISH_FOLDER]: { curKey: ENGLISH_FOLDER, ...Object.fromEntries(paths.map((path) => [path, 1])) } };
}
