import { pending, single } from 'engine';

/** Plays fights. */
export class BattleVisionControl {
  static get ins() {
    return single(BattleVisionControl);
  }

  constructor() {
    pending('BattleVisionControl');
  }
}
