const RADIANS = Math.PI / 180;

/** Enough corners that no edge lies more than an eighth of a pixel inside the true arc. */
function stepsOf(radius: number, angle: number): number {
  const step = 2 * Math.acos(Math.max(0, 1 - 0.125 / Math.max(radius, 1)));
  return Math.max(2, Math.ceil(angle / step));
}

export function circle(x: number, y: number, radius: number): number[] {
  // Whole quarters: the circle then reaches its full radius on all four sides.
  const steps = Math.max(2, Math.ceil(stepsOf(Math.abs(radius), 2 * Math.PI) / 4)) * 4;
  const points: number[] = [];
  for (let i = 0; i < steps; i++) {
    const angle = (2 * Math.PI * i) / steps;
    points.push(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
  }
  return points;
}

/** A slice from its centre on, clockwise between the two angles in degrees. */
export function sector(x: number, y: number, radius: number, startAngle: number, endAngle: number): number[] {
  const start = startAngle * RADIANS;
  const sweep = Math.min(endAngle - startAngle, 360) * RADIANS;
  if (!(sweep > 0)) return [];
  const steps = stepsOf(Math.abs(radius), sweep);
  const points = [x, y];
  for (let i = 0; i <= steps; i++) {
    const angle = start + (sweep * i) / steps;
    points.push(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
  }
  return points;
}

/** Whether a point lies inside an outline: a ray from it crosses the edges an odd number of times. */
export function insideOutline(points: readonly number[], x: number, y: number): boolean {
  let inside = false;
  for (let i = 0, j = points.length - 2; i < points.length; j = i, i += 2) {
    const [x1, y1, x2, y2] = [points[i], points[i + 1], points[j], points[j + 1]];
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
  }
  return inside;
}
