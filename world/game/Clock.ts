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

/** How fast the world's clock runs where the computer's was set back, until both agree again. */
const CATCHING_UP = 0.95;

/** The time of the world: the real one, and as much ahead as it has been moved. It never goes back. */
export class Clock {
  private readonly alarms = new Set<{ at: number; step: () => void }>();
  /** What the computer's clock and this one said at the last look. */
  private computer: number;
  private time: number;

  constructor(private readonly state: SharedState['clock'] = { shift: 0, resetAt: Date.now() }) {
    this.computer = Date.now() + state.shift;
    // The world had come up to a minute further than was saved.
    this.time = this.computer < state.resetAt ? state.resetAt + MINUTE : this.computer;
  }

  get now(): number {
    const before = this.computer;
    this.computer = Date.now() + this.state.shift;
    const passed = this.computer - before;
    // The server looks each second: in other steps the computer's clock only goes when somebody sets it.
    if (passed > 0 && passed < MINUTE) this.time += CATCHING_UP * passed;
    this.time = Math.max(this.time, this.computer);
    return Math.floor(this.time);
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
    this.computer += ms;
    this.time += ms;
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
