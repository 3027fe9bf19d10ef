/*
 * Gathers common data, English words, menus and feature content into one list of pairs, a path and
 * the content declared there. The features are found and awaited at load, so importers get the
 * finished list.
 */
import { findFeatures } from '../findFeatures';
import figures from './data/figures';
import notices from './data/notices';
import sounds from './data/sounds';
import texts from './data/texts';
import values from './data/values';
import type { Content } from './declare';
import { en } from './languages/en';
import menus from './menus';

/**
 * The keys become file names in the paths below, so `figures` has to stay the name of
 * data/figures.ts.
 */
const common = { figures, notices, sounds, texts, values };
const features = await findFeatures<Content>('content.ts');

/** All content by the file that declares it: what is common, then the features. */
export const sources: [file: string, Content][] = [
  ...Object.entries(common).map(([name, source]): [string, Content] => [`content/data/${name}.ts`, source]),
  ['content/languages/en.ts', { words: en }],
  ['content/menus.ts', menus],
  ...[...features].map(([name, source]): [string, Content] => [`features/${name}/content.ts`, source]),
];
