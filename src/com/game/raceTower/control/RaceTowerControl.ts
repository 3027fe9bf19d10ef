import { single } from 'engine';

/** Keeps a value for the screens. */
export class RaceTowerControl {
  static get ins() {
    return single(RaceTowerControl);
  }

  curRace = 0;
}
