/*
 * Gives drawn sprites one way to be measured, changed, listened to and taken down. Layout code can
 * read _w and _h, which answer the preset or else the displayed size. Listeners are bound with the
 * sprite itself as caller, so adding and removing must go through the same sprite. Taking down
 * runs from removeFromParent, which detaches first, into finalize, which stops and detaches the
 * children.
 */
import { type Filter, type Node, type Sprite, UIComponent } from 'engine';

/** Base of what the framework draws by code: a preset size, free attributes, and setters that skip equal values. */
export class BaseSprite extends UIComponent {
  /**
   * These are declared only, which emits no code; $initFields gives the start values. Plain fields
   * would be set again after the base constructor and wipe anything stored during it.
   */
  declare attrs: Record<string, any> | null;
  declare isFinalized: boolean;
  declare private $presetWidth: number;
  declare private $presetHeight: number;

  protected override $initFields() {
    super.$initFields();
    this.attrs = null;
    this.isFinalized = false;
    this.$presetWidth = 0;
    this.$presetHeight = 0;
    this.mouseEnabled = true;
  }

  /** The preset width, else the sprite's own. */
  get _w(): number {
    // Zero stands for no preset: after setWH(0, 50), _w follows width while _h stays 50.
    return this.$presetWidth > 0 ? this.$presetWidth : this.width;
  }
  set _w(value: number) {
    this.$presetWidth = value;
  }
  get _h(): number {
    return this.$presetHeight > 0 ? this.$presetHeight : this.height;
  }
  set _h(value: number) {
    this.$presetHeight = value;
  }

  /** Presets a size without changing the one displayed. */
  setWH(width: number, height: number) {
    this._w = width;
    this._h = height;
  }

  setAttr(key: string, value: any) {
    this.attrs ??= {};
    this.attrs[key] = value;
  }
  getAttr(key: string): any {
    // Gives null both for a missing key and before the first setAttr, so a stored null looks the
    // same as none.
    return this.attrs?.[key] ?? null;
  }
  removeAttr(key: string) {
    if (this.attrs) delete this.attrs[key];
  }
  removeAllAttr() {
    this.attrs = null;
  }

  setAlpha(value: number) {
    if (this.alpha !== value) this.alpha = value;
  }
  setWidth(value: number) {
    if (this.width !== value) this.width = value;
  }
  setHeight(value: number) {
    if (this.height !== value) this.height = value;
  }
  setVisible(value: boolean) {
    if (this.visible !== value) this.visible = value;
  }
  override setSize(width: number, height: number): this {
    this.setWidth(width);
    this.setHeight(height);
    return this;
  }
  setFilters(filters: readonly Filter[] | null) {
    this.filters = filters;
  }

  getSprite(): this {
    return this;
  }
  getParent(): Node | null {
    return this.parent;
  }
  /** Takes a sprite off its parent, whichever that is. */
  removeSprite(child: Sprite | null) {
    child?.removeSelf();
  }
  removeChildByName(name: string): Node | null {
    return this.getChildByName(name)?.removeSelf() ?? null;
  }
  removeFromParent(isFinal = false) {
    this.removeSelf();
    if (isFinal) this.finalize();
  }
  /** Empties the sprite for good. */
  finalize() {
    // Loops over a copy, because removeSelf changes _children meanwhile and the loop would skip
    // children.
    for (const child of [...this._children] as (Node & { stop?(): void })[]) {
      child.stop?.();
      child.removeSelf();
    }
    this.isFinalized = true;
  }

  resize() {}
  layoutMC() {}
  layoutGroup() {}

  addEvtListener(type: string, handler: (...args: any[]) => void, args?: unknown[] | null) {
    this.on(type, this, handler, args);
  }
  addEvtListeners(types: readonly string[], handler: (...args: any[]) => void) {
    for (const type of types) this.on(type, this, handler);
  }
  removeEvtListener(type: string, handler: (...args: any[]) => void, onceOnly = false) {
    this.off(type, this, handler, onceOnly);
  }
  dispatchEvt(type: string, data?: unknown) {
    this.event(type, data);
  }
}
