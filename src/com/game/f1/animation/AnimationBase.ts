import { Animation } from 'engine';

/** The game's reader of a timeline file: `frames`, `interval` and `labels`. */
export class AnimationBase extends Animation {}
