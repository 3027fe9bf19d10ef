import { playTween } from 'com/utils/toolkit/tweens';
import { Handler, Image, Rectangle, ScrollBar, Sprite, Tween, timer, UIComponent } from 'engine';

/** What shows the text: a plain or a rich text field. */
export interface TextField extends Sprite {
  fontSize: number;
  wordWrap: boolean;
  align: string;
  valign: string;
  leading: number;
  /** Its font shrinks until the text fits. */
  autoChangeFontSize: boolean;
}

type ScrollType = 'vscroll' | 'hscroll' | 'noscroll';

/** Room around scrolling text, so that outlines show whole. */
const EDGE = 5;
/** Room beside rolling text. */
const MARQUEE_EDGE = 2;
const ARROW_BOB = 5;
const ARROW_MS = 300;

/**
 * Base of the label and the rich-text box. By its layout type the text scrolls in a window without visible bars, runs
 * through as a marquee when it is too long, or shrinks its font until it fits.
 */
export abstract class ScrollingText<Field extends TextField> extends UIComponent {
  /** How much higher than the text its window is when it moves sideways; half of it lies above. */
  static HEIGHT_ADD = 20;

  /** Moved against the window's offset, so that the text stays in place. */
  declare _topBox: Sprite;
  /** Carries the window. */
  declare _scrollBox: Sprite;
  /** What the marquee moves. */
  declare _content: Sprite;
  declare _tf: Field;
  /** Follows the text in the marquee. */
  declare _tempText: Field | null;

  declare private _autoRoll: boolean;
  declare private _autoRollGap: number;
  declare private _autoRollSpeed: number;
  declare private _noCoverRoll: boolean;
  declare protected _showOver: boolean;

  declare _vScrollBar: ScrollBar | null;
  declare _hScrollBar: ScrollBar | null;
  declare _vScrollImg: Image | null;
  declare _hScrollImg: Image | null;

  declare protected _layoutType: string;
  declare private _scrollType: ScrollType | null;
  declare private _autoGoTop: boolean;
  declare private _autoChangeFontSize: boolean;

  protected abstract $makeField(): Field;
  /** Size of the laid-out text. */
  protected abstract get $contentWidth(): number;
  protected abstract get $contentHeight(): number;
  /** The width in which the text keeps its lines. */
  protected abstract get $fullWidth(): number;
  /** Whether the marquee has to run. */
  protected abstract get $isTooLong(): boolean;
  /** How long left-aligned text rests before each pass of the marquee. */
  protected abstract get $restTime(): number;
  /** What the marquee's copy takes over from the text field. */
  protected abstract get $copiedSettings(): readonly string[];
  protected abstract $setCopyText(copy: Field, isShown: boolean): void;
  /** Step of the scroll bars as a share of the widget's size. */
  protected abstract get $scrollShare(): number;
  /** Whether the text stays scrolled when the window is laid out again. */
  protected abstract get $keepsScroll(): boolean;
  /** Has fitting start again from the size that was given. */
  protected abstract $resetFontSize(): void;
  /** Puts the text field of a fitted text around the widget's middle, any other to the top. */
  protected abstract $placeField(): void;

  protected override $initFields() {
    super.$initFields();
    this._tempText = null;
    this._autoRoll = false;
    this._autoRollGap = 10;
    this._autoRollSpeed = 50;
    this._noCoverRoll = false;
    this._showOver = true;
    this._vScrollBar = null;
    this._hScrollBar = null;
    this._vScrollImg = null;
    this._hScrollImg = null;
    this._layoutType = '';
    this._scrollType = null;
    this._autoGoTop = false;
    this._autoChangeFontSize = false;
  }

  protected override createChildren() {
    this._topBox = this.addChild(new Sprite());
    this._scrollBox = this._topBox.addChild(new Sprite());
    this._content = this._scrollBox.addChild(new Sprite());
    this._tf = this._content.addChild(this.$makeField());
    this._tf.on('resize', this, this.$sizeChanged);
  }

  /** "1HScroll", "2VScroll", "3HorseLamp" (marquee), "4AutoWH" (fitting); any other text for none of them. */
  set layoutType(value: string) {
    if (value === this._layoutType) return;
    this._layoutType = value;
    this._content.x = 0;
    this.$placeField();
    this.autoRoll = false;
    this.autoGoTop = false;
    this.setScroll = value === '1HScroll' ? 'hscroll' : value === '2VScroll' ? 'vscroll' : 'noscroll';
    if (value === '3HorseLamp') this.autoRoll = true;
    if (value !== '4AutoWH') return;
    this.autoChangeFontSize = true;
    this.$setFields({ wordWrap: true, valign: 'middle', leading: 0 } as Partial<Field>);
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
    this._vScrollBar = isVertical ? this.$makeBar(true) : null;
    this._vScrollImg = isVertical ? this.$makeArrow('skins/icon_down3.png') : null;
    this._hScrollBar = isHorizontal ? this.$makeBar(false) : null;
    this._hScrollImg = isHorizontal ? this.$makeArrow('comm/arrow_right.png') : null;
    if (!isVertical && !isHorizontal) this.$dropWindow();
    this.$startScroll();
  }

  /** The marquee. */
  get autoRoll(): boolean {
    return this._autoRoll;
  }

  set autoRoll(value: boolean) {
    if (value === this._autoRoll) return;
    this._autoRoll = value;
    if (value) this.$startMarquee();
    else {
      this.$stopMoving();
      this._tempText?.destroy();
      this._tempText = null;
      this.$dropWindow();
    }
  }

  /** Pixels between the text and the copy that follows it. */
  get autoRollGap(): number {
    return this._autoRollGap;
  }

  set autoRollGap(value: number) {
    if (value === this._autoRollGap) return;
    this._autoRollGap = value;
    this.$startMarquee();
  }

  /** Milliseconds that the marquee takes for a pixel. */
  get autoRollSpeed(): number {
    return this._autoRollSpeed;
  }

  set autoRollSpeed(value: number) {
    this._autoRollSpeed = value;
  }

  /** Changes let the running pass of the marquee finish. */
  set noCoverRoll(value: boolean) {
    this._noCoverRoll = value;
  }

  /** The window may be higher than the widget. */
  set showOver(value: boolean) {
    this._showOver = value;
  }

  /** Shrinks the widget to its text. */
  set autoGoTop(value: boolean) {
    if (value === this._autoGoTop) return;
    this._autoGoTop = value;
    if (value) this.$startShrinking();
    this.$dropWindow();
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
    const { $contentWidth: contentWidth } = this;
    const given = this.hasWidth ? this.width : 0;
    return contentWidth > 0 && contentWidth < given ? contentWidth : given || contentWidth;
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.$stopMoving();
    timer.clearAll(this);
    super.destroy(destroyChildren);
  }

  scrollTo(x = 0, y = 0) {
    timer.runCallLater(this, this.changeScroll);
    if (this._vScrollBar) this._vScrollBar.value = y;
    if (this._hScrollBar) this._hScrollBar.value = x;
  }

  /** Runs after every change that can move the text. What needs the final sizes follows at the end of the frame. */
  callLaterChange() {
    this.$resetFontSize();
    this.$placeField();
    this.$startScroll();
    this.$startMarquee();
    this.$startShrinking();
  }

  /** Lays out the scrolling window, its bar and its arrow. */
  protected changeScroll() {
    const { width, height, $contentWidth: contentWidth, $contentHeight: contentHeight } = this;
    const wide = width || contentWidth;
    const high = height || contentHeight;
    if (this._vScrollBar) {
      this.$openWindow(0, wide, high + EDGE);
      this.$arrangeBar(this._vScrollBar, height, contentHeight);
    } else if (this._hScrollBar) {
      const { HEIGHT_ADD } = ScrollingText;
      const shown = this._showOver ? Math.max(height, this._tf.fontSize) : high;
      this.$openWindow(-HEIGHT_ADD / 2, wide, shown + HEIGHT_ADD + EDGE);
      this.$arrangeBar(this._hScrollBar, width, contentWidth);
    } else return;
    // The whole text takes the drags, wherever it is scrolled to.
    this._scrollBox.setSize(Math.max(wide, contentWidth) + EDGE, Math.max(high, contentHeight) + EDGE);
    this.$placeArrow();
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

  /** Starts, restarts or ends the marquee, as text and sizes now ask for. */
  protected changeAutoRoll() {
    this.$stopMoving();
    if (!this._autoRoll) return;
    const { width, height, $contentWidth: contentWidth, $contentHeight: contentHeight } = this;
    const { HEIGHT_ADD } = ScrollingText;
    const high = this._showOver ? Math.max(height, contentHeight) : height || contentHeight;
    const wide = (width || contentWidth) + 2 * MARQUEE_EDGE;
    this._scrollBox.scrollRect = new Rectangle(-MARQUEE_EDGE, -HEIGHT_ADD / 2, wide, high + HEIGHT_ADD);
    this._topBox.pos(-MARQUEE_EDGE, -HEIGHT_ADD / 2);
    if (this.$isTooLong) {
      this.$placeCopy();
      this.startRoll();
    } else {
      this._content.x = 0;
      if (this._tempText) this.$setCopyText(this._tempText, false);
    }
  }

  /** Hidden text rests; it starts again when it is shown. */
  protected startRoll() {
    if (!this.isOnStage) return;
    if (!this._noCoverRoll) this.delayTwoSecond();
    else if (this._content.x > -this.$rollLength) this.$rollOn(this.rollAgain);
    else this.rollAgain();
  }

  protected delayTwoSecond() {
    this._content.x = 0;
    if (this._tf.align === 'center' || this._tf.align === 'right') this.rollAgain();
    else timer.once(this.$restTime, this, this.rollAgain);
  }

  protected rollAgain() {
    Tween.clearAll(this._content);
    this._content.x = 0;
    this.$rollOn(this.delayTwoSecond);
  }

  /** Runs when the text leaves the stage. */
  protected $rest() {
    this.$stopMoving();
    this._content.x = 0;
  }

  /** Has the marquee take over a change at the end of the frame. */
  protected $startMarquee() {
    if (!this._autoRoll) return;
    this.$wrap(false);
    timer.callLater(this, this.changeAutoRoll);
  }

  protected changeAutoGoTop() {
    const { $fullWidth: fullWidth, $contentHeight: contentHeight } = this;
    if (contentHeight > 0 && contentHeight < this.height) this.height = contentHeight;
    if (this.$contentWidth > 0 && fullWidth < this.width) this.width = fullWidth;
  }

  /** Shows the whole text where it belongs. */
  protected $dropWindow() {
    this._scrollBox.scrollRect = null;
    this._scrollBox.setSize(0, 0);
    this._topBox.pos(0, 0);
    this._content.pos(0, 0);
  }

  /** Gives settings to the text field and to the marquee's copy. */
  protected $setFields(settings: Partial<Field>) {
    Object.assign(this._tf, settings);
    if (this._tempText) Object.assign(this._tempText, settings);
  }

  protected $wrap(wordWrap: boolean) {
    this.$setFields({ wordWrap } as Partial<Field>);
  }

  private $startScroll() {
    if (!this._vScrollBar && !this._hScrollBar) return;
    this.$wrap(this._vScrollBar !== null);
    timer.callLater(this, this.changeScroll);
  }

  private $startShrinking() {
    if (!this._autoGoTop) return;
    this.$wrap(true);
    timer.callLater(this, this.changeAutoGoTop);
  }

  private $openWindow(y: number, width: number, height: number) {
    this._scrollBox.scrollRect = new Rectangle(0, y, width + EDGE, height);
    this._topBox.pos(-EDGE, y - EDGE);
    this._content.pos(EDGE, EDGE);
  }

  /** The bar draws nothing; drags on the text move it. */
  private $makeBar(isVertical: boolean): ScrollBar {
    const bar = this.addChild(new ScrollBar());
    bar.isVertical = isVertical;
    bar.target = this._scrollBox;
    bar.on('change', this, this.onScrollBarChange);
    return bar;
  }

  private $arrangeBar(bar: ScrollBar, size: number, contentSize: number) {
    const most = Math.max(contentSize - size, 0);
    bar.scrollSize = Math.max(this.$scrollShare * size, 1);
    bar.thumbRatio = contentSize > size ? size / contentSize : 1;
    bar.setRange(0, most, this.$keepsScroll ? Math.min(bar.value, most) : 0);
  }

  private $makeArrow(skin: string): Image {
    const arrow = this.addChild(new Image(skin));
    arrow.visible = false;
    arrow.on('mousedown', this, this.onButtonMouseDown);
    arrow.on('loaded', this, this.$placeArrow);
    return arrow;
  }

  /** The down arrow bobs at the bottom, the right one stands at the right edge. */
  private $placeArrow() {
    const { width, height, _vScrollImg: down, _hScrollImg: right } = this;
    right?.pos(width - right.width, (height - right.height) / 2);
    if (!down) return;
    const y = height - down.height;
    down.x = (width - down.width) / 2;
    if (this._vScrollBar!.max > 0) playTween(down, { y }, { y: y + ARROW_BOB }, ARROW_MS, -1);
    else Tween.clearAll(down);
  }

  private $stopMoving() {
    Tween.clearAll(this._content);
    timer.clear(this, this.rollAgain);
  }

  /** From the start of the text to that of its copy. */
  private get $rollLength(): number {
    return this.$contentWidth + this._autoRollGap;
  }

  private $placeCopy() {
    const { _tf } = this;
    this._tempText ??= this._content.addChild(this.$makeField());
    for (const name of this.$copiedSettings) Reflect.set(this._tempText, name, Reflect.get(_tf, name));
    this._tempText.setSize(_tf.width, _tf.height);
    this._tempText.x = _tf.x + this.$rollLength;
    this.$setCopyText(this._tempText, true);
  }

  /** Moves on until the copy stands where the text began. */
  private $rollOn(next: () => void) {
    const x = -this.$rollLength;
    const time = (this._content.x - x) * this._autoRollSpeed;
    Tween.to(this._content, { x }, time, null, Handler.create(this, next));
  }
}
