import { Text } from '../text/Text';
import { buildElements } from './buildElements';
import { HTMLElement } from './HTMLElement';
import { Layout } from './Layout';
import { parseMarkup } from './parseMarkup';

/** Characters next to a coloured run that make another space needless. */
const PARTED_BEFORE = ' ,，.。:：>)）$';
const PARTED_AFTER = ' ,，.。:：<(（$';

/** A box of rich text. */
export class HTMLDivElement extends HTMLElement {
  /** Puts spaces around coloured runs, for languages that part their words. */
  static isGlobalPlat = false;
  /** The last text given to `blackReplace` had non-breaking spaces. */
  static has160Code = false;

  private $markupText = '';

  constructor() {
    super();
    this.style.block = true;
    this.style.lineElement = true;
    this.style.valign = 'top';
    this.style.leading = 10;
    this.setSize(200, 200);
  }

  /** Decides where lines break. */
  static get Language(): string | null {
    return Layout.language;
  }

  static set Language(value: string | null) {
    Layout.language = value;
  }

  get innerHTML(): string {
    return this.$markupText;
  }

  set innerHTML(value: string) {
    for (const child of [...this._children]) child.destroy();
    this.$markupText = '';
    this.appendHTML(value);
  }

  /** Adds markup and lays everything out at once. Throws when the markup has a tag that never ends. */
  appendHTML(markup: string) {
    const text = String(markup ?? '');
    const nodes = parseMarkup(HTMLDivElement.blackReplace(Text.translate(text)));
    this.$markupText += text;
    buildElements(nodes, this);
    this.layout();
  }

  /** Writes the spaces of the text, not of its tags, in the form that the parser keeps. */
  static blackReplace(text: string): string {
    HTMLDivElement.has160Code = text.includes('\u00a0');
    const pieces = text.match(/<?[^<>]*>?/g)!;
    if (HTMLDivElement.isGlobalPlat) partRuns(pieces);
    const spaces = HTMLDivElement.has160Code ? /[ \u00a0]/g : / /g;
    return pieces.map((piece) => (/^<[^]*>$/.test(piece) ? piece : piece.replace(spaces, '&nbsp;'))).join('');
  }

  /** Whether a piece needs no space at its end ("r") or its start ("l"). */
  static checkSpace(piece: string | undefined, side: 'l' | 'r'): boolean {
    if (!piece) return true;
    const text = HTMLDivElement.has160Code ? piece.replaceAll('\u00a0', ' ') : piece;
    if (side === 'r') return text.endsWith('&nbsp;') || PARTED_BEFORE.includes(text[text.length - 1]);
    return text.startsWith('&nbsp;') || PARTED_AFTER.includes(text[0]);
  }
}

function partRuns(pieces: string[]) {
  for (let i = 0; i < pieces.length; i++) {
    if (/^<(span|font)/.test(pieces[i]) && !HTMLDivElement.checkSpace(pieces[i - 1], 'r')) pieces[i - 1] += ' ';
    if (/^<\/(span|font)>$/.test(pieces[i]) && !HTMLDivElement.checkSpace(pieces[i + 1], 'l')) {
      pieces[i + 1] = ` ${pieces[i + 1]}`;
    }
  }
}
