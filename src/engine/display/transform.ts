/*
 * Turns a sprite's position, scale, rotation, skew, pivot and scroll into a matrix, and uses it to
 * carry points between a sprite and its parent. The rest is arithmetic on bounds: boxes are moved
 * through a matrix, merged, or drawn around a list of x, y pairs.
 */
import { Matrix, Point, Rectangle } from '../core/geometry';
import type { Sprite } from './Sprite';

const RADIANS = Math.PI / 180;

type MatrixParts = Pick<Matrix, 'a' | 'b' | 'c' | 'd' | 'tx' | 'ty'>;

/** Writes the matrix that takes a sprite's content (drawing and children) into its parent. */
export function placeInto<T extends MatrixParts>(matrix: T, sprite: Sprite): T {
  const { _scaleX: scaleX, _scaleY: scaleY, _rotation: rotation, _skewX: skewX, _skewY: skewY } = sprite;
  if (rotation || skewX || skewY) {
    const along = (rotation + skewY) * RADIANS;
    const across = (rotation - skewX) * RADIANS;
    matrix.a = Math.cos(along) * scaleX;
    matrix.b = Math.sin(along) * scaleX;
    matrix.c = -Math.sin(across) * scaleY;
    matrix.d = Math.cos(across) * scaleY;
  } else {
    matrix.a = scaleX;
    matrix.b = 0;
    matrix.c = 0;
    matrix.d = scaleY;
  }
  // The content point at pivot plus scroll offset must land on the sprite's x and y, so its turned
  // and scaled place is subtracted.
  const left = sprite._pivotX + (sprite._scrollRect?.x ?? 0);
  const top = sprite._pivotY + (sprite._scrollRect?.y ?? 0);
  matrix.tx = sprite._x - left * matrix.a - top * matrix.c;
  matrix.ty = sprite._y - left * matrix.b - top * matrix.d;
  return matrix;
}

/**
 * Shared by both conversions below; placeInto overwrites all six parts, so nothing carries over
 * between calls.
 */
const scratch = new Matrix();

export function toParent(sprite: Sprite, point: Point): Point {
  return placeInto(scratch, sprite).apply(point);
}

/** A sprite scaled to nothing gives a point that lies nowhere. */
export function fromParent(sprite: Sprite, point: Point): Point {
  return placeInto(scratch, sprite).invert().apply(point);
}

/** The rectangle around a rectangle that was turned and moved. */
export function movedBounds(box: Rectangle, matrix: Matrix): Rectangle {
  const { a, b, c, d } = matrix;
  const corner = matrix.apply(new Point(box.x, box.y));
  // The two sides as turned vectors; negative parts shift the origin. A quarter turn makes a 10 by
  // 4 box 4 wide and 10 high, starting 4 left of the moved corner.
  const [ax, bx, cy, dy] = [a * box.width, b * box.width, c * box.height, d * box.height];
  return new Rectangle(
    corner.x + Math.min(ax, 0) + Math.min(cy, 0),
    corner.y + Math.min(bx, 0) + Math.min(dy, 0),
    Math.abs(ax) + Math.abs(cy),
    Math.abs(bx) + Math.abs(dy),
  );
}

/** Widens `box` so that it also holds `other`; empty ones count for nothing. */
export function join(box: Rectangle | null, other: Rectangle): Rectangle | null {
  // One positive side is enough, so a flat line still counts.
  if (!(other.width > 0 || other.height > 0)) return box;
  // A copy, because later joins write into `box`.
  if (!box) return other.clone();
  const right = Math.max(box.right, other.right);
  const bottom = Math.max(box.bottom, other.bottom);
  box.x = Math.min(box.x, other.x);
  box.y = Math.min(box.y, other.y);
  box.width = right - box.x;
  box.height = bottom - box.y;
  return box;
}

export function boundsOfPoints(points: ArrayLike<number>, margin = 0): Rectangle {
  if (points.length === 0) return new Rectangle();
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (let i = 0; i < points.length; i += 2) {
    left = Math.min(left, points[i]);
    right = Math.max(right, points[i]);
    top = Math.min(top, points[i + 1]);
    bottom = Math.max(bottom, points[i + 1]);
  }
  // The margin goes on both sides, hence twice in the size.
  return new Rectangle(left - margin, top - margin, right - left + 2 * margin, bottom - top + 2 * margin);
}
