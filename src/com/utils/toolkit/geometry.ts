import { AppToolKit } from 'app';
import { Point } from 'engine';

// Positions are pixels with y growing downwards; angles are degrees unless a name says otherwise.

export interface Place {
  x: number;
  y: number;
}

/** Role models that some of their actions show from five sides. */
export const fivePath: Readonly<Record<number, readonly string[]>> = {
  1001: ['act03', 'act04', 'act16'],
  1003: ['act03', 'act04', 'act16'],
  2002: ['act03', 'act04', 'act16', 'act3001', 'act3009'],
  2003: ['act03', 'act04', 'act16', 'act3001', 'act3009'],
  3002: ['act02', 'act05', 'act100', 'act101', 'act102', 'act103'],
  3003: ['act03', 'act04', 'act05', 'act06', 'act16'],
};

export const { distance, distanceSQ, getAngle, getAngleDir, getFormatDirByNum } = AppToolKit;

/** The nearest direction in which a role's action is drawn. */
export function getFormatDir(angle: number, action: string, model: number): number {
  if (model > 0 && fivePath[model]?.includes(action)) return getFormatDirByNum(angle, 5);
  return Math.abs(angle) === 180 ? angle : getFormatDirByNum(angle, 2);
}

/** Frame animations are drawn for their direction as it is. */
export function getTargetAnglt(angle: number): number {
  return angle;
}

/** The point at a distance in a direction given in radians. */
export function getPointBaskByAngle(length: number, x: number, y: number, radians: number): Point {
  return new Point(x + length * Math.cos(radians), y + length * Math.sin(radians));
}

/** The point that lies the distance behind the second place, seen from the first. */
export function getPointBackPoint(length: number, x1: number, y1: number, x2: number, y2: number): Point {
  return pointTowards(length, x2, y2, x2 - x1, y2 - y1);
}

/** The point that lies the distance from the first place towards the second. */
export function getPointForwardPoint(length: number, x1: number, y1: number, x2: number, y2: number): Point {
  return pointTowards(length, x1, y1, x2 - x1, y2 - y1);
}

function pointTowards(length: number, x: number, y: number, dx: number, dy: number): Point {
  const share = length / (Math.sqrt(dx * dx + dy * dy) || Number.POSITIVE_INFINITY);
  return new Point(x + dx * share, y + dy * share);
}

/** Counts the edges to the right of the point: an odd number means inside. */
export function isInPolygon(point: Place, vertices: readonly (readonly number[])[]): boolean {
  let isInside = false;
  vertices.forEach(([x1, y1], i) => {
    const [x2, y2] = vertices[(i + 1) % vertices.length];
    if (point.y < Math.min(y1, y2) || point.y >= Math.max(y1, y2)) return;
    if (((point.y - y1) * (x2 - x1)) / (y2 - y1) + x1 > point.x) isInside = !isInside;
  });
  return isInside;
}

/** A whole number from min to max. */
export function getRandomInt(min: number, max: number): number {
  return Math.floor(Math.random() * (max - min + 1)) + min;
}

/** Walks from the second place back to the first, pixel by pixel, to where the test holds; else the first place. */
export function nearestOnLine(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  isFree: (x: number, y: number) => boolean,
): Point {
  const angle = Math.atan2(y2 - y1, x2 - x1);
  for (let length = distance(x1, y1, x2, y2); length > 0; length--) {
    const point = getPointBaskByAngle(length, x1, y1, angle);
    if (isFree(point.x, point.y)) return point;
  }
  return new Point(x1, y1);
}

/** A free place that lies `length` to `length + spread - 1` away on both axes, if a hundred draws find one. */
export function randomNear(
  { x, y }: Place,
  length: number,
  spread: number,
  isFree: (x: number, y: number) => boolean,
): Point | undefined {
  const shift = () => (Math.random() < 0.5 ? -1 : 1) * (length + getRandomInt(0, spread - 1));
  for (let draw = 0; draw < 100; draw++) {
    const point = new Point(x + shift(), y + shift());
    if (isFree(point.x, point.y)) return point;
  }
}
