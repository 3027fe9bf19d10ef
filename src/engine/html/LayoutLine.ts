import { HTMLChar } from './HTMLChar';
import type { LayoutItem } from './MarkupElement';

/** Higher than any character: a line without characters sets no least height. */
const NO_TEXT = 99_999;

/** A line of rich text. */
export class LayoutLine {
  elements: LayoutItem[] = [];
  x = 0;
  y = 0;
  w = 0;
  h = 0;
  /** Where in the line the current word starts. */
  wordStartIndex = 0;
  /** Height of the smallest character. */
  minTextHeight = NO_TEXT;

  /** Aligns the items. `align` is 0 left, 1 centre, 2 right; up and down each item goes by its own style. */
  updatePos(
    left: number,
    width: number,
    _lineNumber: number,
    top: number,
    align: number,
    _valign: number,
    lineHeight: number,
  ) {
    const { elements } = this;
    if (elements.length === 0) return;
    const last = elements[elements.length - 1];
    const free = width - (last.x + last.width - elements[0].x);
    const shift = left + (free * align) / 2;
    const least = this.minTextHeight === NO_TEXT ? 0 : this.minTextHeight;
    const middleBottom = top + Math.max((least + lineHeight) / 2, this.h);
    for (const item of elements) {
      item.x += shift;
      const { valign } = item.style;
      if (valign === 'top') item.y = top;
      else if (valign === 'middle') item.y = middleBottom - item.height + clipOffset(item);
      else item.y = top + Math.max(lineHeight, this.h) - item.height;
    }
    this.floatRight(left + width);
  }

  /** Mirrors the line, for texts that run from right to left. */
  revertOrder(width: number) {
    for (const item of this.elements) item.x = width - item.x - item.width;
  }

  private floatRight(edge: number) {
    let right = edge;
    for (let i = this.elements.length - 1; i >= 0; i--) {
      const item = this.elements[i];
      if (item instanceof HTMLChar || item.style.float !== 'right') continue;
      right -= item.width;
      item.x = right;
    }
  }
}

/** How much lower than its line an element asks to stand. */
export function clipOffset(item: LayoutItem): number {
  return item instanceof HTMLChar ? 0 : Number.parseInt(String(item.getValue('clipYOffset')), 10) || 0;
}
