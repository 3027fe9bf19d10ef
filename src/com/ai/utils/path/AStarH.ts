import { MapObj } from 'com/game/map/model/MapObj';
import type { ByteBuffer } from 'engine';
import { AStarHNode } from './AStarHNode';
import { OpenList } from './OpenList';
import { DYNAMIC_OBSTACLE, flagsOf, OBSTACLE, sizeOf } from './tiles';

/** A tile, by column and row. */
export type Tile = [x: number, y: number];
export type Path = Tile[];

/** Finds the way from tile to tile over a block of tile flags. */
export class AStarH {
  /** The neighbours of a tile in the order in which they are tried. */
  static readonly aroundArr: readonly Tile[] = [
    [1, 0],
    [0, 1],
    [-1, 0],
    [0, -1],
    [1, 1],
    [-1, 1],
    [-1, -1],
    [1, -1],
  ];

  /** Tiles that a search may expand when the caller sets no limit. */
  m_maxTry = 4000;
  /** The nodes of the latest search, by column and row. */
  nodeMap: AStarHNode[][] = [];
  protected _tiles: ByteBuffer | null = null;
  protected _tw = 0;
  protected _th = 0;
  private map = MapObj.ins;

  static manhattan(dx: number, dy: number): number {
    return Math.abs(dx) + Math.abs(dy);
  }
  static isEnd(node: AStarHNode, end: AStarHNode): boolean {
    return node === end;
  }
  /** The tiles from the start to a node. */
  static backtrace(node: AStarHNode): Path {
    const path: Path = [];
    for (let step: AStarHNode | null = node; step; step = step.fatherNode) path.push([step.x, step.y]);
    return path.reverse();
  }

  get tiles(): ByteBuffer | null {
    return this._tiles;
  }
  set tiles(tiles: ByteBuffer | null) {
    this._tiles = tiles;
    [this._tw, this._th] = tiles ? sizeOf(tiles) : [0, 0];
    this.map = MapObj.ins;
  }

  canPass(x: number, y: number): boolean {
    if (!this._tiles || !(x >= 0 && x < this._tw && y >= 0 && y < this._th)) return false;
    if (!this.map.checkCopyBloodSafeCanpass(x, y)) return false;
    const flags = flagsOf(this._tiles, this._tw, x, y);
    if (flags & OBSTACLE) return false;
    return !(flags & DYNAMIC_OBSTACLE) || this.map.checkDynamicCanPass(x, y);
  }

  /** The whole way with both its ends; none when there is none within the limit. */
  find(startX: number, startY: number, endX: number, endY: number, limit = 0): Path | null {
    if (!this.canPass(endX, endY)) return null;
    this.nodeMap = [];
    const end = this.getOrCreateNode(endX, endY);
    const start = this.getOrCreateNode(startX, startY);
    const open = new OpenList();
    start.isOpen = true;
    open.add(start);
    for (let triesLeft = limit || this.m_maxTry; triesLeft > 0 && !open.isEmpty; triesLeft--) {
      const node = open.takeFirst();
      node.isClose = true;
      if (AStarH.isEnd(node, end)) return AStarH.backtrace(node);
      for (const next of this.getArounds(node)) {
        if (AStarH.isEnd(next, end)) {
          next.fatherNode = node;
          return AStarH.backtrace(next);
        }
        const g = node.g + (next.x === node.x || next.y === node.y ? 1 : Math.SQRT2);
        if (next.isOpen && g >= next.g) continue;
        next.g = g;
        next.h = AStarH.manhattan(end.x - next.x, end.y - next.y);
        next.f = next.g + next.h;
        next.fatherNode = node;
        if (next.isOpen) open.rise(next);
        else open.add(next);
        next.isOpen = true;
      }
    }
    return null;
  }

  /** The neighbours that can be walked and are still to be looked at. */
  getArounds(node: AStarHNode): AStarHNode[] {
    const found: AStarHNode[] = [];
    const steps = AStarH.aroundArr;
    for (let i = 0; i < steps.length; i++) {
      const x = node.x + steps[i][0];
      const y = node.y + steps[i][1];
      if (!this.canPass(x, y)) continue;
      const next = this.getOrCreateNode(x, y);
      if (!next.isClose) found.push(next);
    }
    return found;
  }

  getOrCreateNode(x: number, y: number): AStarHNode {
    this.nodeMap[x] ??= [];
    const column = this.nodeMap[x];
    column[y] ??= new AStarHNode(x, y);
    return column[y];
  }
}
