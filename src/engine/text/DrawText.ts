import { type Glyph, ports, type TextChar, type TextCommand } from '../render/port';
import { Config } from './Config';
import { charactersOf } from './characters';
import { FontInContext } from './FontInContext';
import { fontVersion } from './measuring';
import { Text } from './Text';
import { type GlyphStyle, WebGLCharImage } from './WebGLCharImage';

/** A glyph and its place in the text. */
interface Placed {
  image: WebGLCharImage;
  x: number;
}

/** Turns texts into glyph pictures, each drawn once and kept for all texts of its style. */
export class DrawText {
  static _charsCache = new Map<string, WebGLCharImage>();
  static _textsCache = new Map<string, readonly Placed[]>();
  private static styles = new Map<string, GlyphStyle>();
  private static lastStyle = 0;
  private static version = fontVersion;

  static glyphsOf(command: TextCommand, scale: number): readonly Glyph[] {
    if (DrawText.version !== fontVersion) DrawText.forget();
    const style = DrawText.styleOf(command, scale);
    const rate = style.font.getHdRate(style.lineWidth);
    const glyphs: Glyph[] = [];
    if (typeof command.text === 'string') {
      for (const { image, x } of DrawText.placed(command.text, style, command.align)) {
        addGlyph(glyphs, image, command.x + x, command.y, rate);
      }
      return glyphs;
    }
    for (const { char, x, y } of command.text as readonly TextChar[]) {
      addGlyph(glyphs, DrawText.imageOf(char, style), command.x + x, command.y + y, rate);
    }
    return glyphs;
  }

  /** Drops all glyph pictures; texts that are drawn from now on make new ones. */
  static forget() {
    DrawText.version = fontVersion;
    DrawText._charsCache.clear();
    DrawText._textsCache.clear();
    DrawText.styles.clear();
  }

  private static styleOf(command: TextCommand, scale: number): GlyphStyle {
    const { font, color, strokeColor, underline } = command;
    const lineWidth = command.stroke > 0 ? command.stroke : -1;
    const key = `${font}|${scale}|${lineWidth}|${color}|${strokeColor}|${underline}`;
    let style = DrawText.styles.get(key);
    if (!style) {
      const id = ++DrawText.lastStyle;
      const parsed = new FontInContext(font);
      style = { id, font: parsed, fillColor: color, borderColor: strokeColor, lineWidth, underline, scale };
      DrawText.styles.set(key, style);
    }
    return style;
  }

  /** The glyphs of a whole text from its anchor on, kept since most texts are drawn more than once. */
  private static placed(text: string, style: GlyphStyle, align: TextCommand['align']): readonly Placed[] {
    const key = `${style.id}${align}${text}`;
    const known = DrawText._textsCache.get(key);
    if (known) return known;
    const images = charactersOf(text).map((character) => DrawText.imageOf(character, style));
    let x = 0;
    if (align !== 'left') {
      const width = images.reduce((sum, image) => sum + image.width, 0);
      x = align === 'center' ? -width / 2 : -width;
    }
    const placed: Placed[] = [];
    for (const image of images) {
      if (!image.isSpace) placed.push({ image, x });
      x += image.width;
    }
    if (Text.CharacterCache) {
      if (DrawText._textsCache.size > Config.WebGLTextCacheCount) DrawText._textsCache.clear();
      DrawText._textsCache.set(key, placed);
    }
    return placed;
  }

  private static imageOf(character: string, style: GlyphStyle): WebGLCharImage {
    const key = `${style.id} ${character}`;
    let image = DrawText._charsCache.get(key);
    if (!image) {
      image = new WebGLCharImage(character, style);
      if (!image.isSpace) image.recreateResource();
      DrawText._charsCache.set(key, image);
    }
    return image;
  }
}

/** Adds the picture at the size that the text has. */
function addGlyph(glyphs: Glyph[], image: WebGLCharImage, x: number, y: number, rate: number) {
  const { texture } = image;
  if (!texture) return;
  const border = image.borderSize * rate;
  const size = rate / image.scale;
  glyphs.push({ texture, x: x - border, y: y - border, width: texture.width * size, height: texture.height * size });
}

ports.glyphs = DrawText;
