/*
 * Draws one texture twice, the second time in a child image that a negative scale flips. Source
 * and size grid go to both, while the size setters keep half of the total along the mirrored axis.
 * Set the direction before the size: a change of direction places the mirror again but halves
 * nothing anew.
 */
import { Image, type Texture } from 'engine';

/** A picture and its mirror image, on the right or, when vertical, below. */
export class MirrorImage extends Image {
  declare _mirrorImage: Image;
  declare private _isVertical: boolean;

  protected override $initFields() {
    super.$initFields();
    this._isVertical = false;
  }

  protected override createChildren() {
    this._mirrorImage = this.addChild(new Image());
  }

  get isVertical(): boolean {
    return this._isVertical;
  }

  set isVertical(value: boolean) {
    this._isVertical = value;
    this.$placeMirror();
  }

  override get source(): Texture | null {
    return super.source;
  }

  override set source(value: Texture | null) {
    super.source = value;
    this._mirrorImage.source = value;
    this.$placeMirror();
  }

  override get sizeGrid(): string {
    return super.sizeGrid;
  }

  override set sizeGrid(value: string | null) {
    super.sizeGrid = value;
    this._mirrorImage.sizeGrid = value;
  }

  /** Reading gives the width of one picture; setting takes that of both together. */
  override get width(): number {
    return super.width;
  }

  override set width(value: number | undefined) {
    // Undefined and 0 go through unhalved; half of undefined would be NaN.
    super.width = value && !this._isVertical ? value / 2 : value;
    this.$placeMirror();
  }

  /** The same for the height. */
  override get height(): number {
    return super.height;
  }

  override set height(value: number | undefined) {
    super.height = value && this._isVertical ? value / 2 : value;
    this.$placeMirror();
  }

  private $placeMirror() {
    const { width, height, _isVertical: isVertical } = this;
    this._mirrorImage.setSize(width, height);
    // A negative scale draws backwards from the origin, so the mirror starts at the far edge: a
    // total of 200 makes each picture 100 wide, and the mirror at x 200 covers 200 down to 100.
    this._mirrorImage.pos(isVertical ? 0 : 2 * width, isVertical ? 2 * height : 0);
    this._mirrorImage.scale(isVertical ? 1 : -1, isVertical ? -1 : 1);
  }
}
