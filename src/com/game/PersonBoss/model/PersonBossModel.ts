import { pending, single } from 'engine';

export class PersonBossModel {
  static get ins() {
    return single(PersonBossModel);
  }

  /** The highest personal-boss map passed. */
  get passMaxMapId(): number {
    return pending('PersonBossModel.passMaxMapId') ?? 0;
  }
  /** Free sweeps left today. */
  getSweepTime(): number {
    return pending('PersonBossModel.getSweepTime') ?? 0;
  }
}
