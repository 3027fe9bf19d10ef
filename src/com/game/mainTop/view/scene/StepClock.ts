import { timer } from 'engine';

/** Walks go by steps of this many milliseconds. */
export const STEP = 20;

/** Counts the steps due since the last look: several after a slow frame, so that nobody walks slower on a slow phone. */
export class StepClock {
  private last = 0;

  start() {
    this.last = timer.currTimer;
  }
  take(): number {
    const steps = Math.max(1, Math.floor((timer.currTimer - this.last) / STEP));
    this.last += steps * STEP;
    return steps;
  }
}
