import { Handler, Rectangle, Sprite, Tween, timer, UIComponent } from 'engine';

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

/** Room beside rolling text. */
const EDGE = 2;

/** A text in a window. Where it is too long for that, it can run through as a marquee. */
export abstract class RollingText<Field extends TextField> extends UIComponent {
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

  protected abstract makeField(): Field;
  /** Size of the laid-out text. */
  protected abstract get contentWidth(): number;
  protected abstract get contentHeight(): number;
  /** Whether the marquee has to run. */
  protected abstract get isTooLong(): boolean;
  /** How long left-aligned text rests before each pass of the marquee. */
  protected abstract get restTime(): number;
  /** What the marquee's copy takes over from the text field. */
  protected abstract get copiedSettings(): readonly string[];
  protected abstract setCopyText(copy: Field, isShown: boolean): void;

  protected override initFields() {
    super.initFields();
    this._tempText = null;
    this._autoRoll = false;
    this._autoRollGap = 10;
    this._autoRollSpeed = 50;
    this._noCoverRoll = false;
    this._showOver = true;
  }

  protected override createChildren() {
    this._topBox = this.addChild(new Sprite());
    this._scrollBox = this._topBox.addChild(new Sprite());
    this._content = this._scrollBox.addChild(new Sprite());
    this._tf = this._content.addChild(this.makeField());
    this._tf.on('resize', this, this.sizeChanged);
  }

  /** The marquee. */
  get autoRoll(): boolean {
    return this._autoRoll;
  }

  set autoRoll(value: boolean) {
    if (value === this._autoRoll) return;
    this._autoRoll = value;
    if (value) this.startMarquee();
    else {
      this.stopMoving();
      this._tempText?.destroy();
      this._tempText = null;
      this.dropWindow();
    }
  }

  /** Pixels between the text and the copy that follows it. */
  get autoRollGap(): number {
    return this._autoRollGap;
  }

  set autoRollGap(value: number) {
    if (value === this._autoRollGap) return;
    this._autoRollGap = value;
    this.startMarquee();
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

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.stopMoving();
    timer.clearAll(this);
    super.destroy(destroyChildren);
  }

  /** Starts, restarts or ends the marquee, as text and sizes now ask for. */
  protected changeAutoRoll() {
    this.stopMoving();
    if (!this._autoRoll) return;
    const { width, height, contentWidth, contentHeight } = this;
    const { HEIGHT_ADD } = RollingText;
    const high = this._showOver ? Math.max(height, contentHeight) : height || contentHeight;
    const wide = (width || contentWidth) + 2 * EDGE;
    this._scrollBox.scrollRect = new Rectangle(-EDGE, -HEIGHT_ADD / 2, wide, high + HEIGHT_ADD);
    this._topBox.pos(-EDGE, -HEIGHT_ADD / 2);
    if (this.isTooLong) {
      this.placeCopy();
      this.startRoll();
    } else {
      this._content.x = 0;
      if (this._tempText) this.setCopyText(this._tempText, false);
    }
  }

  /** Hidden text rests; it starts again when it is shown. */
  protected startRoll() {
    if (!this.isOnStage) return;
    if (!this._noCoverRoll) this.delayTwoSecond();
    else if (this._content.x > -this.rollLength) this.rollOn(this.rollAgain);
    else this.rollAgain();
  }

  protected delayTwoSecond() {
    this._content.x = 0;
    if (this._tf.align === 'center' || this._tf.align === 'right') this.rollAgain();
    else timer.once(this.restTime, this, this.rollAgain);
  }

  protected rollAgain() {
    Tween.clearAll(this._content);
    this._content.x = 0;
    this.rollOn(this.delayTwoSecond);
  }

  /** Runs when the text leaves the stage. */
  protected rest() {
    this.stopMoving();
    this._content.x = 0;
  }

  /** Has the marquee take over a change at the end of the frame. */
  protected startMarquee() {
    if (!this._autoRoll) return;
    this.wrap(false);
    timer.callLater(this, this.changeAutoRoll);
  }

  /** Shows the whole text where it belongs. */
  protected dropWindow() {
    this._scrollBox.scrollRect = null;
    this._scrollBox.setSize(0, 0);
    this._topBox.pos(0, 0);
    this._content.pos(0, 0);
  }

  /** Gives settings to the text field and to the marquee's copy. */
  protected setFields(settings: Partial<Field>) {
    Object.assign(this._tf, settings);
    if (this._tempText) Object.assign(this._tempText, settings);
  }

  protected wrap(wordWrap: boolean) {
    this.setFields({ wordWrap } as Partial<Field>);
  }

  private stopMoving() {
    Tween.clearAll(this._content);
    timer.clear(this, this.rollAgain);
  }

  /** From the start of the text to that of its copy. */
  private get rollLength(): number {
    return this.contentWidth + this._autoRollGap;
  }

  private placeCopy() {
    const { _tf } = this;
    this._tempText ??= this._content.addChild(this.makeField());
    for (const name of this.copiedSettings) Reflect.set(this._tempText, name, Reflect.get(_tf, name));
    this._tempText.setSize(_tf.width, _tf.height);
    this._tempText.x = _tf.x + this.rollLength;
    this.setCopyText(this._tempText, true);
  }

  /** Moves on until the copy stands where the text began. */
  private rollOn(next: () => void) {
    const x = -this.rollLength;
    const time = (this._content.x - x) * this._autoRollSpeed;
    Tween.to(this._content, { x }, time, null, Handler.create(this, next));
  }
}
