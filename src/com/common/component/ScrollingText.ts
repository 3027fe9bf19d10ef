import { playTween } from 'com/utils/toolkit/tweens';
import { Image, Rectangle, ScrollBar, Tween, timer } from 'engine';
import { RollingText, type TextField } from './RollingText';

type ScrollType = 'vscroll' | 'hscroll' | 'noscroll';

/** Room around scrolling text, so that outlines show whole. */
const EDGE = 5;
const ARROW_BOB = 5;
const ARROW_MS = 300;

/**
 * Base of the label and the rich-text box. By its layout type the text scrolls in a window without visible bars, runs
 * through as a marquee when it is too long, or shrinks its font until it fits.
 */
export abstract class ScrollingText<Field extends TextField> extends RollingText<Field> {
  declare _vScrollBar: ScrollBar | null;
  declare _hScrollBar: ScrollBar | null;
  declare _vScrollImg: Image | null;
  declare _hScrollImg: Image | null;

  declare protected _layoutType: string;
  declare private _scrollType: ScrollType | null;
  declare private _autoGoTop: boolean;
  declare private _autoChangeFontSize: boolean;

  /** Step of the scroll bars as a share of the widget's size. */
  protected abstract get scrollShare(): number;
  /** Whether the text stays scrolled when the window is laid out again. */
  protected abstract get keepsScroll(): boolean;
  /** Has fitting start again from the size that was given. */
  protected abstract resetFontSize(): void;
  /** Puts the text field of a fitted text around the widget's middle, any other to the top. */
  protected abstract placeField(): void;

  protected override initFields() {
    super.initFields();
    this._vScrollBar = null;
    this._hScrollBar = null;
    this._vScrollImg = null;
    this._hScrollImg = null;
    this._layoutType = '';
    this._scrollType = null;
    this._autoGoTop = false;
    this._autoChangeFontSize = false;
  }

  /** "1HScroll", "2VScroll", "3HorseLamp" (marquee), "4AutoWH" (fitting); any other text for none of them. */
  set layoutType(value: string) {
    if (value === this._layoutType) return;
    this._layoutType = value;
    this._content.x = 0;
    this.placeField();
    this.autoRoll = false;
    this.autoGoTop = false;
    this.setScroll = value === '1HScroll' ? 'hscroll' : value === '2VScroll' ? 'vscroll' : 'noscroll';
    if (value === '3HorseLamp') this.autoRoll = true;
    if (value !== '4AutoWH') return;
    this.autoChangeFontSize = true;
    this.setFields({ wordWrap: true, valign: 'middle', leading: 0 } as Partial<Field>);
    this.callLaterChange();
  }

  /** The layout type by its number; 0 for none. */
  set layoutTypeEx(value: number) {
    this.layoutType = { 1: '1HScroll', 2: '2VScroll', 3: '3HorseLamp', 4: '4AutoWH' }[value] ?? '';
  }

  set setScroll(value: ScrollType) {
    if (value === this._scrollType) return;
    this._scrollType = value;
    for (const part of [this._vScrollBar, this._vScrollImg, this._hScrollBar, this._hScrollImg]) part?.destroy();
    const isVertical = value === 'vscroll';
    const isHorizontal = value === 'hscroll';
    this._vScrollBar = isVertical ? this.makeBar(true) : null;
    this._vScrollImg = isVertical ? this.makeArrow('skins/icon_down3.png') : null;
    this._hScrollBar = isHorizontal ? this.makeBar(false) : null;
    this._hScrollImg = isHorizontal ? this.makeArrow('comm/arrow_right.png') : null;
    if (!isVertical && !isHorizontal) this.dropWindow();
    this.startScroll();
  }

  /** Shrinks the widget to its text. */
  set autoGoTop(value: boolean) {
    if (value === this._autoGoTop) return;
    this._autoGoTop = value;
    if (value) this.startShrinking();
    this.dropWindow();
  }

  get autoChangeFontSize(): boolean {
    return this._autoChangeFontSize;
  }

  set autoChangeFontSize(value: boolean) {
    if (value === this._autoChangeFontSize) return;
    this._autoChangeFontSize = value;
    this._tf.autoChangeFontSize = value;
    this.callLaterChange();
  }

  override get measureWidth(): number {
    return this._tf.width;
  }

  override get measureHeight(): number {
    return this._tf.height;
  }

  /** The text's width when it is narrower than the width set. */
  override get tmpWidth(): number {
    const { contentWidth } = this;
    const given = this.hasWidth ? this.width : 0;
    return contentWidth > 0 && contentWidth < given ? contentWidth : given || contentWidth;
  }

  scrollTo(x = 0, y = 0) {
    timer.runCallLater(this, this.changeScroll);
    if (this._vScrollBar) this._vScrollBar.value = y;
    if (this._hScrollBar) this._hScrollBar.value = x;
  }

  /** Runs after every change that can move the text. What needs the final sizes follows at the end of the frame. */
  callLaterChange() {
    this.resetFontSize();
    this.placeField();
    this.startScroll();
    this.startMarquee();
    this.startShrinking();
  }

  /** Lays out the scrolling window, its bar and its arrow. */
  protected changeScroll() {
    const { width, height, contentWidth, contentHeight } = this;
    const wide = width || contentWidth;
    const high = height || contentHeight;
    if (this._vScrollBar) {
      this.openWindow(0, wide, high + EDGE);
      this.arrangeBar(this._vScrollBar, height, contentHeight);
    } else if (this._hScrollBar) {
      const { HEIGHT_ADD } = RollingText;
      const shown = this._showOver ? Math.max(height, this._tf.fontSize) : high;
      this.openWindow(-HEIGHT_ADD / 2, wide, shown + HEIGHT_ADD + EDGE);
      this.arrangeBar(this._hScrollBar, width, contentWidth);
    } else return;
    // The whole text takes the drags, wherever it is scrolled to.
    this._scrollBox.setSize(Math.max(wide, contentWidth) + EDGE, Math.max(high, contentHeight) + EDGE);
    this.placeArrow();
    this.onScrollBarChange();
  }

  /** Moves the text to where its bar stands; the arrow shows that there is more. */
  protected onScrollBarChange() {
    const { _vScrollBar: vertical, _hScrollBar: horizontal } = this;
    const window = this._scrollBox.scrollRect;
    if (!window) return;
    if (vertical) window.y = Math.round(vertical.value);
    if (horizontal) window.x = Math.round(horizontal.value);
    this._scrollBox.scrollRect = window;
    if (vertical) this._vScrollImg!.visible = vertical.value < vertical.max;
    if (horizontal) this._hScrollImg!.visible = horizontal.value < horizontal.max;
  }

  protected onButtonMouseDown() {
    this._vScrollBar?.onManualMouseDown(false);
  }

  protected changeAutoGoTop() {
    const { contentWidth, contentHeight } = this;
    if (contentHeight > 0 && contentHeight < this.height) this.height = contentHeight;
    if (contentWidth > 0 && contentWidth < this.width) this.width = contentWidth;
  }

  private startScroll() {
    if (!this._vScrollBar && !this._hScrollBar) return;
    this.wrap(this._vScrollBar !== null);
    timer.callLater(this, this.changeScroll);
  }

  private startShrinking() {
    if (!this._autoGoTop) return;
    this.wrap(true);
    timer.callLater(this, this.changeAutoGoTop);
  }

  private openWindow(y: number, width: number, height: number) {
    this._scrollBox.scrollRect = new Rectangle(0, y, width + EDGE, height);
    this._topBox.pos(-EDGE, y - EDGE);
    this._content.pos(EDGE, EDGE);
  }

  /** The bar draws nothing; drags on the text move it. */
  private makeBar(isVertical: boolean): ScrollBar {
    const bar = this.addChild(new ScrollBar());
    bar.isVertical = isVertical;
    bar.target = this._scrollBox;
    bar.on('change', this, this.onScrollBarChange);
    return bar;
  }

  private arrangeBar(bar: ScrollBar, size: number, contentSize: number) {
    const most = Math.max(contentSize - size, 0);
    bar.scrollSize = Math.max(this.scrollShare * size, 1);
    bar.thumbRatio = contentSize > size ? size / contentSize : 1;
    bar.setRange(0, most, this.keepsScroll ? Math.min(bar.value, most) : 0);
  }

  private makeArrow(skin: string): Image {
    const arrow = this.addChild(new Image(skin));
    arrow.visible = false;
    arrow.on('mousedown', this, this.onButtonMouseDown);
    arrow.on('loaded', this, this.placeArrow);
    return arrow;
  }

  /** The down arrow bobs at the bottom, the right one stands at the right edge. */
  private placeArrow() {
    const { width, height, _vScrollImg: down, _hScrollImg: right } = this;
    right?.pos(width - right.width, (height - right.height) / 2);
    if (!down) return;
    const y = height - down.height;
    down.x = (width - down.width) / 2;
    if (this._vScrollBar!.max > 0) playTween(down, { y }, { y: y + ARROW_BOB }, ARROW_MS, -1);
    else Tween.clearAll(down);
  }
}
