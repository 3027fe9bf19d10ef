import { EventDispatcher } from '../core/EventDispatcher';
import { guard } from '../core/fault';
import { Pool, wipe } from '../core/Pool';
import { timer } from '../core/Timer';

/** A member of the display tree. */
export class Node extends EventDispatcher {
  /** Told of every child that `addChild` or `addChildAt` attached. */
  static childAdded: ((parent: Node, child: Node) => void) | null = null;

  name = '';
  parent: Node | null = null;
  destroyed = false;
  isOnStage = false;
  timer = timer;
  _children: Node[] = [];

  get childCount(): number {
    return this._children.length;
  }

  /** Appends a child; one that is here already moves to the end. */
  addChild<T extends Node>(child: T): T {
    if (!child || this.destroyed || (child as Node) === this) return child;
    if (child.destroyed) throw new Error('严重错误，销毁了仍addChild到别的节点上2');
    this.$insert(child, this._children.length);
    return child;
  }

  addChildAt<T extends Node>(child: T, index: number): T {
    if (!child || this.destroyed || (child as Node) === this) return child;
    if (child.destroyed) throw new Error('严重错误，销毁了仍addChild到别的节点上3');
    if (!(index >= 0 && index <= this._children.length)) {
      throw new Error('appendChildAt:The index is out of bounds');
    }
    this.$insert(child, index);
    return child;
  }

  setChildIndex<T extends Node>(child: T, index: number): T {
    if (!(index >= 0 && index < this._children.length)) throw new Error('setChildIndex:The index is out of bounds.');
    if (child.destroyed) throw new Error('严重错误，销毁了仍addChild到别的节点上1');
    if (child.parent !== this) throw new Error('setChildIndex:node is must child of this object.');
    this.$moveChild(child, index);
    return child;
  }

  removeChild<T extends Node>(child: T): T {
    const index = child ? this._children.indexOf(child) : -1;
    if (index >= 0) this.removeChildAt(index);
    return child;
  }

  removeChildAt(index: number): Node | null {
    const child = this._children[index];
    if (!child) return null;
    this._children.splice(index, 1);
    this.$detach(child);
    child.event('changed', child);
    return child;
  }

  /** Removes the children from `begin` up to, but without, `end`. */
  removeChildren(begin = 0, end = Number.MAX_SAFE_INTEGER): this {
    if (this._children.length === 0) return this;
    for (const child of this._children.splice(begin, end - begin)) this.$detach(child);
    this.event('changed', this);
    return this;
  }

  removeSelf(): this {
    this.parent?.removeChild(this);
    return this;
  }

  getChildAt(index: number): Node | null {
    return this._children[index] ?? null;
  }

  getChildIndex(child: Node): number {
    return this._children.indexOf(child);
  }

  getChildByName(name: string): Node | null {
    return this._children.find((child) => child.name === name) ?? null;
  }

  /** Whether the node is this one or lies below it. */
  contains(node: Node | null): boolean {
    for (let at = node; at; at = at.parent) if (at === this) return true;
    return false;
  }

  /** Leaves the tree for good. Timers keyed to this node go on until their owner clears them. */
  destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.destroyed = true;
    this.removeSelf();
    if (destroyChildren) for (const child of [...this._children]) child.destroy(true);
    this.removeChildren();
    this.clearListeners();
    if (Pool._isStrict) timer.callLater(null, () => this.$wipe());
  }

  /** Called whenever children were added, removed or moved. */
  protected $onChildrenChanged() {}

  /** Called when the node joined a parent, or left `before`. */
  protected $onParentChanged(_before: Node | null) {}

  /** Joins or leaves the stage with everything below; parents hear of it before their children. */
  $setOnStage(onStage: boolean) {
    if (this.isOnStage === onStage) return;
    this.isOnStage = onStage;
    // What lies below must join or leave too, whatever a listener does.
    guard(() => this.event(onStage ? 'display' : 'undisplay'));
    if (this._children.length === 0) return;
    for (const child of [...this._children]) {
      // A listener may have moved nodes meanwhile.
      if (child.parent === this && this.isOnStage === onStage) child.$setOnStage(onStage);
    }
  }

  private $insert(child: Node, index: number) {
    if (child.parent === this) this.$moveChild(child, index);
    else {
      child.removeSelf();
      this._children.splice(index, 0, child);
      child.parent = this;
      this.$onChildrenChanged();
      child.$onParentChanged(null);
      if (this.isOnStage) child.$setOnStage(true);
    }
    child.event('changed', child);
    Node.childAdded?.(this, child);
  }

  private $moveChild(child: Node, index: number) {
    this._children.splice(this._children.indexOf(child), 1);
    this._children.splice(index, 0, child);
    this.$onChildrenChanged();
  }

  private $detach(child: Node) {
    child.parent = null;
    this.$onChildrenChanged();
    child.$onParentChanged(this);
    child.$setOnStage(false);
  }

  /** Any use of the node from now on fails at once. */
  private $wipe() {
    wipe(this, 'contains');
    this.destroyed = true;
  }
}
