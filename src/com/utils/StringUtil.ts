import { halveQuotes } from './quotes';

type Text = string | null | undefined;

/** What a cut through a tag, an escaped character or an emoji leaves at the end of a text. */
const CUT_OFF = /<[^>]*$|&#?\w*$|[\ud800-\udbff]$/;

/** What `resetRichCon` needs of a rich-text box. */
export interface RichBox {
  /** The whole text, as it was set last. */
  readonly txt: string;
  innerHTML: string;
  readonly contextWidth: number;
  readonly width: number;
}

export class StringUtil {
  constructor() {
    throw new Error('StringUtil class is static container only');
  }

  /** Puts each value in place of its markers, "{0}" for the first; a value may bring markers of later ones. */
  static format(template: string, ...values: unknown[]): string {
    return fill(template, values, (i) => `{${i}}`);
  }
  /** The same with the markers "#0#", "#1#" and so on. */
  static languageReplace(template: string, values?: readonly unknown[] | null): string {
    return fill(template, values ?? [], (i) => `#${i}#`);
  }

  /** Where the pattern stands in the text, overlaps included; null for nowhere. */
  static searchs(text: string, pattern: string): number[] | null {
    const places: number[] = [];
    if (!pattern) return null;
    for (let at = text.indexOf(pattern); at >= 0; at = text.indexOf(pattern, at + 1)) places.push(at);
    return places.length > 0 ? places : null;
  }

  static equalsIgnoreCase(a: string, b: string): boolean {
    return a.toLowerCase() === b.toLowerCase();
  }
  static equals(a: string, b: string): boolean {
    return a === b;
  }

  // These look at the text without the white space around it.

  static isDouble(text: Text): boolean {
    return matches(text, /^[+-]?\d+(\.\d+)?$/);
  }
  static isInteger(text: Text): boolean {
    return matches(text, /^[+-]?\d+$/);
  }
  static isEnglish(text: Text): boolean {
    return matches(text, /^[A-Za-z]+$/);
  }
  /** Also takes Greek, Cyrillic and full-width characters. */
  static isChinese(text: Text): boolean {
    return matches(text, /^[\u0391-\uffe5]+$/);
  }
  static isDoubleChar(text: Text): boolean {
    return matches(text, /^[\u0100-\uffff]+$/);
  }
  static hasChineseChar(text: Text): boolean {
    return matches(text, /[\u0100-\uffff]/);
  }
  /** Whether a character is Arabic or Tibetan, which the game's fonts lack. */
  static isForbiden(text: Text): boolean {
    return matches(text, /[\u0600-\u06ff\u0750-\u077f\u0f00-\u0fff\ufb50-\ufdff\ufe70-\ufeff]/);
  }
  /** Account names: a letter or digit, then up to `most` letters, digits, "_" or "-". */
  static hasAccountChar(text: Text, most = 15): boolean {
    const longest = 1 + (most < 10 ? 15 : most);
    return matches(text, /^[A-Za-z0-9][\w-]*$/) && text!.trim().length <= longest;
  }
  static isURL(text: Text): boolean {
    return matches(text?.toLowerCase(), /^http:\/\/[a-z0-9]+\.[a-z0-9][^<>"]*$/);
  }

  static isWhitespace(character: string): boolean {
    return [' ', '\t', '\r', '\n', '\f'].includes(character);
  }

  static trim<T extends Text>(text: T): T | string {
    return text?.trim() ?? text;
  }
  static ltrim<T extends Text>(text: T): T | string {
    return text?.trimStart() ?? text;
  }
  static rtrim<T extends Text>(text: T): T | string {
    return text?.trimEnd() ?? text;
  }

  static beginsWith(text: string, prefix: string): boolean {
    return text.startsWith(prefix);
  }
  static endsWith(text: string, suffix: string): boolean {
    return text.endsWith(suffix);
  }

  /** An empty pattern stands between any two characters. */
  static replace(text: string, pattern: string, replacement: string): string {
    return text.split(pattern).join(replacement);
  }
  static remove(text: string, pattern: string): string {
    return StringUtil.replace(text, pattern, '');
  }

  /** One character for each byte. Zero takes two, and the halves of a surrogate pair stay apart. */
  static utf16to8(text: string): string {
    let bytes = '';
    for (let i = 0; i < text.length; i++) {
      const unit = text.charCodeAt(i);
      const last = 0x80 | (unit & 63);
      if (unit > 0 && unit < 0x80) bytes += text[i];
      else if (unit < 0x800) bytes += String.fromCharCode(0xc0 | (unit >> 6), last);
      else bytes += String.fromCharCode(0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 63), last);
    }
    return bytes;
  }
  /** The way back; what no text encodes to is left out. */
  static utf8to16(bytes: string): string {
    let text = '';
    let at = 0;
    const next = () => bytes.charCodeAt(at++) & 63;
    while (at < bytes.length) {
      const lead = bytes.charCodeAt(at++);
      const kind = lead >> 4;
      if (kind < 8) text += String.fromCharCode(lead);
      else if (kind === 12 || kind === 13) text += String.fromCharCode(((lead & 31) << 6) | next());
      else if (kind === 14) text += String.fromCharCode(((lead & 15) << 12) | (next() << 6) | next());
    }
    return text;
  }

  /** The last characters of a text. */
  static getLastString(text: string, count: number): string {
    return count > 0 ? text.slice(-count) : '';
  }

  /** Cuts to steps of a tenth of one, parted by the count: 0.05 for 2. */
  static sliceNumber(value: number, count = 2): number {
    const steps = 10 * count;
    return Math.trunc(value * steps) / steps;
  }

  /** The text of a quoted spreadsheet cell. */
  static clearJsonQuote(text: string): string {
    const open = text.startsWith('"') ? text.slice(1) : text;
    return halveQuotes(open.endsWith('"') ? open.slice(0, -1) : open);
  }

  /** "[1:2,3:4]" as lists of texts. */
  static decodeAttribute(text: string): string[][] {
    const pairs = text.substring(text.indexOf('[') + 1, text.indexOf(']'));
    return pairs.split(',').map((pair) => pair.split(':'));
  }

  /** Shortens what a box shows until it fits the box, and gives the whole text. */
  static resetRichCon(box: RichBox): string {
    const { txt } = box;
    const isTooWide = () => box.contextWidth > box.width;
    if (!txt || !isTooWide()) return txt;
    const show = (length: number) => {
      box.innerHTML = `${txt.slice(0, length).replace(CUT_OFF, '')}...`;
    };
    let fitting = 0;
    let tooLong = txt.length;
    while (tooLong - fitting > 1) {
      const length = Math.floor((fitting + tooLong) / 2);
      show(length);
      if (isTooWide()) tooLong = length;
      else fitting = length;
    }
    show(fitting);
    return txt;
  }
}

/** One pass for each value, in order. */
function fill(template: string, values: readonly unknown[], markOf: (index: number) => string): string {
  return values.reduce<string>((text, value, i) => text.replaceAll(markOf(i), () => String(value)), template);
}

function matches(text: Text, pattern: RegExp): boolean {
  return pattern.test(text?.trim() ?? '');
}
