import { pending, Sprite } from 'engine';

/** Plays a timeline animation. */
export class KovaAnimationView extends Sprite {
  /** Drops the parsed animation that belongs to a file. */
  static clearCacheBykey(_url: string): void {
    return pending('KovaAnimationView.clearCacheBykey');
  }

  /** Leaves its parent and goes back to the pool. */
  recover(): void {
    return pending('KovaAnimationView.recover');
  }
}
