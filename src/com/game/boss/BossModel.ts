import { single } from 'engine';

export class BossModel {
  static get ins() {
    return single(BossModel);
  }

  /** The boss that the info screen shows. */
  bossId: number | null = null;
}
