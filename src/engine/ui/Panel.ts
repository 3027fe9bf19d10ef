/*
 * Scrolls by moving a clipping rectangle over an inner box, while the scroll bars sit beside that
 * box as direct children of the panel. Calls such as addChild are forwarded to the inner box, so
 * work on the panel's own list goes through super. The bars hold the scroll offset, and their
 * "change" event copies it into the clip. A refresh sizes the clip first, then fits the bars, then
 * copies the offsets.
 */
import { Rectangle } from '../core/geometry';
import type { Node } from '../display/Node';
import { Box } from './Box';
import { ScrollBar } from './ScrollBar';
import { View } from './View';

export type ScrollDirection = 'none' | 'vertical' | 'horizontal' | 'both';

/** Share of the view that an arrow or a wheel step moves. */
const STEP_SHARE = 0.1;

/** A box whose content is clipped to its size and scrolls. Its children live in the inner `content` box. */
export class Panel extends Box {
  declare content: Box;
  declare private _scrollDir: ScrollDirection;
  declare private _vScrollBar: ScrollBar | null;
  declare private _hScrollBar: ScrollBar | null;
  declare private _realContentWidth: number;
  declare private _realContentHeigth: number;

  protected override $initFields() {
    super.$initFields();
    this._scrollDir = 'none';
    this._vScrollBar = null;
    this._hScrollBar = null;
    this._realContentWidth = 0;
    this._realContentHeigth = 0;
  }

  protected override createChildren() {
    // Through super, because the panel's own addChild forwards to content, which is not set until
    // this line has run.
    this.content = super.addChild(new Box());
  }

  get scrollDir(): ScrollDirection {
    return this._scrollDir;
  }

  set scrollDir(value: ScrollDirection) {
    if (value === this._scrollDir) return;
    this._scrollDir = value;
    // Going from "vertical" to "both" keeps the vertical bar and its position. An axis without a
    // bar counts as offset 0.
    this._vScrollBar = this.$replaceBar(this._vScrollBar, value === 'vertical' || value === 'both', true);
    this._hScrollBar = this.$replaceBar(this._hScrollBar, value === 'horizontal' || value === 'both', false);
    this.refresh();
  }

  get vScrollBar(): ScrollBar | null {
    return this._vScrollBar;
  }

  get hScrollBar(): ScrollBar | null {
    return this._hScrollBar;
  }

  /** Width of the content as the owner states it; 0 measures it. */
  get realContentWidth(): number {
    return this._realContentWidth;
  }

  set realContentWidth(value: number) {
    this._realContentWidth = value;
    this.content.width = value;
  }

  get realContentHeigth(): number {
    return this._realContentHeigth;
  }

  set realContentHeigth(value: number) {
    this._realContentHeigth = value;
    this.content.height = value;
  }

  /** Gives the content box the visible size, or the size stated, and clips it to the visible one. */
  setContentSize(width: number, height: number) {
    const { content } = this;
    content.width = this._realContentWidth || width;
    content.height = this._realContentHeigth || height;
    content.scrollRect = (content.scrollRect ?? new Rectangle()).setTo(0, 0, width, height);
  }

  /** Shows the content from this point on. */
  scrollTo(x = 0, y = 0) {
    // Ranges must fit the present content first, since a bar clamps its value: with an old maximum
    // of 50, a jump to 200 would end at 50.
    this.refresh();
    scrollBarTo(this._hScrollBar, x);
    scrollBarTo(this._vScrollBar, y);
  }

  /** Fits bars and clipping to the present content. It also runs at the end of a frame that changed the content. */
  refresh() {
    const { content, _vScrollBar, _hScrollBar, width, height } = this;
    const contentWidth = this._realContentWidth || content.measureWidth;
    const contentHeight = this._realContentHeigth || content.measureHeight;
    // A bar takes room only when the content overflows along its axis. In a 200 by 100 panel with
    // content of 150 by 300 and a vertical bar 10 wide that stays shown, the view is 190 by 100.
    const viewWidth = width - (contentHeight > height ? roomOf(_vScrollBar, 'width') : 0);
    const viewHeight = height - (contentWidth > width ? roomOf(_hScrollBar, 'height') : 0);
    this.setContentSize(viewWidth, viewHeight);
    if (_vScrollBar) {
      _vScrollBar.pos(width - _vScrollBar.width, 0);
      _vScrollBar.height = viewHeight;
      fitBar(_vScrollBar, viewHeight, contentHeight);
    }
    if (_hScrollBar) {
      _hScrollBar.pos(0, height - _hScrollBar.height);
      _hScrollBar.width = viewWidth;
      fitBar(_hScrollBar, viewWidth, contentWidth);
    }
    // setContentSize has put the clip back to 0, 0, and a bar reports a change only when its value
    // moves, so the offsets are restored here.
    this.$onScrollBarChange();
  }

  override get measureWidth(): number {
    return this.content.measureWidth;
  }

  override get measureHeight(): number {
    return this.content.measureHeight;
  }

  override get childCount(): number {
    return this.content.childCount;
  }

  override addChild<T extends Node>(child: T): T {
    return this.content.addChild(child);
  }

  override addChildAt<T extends Node>(child: T, index: number): T {
    return this.content.addChildAt(child, index);
  }

  override setChildIndex<T extends Node>(child: T, index: number): T {
    return this.content.setChildIndex(child, index);
  }

  override removeChild<T extends Node>(child: T): T {
    // The content box and the bars have the panel itself as parent and are found in its own list;
    // other nodes are left to content.
    if (child?.parent !== this) return this.content.removeChild(child);
    super.removeChildAt(this._children.indexOf(child));
    return child;
  }

  override removeChildAt(index: number): Node | null {
    return this.content.removeChildAt(index);
  }

  override removeChildren(begin?: number, end?: number): this {
    this.content.removeChildren(begin, end);
    return this;
  }

  override getChildAt(index: number): Node | null {
    return this.content.getChildAt(index);
  }

  override getChildIndex(child: Node): number {
    return this.content.getChildIndex(child);
  }

  override getChildByName(name: string): Node | null {
    return this.content.getChildByName(name);
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    // Taken out first, the owner's children outlive the panel; the inner box and the bars go with
    // it either way.
    if (!destroyChildren) this.content.removeChildren();
    super.destroy(true);
  }

  override $measure(): boolean {
    if (!this.destroyed) this.refresh();
    return super.$measure();
  }

  /**
   * Needs the rectangle that setContentSize makes. A bar pulled past its start has a negative
   * value, so the clip then begins before the content.
   */
  protected $onScrollBarChange() {
    const { content } = this;
    const clip = content.scrollRect!;
    clip.x = this._hScrollBar?.value ?? 0;
    clip.y = this._vScrollBar?.value ?? 0;
    content.scrollRect = clip;
  }

  private $replaceBar(bar: ScrollBar | null, isWanted: boolean, isVertical: boolean): ScrollBar | null {
    if (isWanted === (bar !== null)) return bar;
    bar?.destroy();
    if (!isWanted) return null;
    const made = new ScrollBar();
    made.isVertical = isVertical;
    // The panel, not its content: a panel that lets clicks through beside its children does so for drags too.
    made.target = this;
    made.on('change', this, this.$onScrollBarChange);
    // Beside the content, not in it, so that the bar is neither clipped nor scrolled along.
    return super.addChild(made);
  }
}

/** A bar that hides itself lies over the content. */
function roomOf(bar: ScrollBar | null, side: 'width' | 'height'): number {
  return bar && !bar.isAutoHide ? bar[side] : 0;
}

/**
 * A view of 100 and content of 300 give a step of 10, a thumb ratio of a third and a range of 0 to
 * 200; at rest, an old value of 250 falls to 200. For content smaller than the view, setRange
 * raises the negative maximum to 0.
 */
function fitBar(bar: ScrollBar, view: number, content: number) {
  bar.scrollSize = Math.max(1, view * STEP_SHARE);
  bar.thumbRatio = content > 0 ? Math.min(1, view / content) : 1;
  bar.setRange(0, content - view, bar.value);
}

function scrollBarTo(bar: ScrollBar | null, value: number) {
  if (!bar) return;
  // Coasting or springing back would otherwise carry the bar away from the new value.
  bar.stopMotion();
  bar.value = value;
}

View.registerComponent('Panel', Panel);
