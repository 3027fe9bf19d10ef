import { ClassUtils } from 'engine';
import type { Screens } from './kit';
import { FeatureScreen } from './plain/FeatureScreen';
import { screenNames } from './plain/names';

/**
 * A small stand-in for the feature screens, which are delivered separately: every screen that the game names exists,
 * so that each of its ways can be walked.
 */
export class Sub {
  /** The game calls it after it has loaded the script; all screens are there already. */
  static init() {}
}

const folders = import.meta.glob<Screens>(['./*/index.ts', '!./kit/index.ts'], { eager: true, import: 'default' });

const declared = new Map<string, Screens[keyof Screens]>();
for (const [file, screens] of Object.entries(folders)) {
  for (const [name, Screen] of Object.entries(screens)) {
    if (declared.has(name)) throw new Error(`${file} declares ${name}, which another folder has`);
    declared.set(name, Screen);
  }
}

const plain = Object.entries(screenNames).flatMap(([path, classes]) =>
  Array.from(classes.matchAll(/\w+/g), ([name]) => `sub.${path}.${name}`),
);

// A class of its own for each name, since a class knows only one.
for (const name of new Set([...plain, ...declared.keys()])) {
  ClassUtils.register(name, class extends (declared.get(name) ?? FeatureScreen) {});
}
