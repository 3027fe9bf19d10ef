import { type CurvePoint, DezarSpline } from 'app';
import { Lan } from 'com/lan/Lan';

/** A smooth curve through points, from the second of them to the last but one. */
export class Spline {
  static calcBeginAndEnd = DezarSpline.calcBeginAndEnd;

  /** The point at `t`, from 0 to 1. */
  static sample(points: readonly CurvePoint[], t: number): CurvePoint {
    if (points.length < 4) throw new Error(Lan.getLan(10006));
    return DezarSpline.sample(points, t);
  }

  /** The inner ones of `count` points that divide the curve evenly. */
  static createSplinePoints(points: readonly CurvePoint[], count: number): CurvePoint[] {
    return Array.from({ length: Math.max(count - 2, 0) }, (_, i) => Spline.sample(points, (i + 1) / (count - 1)));
  }
}
