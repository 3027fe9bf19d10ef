import { buildLine, earcut, Texture as PixiTexture } from 'pixi.js';
import { Matrix, Point } from '../../core/geometry';
import { pictureHeight, pictureWidth } from '../../display/drawingBounds';
import type { Graphics, ShapeCommand, TextureCommand, TrianglesCommand } from '../../display/Graphics';
import type { Bitmap } from '../../res/Bitmap';
import type { Texture } from '../../res/Texture';
import { ports, type TextCommand } from '../port';
import { pictureOf } from './pictures';

const WHITE = 0xffffff;

/** Triangles that share a picture and a colour. */
export interface Run {
  picture: PixiTexture;
  positions: number[];
  /** Places in the picture, from 0 to 1. */
  uvs: number[];
  /** Runs with the same list can take each other's place in a batch. */
  indices: number[];
  indexCount: number;
  /** Blue, green, red. */
  bgr: number;
  alpha: number;
}

/** What a drawing looks like on the graphics card. All sprites that show the drawing share it. */
export interface Geometry {
  runs: Run[];
  uses: { texture: Texture; bitmap: Bitmap | null; version: number }[];
  version: number;
  /** Pixels per unit that its texts were drawn for; 0 when it has none. */
  textScale: number;
}

const geometries = new WeakMap<Graphics | Texture, Geometry>();

/** The geometry of a drawing. It stays the same object until the drawing looks different. */
export function geometryOf(drawing: Graphics, scale: number): Geometry {
  const known = geometries.get(drawing);
  if (known && known.version === drawing.version && (!known.textScale || known.textScale === scale) && isFresh(known)) {
    return known;
  }
  const geometry: Geometry = { runs: [], uses: [], version: drawing.version, textScale: 0 };
  for (const command of drawing.commands) {
    if (command.kind === 'texture') addTexture(geometry, command);
    else if (command.kind === 'shape') addShape(geometry, command);
    else if (command.kind === 'triangles') addTriangles(geometry, command);
    else addText(geometry, command, scale);
  }
  geometries.set(drawing, geometry);
  return geometry;
}

/** The geometry of a picture at its own size. */
export function geometryOfTexture(texture: Texture): Geometry {
  const known = geometries.get(texture);
  if (known && isFresh(known)) return known;
  const geometry: Geometry = { runs: [], uses: [], version: 0, textScale: 0 };
  addTexture(geometry, { kind: 'texture', texture, x: 0, y: 0, width: 0, height: 0, matrix: null, alpha: 1 });
  geometries.set(texture, geometry);
  return geometry;
}

export function rectangleRun(x: number, y: number, width: number, height: number): Run {
  const geometry: Geometry = { runs: [], uses: [], version: 0, textScale: 0 };
  addQuad(geometry, PixiTexture.WHITE, cornersOf(x, y, width, height), WHITE_UVS, WHITE, 1);
  return geometry.runs[0];
}

function isFresh({ uses }: Geometry): boolean {
  return uses.every(({ texture, bitmap, version }) => texture.bitmap === bitmap && texture.version === version);
}

const WHITE_UVS = [0.5, 0.5, 0.5, 0.5, 0.5, 0.5, 0.5, 0.5];

/** Indices of quads, as many as the longest run so far needed. Runs of quads share this list. */
const quadIndices: number[] = [];

function addQuad(
  { runs }: Geometry,
  picture: PixiTexture,
  corners: number[],
  uvs: number[],
  bgr: number,
  alpha: number,
) {
  let run = runs.at(-1);
  if (!run || run.indices !== quadIndices || run.picture !== picture || run.bgr !== bgr || run.alpha !== alpha) {
    run = { picture, positions: [], uvs: [], indices: quadIndices, indexCount: 0, bgr, alpha };
    runs.push(run);
  }
  const first = run.positions.length / 2;
  run.positions.push(...corners);
  run.uvs.push(...uvs);
  run.indexCount += 6;
  if (quadIndices.length < run.indexCount) {
    quadIndices.push(first, first + 1, first + 2, first, first + 2, first + 3);
  }
}

function cornersOf(x: number, y: number, width: number, height: number): number[] {
  return [x, y, x + width, y, x + width, y + height, x, y + height];
}

/** The picture of a texture, noted so that the geometry is renewed when the texture shows another one. */
function use({ uses }: Geometry, texture: Texture): PixiTexture | null {
  const { bitmap, version } = texture;
  uses.push({ texture, bitmap, version });
  return bitmap && pictureOf(bitmap);
}

function uvsOf({ x, y, width, height, bitmap }: Texture): number[] {
  return cornersOf(x / bitmap!.width, y / bitmap!.height, width / bitmap!.width, height / bitmap!.height);
}

function addTexture(geometry: Geometry, { texture, x, y, width, height, matrix, alpha }: TextureCommand) {
  const picture = use(geometry, texture);
  if (!picture) return;
  const scaleX = width ? width / pictureWidth(texture) : 1;
  const scaleY = height ? height / pictureHeight(texture) : 1;
  const corners = cornersOf(
    x + texture.offsetX * scaleX,
    y + texture.offsetY * scaleY,
    texture.width * scaleX,
    texture.height * scaleY,
  );
  addQuad(geometry, picture, matrix ? moved(corners, matrix) : corners, uvsOf(texture), WHITE, alpha);
}

function moved(points: number[], matrix: Matrix): number[] {
  const point = new Point();
  const result: number[] = [];
  for (let i = 0; i < points.length; i += 2) {
    matrix.apply(point.setTo(points[i], points[i + 1]));
    result.push(point.x, point.y);
  }
  return result;
}

function addTriangles(geometry: Geometry, { texture, vertices, uvs, indices, alpha }: TrianglesCommand) {
  const picture = use(geometry, texture);
  if (!picture) return;
  const [left, top, right, , , bottom] = uvsOf(texture);
  geometry.runs.push({
    picture,
    positions: Array.from(vertices),
    uvs: Array.from(uvs, (at, i) => (i % 2 === 0 ? left + at * (right - left) : top + at * (bottom - top))),
    // The frames of a moving mesh share their list, by which they are known to fit into each other's place.
    indices: Array.isArray(indices) ? indices : Array.from(indices),
    indexCount: indices.length,
    bgr: WHITE,
    alpha,
  });
}

function addShape(geometry: Geometry, { points, isFan, isClosed, fill, line, lineWidth, alpha }: ShapeCommand) {
  if (fill !== null && points.length > 4) {
    if (isFan && points.length === 8) {
      addQuad(geometry, PixiTexture.WHITE, [...points], WHITE_UVS, toBgr(fill), alpha);
    } else {
      const indices = isFan ? fanIndices(points.length / 2) : earcut([...points]);
      addMesh(geometry, [...points], indices, fill, alpha);
    }
  }
  if (line === null || points.length < 4) return;
  const positions: number[] = [];
  const indices: number[] = [];
  const style = { width: lineWidth, alignment: 0.5, cap: 'butt', join: 'miter', miterLimit: 10 } as const;
  buildLine([...points], style, false, isClosed, positions, indices);
  addMesh(geometry, positions, indices, line, alpha);
}

function fanIndices(corners: number): number[] {
  const indices: number[] = [];
  for (let i = 2; i < corners; i++) indices.push(0, i - 1, i);
  return indices;
}

function addMesh({ runs }: Geometry, positions: number[], indices: number[], rgb: number, alpha: number) {
  const uvs = new Array(positions.length).fill(0.5);
  runs.push({
    picture: PixiTexture.WHITE,
    positions,
    uvs,
    indices,
    indexCount: indices.length,
    bgr: toBgr(rgb),
    alpha,
  });
}

function toBgr(rgb: number): number {
  return ((rgb & 0xff) << 16) | (rgb & 0xff00) | (rgb >> 16);
}

function addText(geometry: Geometry, command: TextCommand, scale: number) {
  geometry.textScale = scale;
  for (const { texture, x, y, width, height } of ports.glyphs?.glyphsOf(command, scale) ?? []) {
    const picture = use(geometry, texture);
    if (picture) addQuad(geometry, picture, cornersOf(x, y, width, height), uvsOf(texture), WHITE, 1);
  }
}
