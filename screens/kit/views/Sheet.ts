/*
 * Stacks the parts of a board from top to bottom: tabs, lines, the list in its well, pinned
 * blocks, input and footer. `show` first arranges the blocks to learn their heights, then sizes
 * the list from the room left, fits the frame or bar around the total, and only then places and
 * draws the parts. Later steps read positions set by earlier ones, so this order matters.
 */
import type { CommonWindow10UI } from 'com/ui/commonWindows';
import { Box, type Sprite } from 'engine';
import type { Block, Button, Description } from '../description';
import { INPUT_HEIGHT, InputLine } from './InputLine';
import { FittedText, looks, place, stretched } from './look';
import { LIST_MARGIN, ScrollingList } from './ScrollingList';
import { arrange, Stack } from './Stack';

/**
 * A `window` fills its full height, a `dialog` shrinks to its content, and the two bars hide the
 * frame and show the glass instead.
 */
export type Shape = 'window' | 'dialog' | 'topBar' | 'bottomBar';

/** A description with its tab's page worked in and its gaps closed. */
export interface Shown extends Pick<Description, 'title' | 'followsEnd' | 'input'> {
  tabs: Button[];
  lines: Block[];
  /**
   * Undefined means no list at all; an empty array shows the well with the `empty` text.
   */
  rows?: Block[];
  empty: string;
  pinned: Block[];
  buttons: Button[];
}

const WINDOW = { top: 116, height: 721, titleHeight: 88, bottomMargin: 34 };
const BAR = { top: 110, bottom: 900, margin: 14 };
const LEFT = 44;
const WIDTH = 490;
const GAP = 12;
/** Between the well and its list. */
const INSET = 4;
const EMPTY_HEIGHT = 110;

/** Lays out everything that a board shows, and fits the window around it. */
export class Sheet extends Box {
  private readonly glass = this.addChild(stretched('skins/comp_noticebg.png', 19));
  private readonly tabs = this.addChild(new Stack());
  private readonly lines = this.addChild(new Stack());
  private readonly well = this.addChild(stretched('skins/skins_di_1.png', 20));
  readonly list = this.addChild(new ScrollingList());
  private readonly emptyText = this.addChild(new FittedText('center'));
  private readonly pinned = this.addChild(new Stack());
  readonly input = this.addChild(new InputLine());
  private readonly footer = this.addChild(new Stack());
  private readonly isBar: boolean;

  constructor(
    private readonly frame: CommonWindow10UI,
    private readonly shape: Shape,
  ) {
    super();
    this.isBar = shape === 'topBar' || shape === 'bottomBar';
    this.mouseThrough = true;
    this.glass.visible = this.isBar;
    frame.visible = !this.isBar;
    frame.closeImg.visible = false;
  }

  /** Forgets what the player has typed and how far the list is scrolled. */
  reset() {
    this.input.reset();
    this.list.rewind();
  }

  show(shown: Shown) {
    const look = this.isBar ? looks.glass : looks.page;
    const textWidth = WIDTH - 2 * (INSET + LIST_MARGIN);
    const tabs = arrange([{ buttons: shown.tabs }], WIDTH, look);
    const lines = arrange(shown.lines, textWidth, look);
    const rows = arrange(shown.rows ?? [], textWidth, looks.page);
    const pinned = arrange(shown.pinned, textWidth, look);
    const footer = arrange([{ buttons: shown.buttons }], WIDTH, this.isBar ? look : looks.footer);
    const inputHeight = shown.input ? INPUT_HEIGHT : 0;

    const fixed = [tabs.height, lines.height, pinned.height, inputHeight, footer.height].filter(Boolean);
    // Each fixed part counts with one gap, as the list follows or precedes it. With no fixed parts
    // the room is 721 - 88 - 34 = 599.
    const room = WINDOW.height - WINDOW.titleHeight - WINDOW.bottomMargin - sum(fixed.map((height) => height + GAP));
    const wanted = shown.rows ? (rows.height || EMPTY_HEIGHT) + 2 * (INSET + LIST_MARGIN) : 0;
    // A window takes all the room even without rows, which keeps the footer at the bottom. Other
    // shapes take what the rows want, up to that room, and longer lists scroll.
    const listHeight = Math.max(0, this.shape === 'window' ? room : Math.min(wanted, room));
    const heights = [...fixed, listHeight].filter(Boolean);

    let y = this.fitAround(sum(heights) + GAP * (heights.length - 1));
    const put = (part: Sprite, x: number, height: number) => {
      part.pos(x, y);
      // A part of no height takes no gap either, just as `heights` leaves it out; otherwise the
      // parts would outgrow the frame.
      if (height > 0) y += height + GAP;
    };
    put(this.tabs, LEFT, tabs.height);
    put(this.lines, LEFT + INSET + LIST_MARGIN, lines.height);
    put(this.well, LEFT, listHeight);
    put(this.pinned, LEFT + INSET + LIST_MARGIN, pinned.height);
    put(this.input, LEFT, inputHeight);
    put(this.footer, LEFT, footer.height);

    this.tabs.show(tabs);
    this.lines.show(lines);
    // Must come after the well has its place and before `list.show`, which reads the list's width
    // and height.
    this.fitList(shown, listHeight);
    this.list.show(rows, shown.followsEnd);
    this.pinned.show(pinned);
    this.input.show(shown.input, WIDTH);
    this.footer.show(footer);
  }

  private fitList({ rows, empty }: Shown, height: number) {
    const { well, list, emptyText } = this;
    well.visible = list.visible = rows !== undefined;
    well.setSize(WIDTH, height);
    place(list, LEFT + INSET, well.y + INSET, WIDTH - 2 * INSET, Math.max(0, height - 2 * INSET));
    emptyText.write(rows?.length === 0 ? empty : '', 22, looks.page.colors.faint);
    place(emptyText, LEFT + GAP, well.y, WIDTH - 2 * GAP, height);
  }

  /** Gives the window or the bar room for content of that height, and tells where the content begins. */
  private fitAround(content: number): number {
    // A top bar grows down from 110, a bottom bar up from 900: there, content of 100 gives a
    // height of 128 and a top of 772.
    if (this.isBar) {
      const height = content + 2 * BAR.margin;
      const top = this.shape === 'topBar' ? BAR.top : BAR.bottom - height;
      place(this.glass, LEFT - INSET, top, WIDTH + 2 * INSET, height);
      return top + BAR.margin;
    }
    const height = Math.max(content, INPUT_HEIGHT) + WINDOW.titleHeight + WINDOW.bottomMargin;
    // Centred on the full window's span: content of 220 gives a height of 342 and a top of 306, so
    // the frame moves down by 190.
    const top = Math.round(WINDOW.top + (WINDOW.height - height) / 2);
    this.frame.img_bg.height = height;
    this.frame.y = top - WINDOW.top;
    return top + WINDOW.titleHeight;
  }
}

function sum(numbers: readonly number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}
