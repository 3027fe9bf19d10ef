import { type EaseFunction, Handler, Tween } from 'engine';

export const s_Tween_Power_Function = { linear: 0, sine: 1 };
export const s_Tween_Type = { In: 0, Out: 1, InOut: 2 };

type Values = Record<string, any>;

/**
 * Moves a target to and fro between two sets of values, leg after leg, for as long as it is shown; -1 legs never end.
 * Without `isPingPong` each leg starts over. What is missing of `from` and `to` is taken from the target.
 */
export function playTween(
  target: Values,
  from: Values | null,
  to: Values | null,
  duration: number,
  legs = 1,
  isPingPong = true,
  ease: EaseFunction | null = null,
  complete: Handler | null = null,
  backDuration = 0,
  backAlpha = 1,
  delay = 0,
) {
  const begin = from ?? valuesOf(target, to);
  const end = to ?? valuesOf(target, from);
  let leg = 0;
  const next = () => {
    if (target.isOnStage === false) return Tween.clearAll(target);
    leg++;
    if (legs !== -1 && leg > legs) {
      Tween.clearAll(target);
      complete?.run();
      return;
    }
    const isBack = isPingPong && leg % 2 === 0;
    if (!isPingPong) Object.assign(target, begin);
    target.alpha = isBack ? backAlpha : 1;
    const time = isBack && backDuration > 0 ? backDuration : duration;
    const wait = isPingPong && !isBack ? delay : 0;
    Tween.to(target, isBack ? begin : end, time, ease, Handler.create(null, next), wait, true);
  };
  Tween.clearAll(target);
  Object.assign(target, begin);
  next();
}

/** The target's present values of the keys of another record. */
function valuesOf(target: Values, keys: Values | null): Values {
  return Object.fromEntries(Object.keys(keys ?? {}).map((key) => [key, target[key]]));
}

/** Eases a share of 0 to 1; the power is that of a polynomial, or one of the named curves. */
export function tweenSpeed(t: number, type: number, power: number): number {
  const share = Math.min(Math.max(t, 0), 1);
  if (power < 0) {
    console.error(`插值函数错误，未知的power:${power}`);
    return share;
  }
  if (type < 0 || type > 2) {
    console.error(`插值函数错误，未知的type:${type}`);
    return share;
  }
  const curve = (x: number) => (power === s_Tween_Power_Function.sine ? 1 - Math.cos((x * Math.PI) / 2) : x ** power);
  if (power === s_Tween_Power_Function.linear) return share;
  if (type === s_Tween_Type.In) return curve(share);
  if (type === s_Tween_Type.Out) return 1 - curve(1 - share);
  return share < 0.5 ? curve(2 * share) / 2 : 1 - curve(2 - 2 * share) / 2;
}

export function tweenNumber(t: number, from: number, to: number): number {
  return from + (to - from) * t;
}

export interface Damping {
  current: number;
  target: number;
  currentVelocity?: number;
  /** About how many seconds the way takes. */
  smoothTime?: number;
  maxSpeed?: number;
  /** Seconds since the last step. */
  deltaTime: number;
}

/** One step of a critically damped spring, which reaches its target without swinging. */
export function SmoothDamp(state: Damping) {
  const { current, target, deltaTime } = state;
  const smoothTime = Math.max(0.0001, state.smoothTime || 0.3);
  const furthest = (state.maxSpeed || 99_999_999) * smoothTime;
  const omega = 2 / smoothTime;
  const x = omega * deltaTime;
  const decay = 1 / (1 + x + 0.48 * x ** 2 + 0.235 * x ** 3);
  const change = Math.min(Math.max(current - target, -furthest), furthest);
  const velocity = state.currentVelocity ?? 0;
  const push = (velocity + omega * change) * deltaTime;
  const next = current - change + (change + push) * decay;
  const isPast = target - current > 0 === next > target;
  state.current = isPast ? target : next;
  state.currentVelocity = isPast ? 0 : (velocity - omega * push) * decay;
}
