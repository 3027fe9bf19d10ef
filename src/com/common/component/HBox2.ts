import { Box, type Node, type Sprite, timer, UIComponent } from 'engine';
import { GameHTMLDivElement } from './GameHTMLDivElement';

const FOLLOWED_EVENTS = ['resize', 'loaded', 'change', 'display'];
/** Share of the free height that lies above a child. */
const SHARE_ABOVE: Record<string, number> = { top: 0, middle: 0.5, bottom: 1 };

/** Lines its children up from left to right and is as wide as they are together. */
export class HBox2 extends Box {
  declare private $space: number;
  declare private $align: string;
  declare private $followed: Set<Node>;

  protected override $initFields() {
    super.$initFields();
    this.$space = 0;
    this.$align = 'none';
    this.$followed = new Set();
  }

  /** Pixels between two children. */
  get space(): number {
    return this.$space;
  }

  set space(value: number) {
    this.$space = value;
    this.refresh();
  }

  /** "top", "middle" or "bottom"; "none" leaves the children at their own heights. */
  get align(): string {
    return this.$align;
  }

  set align(value: string) {
    this.$align = value;
    this.refresh();
  }

  override get height(): number {
    return super.height;
  }

  /** The height that the children are aligned in; unset it is that of the tallest. */
  override set height(value: number | undefined) {
    super.height = value;
    this.refresh();
  }

  /** Lines the children up again at the end of the frame. */
  refresh() {
    timer.callLater(this, this.changeItems);
  }

  changeItems() {
    if (this.destroyed) return;
    this.$followChildren();
    const items = this._children.filter(takesPart);
    const lineHeight = this.hasHeight ? this.height : Math.max(0, ...items.map(shownHeight));
    let x = 0;
    for (const item of items) {
      const width = (item.tmpWidth || item.width) * Math.abs(item.scaleX);
      // The origin of a mirrored child is its right edge.
      item.x = item.scaleX > 0 ? x : x + width;
      if (this.$align in SHARE_ABOVE) item.y = (lineHeight - shownHeight(item)) * SHARE_ABOVE[this.$align];
      x += width + this.$space;
    }
    this.width = items.length > 0 ? x - this.$space : 0;
    // Also at the same width: the children may have moved.
    this.event('resize');
  }

  protected override $onChildrenChanged() {
    super.$onChildrenChanged();
    this.refresh();
  }

  override destroy(destroyChildren = true) {
    timer.clear(this, this.changeItems);
    super.destroy(destroyChildren);
  }

  private $followChildren() {
    for (const child of this.$followed) {
      if (child.parent === this) continue;
      this.$followed.delete(child);
      for (const type of FOLLOWED_EVENTS) child.off(type, this, this.refresh);
    }
    for (const child of this._children) {
      if (this.$followed.has(child)) continue;
      this.$followed.add(child);
      for (const type of FOLLOWED_EVENTS) child.on(type, this, this.refresh);
    }
  }
}

type Item = UIComponent | GameHTMLDivElement;

function takesPart(child: Node): child is Item {
  return child instanceof UIComponent ? child.inLayout : child instanceof GameHTMLDivElement;
}

function shownHeight(item: Sprite): number {
  return item.height * Math.abs(item.scaleY);
}
