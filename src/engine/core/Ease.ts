/** The value at `time` of a change from `begin` by `change` that lasts `duration`. */
export type EaseFunction = (time: number, begin: number, change: number, duration: number) => number;

/** Progress from 0 to 1 as a function of time from 0 to 1, slow at its beginning. */
type Curve = (t: number) => number;

const OVERSHOOT = 1.70158;
const ELASTIC_PERIOD = 0.3;

const sine: Curve = (t) => 1 - Math.cos((t * Math.PI) / 2);
const cubic: Curve = (t) => t ** 3;
/**
 * Below zero until t reaches overshoot / (overshoot + 1), so the value first backs away from its
 * target; 1.70158 gives a dip of about 0.1 near t = 0.42.
 */
const back =
  (overshoot: number): Curve =>
  (t) =>
    t * t * ((overshoot + 1) * t - overshoot);
/**
 * The ends return t itself because the formula does not quite reach 0 at t = 0.
 */
const elastic =
  (period: number): Curve =>
  (t) =>
    t <= 0 || t >= 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin(((t - 1 - period / 4) * 2 * Math.PI) / period);

/**
 * Four parabolas in the mirrored time u, each touching 0 where it meets the next; t = 0.5 takes
 * the second and gives 0.234375.
 */
const bounce: Curve = (t) => {
  const u = 1 - t;
  if (u < 1 / 2.75) return 1 - 7.5625 * u ** 2;
  if (u < 2 / 2.75) return 0.25 - 7.5625 * (u - 1.5 / 2.75) ** 2;
  if (u < 2.5 / 2.75) return 0.0625 - 7.5625 * (u - 2.25 / 2.75) ** 2;
  return 0.015625 - 7.5625 * (u - 2.625 / 2.75) ** 2;
};

/**
 * Time is not clamped, and duration must not be 0.
 */
const easeIn =
  (curve: Curve): EaseFunction =>
  (time, begin, change, duration) =>
    begin + change * curve(time / duration);

/**
 * Mirrors the curve in time and value: cubic at half time gives 1 - 0.125 = 0.875.
 */
const easeOut =
  (curve: Curve): EaseFunction =>
  (time, begin, change, duration) =>
    begin + change * (1 - curve(1 - time / duration));

const easeInOut =
  (curve: Curve): EaseFunction =>
  (time, begin, change, duration) => {
    // Runs from 0 to 2; the halves join at t = 1, where curve(1) = 1 gives half the change.
    const t = (2 * time) / duration;
    return begin + (change / 2) * (t < 1 ? curve(t) : 2 - curve(2 - t));
  };

/** The standard easing equations. */
export const Ease = {
  linearNone: ((time, begin, change, duration) => begin + (change * time) / duration) as EaseFunction,
  sineIn: easeIn(sine),
  sineOut: easeOut(sine),
  sineInOut: easeInOut(sine),
  cubicIn: easeIn(cubic),
  cubicOut: easeOut(cubic),
  cubicInOut: easeInOut(cubic),
  backIn: easeIn(back(OVERSHOOT)),
  backOut: easeOut(back(OVERSHOOT)),
  backInOut: easeInOut(back(OVERSHOOT * 1.525)),
  elasticIn: easeIn(elastic(ELASTIC_PERIOD)),
  elasticOut: easeOut(elastic(ELASTIC_PERIOD)),
  elasticInOut: easeInOut(elastic(ELASTIC_PERIOD * 1.5)),
  bounceIn: easeIn(bounce),
  bounceOut: easeOut(bounce),
  bounceInOut: easeInOut(bounce),
};
