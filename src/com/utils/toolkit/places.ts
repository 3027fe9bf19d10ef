import { coo2Tile, tile2Coo, tileSize } from 'com/ai/utils/path/tiles';
import { MapObj } from 'com/game/map/model/MapObj';
import { Point } from 'engine';
import { distanceSQ, getRandomInt, type Place, randomNear } from './geometry';

const mostRings = 12;
const mostSquares = 10;

/** Of the tile centres around (x, y) the one nearest to (x0, y0); (x0, y0) itself when none will do. */
export function getAroundPoint(x0: number, y0: number, x: number, y: number, isWalkable: boolean): Point {
  const column = coo2Tile(x);
  const row = coo2Tile(y);
  for (let rings = 1; rings <= mostRings; rings++) {
    const reach = (rings * tileSize) ** 2;
    let best: Point | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (let tileX = column - rings; tileX <= column + rings; tileX++) {
      for (let tileY = row - rings; tileY <= row + rings; tileY++) {
        const centre = new Point(tile2Coo(tileX), tile2Coo(tileY));
        if (distanceSQ(centre.x, centre.y, x, y) > reach) continue;
        if (isWalkable && !MapObj.ins.canWalkByCoo(centre.x, centre.y)) continue;
        const away = distanceSQ(centre.x, centre.y, x0, y0);
        if (away >= least) continue;
        least = away;
        best = centre;
      }
    }
    if (best) return best;
  }
  return new Point(x0, y0);
}

/** As many tiles on or around the given ones, drawn at random from squares that grow; obstacles are left out. */
export function getRandomPosListAround(count: number, points: readonly Place[] | null | undefined): Place[] {
  if (!points?.length) {
    console.log('没有找到配置怪物点');
    return [];
  }
  const seen = new Set<string>();
  const chosen: Place[] = [];
  for (let reach = 0; reach < mostSquares; reach++) {
    const candidates = reach === 0 ? [...points] : squaresAround(points, reach, seen);
    for (let draws = Math.ceil(candidates.length / 2); draws > 0; draws--) {
      if (chosen.length >= count) return chosen;
      const [place] = candidates.splice(getRandomInt(0, candidates.length - 1), 1);
      seen.add(keyOf(place));
      if (!MapObj.ins.isObstacle(place.x, place.y)) chosen.push(place);
    }
  }
  while (chosen.length < count) chosen.push(points[getRandomInt(0, points.length - 1)]);
  return chosen;
}

/** The tiles at this distance from each point that nobody has seen yet; top and bottom rows first. */
function squaresAround(points: readonly Place[], reach: number, seen: Set<string>): Place[] {
  const found: Place[] = [];
  const add = (x: number, y: number) => {
    const place = { x, y };
    const key = keyOf(place);
    if (seen.has(key)) return;
    seen.add(key);
    found.push(place);
  };
  for (const { x, y } of points) {
    for (let dx = -reach; dx <= reach; dx++) {
      add(x + dx, y - reach);
      add(x + dx, y + reach);
    }
    for (let dy = 1 - reach; dy < reach; dy++) {
      add(x - reach, y + dy);
      add(x + reach, y + dy);
    }
  }
  return found;
}

function keyOf({ x, y }: Place): string {
  return `${x}_${y}`;
}

/** A free tile near another one. Callers that leave the flag set get the place they gave. */
export function getRandomPosAround(position: Place, length = 1, spread = 2, isFixed = true): Place {
  const isFree = (x: number, y: number) => !MapObj.ins.isObstacle(x, y);
  return (isFixed ? undefined : randomNear(position, length, spread, isFree)) ?? position;
}
