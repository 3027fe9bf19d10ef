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

/** How far the world's clock goes in a second until the computer's, which was set back, has caught up. */
const SLOW_SECOND = 950;
/** How often the time is saved where nothing else changes. */
const SAVED_EVERY = 10 * SECOND;

/** The time of the world: the real one, and as much ahead as it has been moved. It never goes back. */
export class Clock {
  private readonly alarms = new Set<{ at: number; step: () => void }>();
  /** What it has told last. */
  private latest = 0;

  constructor(private readonly state: SharedState['clock'] = { shift: 0, resetAt: Date.now() }) {
    // After it was saved last, the world had gone on, but surely not for so long.
    if (this.computer < state.resetAt) this.latest = state.resetAt + 2 * SAVED_EVERY;
  }

  get now(): number {
    this.latest = Math.max(this.latest, this.computer);
    return this.latest;
  }

  private get computer(): number {
    return Date.now() + this.state.shift;
  }

  /** Runs each second. */
  tick() {
    if (this.latest - this.computer > SECOND) this.latest += SLOW_SECOND;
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
    this.latest += ms;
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
    if (due.length > 0 || now - this.state.resetAt > SAVED_EVERY) this.state.resetAt = now;
    return due.sort((a, b) => passedAt(a) - passedAt(b));
  }
}
