/*
 * Draws a text by cutting one frame per character out of a single picture. A new skin is looked up
 * later, once for several changes in a row, and the picture found or loaded ends up in
 * $showPicture, which has the number measured and drawn again. Asking for the measured size runs a
 * waiting lookup at once, so a size read right after setting the skin already counts a picture
 * that is loaded.
 */
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { pictureHeight, pictureWidth } from '../display/drawingBounds';
import { loader } from '../res/LoaderManager';
import type { Texture } from '../res/Texture';
import { drawPicture } from './drawPicture';
import { loadedSkin, toSkin, waitsForAtlas } from './skins';
import { UIComponent } from './UIComponent';
import { View } from './View';

/** A number in picture glyphs. */
export class PictureNumber extends UIComponent {
  declare private $picture: Texture | null;
  declare private _skin: string;
  declare private _glyphs: string;
  declare private _value: string;
  declare private _spaceX: number;
  declare private _align: 'left' | 'center' | 'right';

  protected override $initFields() {
    super.$initFields();
    this.$picture = null;
    this._skin = '';
    this._glyphs = '0123456789';
    this._value = '';
    this._spaceX = 0;
    this._align = 'left';
  }

  /** One row of equally wide glyphs. */
  get skin(): string {
    return this._skin;
  }

  set skin(value: string | null) {
    const skin = toSkin(value);
    if (skin === this._skin) return;
    this._skin = skin;
    timer.callLater(this, this.$changePicture);
  }

  /** The characters that the glyphs stand for, in their order. */
  get glyphs(): string {
    return this._glyphs;
  }

  set glyphs(value: string) {
    this._glyphs = value;
    this.$changed();
  }

  get value(): string {
    return this._value;
  }

  set value(value: string | number) {
    // Null and undefined become an empty text, while 0 stays "0".
    const text = String(value ?? '');
    if (text === this._value) return;
    this._value = text;
    this.$changed();
  }

  /** Between the glyphs. */
  get spaceX(): number {
    return this._spaceX;
  }

  set spaceX(value: number) {
    this._spaceX = value;
    this.$changed();
  }

  /** Where the number stands in a width of its own. */
  get align(): 'left' | 'center' | 'right' {
    return this._align;
  }

  set align(value: 'left' | 'center' | 'right') {
    this._align = value;
    // Alignment does not change the measured size, so a redraw is enough.
    this.$redraw();
  }

  override get tmpWidth(): number {
    return this.width + Math.abs(this._spaceX);
  }

  override get measureWidth(): number {
    timer.runCallLater(this, this.$changePicture);
    const count = this._value.length;
    // Gaps lie only between glyphs: "105" with glyphs 20 wide and a gap of 2 measures 3 * 20 + 2 *
    // 2 = 64.
    return count === 0 ? 0 : count * this.$glyphWidth + (count - 1) * this._spaceX;
  }

  override get measureHeight(): number {
    timer.runCallLater(this, this.$changePicture);
    return this.$picture ? pictureHeight(this.$picture) : 0;
  }

  protected override $takeValue(value: number | string) {
    this.value = value;
  }

  override $draw() {
    // Cleared before the check for a picture, so that old glyphs vanish along with it.
    this._graphics?.clear();
    const { $picture: picture, $glyphWidth: width } = this;
    if (!picture) return;
    const height = pictureHeight(picture);
    // A number 64 wide in a width of 100 leaves 36: it starts at 18 when centred and at 36 on the
    // right. A number wider than its room gives a negative start.
    const room = this.width - this.measureWidth;
    let x = this._align === 'left' ? 0 : this._align === 'center' ? room / 2 : room;
    for (const character of this._value) {
      const glyph = this._glyphs.indexOf(character);
      if (glyph >= 0) {
        const frame = { x: glyph * width, y: 0, width, height };
        drawPicture(this.graphics, picture, { x, y: 0, width, height }, null, frame);
      }
      // A character that is not among the glyphs draws nothing but still takes its place, as
      // measureWidth counts it too.
      x += width + this._spaceX;
    }
  }

  private get $glyphWidth(): number {
    return this.$picture ? pictureWidth(this.$picture) / this._glyphs.length : 0;
  }

  private $changePicture() {
    const picture = loadedSkin(this._skin);
    // An empty skin clears the picture at once. While a new one loads, the old picture stays.
    if (picture || !this._skin) this.$showPicture(this._skin, picture);
    else if (!waitsForAtlas(this._skin, this, this.$changePicture)) {
      loader.load(this._skin, Handler.create(this, this.$showPicture, [this._skin]), null, 'image');
    }
  }

  private $showPicture(skin: string, picture?: Texture | null) {
    // A load may finish after the skin has changed again or the component is gone; such a late
    // result is dropped.
    if (skin !== this._skin || this.destroyed) return;
    this.$picture = picture ?? null;
    this.$changed();
    if (picture) this.event('loaded');
  }

  private $changed() {
    this.$sizeChanged();
    this.$redraw();
  }
}

View.registerComponent('PictureNumber', PictureNumber);
