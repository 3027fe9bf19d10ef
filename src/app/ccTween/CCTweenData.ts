import { Ease, type EaseFunction, type Method } from 'engine';

export const Linear = { linear: Ease.linearNone, ease: Ease.linearNone };

/** End values by property, and the settings of the step. */
export interface StepProps {
  /** Of the properties named beside it. */
  ease?: EaseFunction;
  duration?: number;
  call?: Method;
  thisObj?: unknown;
  args?: unknown;
  isCall?: unknown;
  [property: string]: unknown;
}

/** Keys that are no properties of the target. */
export const keyData = { duration: true, call: true, thisObj: true, args: true, isCall: true, ease: 'ease' };

/** One step of a chain: moves properties for a while, then calls a function. */
export class CCTweenData {
  private static cemetery: CCTweenData[] = [];

  /** Milliseconds spent in the step. */
  time = 0;
  duration = 0;
  call: Method | null = null;
  thisObj: unknown = null;
  args: unknown = null;
  isCalled = false;
  readonly props: string[] = [];
  readonly begins: any[] = [];
  readonly ends: any[] = [];
  readonly ease: EaseFunction[] = [];

  static create(): CCTweenData {
    return CCTweenData.cemetery.pop() ?? new CCTweenData();
  }

  add(props: StepProps) {
    for (const [name, end] of Object.entries(props)) {
      if (Object.hasOwn(keyData, name)) continue;
      this.props.push(name);
      this.ends.push(end);
      this.ease.push(props.ease ?? Linear.ease);
    }
    this.duration = props.duration ?? this.duration;
    this.call = props.call ?? this.call;
    this.thisObj = props.thisObj ?? this.thisObj;
    this.args = props.args ?? this.args;
  }

  /** Moves the target on; true once it has its end values. */
  advance(target: any, elapsed: number): boolean {
    const { duration, props, begins, ends, ease } = this;
    if (this.time === 0) for (let i = 0; i < props.length; i++) begins[i] = target[props[i]];
    this.time += elapsed;
    const { time } = this;
    if (time >= duration) {
      this.finish(target);
      return true;
    }
    for (let i = 0; i < props.length; i++) target[props[i]] = ease[i](time, begins[i], ends[i] - begins[i], duration);
    return false;
  }

  finish(target: any) {
    for (let i = 0; i < this.props.length; i++) target[this.props[i]] = this.ends[i];
  }

  runCall(target: unknown) {
    if (!this.call || this.isCalled) return;
    this.isCalled = true;
    this.call.call(this.thisObj, target, this.args);
  }

  destroy() {
    this.time = this.duration = 0;
    this.call = this.thisObj = this.args = null;
    this.isCalled = false;
    this.props.length = this.begins.length = this.ends.length = this.ease.length = 0;
    CCTweenData.cemetery.push(this);
  }
}
