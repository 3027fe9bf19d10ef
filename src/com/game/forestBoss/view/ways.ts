import type { Path, Tile } from 'com/ai/utils/path/AStarH';
import { MapUtils } from 'com/ai/utils/path/MapUtils';
import { coo2Tile, tileSize } from 'com/ai/utils/path/tiles';
import { MapObj } from 'com/game/map/model/MapObj';
import type { Place } from 'com/utils/toolkit/geometry';

// Where an avatar can go on the present map.

export function tileOf({ x, y }: Place): Tile {
  return [coo2Tile(x), coo2Tile(y)];
}

/** The goal, or the last free point on the way there; null when that is where the walker stands. */
export function nearestFreePlace(from: Place, goal: Place): Place | null {
  if (MapObj.ins.canWalkByCoo(goal.x, goal.y)) return goal;
  const nearest = MapObj.ins.getNearestWalkPointByCoo(from.x, from.y, goal.x, goal.y);
  return nearest.x === from.x && nearest.y === from.y ? null : nearest;
}

/** The tiles of a way around the obstacles, from the first one; none when there is no way. */
export function searchWay(from: Tile, to: Tile, range: number): Path {
  return MapUtils.findPath(MapObj.ins.data?.tileByteArrays, ...from, ...to, range) ?? [];
}

/** Where a step at that angle ends. At a wall it slides along one axis; where neither is free, it is shortened. */
export function stepAlong({ x, y }: Place, angle: number, length: number): Place {
  for (let step = length; step > 0; step -= tileSize) {
    const [dx, dy] = [step * Math.cos(angle), step * Math.sin(angle)];
    const free = [
      { x: x + dx, y: y + dy },
      { x: x + step * signOf(dx), y },
      { x, y: y + step * signOf(dy) },
    ].find((place) => MapObj.ins.canWalkByCoo(place.x, place.y));
    if (free) return free;
  }
  return { x, y };
}

/** The cosine of a right angle is not quite 0, and must not send a walker sideways. */
function signOf(part: number): number {
  return Math.abs(part) < 1e-9 ? 0 : Math.sign(part);
}
