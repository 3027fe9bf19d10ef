/*
 * Shows an image inside a content sprite and, when rolling is on and the image is too wide, moves
 * that sprite by a tween. The setters mostly store a value and ask for one layout at the end of
 * the frame. That layout waits until the loaded event has given the picture's own size, then
 * either stretches the image or opens a window, places a copy and starts the roll. A new skin or
 * texture forgets the size, so the cycle begins again.
 */
import { Handler, Image, loader, Rectangle, Sprite, type Texture, Tween, timer, UIComponent } from 'engine';

/** A picture that fills the size set or, when it is wider, rolls through it without end. */
export class UIImageEx extends UIComponent {
  /** Extra height of the window for rolling pictures. */
  static HEIGHT_ADD = 0;
  static TXT_Y_SET = 0;
  /** What the copy that follows a rolling picture takes over. */
  static TF_PROPETYARR = ['skin', 'sizeGrid'] as const;

  declare _content: Sprite;
  declare _image: Image;
  declare _tempImg: Image | null;
  /** The picture's own size; NaN until it has loaded. */
  declare private _imageWidth: number;
  declare private _imageHeight: number;
  declare private _autoRoll: boolean;
  declare private _autoRollGap: number;
  declare private _autoRollSpeed: number;

  constructor(skin = '') {
    super();
    if (skin) this.skin = skin;
  }

  protected override $initFields() {
    super.$initFields();
    this._tempImg = null;
    this._imageWidth = Number.NaN;
    this._imageHeight = Number.NaN;
    this._autoRoll = false;
    this._autoRollGap = 10;
    this._autoRollSpeed = 50;
  }

  protected override createChildren() {
    this._content = this.addChild(new Sprite());
    this._image = this._content.addChild(new Image());
    this._image.y = UIImageEx.TXT_Y_SET;
  }

  protected override initialize() {
    this._image.on('loaded', this, this.$onImageLoaded);
    // Leaving the stage ends the tween and drops the window, so coming back needs the whole
    // layout, not just a new tween.
    this._image.on('display', this, this.$layOutLater);
    this._image.on('undisplay', this, this.$stopRoll);
  }

  get skin(): string {
    return this._image.skin;
  }

  set skin(value: string | null) {
    if ((value ?? '') === this.skin) return;
    // Has to come before the new skin: the loaded handler measures only while the size is NaN, and
    // forgetting it afterwards could wipe a size just taken.
    this.$forgetSize();
    if (this._tempImg) this._tempImg.skin = value;
    this._image.skin = value;
  }

  get source(): Texture | null {
    return this._image.source;
  }

  set source(value: Texture | null) {
    if (value === this.source) return;
    this.$forgetSize();
    this._image.source = value;
  }

  get sizeGrid(): string {
    return this._image.sizeGrid;
  }

  set sizeGrid(value: string | null) {
    this._image.sizeGrid = value;
  }

  override get width(): number {
    return super.width;
  }

  override set width(value: number | undefined) {
    // A width that was merely measured may equal the value, yet it must still be stored, since
    // rolling asks for a width that was set.
    if (this.hasWidth && value === this.width) return;
    super.width = value;
    this.$layOutLater();
  }

  override get height(): number {
    return super.height;
  }

  override set height(value: number | undefined) {
    super.height = value;
    this._image.height = value;
  }

  /** Rolls the picture when it is wider than the width set. */
  set autoRoll(value: boolean) {
    if (value === this._autoRoll) return;
    this._autoRoll = value;
    this.$layOutLater();
  }

  /** Milliseconds a pixel. */
  set autoRollSpeed(value: number) {
    if (value === this._autoRollSpeed) return;
    this._autoRollSpeed = value;
    this.$layOutLater();
  }

  /** Pixels between the picture and the copy that follows it. */
  set autoRollGap(value: number) {
    if (value === this._autoRollGap) return;
    this._autoRollGap = value;
    this.$layOutLater();
  }

  override get measureWidth(): number {
    // Turns NaN into 0, so measuring yields a number before the picture has loaded.
    return this._imageWidth || 0;
  }

  override get measureHeight(): number {
    return this._imageHeight || 0;
  }

  /** The width that the picture fills. */
  override get tmpWidth(): number {
    // A comparison with NaN is false, so until loading is done this gives the widget's width.
    return this._imageWidth < this.width ? this._imageWidth : this.width;
  }

  override get dataSource(): any {
    return this._dataSource;
  }

  override set dataSource(value: any) {
    this._dataSource = value;
    if (typeof value === 'string') this.skin = value;
    else this.source = value;
  }

  override destroy(destroyChildren = true) {
    Tween.clearAll(this._content);
    // A layout still waiting for the end of the frame would otherwise run on the destroyed widget.
    timer.clear(this, this.$layOut);
    super.destroy(destroyChildren);
  }

  /** Destroys the widget and frees its picture. */
  dispose() {
    // Read first, because the skin lives in the child image, which destroying takes away.
    const { skin } = this;
    this.destroy();
    if (skin) loader.clearRes(skin);
  }

  private $forgetSize() {
    this._imageWidth = Number.NaN;
    this._imageHeight = Number.NaN;
    this.$sizeChanged();
    this.$layOutLater();
  }

  private $onImageLoaded() {
    // Later loaded events keep the size already taken and only lay out again.
    if (Number.isNaN(this._imageWidth)) {
      this._imageWidth = this._image.measureWidth;
      this._imageHeight = this._image.measureHeight;
      this.$sizeChanged();
    }
    this.$layOutLater();
    this.event('loaded');
  }

  private $layOutLater() {
    timer.callLater(this, this.$layOut);
  }

  private $layOut() {
    const { width, height, _imageWidth, _imageHeight, _content, _image } = this;
    // Each layout starts from a standstill with the copy hidden, so the early returns below leave
    // no old roll running.
    Tween.clearAll(_content);
    if (this._tempImg) this._tempImg.visible = false;
    if (Number.isNaN(_imageWidth) || width === 0 || height === 0) return;
    this.$applyAnchor();
    _content.pos(0, 0);
    // Without a set width there is nothing to roll through, so the picture just takes the widget's
    // size and the window goes.
    if (!this._autoRoll || !this.hasWidth) {
      _image.setSize(width, height);
      this.scrollRect = null;
      return;
    }
    _image.setSize(_imageWidth, _imageHeight);
    this.scrollRect = new Rectangle(0, 0, width, height + UIImageEx.HEIGHT_ADD);
    // A picture exactly as wide as the widget stands still.
    if (_imageWidth > width) {
      this.$placeCopy();
      this.$roll();
    }
  }

  private $placeCopy() {
    const { _image, _content } = this;
    if (!this._tempImg) {
      this._tempImg = _content.addChild(new Image());
      this._tempImg.y = UIImageEx.TXT_Y_SET;
    }
    for (const name of UIImageEx.TF_PROPETYARR) this._tempImg[name] = _image[name];
    // A picture given as a texture may have no skin to copy, so the texture is handed over too,
    // after the skin.
    this._tempImg.source = _image.source;
    this._tempImg.visible = true;
    this._tempImg.setSize(_image.width, _image.height);
    this._tempImg.x = _image.x + _image.width + this._autoRollGap;
  }

  private $roll() {
    if (!this.isOnStage) return;
    this._content.pos(0, 0);
    // With a picture of 300 and a gap of 10 the copy stands at x 310. The tween covers 310 pixels
    // in 15500 ms at speed 50; then the copy is where the picture began, so the jump back to 0
    // doesn't show, and the handler starts the next pass.
    const way = this._image.width + this._autoRollGap;
    Tween.to(this._content, { x: -way }, way * this._autoRollSpeed, null, Handler.create(this, this.$roll), 0, true);
  }

  private $stopRoll() {
    Tween.clearAll(this._content);
    this.scrollRect = null;
  }
}
