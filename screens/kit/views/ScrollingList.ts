import { Panel } from 'engine';
import { type Column, Stack } from './Stack';

/** Room around the column, for the red dots at its corners. */
export const LIST_MARGIN = 6;

/** A column in a window that scrolls. Only what can be seen has views. */
export class ScrollingList extends Panel {
  private readonly stack = this.addChild(new Stack());
  private column?: Column;
  private isRewound = true;

  constructor() {
    super();
    this.scrollDir = 'vertical';
    this.stack.pos(LIST_MARGIN, LIST_MARGIN);
  }

  /** The next column is another list, not a later state of this one. */
  rewind() {
    this.isRewound = true;
  }

  show(column: Column, followsEnd = false) {
    const { value, max } = this.vScrollBar!;
    const wasAtEnd = value >= max - 1;
    this.column = column;
    this.realContentWidth = this.width;
    this.realContentHeigth = column.height + 2 * LIST_MARGIN;
    if (followsEnd && (this.isRewound || wasAtEnd)) this.scrollTo(0, this.realContentHeigth);
    else if (this.isRewound) this.scrollTo(0, 0);
    else this.refresh();
    this.isRewound = false;
  }

  scrollToRow(row: number) {
    const found = this.column?.placed.find(({ index }) => index === row);
    if (found) this.scrollTo(0, found.y);
  }

  protected override $onScrollBarChange() {
    super.$onScrollBarChange();
    const top = (this.vScrollBar?.value ?? 0) - LIST_MARGIN;
    if (this.column) this.stack.show(this.column, top, top + this.height);
  }
}
