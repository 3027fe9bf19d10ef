import { Matrix, Point, Rectangle } from '../core/geometry';
import { Handler, type Method } from '../core/Handler';
import { ports } from '../render/port';
import { Bitmap } from '../res/Bitmap';
import { loader } from '../res/LoaderManager';
import { Texture } from '../res/Texture';
import type { BlurFilter } from './BlurFilter';
import type { ColorFilter } from './ColorFilter';
import { changedSprites, DIRTY } from './dirty';
import { pictureHeight, pictureWidth } from './drawingBounds';
import { Graphics } from './Graphics';
import type { HitArea } from './HitArea';
import { insideShape } from './hitTest';
import { Node } from './Node';
import { pointer } from './pointer';
import { fromParent, join, movedBounds, placeInto, toParent } from './transform';

export type Filter = ColorFilter | BlurFilter;
export type BlendMode = 'normal' | 'add' | 'erase';
export type CacheMode = 'none' | 'normal' | 'bitmap';
/** A shape that takes input: drawn, a rectangle, or several rectangles. */
export type HitShape = HitArea | Rectangle | Rectangle[] | Record<string, Rectangle>;

interface RendererView {
  parent: unknown;
  removeFromParent(): void;
}

/** Alpha and visibility. Sprites share one untouched style until they need their own. */
export class SpriteStyle {
  static readonly EMPTY: SpriteStyle = Object.freeze(new SpriteStyle());

  alpha = 1;
  visible = true;
}

/** A node that is drawn: a picture, then a drawing, then the children. */
export class Sprite extends Node {
  declare cacheAsHdScale?: number;
  /** Unset: takes input once it has a pointer listener. */
  declare mouseEnabled?: boolean;
  /** Only its own drawing takes input, not its whole rectangle. */
  mouseThrough = false;
  /** Children are only hit inside the sprite's own area. */
  hitTestFirst = false;
  /** A sprite without a size is as large as what it shows. */
  autoSize = false;

  _x = 0;
  _y = 0;
  _scaleX = 1;
  _scaleY = 1;
  _rotation = 0;
  _skewX = 0;
  _skewY = 0;
  _pivotX = 0;
  _pivotY = 0;
  $style: SpriteStyle | null = SpriteStyle.EMPTY;
  _graphics: Graphics | null = null;
  _texture: Texture | null = null;
  _scrollRect: Rectangle | null = null;
  _viewport: Rectangle | null = null;
  _mask: Sprite | null = null;
  /** The sprite that this one masks. */
  $masked: Sprite | null = null;
  _filters: readonly Filter[] | null = null;
  _blendMode: BlendMode = 'normal';
  _cacheAs: CacheMode = 'none';
  /** Bits of `DIRTY`. */
  $dirty = DIRTY.all;
  /** What the renderer keeps for this sprite. */
  $view: RendererView | null = null;
  private _width = 0;
  private _height = 0;
  private _zOrder = 0;
  private _hitArea: HitShape | null = null;
  /** The texture is drawn by the drawing, at a place of its own. */
  private $isTextureDrawn = false;
  private $localBounds: Rectangle | null = null;
  private $childOrder: readonly Sprite[] | null = null;
  private $markup: Record<string, string> | null = null;

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    if (Number.isNaN(+value)) console.error('error: x isNaN');
    if (value === this._x || this.destroyed) return;
    this._x = value;
    this.$mark(DIRTY.place);
    this.event('changed', this);
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    if (Number.isNaN(+value)) console.error('error: y isNaN');
    if (value === this._y || this.destroyed) return;
    this._y = value;
    this.$mark(DIRTY.place);
    this.event('changed', this);
  }

  /** In speed mode the sprite moves without raising "changed". */
  pos(x: number, y: number, speedMode = false): this {
    if ((x === this._x && y === this._y) || this.destroyed) return this;
    if (speedMode) {
      this._x = x;
      this._y = y;
      this.$mark(DIRTY.place);
    } else {
      this.x = x;
      this.y = y;
    }
    return this;
  }

  get scaleX(): number {
    return this._scaleX;
  }

  set scaleX(value: number) {
    if (value === this._scaleX || this.destroyed) return;
    this._scaleX = value;
    this.$mark(DIRTY.place);
  }

  get scaleY(): number {
    return this._scaleY;
  }

  set scaleY(value: number) {
    if (value === this._scaleY || this.destroyed) return;
    this._scaleY = value;
    this.$mark(DIRTY.place);
  }

  /** In speed mode the factors are set directly, past what subclasses do with them. */
  scale(x: number, y: number, speedMode = false): this {
    if ((x === this._scaleX && y === this._scaleY) || this.destroyed) return this;
    if (speedMode) {
      this._scaleX = x;
      this._scaleY = y;
      this.$mark(DIRTY.place);
    } else {
      this.scaleX = x;
      this.scaleY = y;
    }
    return this;
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation;
  }

  set rotation(value: number) {
    if (value === this._rotation) return;
    this._rotation = value;
    this.$mark(DIRTY.place);
  }

  get skewX(): number {
    return this._skewX;
  }

  set skewX(value: number) {
    if (value === this._skewX) return;
    this._skewX = value;
    this.$mark(DIRTY.place);
  }

  get skewY(): number {
    return this._skewY;
  }

  set skewY(value: number) {
    if (value === this._skewY) return;
    this._skewY = value;
    this.$mark(DIRTY.place);
  }

  /** The point of the sprite that lies at its place, and that it turns and grows around. */
  get pivotX(): number {
    return this._pivotX;
  }

  set pivotX(value: number) {
    if (value === this._pivotX) return;
    this._pivotX = value;
    this.$mark(DIRTY.place);
  }

  get pivotY(): number {
    return this._pivotY;
  }

  set pivotY(value: number) {
    if (value === this._pivotY) return;
    this._pivotY = value;
    this.$mark(DIRTY.place);
  }

  /** The size set; 0, or with `autoSize` that of what it shows. */
  get width(): number {
    return this._width || !this.autoSize ? this._width : this.getLocalBounds().width;
  }

  set width(value: number | undefined) {
    if (Number.isNaN(Number(value))) console.error('error: width isNaN');
    this._width = value ?? 0;
  }

  get height(): number {
    return this._height || !this.autoSize ? this._height : this.getLocalBounds().height;
  }

  set height(value: number | undefined) {
    if (Number.isNaN(Number(value))) console.error('error: height isNaN');
    this._height = value ?? 0;
  }

  setSize(width: number, height: number): this {
    this.width = width;
    this.height = height;
    return this;
  }

  get alpha(): number {
    return this.$style?.alpha ?? 1;
  }

  set alpha(value: number) {
    if (!this.$style || this.$style.alpha === value) return;
    this.getStyle().alpha = value;
    this.$mark(DIRTY.look);
    this.event('changed', this);
  }

  get visible(): boolean {
    return this.$style?.visible ?? true;
  }

  set visible(value: boolean) {
    if (!this.$style || this.$style.visible === value) return;
    this.getStyle().visible = value;
    this.$mark(DIRTY.look);
    this.event('changed', this);
  }

  /** The sprite's own style, made on first use. */
  getStyle(): SpriteStyle {
    if (!this.$style || this.$style === SpriteStyle.EMPTY) this.$style = new SpriteStyle();
    return this.$style;
  }

  /** Siblings with a higher one are drawn later and hit first. */
  get zOrder(): number {
    return this._zOrder;
  }

  set zOrder(value: number) {
    if (value === this._zOrder) return;
    this._zOrder = value;
    if (this.parent instanceof Sprite) this.parent.$reorder();
  }

  get graphics(): Graphics {
    if (!this._graphics) this.graphics = new Graphics(this);
    return this._graphics!;
  }

  set graphics(value: Graphics | null) {
    if (value === this._graphics) return;
    if (this.isOnStage) {
      this._graphics?._hide(this);
      value?._show(this);
    }
    this._graphics = value;
    this.$mark(DIRTY.drawing);
  }

  get texture(): Texture | null {
    return this._texture;
  }

  set texture(value: Texture | null) {
    if (this.$isTextureDrawn) {
      this.$isTextureDrawn = false;
      this._graphics?.clear();
    } else if (value === this._texture) return;
    this._texture = value;
    this.$mark(DIRTY.drawing);
  }

  /** Shows the texture at a place of its own, and nothing else. */
  setTexture2(texture: Texture, x: number, y: number) {
    this._texture = texture;
    this.$isTextureDrawn = true;
    this.graphics.clear();
    this.graphics.drawTexture(texture, x, y);
  }

  /** Loads a picture and draws it; a size of 0 is its own. `complete` gets the texture, or nothing when there is none. */
  drawImage(url: string, x = 0, y = 0, width = 0, height = 0, complete: Handler | null = null) {
    const draw = (texture: unknown) => {
      if (this.destroyed) return;
      if (texture instanceof Texture) this.graphics.drawTexture(texture, x, y, width, height);
      complete?.runWith(texture);
    };
    loader.load(url, Handler.create(this, draw as Method));
  }

  /** Only this region of the content shows, moved to the sprite's origin. Assign it again after changing it. */
  get scrollRect(): Rectangle | null {
    return this._scrollRect;
  }

  set scrollRect(value: Rectangle | null) {
    this._scrollRect = value;
    this.$mark(DIRTY.place | DIRTY.clip);
  }

  /** Children outside this region are not drawn. */
  get viewport(): Rectangle | null {
    return this._viewport;
  }

  set viewport(value: Rectangle | null) {
    this._viewport = value;
    this.$mark(DIRTY.clip);
  }

  /** Shows the sprite only inside another one's shapes, or through its picture's alpha. */
  get mask(): Sprite | null {
    return this._mask;
  }

  set mask(value: Sprite | null) {
    if (value === this._mask) return;
    const before = this._mask;
    this._mask = null;
    if (before) {
      before.$masked = null;
      before.$setOnStage(false);
    }
    if (value) {
      value.removeSelf();
      if (value.$masked) value.$masked.mask = null;
      value.$masked = this;
      if (this.isOnStage) value.$setOnStage(true);
    }
    this._mask = value;
    this.$mark(DIRTY.clip);
  }

  get filters(): readonly Filter[] | null {
    return this._filters;
  }

  set filters(value: readonly Filter[] | null) {
    this._filters = value?.length ? value : null;
    this.$mark(DIRTY.look);
  }

  get blendMode(): BlendMode {
    return this._blendMode;
  }

  set blendMode(value: BlendMode) {
    if (value === this._blendMode) return;
    this._blendMode = value;
    this.$mark(DIRTY.look);
  }

  /** "bitmap" draws the sprite once and shows that picture until something in it changes. */
  get cacheAs(): CacheMode {
    return this._cacheAs;
  }

  set cacheAs(value: CacheMode) {
    if (value === this._cacheAs) return;
    this._cacheAs = value;
    this.$mark(DIRTY.cache);
  }

  /** Cached pictures get this many pixels per unit, so that they stay sharp when enlarged. */
  setCacheAsHd(scale = 1.5) {
    this.cacheAsHdScale = scale;
    this.$mark(DIRTY.cache);
  }

  /** Where the sprite takes input; layouts give "x,y,width,height". */
  get hitArea(): HitShape | null {
    return this._hitArea;
  }

  set hitArea(value: HitShape | string | null) {
    if (typeof value === 'string') {
      const [x, y, width, height] = value.split(',').map(Number);
      this._hitArea = new Rectangle(x, y, width, height);
    } else this._hitArea = value;
  }

  get mouseX(): number {
    return this.toLocal(pointer).x;
  }

  get mouseY(): number {
    return this.toLocal(pointer).y;
  }

  /** The stage's point for one of the sprite's content. */
  toGlobal(point: { x: number; y: number }): Point {
    const at = new Point(point.x, point.y);
    for (let sprite: Sprite | null = this; sprite; sprite = sprite.$above) toParent(sprite, at);
    return at;
  }

  toLocal(point: { x: number; y: number }): Point {
    const at = this.$above?.toLocal(point) ?? new Point(point.x, point.y);
    return fromParent(this, at);
  }

  getGlobalScale(): Point {
    const scale = new Point(1, 1);
    for (let sprite: Sprite | null = this; sprite; sprite = sprite.$above) {
      scale.setTo(scale.x * sprite._scaleX, scale.y * sprite._scaleY);
    }
    return scale;
  }

  /** The rectangle around everything shown, in the parent. */
  getBounds(): Rectangle {
    return movedBounds(this.getLocalBounds(), placeInto(new Matrix(), this));
  }

  /** The rectangle around drawing and visible children, or the one set. */
  getLocalBounds(): Rectangle {
    if (this.$localBounds) return this.$localBounds;
    if (this._scrollRect) return this._scrollRect.clone();
    let box = join(null, this.getDrawingBounds());
    for (const child of this.$drawOrder) if (child.visible) box = join(box, child.getBounds());
    return box ?? new Rectangle();
  }

  setLocalBounds(bounds: Rectangle | null) {
    this.$localBounds = bounds;
  }

  /** The rectangle around the sprite's own picture and drawing. */
  getDrawingBounds(): Rectangle {
    const texture = this.$shownTexture;
    const picture = texture ? new Rectangle(0, 0, pictureWidth(texture), pictureHeight(texture)) : null;
    return (this._graphics ? join(picture, this._graphics.getBounds()) : picture) ?? new Rectangle();
  }

  /** Whether a point of the stage lies in the sprite's hit area, size or picture. */
  containsPoint(globalX: number, globalY: number): boolean {
    const { x, y } = this.toLocal({ x: globalX, y: globalY });
    if (this._hitArea) return insideShape(this._hitArea, x, y);
    const { width, height } = this;
    return (width > 0 && height > 0 ? new Rectangle(0, 0, width, height) : this.getLocalBounds()).contains(x, y);
  }

  /** A new texture of what the sprite shows from (x, y) on, at scale 1. Whoever asks destroys it. */
  snapshot(width = Math.floor(this.width), height = Math.floor(this.height), x = 0, y = 0): Texture {
    return ports.renderer?.snapshot(this, width, height, x, y) ?? new Texture(new Bitmap(null, width, height));
  }

  /** Sets what a markup attribute names. Only plain properties can be set that way: markup holds texts of players. */
  setValue(name: string, text: string) {
    this.$markup ??= {};
    this.$markup[name] = text;
    if (this.$takesMarkup(name)) Reflect.set(this, name, markupValue(name, text));
  }

  protected $takesMarkup(name: string): boolean {
    if (/^[_$]/.test(name) || !(name in this) || NOT_FOR_MARKUP.has(name)) return false;
    const present = (this as Record<string, unknown>)[name];
    return typeof present !== 'function' && typeof present !== 'object';
  }

  /** The text that markup gave, or else the property. */
  getValue(name: string): unknown {
    return this.$markup?.[name] ?? (this as unknown as Record<string, unknown>)[name];
  }

  /** Back to the state of a new sprite. Listeners stay, since constructors bind them. */
  resetForPool() {
    this.removeSelf();
    this.removeChildren();
    this.mask = null;
    if (this.$masked) this.$masked.mask = null;
    this.graphics = null;
    const { $view } = this;
    Object.assign(this, new Sprite(), { $view });
    delete this.cacheAsHdScale;
    delete this.mouseEnabled;
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    super.destroy(destroyChildren);
    this.mask = null;
    if (this.$masked) this.$masked.mask = null;
    this._graphics = null;
    this._texture = null;
    this._filters = null;
    this.$style = null;
    this.$view = null;
  }

  protected override $onChildrenChanged() {
    this.$reorder();
  }

  /** The renderer looks only at the stage: a pooled sprite would keep the closed screen it came from in memory. */
  protected override $onParentChanged(before: Node | null) {
    super.$onParentChanged(before);
    if (!(before instanceof Sprite) || before.isOnStage) return;
    if (this.$view?.parent === before.$view) this.$view?.removeFromParent();
  }

  /** Notes a change for the renderer; off the stage it waits until the sprite joins it. */
  $mark(what: number) {
    if (this.$dirty === 0 && this.isOnStage) changedSprites.push(this);
    this.$dirty |= what;
  }

  override $setOnStage(onStage: boolean) {
    if (onStage === this.isOnStage) return;
    if (onStage) {
      this._graphics?._show(this);
      // Its pictures may have been released or replaced meanwhile.
      if (this._graphics || this._texture) this.$dirty |= DIRTY.drawing;
      if (this.$dirty !== 0) changedSprites.push(this);
    } else this._graphics?._hide(this);
    super.$setOnStage(onStage);
    this._mask?.$setOnStage(onStage);
  }

  /** The children in the order in which they are drawn. */
  get $drawOrder(): readonly Sprite[] {
    if (!this.$childOrder) {
      const children = this._children.filter((child) => child instanceof Sprite);
      this.$childOrder = children.some((child) => child._zOrder !== 0)
        ? children.sort((a, b) => a._zOrder - b._zOrder)
        : children;
    }
    return this.$childOrder;
  }

  /** The texture, unless the drawing shows it already. */
  get $shownTexture(): Texture | null {
    return this.$isTextureDrawn ? null : this._texture;
  }

  /** What the sprite's place counts in. */
  private get $above(): Sprite | null {
    return (this.parent as Sprite | null) ?? this.$masked;
  }

  private $reorder() {
    this.$childOrder = null;
    this.$mark(DIRTY.children);
  }
}

/** Plain values that tree and renderer rely on. */
const NOT_FOR_MARKUP = new Set(['destroyed', 'isOnStage', 'blendMode', 'cacheAs']);

function markupValue(name: string, text: string): unknown {
  if (name === 'x' || name === 'y' || name === 'width' || name === 'height') return Number.parseFloat(text) || 0;
  if (text === 'true') return true;
  return text === 'false' ? false : text;
}
