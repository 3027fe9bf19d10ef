import { pending, single } from 'engine';

/** Warns of low health, from its first use on. */
export class BloodManager {
  static get ins() {
    return single(BloodManager);
  }

  constructor() {
    pending('BloodManager');
  }
}
