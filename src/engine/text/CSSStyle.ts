import { Rectangle } from '../core/geometry';
import { Browser } from '../host/Browser';
import { Font } from './Font';

export type Align = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'middle' | 'bottom';

/** What a style needs of the text or element that it belongs to. */
export interface StyleOwner {
  width: number | undefined;
  height: number | undefined;
  _onStyleChanged(): void;
}

const LAYOUT_VALUES = {
  align: 'left' as Align,
  valign: 'top' as VerticalAlign,
  /** Pixels between two lines. */
  leading: 0,
  /** Least distance from one line to the next. */
  lineHeight: 0,
  letterSpacing: 0,
  wordWrap: true,
  /** Top, right, bottom, left. */
  padding: [0, 0, 0, 0] as readonly number[],
  backgroundColor: null as string | null,
  borderColor: null as string | null,
  float: 'none' as 'none' | 'left' | 'right',
  /** 1 underlines the words. */
  underLine: 0,
  /** Height that counts for boxes without one. */
  minLineHeight: 0,
  /** The element lays its content out in lines of its own. */
  block: false,
  /** The element stands on a line of its own. */
  lineElement: false,
  /** The element takes no part in the lines. */
  absolute: false,
};
type LayoutValues = typeof LAYOUT_VALUES;

const FONT_VALUES = ['bold', 'italic', 'password', 'color', 'stroke', 'strokeColor', 'hitAddHight'] as const;
type FontValues = Pick<Font, (typeof FONT_VALUES)[number]>;

const INHERITED = ['letterSpacing', 'leading', 'lineHeight', 'wordWrap', 'underLine'] as const;

/** Names that markup may use. */
// biome-ignore format: a table
const MARKUP_NAMES = new Set([
  'color', 'strokeColor', 'stroke', 'fontSize', 'fontFamily', 'font', 'bold', 'italic', 'align', 'valign',
  'leading', 'lineHeight', 'letterSpacing', 'wordWrap', 'width', 'height', 'padding', 'backgroundColor', 'float',
  'underLine', 'hitAddHight', 'minLineHeight',
]);

/** Values that web editors write and the lines do not know, such as "justify", are left out. */
const CHOICES: Record<string, readonly string[]> = {
  align: ['left', 'center', 'right'],
  valign: ['top', 'middle', 'bottom'],
  float: ['none', 'left', 'right'],
};

/** A canvas would draw in black what it cannot read, such as a colour that a table lacks. */
const COLOR = /^(#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})|(?!undefined|null)[a-z]+(\(.+\))?)$/i;

export interface CSSStyle extends LayoutValues, FontValues {}

/** The look of a text or of an element of rich text. */
export class CSSStyle {
  private values: LayoutValues = { ...LAYOUT_VALUES };
  private record: Font | null = null;
  private inherited: CSSStyle | null = null;

  constructor(private owner: StyleOwner | null = null) {}

  /** The font record in use: its own, or that of the style it inherits from. */
  get fontRecord(): Font {
    return this.record ?? this.inherited?.fontRecord ?? this.ownFont();
  }

  get fontSize(): number {
    return this.fontRecord.size;
  }

  set fontSize(value: number) {
    const size = Number.parseFloat(String(value));
    if (size === this.fontSize || !(size >= 0)) return;
    this.ownFont().size = size;
    this.changed();
  }

  get fontFamily(): string {
    return this.fontRecord.family;
  }

  set fontFamily(value: string) {
    this.ownFont().family = Browser.CheckFont(value);
    this.changed();
  }

  /** The whole font text, such as "bold 20px Arial". A family without a size changes nothing. */
  get font(): string {
    return this.fontRecord.toString();
  }

  set font(value: string) {
    const font = this.ownFont();
    font.set(value);
    font.family = Browser.CheckFont(font.family);
    this.changed();
  }

  get width(): number | undefined {
    return this.owner?.width;
  }

  set width(value: number | undefined) {
    if (this.owner) this.owner.width = value;
  }

  get height(): number | undefined {
    return this.owner?.height;
  }

  set height(value: number | undefined) {
    if (this.owner) this.owner.height = value;
  }

  /** Starts with the font and the spacing of the element around it, and follows its font until it gets its own. */
  inherit(parent: CSSStyle) {
    this.inherited = parent;
    this.record = null;
    for (const name of INHERITED) (this.values as Record<string, unknown>)[name] = parent[name];
  }

  /** Takes over "name:value" pairs parted by ";". */
  parse(text: string) {
    for (const pair of text.split(';')) {
      const colon = pair.indexOf(':');
      if (colon > 0) this.setValue(toCamelCase(pair.slice(0, colon).trim()), pair.slice(colon + 1).trim());
    }
  }

  /** Takes over one value as markup writes it; what cannot be read changes nothing. */
  setValue(name: string, markup: string) {
    const text = markup.trim();
    if (!MARKUP_NAMES.has(name) || CHOICES[name]?.includes(text) === false) return;
    if (/color$/i.test(name) && !COLOR.test(text)) return;
    const value = readValue(text, this[name as keyof CSSStyle]);
    if (value !== undefined) Reflect.set(this, name, value);
  }

  private ownFont(): Font {
    this.record ??= new Font(this.inherited?.fontRecord);
    return this.record;
  }

  private changed() {
    this.owner?._onStyleChanged();
  }

  static {
    for (const name of Object.keys(LAYOUT_VALUES) as (keyof LayoutValues)[]) {
      Object.defineProperty(CSSStyle.prototype, name, {
        get(this: CSSStyle) {
          return this.values[name];
        },
        set(this: CSSStyle, value: never) {
          if (value === this.values[name]) return;
          this.values[name] = value;
          this.changed();
        },
      });
    }
    for (const name of FONT_VALUES) {
      Object.defineProperty(CSSStyle.prototype, name, {
        get(this: CSSStyle) {
          return this.fontRecord[name];
        },
        set(this: CSSStyle, value: never) {
          if (value === this.fontRecord[name]) return;
          this.ownFont()[name] = value;
          this.changed();
        },
      });
    }
  }
}

/** Web editors write "font-size". */
function toCamelCase(name: string): string {
  return name.replace(/-([a-z])/g, (_, letter) => letter.toUpperCase());
}

/** A text of markup as the kind of value that the property holds; undefined when it is none. */
function readValue(text: string, present: unknown): unknown {
  if (typeof present === 'number' || present === undefined) return readNumber(text);
  if (typeof present === 'boolean') return text === 'true' || (text === 'false' ? false : undefined);
  const isRectangle = present instanceof Rectangle;
  if (!isRectangle && !Array.isArray(present)) return text || undefined;
  const numbers = text.split(/[\s,]+/).map(readNumber);
  if (numbers.includes(undefined)) return undefined;
  const [a, b = a, c = a, d = b] = numbers as number[];
  return isRectangle ? new Rectangle(a, b, c, d) : [a, b, c, d];
}

/** A number with or without a unit. */
function readNumber(text: string): number | undefined {
  const number = Number.parseFloat(text);
  return Number.isFinite(number) ? number : undefined;
}
