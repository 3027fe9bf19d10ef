import { EventDispatcher, single } from 'engine';

/** The small game that some hosts ask for. */
export class MiniGameModel extends EventDispatcher {
  /** The developer console sets these two. */
  static isTest = false;
  static testScale = 150;

  static get ins() {
    return single(MiniGameModel);
  }

  score = 0;
}
