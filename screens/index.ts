import { ClassUtils } from 'engine';
import { FeatureScreen } from './FeatureScreen';
import { screenNames } from './names';
import { specialScreens } from './special';

/**
 * A small stand-in for the feature screens, which are delivered separately: every screen that the game names exists,
 * so that each of its ways can be walked.
 */
export class Sub {
  /** The game calls it after it has loaded the script; all screens are there already. */
  static init() {}
}

for (const [path, classes] of Object.entries(screenNames)) {
  for (const name of classes.trim().split(/\s+/)) {
    const Base = specialScreens[`${path}.${name}`] ?? FeatureScreen;
    ClassUtils.register(`sub.${path}.${name}`, class extends Base {});
  }
}
