/*
 * Plays sound files through howler, with one Howl for each file and one HowlerAudio for each run
 * of it. A sound has to be loaded before it is played. Each run reports its end once to the sound
 * that began it, which counts the runs still going and unloads the Howl only when it is disposed
 * and the count is 0.
 */
import { Howl, Howler } from 'howler';
import type { HostAudio, HostSound } from './HostSound';

/** Pages are mute until the first press on them. */
export function isAudioLocked(): boolean {
  // Where the host does not offer userActivation, the comparison is with undefined and the sound
  // counts as unlocked.
  return globalThis.navigator?.userActivation?.hasBeenActive === false;
}

type End = 'played' | 'stopped' | 'refused';

/** The sound of web pages. */
export class HowlerSound implements HostSound {
  loaded!: Promise<unknown>;
  private howl!: Howl;
  private playing = 0;
  private isDisposed = false;

  load(address: string) {
    this.loaded = new Promise((resolve, reject) => {
      this.howl = new Howl({ src: [address], onload: resolve, onloaderror: (_id, reason) => reject(reason) });
    });
  }

  play(volume: number, isEndless: boolean, startTime: number, ended: (isBroken?: boolean) => void): HostAudio {
    this.playing++;
    return new HowlerAudio(this.howl, volume, isEndless, startTime, (end) => {
      this.playing--;
      this.freeWhenIdle();
      // A run that the caller stopped does not call ended.
      if (end !== 'stopped') ended(end === 'refused');
    });
  }

  dispose() {
    this.isDisposed = true;
    this.freeWhenIdle();
  }

  private freeWhenIdle() {
    if (this.isDisposed && this.playing === 0) this.howl.unload();
  }
}

class HowlerAudio implements HostAudio {
  private id = 0;
  private isOver = false;

  constructor(
    private howl: Howl,
    private _volume: number,
    private isEndless: boolean,
    private startTime: number,
    private over: (end: End) => void,
  ) {
    if (isAudioLocked()) howl.once('unlock', this.start);
    else this.start();
  }

  get volume(): number {
    return this._volume;
  }

  set volume(value: number) {
    this._volume = value;
    if (this.id) this.howl.volume(value, this.id);
  }

  get paused(): boolean {
    return this.id > 0 && (!this.howl.playing(this.id) || (Howler.ctx && Howler.ctx.state !== 'running'));
  }

  stop() {
    if (this.isOver) return;
    // A run stopped while the page is still mute would otherwise start at the unlock.
    this.howl.off('unlock', this.start);
    if (this.id) this.howl.stop(this.id);
    this.finish('stopped');
  }

  private start = () => {
    const { howl, startTime } = this;
    this.id = howl.play();
    howl.volume(this._volume, this.id);
    // The start time is in milliseconds and howler seeks in seconds: 1500 becomes 1.5.
    if (startTime > 0) howl.seek(startTime / 1000, this.id);
    // Howler raises "end" after every round of a loop, so an endless run must not listen for it.
    if (this.isEndless) howl.loop(true, this.id);
    else howl.on('end', this.end, this.id);
    howl.on('playerror', this.refuse, this.id);
  };

  private end = () => this.finish('played');
  private refuse = () => this.finish('refused');

  private finish(end: End) {
    if (this.isOver) return;
    this.isOver = true;
    this.howl.off('end', this.end, this.id).off('playerror', this.refuse, this.id);
    this.over(end);
  }
}
