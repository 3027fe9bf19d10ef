import { ColorFilter } from '../display/ColorFilter';
import type { Node } from '../display/Node';
import { Sprite } from '../display/Sprite';
import { layoutPass } from './layoutPass';
import { farEnd, neededSpace, positionIn, type Span, stretchedSize } from './Span';

// biome-ignore format: a table
const GREY = new ColorFilter([
  0.3086, 0.6094, 0.082, 0, 0,
  0.3086, 0.6094, 0.082, 0, 0,
  0.3086, 0.6094, 0.082, 0, 0,
  0, 0, 0, 1, 0,
]);

/**
 * Base of all widgets. It builds itself inside its constructor: `$initFields`, `createChildren`, `initialize`.
 * Subclasses therefore only `declare` their fields and give them values in `$initFields`.
 *
 * Screens that are delivered separately extend widgets, too, and may call their own members what they like: what a
 * widget keeps to itself begins with `$`.
 */
export class UIComponent extends Sprite {
  /** Free for the owner. */
  declare userData: any;
  /** Whether boxes that line up their children count this one. */
  declare inLayout: boolean;

  declare protected _dataSource: any;
  declare private $givenWidth: number | undefined;
  declare private $givenHeight: number | undefined;
  declare private _anchorX: number | undefined;
  declare private _anchorY: number | undefined;
  declare private $spanX: Span | null;
  declare private $spanY: Span | null;
  /** It has not been placed since it joined its parent or got another edge. */
  declare private $isUnplaced: boolean;
  declare private _grey: boolean;
  declare private _disabled: boolean;
  declare private $enabledBefore: boolean | undefined;
  /** The size that listeners know. */
  declare private $toldWidth: number;
  declare private $toldHeight: number;
  declare private $isWaiting: boolean;
  declare private $measuredIn: number;
  declare private $childrenWidth: number;
  declare private $childrenHeight: number;

  constructor() {
    super();
    this.$initFields();
    this.createChildren();
    this.initialize();
  }

  /** Start values of the fields; call the base's first. */
  protected $initFields() {
    this.userData = null;
    this.inLayout = true;
    this._dataSource = null;
    this.$givenWidth = undefined;
    this.$givenHeight = undefined;
    this._anchorX = undefined;
    this._anchorY = undefined;
    this.$spanX = null;
    this.$spanY = null;
    this.$isUnplaced = false;
    this._grey = false;
    this._disabled = false;
    this.$toldWidth = 0;
    this.$toldHeight = 0;
    this.$isWaiting = false;
    this.$measuredIn = 0;
    this.$childrenWidth = 0;
    this.$childrenHeight = 0;
  }

  /** Makes the inner nodes. */
  protected createChildren() {}

  /** Binds listeners. */
  protected initialize() {}

  /** Runs at the end of a frame in which the size, set or measured, changed; before "resize". */
  protected $onResized() {}

  /** The size set, else the measured one; undefined measures again. */
  override get width(): number {
    return this.$givenWidth ?? this.measureWidth;
  }

  override set width(value: number | undefined) {
    super.width = value ?? 0;
    const given = toNumber(value);
    if (given === this.$givenWidth) return;
    this.$givenWidth = given;
    this.$applyAnchor();
    this.$sizeChanged();
  }

  override get height(): number {
    return this.$givenHeight ?? this.measureHeight;
  }

  override set height(value: number | undefined) {
    super.height = value ?? 0;
    const given = toNumber(value);
    if (given === this.$givenHeight) return;
    this.$givenHeight = given;
    this.$applyAnchor();
    this.$sizeChanged();
  }

  get hasWidth(): boolean {
    return this.$givenWidth !== undefined;
  }

  get hasHeight(): boolean {
    return this.$givenHeight !== undefined;
  }

  /** How wide the content is; here how far the visible children reach. */
  get measureWidth(): number {
    this.$measureChildren();
    return this.$childrenWidth;
  }

  get measureHeight(): number {
    this.$measureChildren();
    return this.$childrenHeight;
  }

  /** The width that counts for boxes that line up their children. */
  get tmpWidth(): number {
    return this.width;
  }

  /** Call it when what the measured size depends on has changed. */
  $sizeChanged() {
    let component: Node | null = this;
    while (component instanceof UIComponent && !component.$isWaiting) {
      component.$isWaiting = true;
      component.$measuredIn = 0;
      layoutPass.add(component);
      component = component.parent;
    }
  }

  /** 0 to 1 of the width: the point that lies at `x`, also after a change of size. */
  get anchorX(): number | undefined {
    return this._anchorX;
  }

  set anchorX(value: number | undefined) {
    const anchor = toNumber(value);
    if (anchor === this._anchorX) return;
    this._anchorX = anchor;
    this.$applyAnchor();
    this.$sizeChanged();
  }

  get anchorY(): number | undefined {
    return this._anchorY;
  }

  set anchorY(value: number | undefined) {
    const anchor = toNumber(value);
    if (anchor === this._anchorY) return;
    this._anchorY = anchor;
    this.$applyAnchor();
    this.$sizeChanged();
  }

  /** Distance of the displayed box from the parent's left edge; with `right` it also sets the width. */
  get left(): number | undefined {
    return this.$spanX?.near;
  }

  set left(value: number | undefined) {
    this.$setSpan('$spanX', 'near', value);
  }

  get right(): number | undefined {
    return this.$spanX?.far;
  }

  set right(value: number | undefined) {
    this.$setSpan('$spanX', 'far', value);
  }

  get top(): number | undefined {
    return this.$spanY?.near;
  }

  set top(value: number | undefined) {
    this.$setSpan('$spanY', 'near', value);
  }

  get bottom(): number | undefined {
    return this.$spanY?.far;
  }

  set bottom(value: number | undefined) {
    this.$setSpan('$spanY', 'far', value);
  }

  /** Distance of the displayed box's middle from the parent's middle. */
  get centerX(): number | undefined {
    return this.$spanX?.center;
  }

  set centerX(value: number | undefined) {
    this.$setSpan('$spanX', 'center', value);
  }

  get centerY(): number | undefined {
    return this.$spanY?.center;
  }

  set centerY(value: number | undefined) {
    this.$setSpan('$spanY', 'center', value);
  }

  override get scaleX(): number {
    return super.scaleX;
  }

  override set scaleX(value: number) {
    if (value === super.scaleX) return;
    super.scaleX = value;
    this.$startPlacing();
  }

  override get scaleY(): number {
    return super.scaleY;
  }

  override set scaleY(value: number) {
    if (value === super.scaleY) return;
    super.scaleY = value;
    this.$startPlacing();
  }

  /** Drawn without colours. */
  get grey(): boolean {
    return this._grey;
  }

  set grey(value: boolean) {
    if (value === this._grey) return;
    this._grey = value;
    const others = (this.filters ?? []).filter((filter) => filter !== GREY);
    if (value) others.push(GREY);
    this.filters = others.length > 0 ? others : null;
  }

  /** Grey and without input. */
  get disabled(): boolean {
    return this._disabled;
  }

  set disabled(value: boolean) {
    if (value === this._disabled) return;
    this._disabled = value;
    this.grey = value;
    if (value) this.$enabledBefore = this.mouseEnabled;
    this.mouseEnabled = value ? false : this.$enabledBefore;
  }

  get dataSource(): any {
    return this._dataSource;
  }

  /** A record fills the children of its names and the widget's own properties. */
  set dataSource(value: any) {
    this._dataSource = value;
    if (typeof value === 'number' || typeof value === 'string') this.$takeValue(value);
    else if (value !== null && typeof value === 'object') {
      for (const name of Object.keys(value)) this.$fillFrom(name, value[name]);
    }
  }

  /** Shows or selects what a plain value as data means to this widget. */
  protected $takeValue(_value: number | string) {}

  private $fillFrom(name: string, data: unknown) {
    const own = (this as Record<string, unknown>)[name];
    const child = this.getChildByName(name) ?? own;
    if (child instanceof UIComponent) child.dataSource = data;
    else if (own !== undefined && typeof own !== 'function' && !isCommon(name)) Reflect.set(this, name, data);
  }

  protected override $onChildrenChanged() {
    super.$onChildrenChanged();
    this.$sizeChanged();
  }

  protected override $onParentChanged(before: Node | null) {
    super.$onParentChanged(before);
    if (!(before instanceof UIComponent)) before?.off('resize', this, this.$placeInParent);
    this.$startPlacing();
  }

  /** Has `$draw` run once at the end of the frame. */
  protected $redraw() {
    layoutPass.draw(this);
  }

  /** Draws the widget in its present size; also runs after a change of size. */
  $draw() {}

  /** Puts the pivot on the anchor point of the present size. */
  protected $applyAnchor() {
    if (this._anchorX !== undefined) this.pivotX = this._anchorX * this.width;
    if (this._anchorY !== undefined) this.pivotY = this._anchorY * this.height;
  }

  /** First step of the layout pass: takes the present size; true when it is a new one. */
  $measure(): boolean {
    this.$isWaiting = false;
    if (this.destroyed) return false;
    this.$applyAnchor();
    const { width, height } = this;
    if (width === this.$toldWidth && height === this.$toldHeight) return false;
    this.$toldWidth = width;
    this.$toldHeight = height;
    return true;
  }

  /** Second step: the component moves to its edges, and with a new size so do its children. */
  $place(isResized: boolean) {
    if (this.destroyed) return;
    if (isResized || this.$isUnplaced) this.$placeInParent();
    this.$isUnplaced = false;
    if (!isResized) return;
    for (const child of this._children) if (child instanceof UIComponent) child.$placeInParent();
  }

  /** Last step, when all sizes stand. */
  $tellResize() {
    if (this.destroyed) return;
    this.$onResized();
    this.event('resize');
  }

  private $setSpan(axis: '$spanX' | '$spanY', part: keyof Span, value: number | undefined) {
    const distance = toNumber(value);
    if (distance === this[axis]?.[part]) return;
    const span = { ...this[axis], [part]: distance };
    this[axis] = Object.values(span).some((set) => set !== undefined) ? span : null;
    this.$startPlacing();
  }

  private $startPlacing() {
    const { parent } = this;
    if (!parent || !(this.$spanX || this.$spanY)) return;
    this.$isUnplaced = true;
    this.$sizeChanged();
    // A parent that has to measure its children is asked once, in the layout pass.
    if (parent instanceof UIComponent && !(parent.hasWidth && parent.hasHeight)) return;
    // One that is no widget tells its new size by event only.
    if (!(parent instanceof UIComponent)) parent.on('resize', this, this.$placeInParent);
    this.$placeInParent();
  }

  private $placeInParent() {
    const { $spanX: spanX, $spanY: spanY } = this;
    const parent = this.parent as Sprite | null;
    if (!parent) return;
    if (spanX) {
      const space = parent.width;
      const stretched = stretchedSize(spanX, space, this.scaleX);
      if (stretched !== undefined) this.width = stretched;
      this.x = positionIn(spanX, space, this.width, this.pivotX, this.scaleX);
    }
    if (spanY) {
      const space = parent.height;
      const stretched = stretchedSize(spanY, space, this.scaleY);
      if (stretched !== undefined) this.height = stretched;
      this.y = positionIn(spanY, space, this.height, this.pivotY, this.scaleY);
    }
  }

  private $measureChildren() {
    if (layoutPass.round !== 0 && this.$measuredIn === layoutPass.round) return;
    layoutPass.measure(() => {
      let width = 0;
      let height = 0;
      for (const child of this._children as Sprite[]) {
        if (!child.visible) continue;
        const isWidget = child instanceof UIComponent;
        const right = isWidget ? child.$reachX : farEnd(child.x, child.width, child.pivotX, child.scaleX);
        const bottom = isWidget ? child.$reachY : farEnd(child.y, child.height, child.pivotY, child.scaleY);
        width = Math.max(width, right);
        height = Math.max(height, bottom);
      }
      this.$childrenWidth = width;
      this.$childrenHeight = height;
      this.$measuredIn = layoutPass.round;
    });
  }

  /** How far it reaches in its parent. What the parent's size places counts with its own size, or nothing would settle. */
  private get $reachX(): number {
    const { $spanX: spanX, scaleX } = this;
    if (!spanX) return farEnd(this.x, this.width, this.pivotX, scaleX);
    const isStretched = stretchedSize(spanX, 0, scaleX) !== undefined;
    return neededSpace(spanX, (isStretched ? this.measureWidth : this.width) * Math.abs(scaleX));
  }

  private get $reachY(): number {
    const { $spanY: spanY, scaleY } = this;
    if (!spanY) return farEnd(this.y, this.height, this.pivotY, scaleY);
    const isStretched = stretchedSize(spanY, 0, scaleY) !== undefined;
    return neededSpace(spanY, (isStretched ? this.measureHeight : this.height) * Math.abs(scaleY));
  }
}

let plain: UIComponent | null = null;

/** Records may hold an x, a name or a parent of their own: what every component has is not theirs to set. */
function isCommon(name: string): boolean {
  plain ??= new UIComponent();
  return name in plain;
}

/** Texts of layouts count as numbers; what is no number counts as unset. */
function toNumber(value: number | undefined): number | undefined {
  const number = value === undefined || value === null ? Number.NaN : Number(value);
  return Number.isNaN(number) ? undefined : number;
}
