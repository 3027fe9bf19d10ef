import { getFormatDirByNum } from 'com/utils/toolkit/geometry';

/** The tile beside a tile in each map direction: clockwise from up, with rows growing downwards. */
const steps: readonly (readonly [x: number, y: number])[] = [
  [0, -1],
  [1, -1],
  [1, 0],
  [1, 1],
  [0, 1],
  [-1, 1],
  [-1, 0],
  [-1, -1],
];
const down = 4;
const roleAngles = [0, 45, 90, 135, 180, -135, -90, -45];
const fourWayRoleAngles = [45, 45, 135, 135, -135, -135, -45, -45];

type Pair = readonly [x: number, y: number];

/** The map direction by the signs of the differences alone; down for the same tile. */
export function countTileDirection([x1, y1]: Pair, [x2, y2]: Pair): number {
  const [stepX, stepY] = [Math.sign(x2 - x1), Math.sign(y2 - y1)];
  const code = steps.findIndex(([x, y]) => x === stepX && y === stepY);
  return code < 0 ? down : code;
}

/** The map direction in whose eighth of the circle the second point lies; down for the same point. */
export function countDirection(x1: number, y1: number, x2: number, y2: number): number {
  return x1 === x2 && y1 === y2 ? down : (eighth(x1, y1, x2, y2) + 2) % 8;
}

/** The same with codes of its own: counter-clockwise from the right, which also stands for the same point. */
export function countAngleDirection(from: { x: number; y: number }, to: { x: number; y: number }): number {
  return (8 - eighth(from.x, from.y, to.x, to.y)) % 8;
}

/** Clockwise from the right, 0 to 7. */
function eighth(x1: number, y1: number, x2: number, y2: number): number {
  return (Math.round(Math.atan2(y2 - y1, x2 - x1) / (Math.PI / 4)) + 8) % 8;
}

export function countDirectionAddtion(code: number): readonly [x: number, y: number] {
  return steps[code] ?? [0, 0];
}

/** Steps of 45 degrees between two map directions. */
export function countAngleOfDir(a: number, b: number): number {
  const difference = Math.abs(a - b);
  return difference > 4 ? 8 - difference : difference;
}

/** Degrees clockwise from up, -180 to 180. */
export function mapDirect2RoleDir(code: number): number | undefined {
  return roleAngles[code];
}
export function mapDirect3RoleDir(code: number): number | undefined {
  return fourWayRoleAngles[code];
}

/** The nearest of eight or four role angles. */
export function getFormatDir(angle: number, isEightWay = false): number {
  return getFormatDirByNum(angle, isEightWay ? 5 : 2);
}
export function roleDir2MapDirect(angle: number): number {
  return (getFormatDir(angle, true) / 45 + 8) % 8;
}
