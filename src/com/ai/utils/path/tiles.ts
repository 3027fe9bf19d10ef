import type { ByteBuffer } from 'engine';

// A block of tiles holds its width and height, then a byte of flags for each tile, row by row.

export const OBSTACLE = 1;
export const SEE_THROUGH = 2;
export const DYNAMIC_OBSTACLE = 8;
export const SAFE = 16;

const headerLength = 8;
/** Pixels from tile to tile. */
export const tileSize = 50;

export function coo2Tile(pixel: number): number {
  return Math.floor(pixel / tileSize);
}
/** The pixel in the middle of a tile. */
export function tile2Coo(tile: number): number {
  return Math.floor(tile * tileSize + tileSize / 2);
}

export function sizeOf(tiles: ByteBuffer): [width: number, height: number] {
  if (tiles.length < headerLength) return [0, 0];
  tiles.position = 0;
  return [tiles.readUint32(), tiles.readUint32()];
}

/** What lies beyond the end of the block is an obstacle. */
export function flagsOf(tiles: ByteBuffer, width: number, x: number, y: number): number {
  const at = headerLength + width * y + x;
  if (!(at >= headerLength && at < tiles.length)) return OBSTACLE;
  tiles.position = at;
  return tiles.readByte();
}
