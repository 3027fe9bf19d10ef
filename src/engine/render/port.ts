import type { Sprite } from '../display/Sprite';
import type { ScreenFit } from '../display/screenFit';
import type { Texture } from '../res/Texture';

/** What draws the stage. Made by `Engine.init`; in tests there is none. */
export interface Renderer {
  readonly canvas: HTMLCanvasElement;
  /** Draw calls of the last frame. */
  readonly drawCalls: number;
  /** Lays the canvas on the page. Mini games draw with fewer pixels than the screen has, unless told otherwise. */
  resize(fit: ScreenFit, highResolution: boolean): void;
  /** Takes over what changed in these sprites (all on the stage) and draws the stage. */
  render(changed: readonly Sprite[]): void;
  /** The sprite's drawing and children at scale 1, from (x, y) on, on transparent ground. */
  snapshot(sprite: Sprite, width: number, height: number, x: number, y: number): Texture;
  /** Puts a copy of the canvas's top left corner into a sheet shared by all glyph pictures. */
  addGlyph(source: HTMLCanvasElement, width: number, height: number): Texture;
}

/** One character of a laid out line; its place counts from the place of the whole text. */
export interface TextChar {
  char: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A text in a drawing. It turns into glyph pictures when the drawing is copied for its first frame. */
export interface TextCommand {
  kind: 'text';
  text: string | readonly TextChar[];
  x: number;
  y: number;
  font: string;
  /** null draws the outline alone. */
  color: string | null;
  align: 'left' | 'center' | 'right';
  stroke: number;
  strokeColor: string | null;
  underline: number;
}

/** A glyph picture and the rectangle that it fills, in the units of the drawing. */
export interface Glyph {
  texture: Texture;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What turns texts into glyph pictures: keeps them, and draws new ones with `Renderer.addGlyph`. */
export interface GlyphSource {
  /** The glyphs of a text, for a canvas that shows a unit as `scale` pixels. */
  glyphsOf(command: TextCommand, scale: number): readonly Glyph[];
  /** New sheets were begun (the old ones are full, or the scale changed): texts asked for from now on need new glyphs. */
  forget(): void;
}

/** The two places where drawing and text meet. Both are empty in tests. */
export const ports: { renderer: Renderer | null; glyphs: GlyphSource | null } = { renderer: null, glyphs: null };
