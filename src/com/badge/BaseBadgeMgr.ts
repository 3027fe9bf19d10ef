import { Browser, EventDispatcher, faults, Image, type Node, timer, uid } from 'engine';
import { Badge } from './Badge';

interface Check {
  callBack: (extra: any) => unknown;
  thisObj: unknown;
  param: unknown[];
  hasFailed: boolean;
}

/**
 * Red dots by number. Features only say which dots may have changed; their checks run once the changes pause, and
 * nothing runs while nothing changes.
 */
export class BaseBadgeMgr extends EventDispatcher {
  isLoop = false;
  /** How long changes of a dot have to pause, in ms. */
  readonly loopTime = 100;
  readonly m_badgeName = 'badge_view';

  protected readonly _badgeMap = new Map<number, Badge>();
  private readonly _badgeFunMap = new Map<number, Check>();
  /** When the dots that wait for their check changed last. */
  private readonly _badgeTimeMap = new Map<number, number>();
  /** Owner of images → the dots that they show. */
  private readonly _badgeObj = new Map<number, Set<number>>();

  onInit() {
    this.startLoop();
    this.initBadge();
    this.initBadgeFun();
  }
  /** For subclasses: builds the tree. */
  protected initBadge() {}
  /** For subclasses: registers the checks. */
  protected initBadgeFun() {}
  /** For subclasses: a dot turned on or off. */
  badgeChanged(_badge: Badge) {}

  /** Puts dots below another one. */
  regBadge(id: number, childIds: readonly number[]) {
    if (id > 10000 && this._badgeMap.has(id)) console.log(`重复注册红点 regBadge:${id}`);
    const parent = this.obtain(id);
    const children = childIds.map((childId) => this.obtain(childId));
    for (const child of children) child.addFatnerNode(parent);
    parent.addChildsNode(children);
  }

  /** Says who knows whether a dot is red. The check gets the extra values as one list. */
  regBadgeFun<Extra extends unknown[]>(id: number, check: (extra: Extra) => unknown, target: unknown, ...extra: Extra) {
    this._badgeFunMap.set(id, { callBack: check, thisObj: target, param: extra, hasFailed: false });
  }

  /** While the filter returns false, the dot's parents do not count it. */
  regBadgeNotifyFun(id: number, filter: () => unknown, target: unknown) {
    const badge = this._badgeMap.get(id);
    if (badge) Object.assign(badge, { _fun: filter, _thisObj: target });
  }

  getStateByBadgeName(id: number): boolean {
    return this._badgeMap.get(id)?.state ?? false;
  }

  /** Has a dot checked as soon as its changes pause. */
  updateBadgeState(id: number) {
    if (!this.find(id)) return;
    this._badgeTimeMap.set(id, Browser.now());
    if (!this.isLoop) this.startLoop();
  }

  /** Checks a dot at once, or the children of one that has no check. */
  updateByEnum(id: number) {
    if (this.check(id)) return;
    for (const child of this._badgeMap.get(id)?.childReds ?? []) this.check(child.redName);
  }

  /** Shows a dot on a node for as long as its owner lives. */
  regBadgeCom(id: number, host: Node, owner: object, x = 0, y = 0, image: Image | null = null) {
    const badge = this.find(id);
    if (!badge) return;
    const ownerId = uid(owner);
    this._badgeObj.set(ownerId, (this._badgeObj.get(ownerId) ?? new Set()).add(id));
    badge.regCom(image ?? this.addBadgeView(host, x, y), owner);
  }
  uniBadgeCom(owner: object) {
    for (const id of this._badgeObj.get(uid(owner)) ?? []) this._badgeMap.get(id)?.unRegCom(owner);
    this._badgeObj.delete(uid(owner));
  }

  /** The red image on top of a node. */
  addBadgeView(host: Node, x: number, y: number): Image {
    const image = this.viewOf(host) ?? new Image();
    image.skin = 'skins/skins_red.png';
    image.name = this.m_badgeName;
    image.pos(x, y);
    return host.addChild(image);
  }
  /** Shows or hides a red image that follows no dot. */
  autoHandleBadgeView(host: Node, isVisible: boolean, x = 0, y = 0) {
    const image = this.viewOf(host) ?? this.addBadgeView(host, x, y);
    image.visible = isVisible;
  }

  private viewOf(host: Node): Image | null {
    return host.getChildByName(this.m_badgeName) as Image | null;
  }

  private find(id: number): Badge | undefined {
    const badge = this._badgeMap.get(id);
    if (!badge) console.log('不存在该红点', id);
    return badge;
  }
  private obtain(id: number): Badge {
    const badge = this._badgeMap.get(id) ?? new Badge(id, this);
    this._badgeMap.set(id, badge);
    return badge;
  }

  /** False when there is nothing to check. A check that throws is reported once and leaves its dot as it is. */
  private check(id: number): boolean {
    const badge = this._badgeMap.get(id);
    const check = this._badgeFunMap.get(id);
    if (!badge || !check) return false;
    try {
      badge.notifyRed(check.callBack.call(check.thisObj, check.param));
    } catch (error) {
      if (!check.hasFailed) faults.report(error);
      check.hasFailed = true;
    }
    this._badgeTimeMap.delete(id);
    return true;
  }

  /** Looks twice in the time that changes have to pause, so that a dot follows within 200 ms. */
  private startLoop() {
    timer.loop(this.loopTime / 2, this, this.onLoop);
    this.isLoop = true;
  }
  private onLoop() {
    const now = Browser.now();
    for (const id of [...this._badgeTimeMap.keys()].sort((a, b) => a - b)) {
      const stamp = this._badgeTimeMap.get(id);
      if (stamp === undefined || now - stamp < this.loopTime) continue;
      this.check(id);
      this._badgeTimeMap.delete(id);
    }
    if (this._badgeTimeMap.size > 0) return;
    timer.clear(this, this.onLoop);
    this.isLoop = false;
  }
}
