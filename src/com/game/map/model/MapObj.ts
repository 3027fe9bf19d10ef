import { coo2Tile, DYNAMIC_OBSTACLE, flagsOf, OBSTACLE, SAFE, SEE_THROUGH } from 'com/ai/utils/path/tiles';
import { nearestOnLine, type Place, randomNear } from 'com/utils/toolkit/geometry';
import { type ByteBuffer, Point, single } from 'engine';

export interface MapGrid {
  /** Size in tiles. */
  gridW: number;
  gridH: number;
  gridWMax: number;
  gridHMax: number;
  /** Width and height, then a byte for each tile, row by row. */
  tileByteArrays: ByteBuffer;
}

/** Where one can walk on the present map. Without a grid every tile is an obstacle. */
export class MapObj {
  static get ins() {
    return single(MapObj);
  }
  static getCityinsance(): MapObj {
    return single(CityMapObj);
  }

  data: MapGrid | null = null;

  hasGrid(x: number, y: number): boolean {
    if (!this.data || x < 0 || y < 0) return false;
    const { gridW, gridH, gridWMax, gridHMax } = this.data;
    return x < Math.min(gridW, gridWMax) && y < Math.min(gridH, gridHMax);
  }

  getStat(x: number, y: number, isChecked = true): number {
    if (isChecked && !this.hasGrid(x, y)) {
      console.log('访问了不存在的点');
      return OBSTACLE;
    }
    return this.data ? flagsOf(this.data.tileByteArrays, this.data.gridW, x, y) : OBSTACLE;
  }

  isSafe(x: number, y: number): boolean {
    return this.hasGrid(x, y) && this.has(x, y, SAFE);
  }
  isAlpha(x: number, y: number): boolean {
    return this.hasGrid(x, y) && this.has(x, y, SEE_THROUGH);
  }
  isObstacle(x: number, y: number): boolean {
    return !this.canPass(x, y);
  }
  isSimpleObstacle(x: number, y: number): boolean {
    return !this.hasGrid(x, y) || this.has(x, y, OBSTACLE);
  }
  isDynamicObstacle(x: number, y: number): boolean {
    return !this.hasGrid(x, y) || this.has(x, y, DYNAMIC_OBSTACLE);
  }
  canPass(x: number, y: number): boolean {
    if (!this.hasGrid(x, y) || !this.checkCopyBloodSafeCanpass(x, y) || this.has(x, y, OBSTACLE)) return false;
    return !this.has(x, y, DYNAMIC_OBSTACLE) || this.checkDynamicCanPass(x, y);
  }

  /** Maps may close further tiles. */
  checkCopyBloodSafeCanpass(_x: number, _y: number): boolean {
    return true;
  }
  /** Maps may open dynamic obstacles. */
  checkDynamicCanPass(_x: number, _y: number): boolean {
    return false;
  }

  // The same for pixels.

  canWalkByCoo(x: number, y: number): boolean {
    return this.canPass(coo2Tile(x), coo2Tile(y));
  }
  isSafeByCoo(x: number, y: number): boolean {
    return this.isSafe(coo2Tile(x), coo2Tile(y));
  }
  isAlphaByCoo(x: number, y: number): boolean {
    return this.isAlpha(coo2Tile(x), coo2Tile(y));
  }

  /** The walkable pixel nearest to the second one on the way from the first. */
  getNearestWalkPointByCoo(x1: number, y1: number, x2: number, y2: number): Point {
    return nearestOnLine(x1, y1, x2, y2, (x, y) => this.canWalkByCoo(x, y));
  }

  getRandomPosAround(x: number, y: number, distance = 1, spread = 2): Place | undefined {
    return randomNear({ x, y }, distance, spread, (tileX, tileY) => this.canPass(tileX, tileY));
  }

  /** A walkable pixel of the lower part of the screen. */
  getRandomPos(): Point {
    for (let draw = 0; draw < 100; draw++) {
      const point = new Point(Math.random() * 1024, 300 + Math.random() * 724);
      if (this.canWalkByCoo(point.x, point.y)) return point;
    }
    return new Point(414, 1022);
  }

  private has(x: number, y: number, flag: number): boolean {
    return (this.getStat(x, y, false) & flag) !== 0;
  }
}

class CityMapObj extends MapObj {}
