import { pending, single } from 'engine';

export class GSoundManager {
  static get ins() {
    return single(GSoundManager);
  }

  /** Plays a sound event; 0 when nothing plays. */
  playSound(_eventId: number): number {
    return pending('GSoundManager.playSound') ?? 0;
  }
}
