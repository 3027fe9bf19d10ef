import type { Matrix, Rectangle } from '../core/geometry';
import { Pool } from '../core/Pool';
import type { TextChar, TextCommand } from '../render/port';
import type { Texture } from '../res/Texture';
import { type Color, toRgb } from './color';
import { DIRTY } from './dirty';
import { boundsOf, commandBounds } from './drawingBounds';
import { circle, insideOutline, sector } from './outline';
import type { Sprite } from './Sprite';

export interface TextureCommand {
  kind: 'texture';
  texture: Texture;
  x: number;
  y: number;
  /** 0 is the picture's own size. */
  width: number;
  height: number;
  matrix: Matrix | null;
  alpha: number;
}

/** A filled or outlined shape. */
export interface ShapeCommand {
  kind: 'shape';
  /** The corners, x and y in turn. */
  points: readonly number[];
  /** Seen whole from its first corner, and so easily cut into triangles. */
  isFan: boolean;
  isClosed: boolean;
  fill: number | null;
  line: number | null;
  lineWidth: number;
  alpha: number;
}

export interface TrianglesCommand {
  kind: 'triangles';
  texture: Texture;
  vertices: ArrayLike<number>;
  /** Places in the picture, from 0 to 1. */
  uvs: ArrayLike<number>;
  indices: ArrayLike<number>;
  alpha: number;
}

export type DrawCommand = TextureCommand | ShapeCommand | TrianglesCommand | TextCommand;

/** A drawing: a list of commands. One drawing may be shown by many sprites. */
export class Graphics {
  readonly commands: DrawCommand[] = [];
  /** Grows with every change. */
  version = 0;
  private shownBy = new Set<Sprite>();
  private bounds: Rectangle | null = null;

  /** `owner` is the sprite that made the drawing for itself. */
  constructor(readonly owner: Sprite | null = null) {}

  /** The textures that the commands use, in order. */
  get textures(): Texture[] {
    return this.commands.flatMap((command) => ('texture' in command ? [command.texture] : []));
  }

  clear(): this {
    if (this.commands.length === 0) return this;
    this.commands.length = 0;
    this.changed();
    return this;
  }

  /** Draws a picture; a width or height of 0 is its own. */
  drawTexture(
    texture: Texture,
    x = 0,
    y = 0,
    width = 0,
    height = 0,
    matrix: Matrix | null = null,
    alpha = 1,
  ): TextureCommand | null {
    if (this.owner?.destroyed) {
      console.error(`Graphics.drawTexture sprite destroyd:${texture?.url}`);
      return null;
    }
    if (!texture) return null;
    return this.add({ kind: 'texture', texture, x, y, width, height, matrix, alpha });
  }

  drawRect(
    x: number,
    y: number,
    width: number,
    height: number,
    fill: Color | null,
    line: Color | null = null,
    lineWidth = 1,
    alpha = 1,
  ) {
    this.addShape([x, y, x + width, y, x + width, y + height, x, y + height], true, fill, line, lineWidth, alpha);
  }

  drawCircle(x: number, y: number, radius: number, fill: Color | null, line: Color | null = null, lineWidth = 1) {
    this.addShape(circle(x, y, radius), true, fill, line, lineWidth);
  }

  /** A slice of a circle, clockwise from one angle to the other; 0 points right and 90 down. */
  drawSector(x: number, y: number, radius: number, startAngle: number, endAngle: number, fill: Color | null) {
    this.addShape(sector(x, y, radius, startAngle, endAngle), true, fill);
  }

  /** `points` are x and y in turn, counted from (x, y). */
  drawPolygon(
    x: number,
    y: number,
    points: readonly number[],
    fill: Color | null,
    line: Color | null = null,
    lineWidth = 1,
  ) {
    const placed = points.map((value, i) => value + (i % 2 === 0 ? x : y));
    this.addShape(placed, false, fill, line, lineWidth);
  }

  drawLine(x1: number, y1: number, x2: number, y2: number, line: Color | null, lineWidth = 1) {
    this.addShape([x1, y1, x2, y2], true, null, line, lineWidth, 1, false);
  }

  /** A mesh of a picture's parts: corner places, their places in the picture (0 to 1) and three indices a triangle. */
  drawTriangles(
    texture: Texture,
    vertices: ArrayLike<number>,
    uvs: ArrayLike<number>,
    indices: ArrayLike<number>,
    alpha = 1,
  ) {
    this.add({ kind: 'triangles', texture, vertices, uvs, indices, alpha });
  }

  /** Draws a text whose top is at y, or characters that already have their places. */
  drawText(
    text: string | readonly TextChar[],
    x: number,
    y: number,
    font: string,
    color: string | null,
    align: TextCommand['align'] = 'left',
    stroke = 0,
    strokeColor: string | null = null,
    underline = 0,
  ) {
    if (text.length === 0) return;
    this.add({ kind: 'text', text, x, y, font, color, align, stroke, strokeColor, underline });
  }

  /** The rectangle around everything drawn; empty when nothing is. */
  getBounds(): Rectangle {
    this.bounds ??= boundsOf(this.commands);
    return this.bounds;
  }

  /** Whether the point lies inside a filled shape or a picture. */
  contains(x: number, y: number): boolean {
    return this.commands.some((command) => {
      if (command.kind === 'shape') return command.fill !== null && insideOutline(command.points, x, y);
      return commandBounds(command).contains(x, y);
    });
  }

  /** Every sprite that shows this drawing takes it over anew in the next frame. */
  changed() {
    this.version++;
    this.bounds = null;
    for (const sprite of this.shownBy) {
      if (Pool._isStrict && (sprite as { __InPool?: boolean }).__InPool) continue;
      sprite.$mark(DIRTY.drawing);
    }
  }

  /** Sprites on the stage hear of changes. */
  _show(sprite: Sprite) {
    this.shownBy.add(sprite);
  }

  _hide(sprite: Sprite) {
    this.shownBy.delete(sprite);
  }

  private addShape(
    points: readonly number[],
    isFan: boolean,
    fill: Color | null,
    line: Color | null = null,
    lineWidth = 1,
    alpha = 1,
    isClosed = true,
  ) {
    this.add({
      kind: 'shape',
      points,
      isFan,
      isClosed,
      fill: toRgb(fill),
      line: lineWidth > 0 ? toRgb(line) : null,
      lineWidth,
      alpha,
    });
  }

  private add<T extends DrawCommand>(command: T): T {
    this.commands.push(command);
    this.changed();
    return command;
  }
}
