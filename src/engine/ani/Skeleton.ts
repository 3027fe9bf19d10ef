import { timer } from '../core/Timer';
import { Sprite } from '../display/Sprite';
import { Browser } from '../host/Browser';
import { SkeletonPlayer } from './SkeletonPlayer';
import type { Templet } from './Templet';

/**
 * A figure that plays the animations of a template while it is on the stage. Raises "label" (name),
 * "complete" at the end of each pass, and "stopped".
 */
export class Skeleton extends Sprite {
  readonly player: SkeletonPlayer;
  private _paused = false;
  private isRunning = false;
  /** Wall time of the last update. */
  private lastTime = 0;
  /** The frame shown was chosen from outside and stays. */
  private isIndexSet = false;
  private frameIndex = -1;

  /** There is one mode, 0: frames are drawn once and shared. `timeType` names the timer to pause and speed up with. */
  constructor(
    readonly templet: Templet,
    _aniMode = 0,
    timeType = 1,
  ) {
    super();
    this.player = new SkeletonPlayer(this, templet, timeType);
  }

  get aniCount(): number {
    return this.templet.aniCount;
  }

  /** The frame shown, from 0. Setting it holds that frame until the next `play`. */
  get index(): number {
    return this.frameIndex;
  }

  set index(frame: number) {
    this.isIndexSet = true;
    this.show(frame);
    this.run();
  }

  /**
   * Plays an animation, or only its part from `start` to `end` milliseconds. Without `force` a running play of the
   * same animation goes on. An unknown animation changes nothing.
   */
  play(nameOrIndex: string | number, loop: boolean, force = true, start = 0, end = 0, _freshSkin = true) {
    const { player, templet } = this;
    const index = typeof nameOrIndex === 'string' ? templet.getAniIndex(nameOrIndex) : nameOrIndex;
    if (templet.getAniName(index) === null) return;
    if (!force && player.isPlaying && player.aniIndex === index) return;
    this._paused = false;
    this.isIndexSet = false;
    player.play(index, loop, start, end);
    this.showPresent();
    this.run();
  }

  /** Stays on the frame shown; raises "stopped" when it was playing. */
  stop() {
    this.player.stop();
    this.run();
  }

  paused() {
    this._paused = true;
    this.run();
  }

  resume() {
    this._paused = false;
    this.run();
  }

  /** A second pause, which `play` and `resume` do not end. */
  pausedOther() {
    this.player.pausedOther = true;
    this.run();
  }

  resumeOther() {
    this.player.pausedOther = false;
    this.run();
  }

  setRate(rate: number) {
    this.player.playbackRate = rate;
  }

  getRate(): number {
    return this.player.playbackRate;
  }

  override $setOnStage(onStage: boolean) {
    super.$setOnStage(onStage);
    this.run();
  }

  /** Moves on by the wall time since the last update. The automatic updates leave a frame set from outside alone. */
  _update(isAutomatic = true, warnsOffStage = true) {
    if (warnsOffStage && !this.isOnStage && (!Browser.antiMiniGame || Browser.isPc)) {
      console.warn('spine 不在渲染树下仍计算，很耗性能!请stop掉', this.parent);
    }
    const now = Browser.now();
    const elapsed = now - this.lastTime;
    this.lastTime = now;
    // The dungeon timer stands still with the main one.
    if (this._paused || timer.scale <= 0 || (isAutomatic && this.isIndexSet)) return;
    this.player.update(elapsed);
    if (!this.isIndexSet) this.showPresent();
    this.run();
  }

  /** Updates happen only while something moves, and time without them is not caught up. */
  private run() {
    const { player } = this;
    const runs = this.isOnStage && player.isPlaying && !this._paused && !player.pausedOther && !this.isIndexSet;
    if (runs === this.isRunning) return;
    this.isRunning = runs;
    this.lastTime = Browser.now();
    if (runs) timer.frameLoop(1, this, this._update, null, true, true);
    else timer.clear(this, this._update);
  }

  private showPresent() {
    const { aniIndex, time } = this.player;
    this.show(this.templet.getFrameIndex(aniIndex, time));
  }

  private show(frame: number) {
    const graphics = this.templet.getFrame(Math.max(this.player.aniIndex, 0), frame);
    if (!graphics) return;
    this.frameIndex = frame;
    this.graphics = graphics;
  }
}
