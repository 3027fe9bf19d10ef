import type { Handler } from '../core/Handler';
import { loader } from '../res/LoaderManager';
import type { HostAudio, HostSound, SoundClass } from './HostSound';
import { closeSound, openSound } from './soundFiles';

export interface ChannelSettings {
  soundClass: SoundClass;
  /** Passes to play; 0 is endless. */
  loops: number;
  /** Milliseconds into the file. */
  startTime: number;
  complete: Handler | null;
  /** Whether the file is kept for the next time. */
  isFileKept: boolean;
  /** Told whenever `isPlaying` has changed. */
  changed: (channel: SoundChannel) => void;
}

/** One sound or music that plays. */
export class SoundChannel {
  isPlaying = false;
  /** Its file could not be had or played the last time. */
  isBroken = false;
  /** The host's audio object, once the file has arrived. */
  audio: HostAudio | null = null;
  private sound: HostSound | null = null;
  private passesLeft = 0;
  /** Counts starts and ends, so that what an earlier start set off comes to nothing. */
  private run = 0;

  constructor(
    readonly url: string,
    private _volume: number,
    private settings: ChannelSettings,
  ) {}

  /** From 0 to 1. */
  get volume(): number {
    return this._volume;
  }

  set volume(value: number) {
    this._volume = Math.min(Math.max(value, 0), 1);
    if (this.audio) this.audio.volume = this._volume;
  }

  /** Ends the sound without its completion callback. */
  stop() {
    if (this.isPlaying) this.end();
  }

  /** Plays from the beginning, also after its end. */
  replay() {
    this.release();
    this.isBroken = false;
    const { run, settings } = this;
    const sound = openSound(this.url, settings.soundClass);
    this.sound = sound;
    this.passesLeft = settings.loops;
    sound.loaded.then(
      () => this.playPass(run),
      () => {
        loader.warnOfLost(this.url);
        this.complete(run, true);
      },
    );
    if (this.isPlaying) return;
    this.isPlaying = true;
    settings.changed(this);
  }

  private playPass(run: number) {
    if (run !== this.run) return;
    const { loops, startTime } = this.settings;
    this.audio = this.sound!.play(this._volume, loops === 0, startTime, (isBroken) => {
      this.passesLeft--;
      if (this.passesLeft > 0 && !isBroken) this.playPass(run);
      else this.complete(run, isBroken);
    });
  }

  private complete(run: number, isBroken = false) {
    if (run !== this.run) return;
    const { complete } = this.settings;
    // After its one run the record may serve somebody else.
    if (complete?.once) this.settings.complete = null;
    this.isBroken = isBroken;
    this.end();
    complete?.run();
  }

  private end() {
    this.release();
    this.isPlaying = false;
    this.settings.changed(this);
  }

  private release() {
    const { audio, sound } = this;
    this.run++;
    this.audio = null;
    this.sound = null;
    audio?.stop();
    if (sound) closeSound(this.url, sound, this.settings.isFileKept && !this.isBroken);
  }
}
