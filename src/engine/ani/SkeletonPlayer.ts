import type { EventDispatcher } from '../core/EventDispatcher';
import { Timer } from '../core/Timer';
import type { Templet } from './Templet';

/** The clock of one skeleton: which animation it plays and where it stands. */
export class SkeletonPlayer {
  playbackRate = 1;
  /** A second pause, independent of the skeleton's own. */
  pausedOther = false;
  isPlaying = false;
  aniIndex = -1;
  /** Milliseconds from the beginning of the animation. */
  time = 0;
  private loop = false;
  private start = 0;
  private end = 0;
  /** Grows with every play and stop, so that a pass notices what its listeners did. */
  private plays = 0;

  /** Events go to `owner`. The player pauses and speeds up with the timer of `timeType`. */
  constructor(
    private owner: EventDispatcher,
    private templet: Templet,
    public timeType = 1,
  ) {}

  get playbackRateReal(): number {
    return this.playbackRate * Math.max(0, Timer.getTimerByType(this.timeType).scale);
  }

  /** Plays from `start` to `end` milliseconds; an end of 0 is that of the animation. */
  play(aniIndex: number, loop: boolean, start: number, end: number) {
    const duration = this.templet.getDuration(aniIndex);
    this.plays++;
    this.isPlaying = true;
    this.aniIndex = aniIndex;
    this.loop = loop;
    this.end = end > 0 ? Math.min(end, duration) : duration;
    this.start = Math.min(Math.max(start, 0), this.end);
    this.time = this.start;
  }

  stop() {
    if (!this.isPlaying) return;
    this.plays++;
    this.isPlaying = false;
    this.owner.event('stopped');
  }

  /** Moves on by wall time. However many passes that spans, one end is told. */
  update(elapsed: number) {
    if (!this.isPlaying || this.pausedOther || !this.templet.isParsed) return;
    const { plays, time, start, end } = this;
    const now = time + elapsed * this.playbackRateReal;
    if (now < end) {
      this.time = now;
      this.tellLabels(time, now);
      return;
    }
    this.time = this.loop && end > start ? start + ((now - start) % (end - start)) : end;
    this.tellLabels(time, end, true);
    if (plays === this.plays) this.owner.event('complete');
    if (plays !== this.plays) return;
    if (this.loop) this.tellLabels(start, this.time);
    else this.stop();
  }

  /** Labels from `from` on and before `to`. */
  private tellLabels(from: number, to: number, withEnd = false) {
    const { plays } = this;
    for (const [time, name] of this.templet.getEvents(this.aniIndex)) {
      if (time < from || time > to || (time === to && !withEnd)) continue;
      this.owner.event('label', name);
      if (plays !== this.plays) return;
    }
  }
}
