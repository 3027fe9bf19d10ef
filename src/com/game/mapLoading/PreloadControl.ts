import { type Handler, pending, single } from 'engine';

/** Loads what the game needs before it is entered. */
export class PreloadControl {
  /** Atlases that stay for good; panels do not count them. */
  static readonly s_preloadEnterAltas = ['res/skins.json'];

  static get ins() {
    return single(PreloadControl);
  }

  preloadEnter(_done: Handler): void {
    return pending('PreloadControl.preloadEnter');
  }
}
