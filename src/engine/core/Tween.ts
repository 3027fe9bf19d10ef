import { Ease, type EaseFunction } from './Ease';
import { guard } from './fault';
import type { Handler } from './Handler';
import { Timer, timer } from './Timer';

/** End values by property, and optionally the settings of the tween. */
export interface TweenProps {
  ease?: EaseFunction | null;
  complete?: Handler | null;
  /** Runs after every step, so it must be reusable. */
  update?: Handler | null;
  [property: string]: unknown;
}

interface Move {
  key: string;
  begin: number;
  end: number;
}

const SETTINGS = new Set(['ease', 'complete', 'update']);

/** Moves numeric properties of an object over time, on the clock of one timer. */
export class Tween {
  /** The running tweens of each target. */
  static tweenMap = new Map<object, Tween[]>();

  private target: any = null;
  private props: TweenProps = {};
  private isFrom = false;
  private duration = 0;
  private delay = 0;
  private ease: EaseFunction = Ease.linearNone;
  private onComplete: Handler | null = null;
  private onUpdate: Handler | null = null;
  private timer = timer;
  private startTime = 0;
  /** Time used when it was paused, below 0 inside the delay; null while it runs. */
  private pausedAt: number | null = null;
  /** What moves; null until the delay is over. */
  private moves: Move[] | null = null;

  /**
   * Moves the target to the given values. Ended tweens are never used again, whatever `pooled` says:
   * a reference kept too long must not stop somebody else's tween.
   */
  static to(
    target: object | null | undefined,
    props: TweenProps,
    duration: number,
    ease: EaseFunction | null = null,
    complete: Handler | null = null,
    delay = 0,
    cover = false,
    _pooled = true,
    timerType = 1,
  ): Tween | null {
    return new Tween().to(target, props, duration, ease, complete, delay, cover, timerType);
  }

  /** Moves the target from the given values to its present ones. */
  static from(
    target: object | null | undefined,
    props: TweenProps,
    duration: number,
    ease: EaseFunction | null = null,
    complete: Handler | null = null,
    delay = 0,
    cover = false,
    _pooled = true,
    timerType = 1,
  ): Tween | null {
    return new Tween().from(target, props, duration, ease, complete, delay, cover, timerType);
  }

  /** Stops all tweens of a target where they are. */
  static clearAll(target: object | null | undefined) {
    if (!target) return;
    for (const tween of [...(Tween.tweenMap.get(target) ?? [])]) tween.clear();
  }

  static clear(tween: Tween | null | undefined) {
    tween?.clear();
  }

  to(
    target: object | null | undefined,
    props: TweenProps,
    duration: number,
    ease: EaseFunction | null = null,
    complete: Handler | null = null,
    delay = 0,
    cover = false,
    timerType = 1,
  ): this | null {
    return this.create(target, props, duration, ease, complete, delay, cover, timerType, false);
  }

  from(
    target: object | null | undefined,
    props: TweenProps,
    duration: number,
    ease: EaseFunction | null = null,
    complete: Handler | null = null,
    delay = 0,
    cover = false,
    timerType = 1,
  ): this | null {
    return this.create(target, props, duration, ease, complete, delay, cover, timerType, true);
  }

  /** Jumps to a share of the duration, from 0 to 1. */
  set progress(share: number) {
    const used = share * this.duration;
    if (this.pausedAt !== null) this.pausedAt = used;
    else this.setStartTime(this.timer.currTimer - this.delay - used);
  }

  /** Moves the start, delay included, to this time of the tween's timer. */
  setStartTime(time: number) {
    this.startTime = time;
    if (this.target && this.pausedAt === null) this.schedule();
  }

  pause() {
    if (!this.target || this.pausedAt !== null) return;
    this.pausedAt = this.elapsed;
    this.unschedule();
  }

  resume() {
    if (!this.target || this.pausedAt === null) return;
    this.startTime = this.timer.currTimer - this.delay - this.pausedAt;
    this.pausedAt = null;
    this.schedule();
  }

  /** Starts over from the begin values, without waiting for the delay again. */
  restart() {
    if (!this.target) return;
    for (const { key, begin } of this.moves ?? []) this.target[key] = begin;
    this.pausedAt = null;
    this.startTime = this.timer.currTimer - this.delay;
    this.schedule();
  }

  /** Jumps to the end values and runs the callbacks. */
  complete() {
    const { target, onComplete } = this;
    if (!target) return;
    if (target.destroyed) {
      this.clear();
      return;
    }
    for (const { key, end } of this.begin()) target[key] = end;
    this.runUpdate();
    if (!this.target) return;
    this.clear();
    onComplete?.run();
  }

  /** Stops without end values or callbacks. */
  clear() {
    const { target } = this;
    if (!target) return;
    this.unschedule();
    const tweens = Tween.tweenMap.get(target)!.filter((tween) => tween !== this);
    if (tweens.length) Tween.tweenMap.set(target, tweens);
    else Tween.tweenMap.delete(target);
    this.target = null;
    this.props = {};
    this.onComplete = null;
    this.onUpdate = null;
    this.moves = null;
    this.pausedAt = null;
  }

  private get elapsed(): number {
    return this.timer.currTimer - this.startTime - this.delay;
  }

  private create(
    target: object | null | undefined,
    props: TweenProps,
    duration: number,
    ease: EaseFunction | null,
    complete: Handler | null,
    delay: number,
    cover: boolean,
    timerType: number,
    isFrom: boolean,
  ): this | null {
    if (!target) {
      console.error('Tween:target is null');
      return null;
    }
    this.clear();
    if (cover) Tween.clearAll(target);
    this.target = target;
    this.props = props;
    this.isFrom = isFrom;
    this.duration = duration;
    this.delay = delay;
    this.ease = ease ?? props.ease ?? Ease.linearNone;
    this.onComplete = complete ?? props.complete ?? null;
    this.onUpdate = props.update ?? null;
    if (this.onUpdate?.once) console.error('严重错误，Tween传进来的update函数会调用多次，Handler不能为once');
    this.timer = Timer.getTimerByType(timerType) ?? timer;
    this.startTime = this.timer.currTimer;
    const tweens = Tween.tweenMap.get(target);
    if (tweens) tweens.push(this);
    else Tween.tweenMap.set(target, [this]);
    this.schedule();
    return this;
  }

  /** Waits out the delay, then steps in every frame. */
  private schedule() {
    this.unschedule();
    const wait = -this.elapsed;
    if (wait > 0 && !this.moves) {
      this.timer.once(wait, this, this.schedule);
      return;
    }
    if (this.target.destroyed) {
      this.clear();
      return;
    }
    this.begin();
    this.timer.frameLoop(1, this, this.step);
  }

  private unschedule() {
    this.timer.clear(this, this.schedule);
    this.timer.clear(this, this.step);
  }

  /** Reads the begin values, once. */
  private begin(): Move[] {
    if (this.moves) return this.moves;
    const { target, props, isFrom } = this;
    this.moves = [];
    for (const key in props) {
      const present = target[key];
      const given = Number(props[key]);
      if (SETTINGS.has(key) || typeof present !== 'number' || Number.isNaN(given)) continue;
      this.moves.push(isFrom ? { key, begin: given, end: present } : { key, begin: present, end: given });
      if (isFrom) target[key] = given;
    }
    return this.moves;
  }

  private step() {
    const { target, elapsed, duration, ease } = this;
    if (target.destroyed) {
      this.clear();
      return;
    }
    if (elapsed < 0) return;
    if (elapsed >= duration) {
      this.complete();
      return;
    }
    for (const { key, begin, end } of this.moves!) target[key] = ease(elapsed, begin, end - begin, duration);
    this.runUpdate();
  }

  /** A one-shot record runs once only; by the next step it may serve somebody else. */
  private runUpdate() {
    const { onUpdate } = this;
    if (onUpdate?.once) this.onUpdate = null;
    guard(() => onUpdate?.run());
  }
}
