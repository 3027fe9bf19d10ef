interface PathPoint {
  x: number;
  y: number;
}

/** Points along a Bézier curve with any number of control points. */
export class BezierPath {
  /** `count` points from the first control point to the last. */
  static createBezierPoints(controls: readonly PathPoint[], count: number): PathPoint[] {
    const inner = Array.from({ length: Math.max(count - 2, 0) }, (_, i) =>
      BezierPath.multiPointBezier(controls, (i + 1) / (count - 1)),
    );
    return [controls[0], ...inner, controls[controls.length - 1]];
  }

  /** The point at `t`, from 0 to 1. */
  static multiPointBezier(controls: readonly PathPoint[], t: number): PathPoint {
    const degree = controls.length - 1;
    const point = { x: 0, y: 0 };
    controls.forEach(({ x, y }, i) => {
      const weight = BezierPath.erxiangshi(degree, i) * (1 - t) ** (degree - i) * t ** i;
      point.x += x * weight;
      point.y += y * weight;
    });
    return point;
  }

  /** In how many ways k of n things can be chosen. */
  static erxiangshi(n: number, k: number): number {
    let ways = 1;
    for (let i = 0; i < k; i++) ways = (ways * (n - i)) / (i + 1);
    return ways;
  }
}
