import { pictureHeight, pictureWidth } from '../display/drawingBounds';
import type { Graphics } from '../display/Graphics';
import type { Texture } from '../res/Texture';

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Insets from the top, right, bottom and left that keep their size when a picture is stretched. */
export type SizeGrid = readonly [top: number, right: number, bottom: number, left: number];

/** From "top,right,bottom,left"; null when nothing is inset. */
export function toSizeGrid(value: string | null | undefined): SizeGrid | null {
  const insets = (value || '').split(',').map((inset) => Number(inset) || 0);
  const [top, right = 0, bottom = 0, left = 0] = insets;
  return top || right || bottom || left ? [top, right, bottom, left] : null;
}

/**
 * Draws a picture, or a region of it, into an area. With a grid it is drawn in nine parts: the corners keep their
 * size, edges and middle stretch.
 */
export function drawPicture(
  graphics: Graphics,
  texture: Texture,
  target: Area,
  grid: SizeGrid | null = null,
  region: Area | null = null,
) {
  if (!(target.width > 0 && target.height > 0)) return;
  const from = region ?? { x: 0, y: 0, width: pictureWidth(texture), height: pictureHeight(texture) };
  const isStretched = target.width !== from.width || target.height !== from.height;
  if (!region && !(grid && isStretched)) {
    graphics.drawTexture(texture, target.x, target.y, target.width, target.height);
    return;
  }
  const [top, right, bottom, left] = grid ?? [0, 0, 0, 0];
  const columns = cutParts(from.x, from.width, target.x, target.width, left, right, texture.offsetX, texture.width);
  const rows = cutParts(from.y, from.height, target.y, target.height, top, bottom, texture.offsetY, texture.height);
  const vertices: number[] = [];
  const uvs: number[] = [];
  for (const row of rows) {
    for (const { start, end, from, to } of columns) {
      vertices.push(start, row.start, end, row.start, end, row.end, start, row.end);
      uvs.push(from, row.from, to, row.from, to, row.to, from, row.to);
    }
  }
  graphics.drawTriangles(texture, vertices, uvs, quads(rows.length * columns.length));
}

/** A part of a picture along one axis: its place in the drawing, and in the texture from 0 to 1. */
interface Part {
  start: number;
  end: number;
  from: number;
  to: number;
}

/** The corner, the stretched middle and the other corner of one axis, as far as the texture holds them. */
function cutParts(
  from: number,
  size: number,
  to: number,
  target: number,
  near: number,
  far: number,
  textureStart: number,
  textureSize: number,
): Part[] {
  // A target too small for both corners shrinks them.
  const shrink = near + far > target ? target / (near + far) : 1;
  const cuts = [0, near, size - far, size];
  const places = [0, near * shrink, target - far * shrink, target];
  const parts: Part[] = [];
  for (let i = 0; i < 3; i++) {
    const length = cuts[i + 1] - cuts[i];
    const scale = (places[i + 1] - places[i]) / length;
    // An atlas cuts off empty edges.
    const first = Math.max(cuts[i], textureStart - from);
    const last = Math.min(cuts[i + 1], textureStart + textureSize - from);
    if (!(last > first && scale > 0)) continue;
    // The card mixes neighbouring pixels: stretched, a corner's last one would run far into the middle.
    const margin = i === 1 && scale > 1 && length > 1 ? 0.5 : 0;
    parts.push({
      start: to + places[i] + (first - cuts[i]) * scale,
      end: to + places[i] + (last - cuts[i]) * scale,
      from: (first + (near > 0 ? margin : 0) + from - textureStart) / textureSize,
      to: (last - (far > 0 ? margin : 0) + from - textureStart) / textureSize,
    });
  }
  return parts;
}

/** Triangle lists by their number of quads: drawings that share one can take each other's place in a batch. */
const quadLists: number[][] = [];

function quads(count: number): number[] {
  quadLists[count] ??= Array.from({ length: count }, (_, i) =>
    [0, 1, 2, 0, 2, 3].map((corner) => i * 4 + corner),
  ).flat();
  return quadLists[count];
}
