import { Texture } from './Texture';

export interface BitmapGlyph {
  texture: Texture;
  offsetX: number;
  offsetY: number;
  /** From the beginning of this glyph to that of the next. */
  advance: number;
}

/** A font whose characters are regions of one picture. Texts find it under its registered name. */
export class BitmapFont {
  private static fonts = new Map<string, BitmapFont>();

  fontSize = 12;
  lineHeight = 0;
  letterSpacing = 0;
  /** Size of the largest glyph. */
  maxWidth = 0;
  maxHeight = 0;
  private glyphs = new Map<string, BitmapGlyph>();

  static register(name: string, font: BitmapFont) {
    BitmapFont.fonts.set(name, font);
  }

  static get(name: string): BitmapFont | null {
    return BitmapFont.fonts.get(name) ?? null;
  }

  parse(description: Document, picture: Texture) {
    const numbers = (tag: Element, ...names: string[]) => names.map((name) => Number(tag.getAttribute(name)) || 0);
    const [info] = description.getElementsByTagName('info');
    const [common] = description.getElementsByTagName('common');
    if (info) this.fontSize = Math.abs(numbers(info, 'size')[0]) || this.fontSize;
    if (common) [this.lineHeight] = numbers(common, 'lineHeight');
    for (const tag of description.getElementsByTagName('char')) {
      const [id, x, y, width, height] = numbers(tag, 'id', 'x', 'y', 'width', 'height');
      const [offsetX, offsetY, advance] = numbers(tag, 'xoffset', 'yoffset', 'xadvance');
      const texture = Texture.create(picture, x, y, width, height);
      this.addGlyph(String.fromCodePoint(id), { texture, offsetX, offsetY, advance });
    }
  }

  addGlyph(char: string, glyph: BitmapGlyph) {
    this.glyphs.set(char, glyph);
    this.maxWidth = Math.max(this.maxWidth, glyph.advance);
    this.maxHeight = Math.max(this.maxHeight, glyph.offsetY + glyph.texture.height);
  }

  getGlyph(char: string): BitmapGlyph | null {
    return this.glyphs.get(char) ?? null;
  }

  getTextWidth(text: string): number {
    let width = 0;
    for (const char of text) width += (this.glyphs.get(char)?.advance ?? 0) + this.letterSpacing;
    return width;
  }
}
