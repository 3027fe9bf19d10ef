import type { SharedState } from './feature';

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
/** The hours of the daily resets. */
export const resetHours = { midnight: 0, morning: 5 };
/** The game's days are those of this zone, wherever players are. */
const ZONE = 8 * HOUR;

/** When the day of that moment began; days may begin at another hour than midnight. */
export function dayStart(time: number, hour = 0): number {
  const offset = ZONE - hour * HOUR;
  return Math.floor((time + offset) / DAY) * DAY - offset;
}

/** The time of the world: the real one, and as much ahead as it has been moved. */
export class Clock {
  private readonly alarms = new Set<{ at: number; step: () => void }>();
  /** How far the computer's clock was set back. */
  private lag = 0;

  constructor(private readonly state: SharedState['clock'] = { shift: 0, resetAt: Date.now() }) {}

  get now(): number {
    const time = Date.now() + this.state.shift;
    // The world's clock goes on from where it was then, give or take a minute, until the computer's is right again.
    this.lag = time < this.state.resetAt ? Math.max(this.lag, this.state.resetAt - time) : 0;
    return time + this.lag;
  }

  get saved(): SharedState['clock'] {
    return this.state;
  }

  /**
   * Runs a step in the first second after that much time, unless the function returned is called. It is not saved:
   * what must outlast a restart keeps its end in the state and looks at it each second.
   */
  after(ms: number, step: () => void): () => void {
    const alarm = { at: this.now + ms, step };
    this.alarms.add(alarm);
    return () => void this.alarms.delete(alarm);
  }

  move(ms: number) {
    this.state.shift += ms;
  }

  /** The steps whose time has come, earliest first. One may still call off the next. */
  *takeAlarms(): Generator<() => void> {
    const due = [...this.alarms].filter(({ at }) => at <= this.now).sort((a, b) => a.at - b.at);
    for (const alarm of due) if (this.alarms.delete(alarm)) yield alarm.step;
  }

  /** The resets whose hour has passed since they were last taken, each once, the latest last. */
  takeResets(): (keyof typeof resetHours)[] {
    const { now } = this;
    const passedAt = (reset: keyof typeof resetHours) => dayStart(now, resetHours[reset]);
    const due = (['midnight', 'morning'] as const).filter((reset) => passedAt(reset) > this.state.resetAt);
    if (due.length > 0 || now - this.state.resetAt > MINUTE) this.state.resetAt = now;
    return due.sort((a, b) => passedAt(a) - passedAt(b));
  }
}
