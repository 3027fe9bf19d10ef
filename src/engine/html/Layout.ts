import type { CSSStyle } from '../text/CSSStyle';
import { Text } from '../text/Text';
import { wrapsAtBlanks } from '../text/wrapping';
import { HTMLBrElement } from './HTMLBrElement';
import { HTMLChar } from './HTMLChar';
import type { HTMLElement } from './HTMLElement';
import { clipOffset, LayoutLine } from './LayoutLine';
import { isMarkupElement, type LayoutEntry, type LayoutItem, type MarkupElement } from './MarkupElement';

/** How far a line that starts with a space moves left when the first character says nothing. */
const HANGING_SPACE = 10;

const ALIGN = { left: 0, center: 1, right: 2 };
const VALIGN = { top: 0, middle: 1, bottom: 2 };

/** Lays the content of rich-text elements out in lines. */
export class Layout {
  /** Gap between two elements in a line. */
  static DIV_ELEMENT_PADDING = 0;
  /** Decides where lines break; `HTMLDivElement.Language` sets it. */
  static language: string | null = null;

  /** The characters and boxes of an element in reading order; hidden children are left out. */
  static _addChildsToLayout(element: HTMLElement, list: LayoutEntry[] = []): LayoutEntry[] {
    for (const word of element._getWords() ?? []) list.push(word);
    for (const child of element._children) {
      if (!isMarkupElement(child) || !child.visible) continue;
      if (list.length > 0) list.push(null);
      child._addToLayout(list);
    }
    return list;
  }

  /** Places the content of a block and gives its size. The block's own width stays as it is. */
  static _multiLineLayout(element: HTMLElement): { width: number; height: number } {
    return Text.RightToLeft ? Layout._multiLineLayout2(element) : layOut(element, false);
  }

  /** The same for texts that run from right to left. */
  static _multiLineLayout2(element: HTMLElement): { width: number; height: number } {
    return layOut(element, true);
  }
}

function layOut(element: HTMLElement, isRightToLeft: boolean): { width: number; height: number } {
  const { style, lineWidth } = element;
  const isWrapped = style.wordWrap && lineWidth > 0;
  const flow = new LineFlow(style, isWrapped ? lineWidth : Number.POSITIVE_INFINITY, isRightToLeft);
  let height = flow.fill(Layout._addChildsToLayout(element));
  const width = isWrapped ? flow.maxWidth : lineWidth || flow.width;
  if (flow.isAligned) {
    const align = ALIGN[style.align];
    height = flow.align(width, isRightToLeft ? 2 - align : align, VALIGN[style.valign]);
  }
  if (isRightToLeft) for (const line of flow.lines) line.revertOrder(width);
  return { width: flow.width, height };
}

/** Fills lines with the entries of a layout list, one after another. */
class LineFlow {
  readonly lines: LayoutLine[] = [];
  width = 0;
  /** Lines have to be aligned once all are filled. */
  isAligned: boolean;
  private line = new LayoutLine();
  private x = 0;
  private y = 0;
  /** Slanted letters lean over the end of their line. */
  private readonly slant: number;
  readonly maxWidth: number;
  private hangingSpace: number | null = null;
  private lastHeight = 0;
  private lastAdvance = 0;
  private isAfterLineElement = false;

  constructor(
    private readonly style: CSSStyle,
    width: number,
    /** Leaves out what only left-to-right lines do: hanging and kept spaces, and the rules for faces. */
    private readonly isRightToLeft: boolean,
  ) {
    this.slant = style.italic ? style.fontSize / 3 : 0;
    this.maxWidth = width - this.slant;
    this.isAligned = style.valign !== 'top' || style.align !== 'left' || style.lineHeight !== 0;
  }

  /** Places everything; gives the height. */
  fill(list: readonly LayoutEntry[]): number {
    for (let i = 0; i < list.length; i++) {
      const entry = list[i];
      if (entry === null) this.startElement();
      else if (entry instanceof HTMLBrElement) this.closeLine();
      else if (!(entry instanceof HTMLChar)) this.addBox(entry);
      else {
        const moved = this.takeWordOff(entry);
        if (!moved) this.addCharacter(entry);
        else i = list.lastIndexOf(moved, i) - 1;
      }
    }
    this.closeLine();
    const { y, h } = this.lines[this.lines.length - 1];
    return y + h;
  }

  /** Gives each line its final top and aligns its items in the width; gives the height. */
  align(width: number, align: number, valign: number): number {
    const { lineHeight, leading } = this.style;
    let top = 0;
    this.lines.forEach((line, i) => {
      line.updatePos(0, width, i, top, align, valign, lineHeight);
      top += Math.max(lineHeight, line.h + leading);
    });
    return top;
  }

  private startElement() {
    if (this.line.elements.length > 0) this.x += Layout.DIV_ELEMENT_PADDING;
    this.line.wordStartIndex = this.line.elements.length;
  }

  /** Ends the line when the character does not fit and its word can move down; gives what the next line starts with. */
  private takeWordOff(char: HTMLChar): LayoutItem | null {
    const { elements, wordStartIndex } = this.line;
    const advance = this.isRightToLeft ? this.lastAdvance : char.width + this.style.letterSpacing;
    if (!this.isInWord(char) || wordStartIndex === 0 || this.x + advance <= this.maxWidth) return null;
    let kept = wordStartIndex;
    while (!this.isRightToLeft && isSpace(elements[kept])) kept++;
    const moved = elements.splice(kept);
    if (moved.length > 0) this.x = moved[0].x;
    this.closeLine();
    return moved[0] ?? char;
  }

  private addCharacter(char: HTMLChar) {
    if (char.char === '\n') {
      char.x = this.x;
      char.y = this.y;
      this.wrap();
      return;
    }
    this.hangingSpace ??= char.width === char.height ? char.width / 2 : char.width;
    const advance = char.width + this.style.letterSpacing;
    if (!this.isInWord(char)) this.line.wordStartIndex = this.line.elements.length;
    if (this.isAfterLineElement || this.x + advance > this.maxWidth) this.wrap();
    this.isAfterLineElement = false;
    this.line.minTextHeight = Math.min(this.line.minTextHeight, char.height);
    this.place(char, advance, char.height);
  }

  private addBox(box: MarkupElement) {
    const { style } = box;
    const [top, right, bottom, left] = style.padding;
    const advance = box.width * box.scaleX + left + right + this.style.letterSpacing;
    const isFlat = !this.isRightToLeft && Number.parseInt(String(box.getValue('isClip')), 10);
    let height = isFlat ? this.lastHeight : box.height * box.scaleY + top + bottom;
    if (!this.isRightToLeft) height ||= this.style.minLineHeight;
    if (style.float === 'right') this.isAligned = true;
    const isOverflowing = this.x + advance > this.maxWidth && style.wordWrap;
    if (this.isAfterLineElement || style.lineElement || isOverflowing) this.wrap();
    this.isAfterLineElement = style.lineElement;
    this.place(box, advance, height);
  }

  private place(item: LayoutItem, advance: number, height: number) {
    const { line } = this;
    line.elements.push(item);
    line.h = Math.max(line.h, height);
    item.x = this.x;
    item.y = this.y + (this.isRightToLeft ? 0 : clipOffset(item));
    this.x += advance;
    this.lastHeight = height;
    this.lastAdvance = advance;
  }

  /** Goes on in a new line, unless this one is still empty. */
  private wrap() {
    if (this.line.elements.length > 0) this.closeLine();
  }

  private closeLine() {
    const { line, style } = this;
    line.y = this.y;
    line.w = Math.max(this.x - style.letterSpacing, 0);
    this.width = Math.max(this.width, line.elements.length > 0 ? this.x + this.slant : 0);
    if (!this.isRightToLeft && isSpace(line.elements[0])) this.hangSpace(line.elements);
    this.lines.push(line);
    this.y += line.h + style.leading + (line.h === 0 ? style.lineHeight : 0);
    this.x = 0;
    this.line = new LayoutLine();
  }

  /** The space that starts a line stands out to the left, so that the text does not look indented. */
  private hangSpace(items: LayoutItem[]) {
    const unit = this.hangingSpace || HANGING_SPACE;
    const shift = Math.min(unit, items[0].width || unit);
    for (const item of items) item.x -= shift;
  }

  private isInWord({ char, isWord }: HTMLChar): boolean {
    return !isWord || (wrapsAtBlanks(Layout.language) && char !== ' ' && char !== '\n');
  }
}

function isSpace(item: LayoutItem | undefined): boolean {
  return item instanceof HTMLChar && item.char === ' ';
}
