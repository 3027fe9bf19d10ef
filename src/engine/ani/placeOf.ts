import { Matrix } from '../core/geometry';

const RADIANS = Math.PI / 180;

/** Scales, turns (degrees, clockwise) and then moves. */
export function placeOf(x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1): Matrix {
  const cos = Math.cos(rotation * RADIANS);
  const sin = Math.sin(rotation * RADIANS);
  return new Matrix(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y);
}

/** Places a picture of this size by its centre. */
export function centred(width: number, height: number, place: Matrix): Matrix {
  return new Matrix(1, 0, 0, 1, -width / 2, -height / 2).append(place);
}
