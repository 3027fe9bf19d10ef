/** A moment, in milliseconds from the beginning, that is held for some time longer. */
export interface PauseFrame {
  delay: number;
  time: number;
}

/** How long each frame of an animation shows. */
export class FrameTimes {
  /** Milliseconds that the file gives to the frames. */
  private given: readonly number[] = [];
  private moments: readonly PauseFrame[] | null = null;
  /** What the held moments add to each frame. */
  private added: readonly number[] = [];

  get areGiven(): boolean {
    return this.given.length > 0;
  }

  take(times: readonly number[]) {
    this.given = times;
    this.hold(this.moments);
  }

  hold(moments: readonly PauseFrame[] | null) {
    this.moments = moments;
    this.added = moments ? heldTimes(this.given, moments) : [];
  }

  /** The time of a frame when all times are multiplied. One that the file gives no time has no end. */
  timeOf(frame: number, factor: number): number {
    return stretch(this.given[frame] ?? Number.POSITIVE_INFINITY, factor) + stretch(this.added[frame] ?? 0, factor);
  }
}

function stretch(time: number, factor: number): number {
  return factor === 1 ? time : Math.ceil(time * factor);
}

function heldTimes(times: readonly number[], moments: readonly PauseFrame[]): number[] {
  let end = 0;
  return times.map((time) => {
    const begin = end;
    end += time;
    const held = moments.filter(({ delay }) => delay >= begin && delay < end);
    return held.reduce((sum, moment) => sum + moment.time, 0);
  });
}
