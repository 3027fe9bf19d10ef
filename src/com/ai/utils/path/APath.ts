import { AStarH, type Path } from './AStarH';
import { countTileDirection } from './directions';

/** Finds a way and tells it by the few points between which one walks straight. */
export class APath extends AStarH {
  /** A long straight run gets a point after at most so many tiles. */
  static readonly SPLIT_GRID_LENGTH = 6;

  /** The start, each turn, one point every few tiles of a straight run, and the end. */
  static combineAndSplitStraight(path: Path): Path {
    const points: Path = [];
    let run = 0;
    let direction = -1;
    for (let i = 0; i < path.length - 1; i++) {
      const next = countTileDirection(path[i], path[i + 1]);
      if (next !== direction) {
        points.push(path[i]);
      } else if (run >= APath.SPLIT_GRID_LENGTH) {
        points.push(path[i]);
        run = 0;
      }
      run++;
      direction = next;
    }
    return points.concat(path.slice(-1));
  }

  canPath(x: number, y: number): boolean {
    return this.canPass(x, y);
  }

  /** Ends the stop distance before the end tile. None when there is no way, or none to go. */
  findPath(startX: number, startY: number, endX: number, endY: number, stop = 0, limit = 0): Path | null {
    if (![startX, startY, endX, endY].every(Number.isInteger)) {
      console.error('上层逻辑错误，传进来的目标点为nan');
      return null;
    }
    if (startX === endX && startY === endY) return null;
    if (this.isStraightWayFree(startX, startY, endX, endY)) {
      const angle = Math.atan2(endY - startY, endX - startX);
      return [
        [startX, startY],
        [endX - Math.round(stop * Math.cos(angle)), endY - Math.round(stop * Math.sin(angle))],
      ];
    }
    const path = this.find(startX, startY, endX, endY, limit);
    return path && APath.combineAndSplitStraight(path.slice(0, Math.max(1, path.length - stop)));
  }

  /** Goes through every tile that the line between the two centres touches. */
  private isStraightWayFree(startX: number, startY: number, endX: number, endY: number): boolean {
    const width = endX - startX;
    const height = endY - startY;
    const stepX = Math.sign(width);
    const stepY = Math.sign(height);
    let x = startX;
    let y = startY;
    while (this.canPass(x, y)) {
      if (x === endX && y === endY) return true;
      // Where the line leaves the column against where it leaves the row, both times 2 * width to stay whole.
      const column = Math.abs((2 * (x - startX) + stepX) * height);
      const row = Math.abs((2 * (y - startY) + stepY) * width);
      if (column === row && !this.canPass(x + stepX, y) && !this.canPass(x, y + stepY)) return false;
      if (column <= row) x += stepX;
      if (column >= row) y += stepY;
    }
    return false;
  }
}
