/*
 * Collects the shared pictures and those of the features into one catalogue, each source paired
 * with a label for where it comes from. Within `files` and `atlases`, a later spread replaces an
 * earlier entry of the same key.
 */
import { findFeatures } from '../findFeatures';
import type { Pictures } from './declare';
import { effects } from './effects/list';
import { timelines } from './effects/timeline';
import { figures } from './figures/list';
import { mergePictures } from './merge';
import { atlases } from './pictures/atlases';
import { bitmapFonts } from './pictures/bitmapFonts';
import { buttons } from './pictures/buttons';
import { faces } from './pictures/faces';
import { bagIcons, icons } from './pictures/icons';
import { loginAtlases, loginPictures } from './pictures/login';
import { scenery } from './pictures/scenery';
import { skins } from './pictures/skins';

const common: Pictures = {
  icons: bagIcons,
  files: { ...icons, ...buttons, ...faces, ...loginPictures, ...scenery },
  atlases: { 'res/skins': skins, ...atlases, ...loginAtlases },
  effects,
  timelines,
  figures,
  bitmapFonts,
};
/**
 * Awaited at module level, so importers such as englishCopies.ts run only once the features are
 * in, and may read `everything` straight away.
 */
const features = await findFeatures<Pictures>('pictures.ts');

/** All that is drawn: what is common, and what the features bring. */
export const everything = mergePictures([
  ['art/', common],
  ...[...features].map(([name, source]): [string, Pictures] => [`features/${name}/pictures.ts`, source]),
]);
