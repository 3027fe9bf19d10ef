import { LangControl } from './LangControl';

export interface CurvePoint {
  x: number;
  y: number;
}

/** A smooth curve through points, from the second of them to the last but one (uniform Catmull-Rom). */
export class DezarSpline {
  /** The point at `t`, 0 to 1; each stretch between two points takes an equal share of it. */
  static sample(points: readonly CurvePoint[], t: number): CurvePoint {
    if (points.length < 4) throw new Error(LangControl.getI18(40007));
    const stretches = points.length - 3;
    const place = Math.min(Math.max(t, 0), 1) * stretches;
    const first = Math.min(Math.floor(place), stretches - 1);
    const [a, b, c, d] = points.slice(first, first + 4);
    const at = (axis: 'x' | 'y') => blend(a[axis], b[axis], c[axis], d[axis], place - first);
    return { x: at('x'), y: at('y') };
  }

  /** Lengthens the list by a mirrored point at each end, so that the curve reaches its first and last point. */
  static calcBeginAndEnd(points: CurvePoint[]): CurvePoint[] {
    const [first, second] = points;
    const [beforeLast, last] = points.slice(-2);
    points.unshift(mirror(second, first));
    points.push(mirror(beforeLast, last));
    return points;
  }

  /** The inner ones of `count` points that divide the curve evenly. */
  static createSplinePoints(points: readonly CurvePoint[], count: number): CurvePoint[] {
    return Array.from({ length: Math.max(count - 2, 0) }, (_, i) => DezarSpline.sample(points, (i + 1) / (count - 1)));
  }
}

/** Where a point lies when it is mirrored through another. */
function mirror(point: CurvePoint, through: CurvePoint): CurvePoint {
  return { x: 2 * through.x - point.x, y: 2 * through.y - point.y };
}

function blend(a: number, b: number, c: number, d: number, t: number): number {
  return 0.5 * ((-a + 3 * b - 3 * c + d) * t ** 3 + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (c - a) * t + 2 * b);
}
