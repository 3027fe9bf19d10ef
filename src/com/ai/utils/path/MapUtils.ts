import { distance, nearestOnLine } from 'com/utils/toolkit/geometry';
import { type ByteBuffer, type Point, single } from 'engine';
import { APath } from './APath';
import type { Path, Tile } from './AStarH';
import * as directions from './directions';
import { coo2Tile, flagsOf, sizeOf, tile2Coo, tileSize } from './tiles';

type Tiles = ByteBuffer | null | undefined;

/** Ways, places and directions on a map of tiles. */
export class MapUtils {
  static readonly GRID_BORDER = tileSize;

  static coo2Tile = coo2Tile;
  static tile2Coo = tile2Coo;

  static countTileDirection = directions.countTileDirection;
  static countDirection = directions.countDirection;
  static countAngleDirection = directions.countAngleDirection;
  static countDirectionAddtion = directions.countDirectionAddtion;
  static countAngleOfDir = directions.countAngleOfDir;
  static mapDirect2RoleDir = directions.mapDirect2RoleDir;
  static mapDirect3RoleDir = directions.mapDirect3RoleDir;
  static getFormatDir = directions.getFormatDir;
  static roleDir2MapDirect = directions.roleDir2MapDirect;

  /** One for all callers; each call gives it their tiles. */
  static get aPath(): APath {
    return single(APath);
  }

  /** The points of a way from tile to tile, which ends the stop distance before the target. */
  static findPath(
    tiles: Tiles,
    startX: number,
    startY: number,
    endX: number,
    endY: number,
    stop = 0,
    limit = 0,
  ): Path | null {
    if (!tiles) return null;
    MapUtils.aPath.tiles = tiles;
    return MapUtils.aPath.findPath(startX, startY, endX, endY, stop, limit);
  }

  static canPath(tiles: Tiles, x: number, y: number): boolean | null {
    if (!tiles) return null;
    MapUtils.aPath.tiles = tiles;
    return MapUtils.aPath.canPath(x, y);
  }

  static tile2CooXY([x, y]: Tile): [x: number, y: number] {
    return [tile2Coo(x), tile2Coo(y)];
  }
  static countDistance([x1, y1]: readonly number[], [x2, y2]: readonly number[]): number {
    return distance(x1, y1, x2, y2);
  }

  /** Stricter than the search: a tile with any mark at all is not free. */
  static canWalkByCoo(x: number, y: number, tiles: Tiles): boolean {
    if (!tiles) return false;
    const [width, height] = sizeOf(tiles);
    const [tileX, tileY] = [coo2Tile(x), coo2Tile(y)];
    const isInside = tileX >= 0 && tileX < width && tileY >= 0 && tileY < height;
    return isInside && flagsOf(tiles, width, tileX, tileY) === 0;
  }

  /** The free pixel nearest to the second one on the way from the first. */
  static getNearestWalkPointByCoo(x1: number, y1: number, x2: number, y2: number, tiles: Tiles): Point {
    return nearestOnLine(x1, y1, x2, y2, (x, y) => MapUtils.canWalkByCoo(x, y, tiles));
  }
}
