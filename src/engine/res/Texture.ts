import type { Picture } from '../host/transport';
import { Bitmap } from './Bitmap';
import { Loader } from './Loader';

/** A picture, or a region of one: what sprites and skins show. */
export class Texture {
  /** The url or frame key under which the loader keeps it. */
  url = '';
  loaded = true;
  /** Grows when the texture moves to another place or bitmap. */
  version = 0;
  private holds: boolean;

  /**
   * The region in the bitmap. A trimmed one belongs at its offset in a picture of the source size;
   * a source size of 0 means that nothing was trimmed.
   */
  constructor(
    private _bitmap: Bitmap | null = null,
    public x = 0,
    public y = 0,
    public width = _bitmap?.width ?? 0,
    public height = _bitmap?.height ?? 0,
    public offsetX = 0,
    public offsetY = 0,
    public sourceWidth = 0,
    public sourceHeight = 0,
  ) {
    this.holds = _bitmap !== null;
    if (_bitmap) _bitmap.useCount++;
  }

  /** A region of a picture. In another texture it is counted in that one's untrimmed picture. */
  static create(
    source: Texture | Bitmap | Picture,
    x: number,
    y: number,
    width: number,
    height: number,
    offsetX = 0,
    offsetY = 0,
    sourceWidth = 0,
    sourceHeight = 0,
  ): Texture {
    if (!(source instanceof Texture)) {
      const bitmap = source instanceof Bitmap ? source : new Bitmap(source);
      return new Texture(bitmap, x, y, width, height, offsetX, offsetY, sourceWidth, sourceHeight);
    }
    const left = Math.max(x, source.offsetX);
    const top = Math.max(y, source.offsetY);
    const right = Math.min(x + width, source.offsetX + source.width);
    const bottom = Math.min(y + height, source.offsetY + source.height);
    const trimmed = left > x || top > y || right < x + width || bottom < y + height;
    return new Texture(
      source.bitmap,
      source.x + left - source.offsetX,
      source.y + top - source.offsetY,
      Math.max(right - left, 0),
      Math.max(bottom - top, 0),
      offsetX + left - x,
      offsetY + top - y,
      sourceWidth || (trimmed ? width : 0),
      sourceHeight || (trimmed ? height : 0),
    );
  }

  /** The picture, or null once it is released, also when another texture did that. */
  get bitmap(): Bitmap | null {
    return this._bitmap?.disposed ? null : this._bitmap;
  }

  /** It covers its whole picture, as a picture loaded by itself does. */
  get isWhole(): boolean {
    const { bitmap } = this;
    return bitmap !== null && this.width === bitmap.width && this.height === bitmap.height;
  }

  /** Shows a copy of the same region that lies elsewhere. */
  moveTo(bitmap: Bitmap, x: number, y: number) {
    this.letGo();
    this._bitmap = bitmap;
    this.holds = true;
    bitmap.useCount++;
    this.x = x;
    this.y = y;
    this.version++;
  }

  /** Gives up the picture, which goes with its last texture; `force` disposes its own though others show it. */
  destroy(force = false) {
    const { bitmap } = this;
    if (Loader.s_dontClear || !bitmap || bitmap.useCount <= 0 || Loader.isKept(this)) return;
    if (force && !bitmap.isMergeAtlas) bitmap.dispose();
    else this.letGo();
    if (this.url && Loader.getRes(this.url) === this) Loader.clearRes(this.url, force);
    this.loaded = false;
  }

  /** Gives its reference back once, however often it is destroyed. */
  private letGo() {
    const { bitmap } = this;
    if (!bitmap || !this.holds) return;
    this.holds = false;
    bitmap.useCount--;
    if (bitmap.useCount === 0) bitmap.dispose();
  }
}
