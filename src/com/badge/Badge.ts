import { faults, type Image, timer, uid } from 'engine';
import type { BaseBadgeMgr } from './BaseBadgeMgr';

/** A numbered red dot. A leaf is red when its feature says so, any other when one of its children is. */
export class Badge {
  state = false;
  /** Function of the main menu whose button follows this dot, 0 for none. */
  menuType = 0;
  /** While it returns false, parents do not count this dot. */
  _fun: (() => unknown) | null = null;
  _thisObj: unknown = null;

  private _childReds: readonly Badge[] = [];
  private readonly _parentRed: Badge[] = [];
  /** By the id of their owner. */
  private readonly _redImg = new Map<number, Image>();

  constructor(
    readonly redName: number,
    private readonly manager: BaseBadgeMgr,
  ) {}

  get childReds(): readonly Badge[] {
    return this._childReds;
  }

  addChildsNode(children: readonly Badge[]) {
    this._childReds = children;
  }
  addFatnerNode(parent: Badge) {
    this._parentRed.push(parent);
  }

  /** Shows the state on an image, for as long as its owner lives. */
  regCom(image: Image, owner: object) {
    this._redImg.set(uid(owner), image);
    this.showRedImg();
  }
  unRegCom(owner: object | null | undefined) {
    if (owner) this._redImg.delete(uid(owner));
  }
  showRedImg() {
    for (const image of this._redImg.values()) image.visible = this.state;
  }

  /** Takes what a check has found: a flag, or a count. Parents change, and tell of it, before this dot does. */
  notifyRed(result: unknown, isPropagated = true) {
    const isRed = Number(result) > 0;
    if (isRed === this.state) return;
    this.state = isRed;
    this.showRedImg();
    if (isPropagated) for (const parent of this._parentRed) parent.onNotify();
    try {
      this.manager.badgeChanged(this);
    } catch (error) {
      faults.report(error);
    }
    timer.callLater(this, this.updateMainBtnRed);
  }

  onNotify() {
    if (this._childReds.length === 0) return;
    this.notifyRed(this._childReds.some((child) => child.state && child._fun?.call(child._thisObj) !== false));
  }

  updateMainBtnRed() {
    this.manager.event('TOP_MENU_RED_CHANGE');
  }
}
