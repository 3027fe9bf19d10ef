import { pending, single } from 'engine';

export class GSoundManager {
  static get ins() {
    return single(GSoundManager);
  }

  /** Stops the sounds of a group; those that wait for their turn too, when asked. */
  stopGroupSound(_group: string, _isQueueCleared = false): void {
    return pending('GSoundManager.stopGroupSound');
  }
  /** Plays a sound event; 0 when nothing plays. */
  playSound(_eventId: number): number {
    return pending('GSoundManager.playSound') ?? 0;
  }
}
