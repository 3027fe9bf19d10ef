import { Event } from '../core/Event';
import { guard } from '../core/fault';
import { Pool } from '../core/Pool';
import { single } from '../core/single';
import { Browser } from '../host/Browser';
import { findTop } from './hitTest';
import type { Node } from './Node';
import { pointer } from './pointer';
import { stage } from './Stage';

/** Page pixels that a finger may slip during a tap. */
const TAP_REACH = 10;
/** Page pixels between the taps of a finger that taps one place. */
const PLACE_REACH = 24;
const DOUBLE_CLICK_MS = 300;
/** A longer frame counts as this one: while the page is busy, nothing new shows, and taps wait to be heard. */
const LONGEST_FRAME_MS = 50;

const LEFT = { down: 'mousedown', up: 'mouseup', click: 'click' };
const RIGHT = { down: 'rightdown', up: 'rightup', click: 'rightclick' };

/** The mouse, or one finger. */
class Contact {
  /** What it is over. */
  over: Node | null = null;
  pressed: Node | null = null;
  pressX = 0;
  pressY = 0;
  clicked: Node | null = null;
  clickTime = 0;
  /** Where it moved since the last frame. */
  moved: { x: number; y: number } | null = null;
}

/** A place on the stage. */
type Place = Pick<Event, 'stageX' | 'stageY'>;

/** Turns what pointers do, given in stage units, into events of the nodes they touch. */
export class TouchManager {
  /** No tap can be meant for what has been under the finger for less than this. */
  static readonly GLANCE_MS = 300;

  /** Asked before every event with its type and the touched node; true swallows the event. */
  static filter: ((type: string, top: Node) => boolean) | null = null;

  static get ins(): TouchManager {
    return single(TouchManager);
  }

  /** Whether a finger that taps twice could have hit both. */
  static isSamePlace(a: Place, b: Place): boolean {
    return Math.hypot(a.stageX - b.stageX, a.stageY - b.stageY) * stage.canvasScaleX <= PLACE_REACH;
  }

  /** When a pointer last moved. */
  lastMoveTime = 0;
  private contacts = new Map<number, Contact>();
  /** With it, `shownMs` when what it touched has gone, and when a tap there first came too soon. */
  private lastClick: (Place & { uncoveredAt?: number; missedAt?: number }) | null = null;
  private _shownMs = 0;
  private updatedAt = 0;
  /** Node → `shownMs` when it came up. */
  private readonly openedAt = new WeakMap<Node, number>();

  /** How long players have been able to see what there is, in milliseconds. */
  get shownMs(): number {
    return this._shownMs;
  }

  /** Moves count once a frame, with the last place. */
  move(x: number, y: number, touchId = 0) {
    this.lastMoveTime = Browser.now();
    if (touchId === 0) pointer.setTo(x, y);
    this.contact(touchId).moved = { x, y };
  }

  /** The frame's share of the input: the moves since the last one. */
  update() {
    const now = Browser.now();
    this._shownMs += Math.min(now - this.updatedAt, LONGEST_FRAME_MS);
    this.updatedAt = now;
    for (const [touchId, contact] of this.contacts) {
      if (contact.moved) guard(() => this.applyMove(contact, touchId));
    }
  }

  press(x: number, y: number, touchId = 0, isRight = false) {
    const contact = this.contact(touchId);
    const top = this.reach(contact, touchId, x, y);
    contact.pressed = top;
    contact.pressX = x;
    contact.pressY = y;
    guard(() => this.send(top, (isRight ? RIGHT : LEFT).down, touchId, x, y));
  }

  release(x: number, y: number, touchId = 0, isRight = false) {
    const contact = this.contact(touchId);
    const top = this.reach(contact, touchId, x, y);
    const names = isRight ? RIGHT : LEFT;
    guard(() => this.send(top, names.up, touchId, x, y));
    // Read only now: a listener may have found that it was a drag.
    const { pressed } = contact;
    contact.pressed = null;
    if (!pressed || !pressed.isOnStage) return;
    const slip = Math.hypot(x - contact.pressX, y - contact.pressY) * stage.canvasScaleX;
    if (slip > TAP_REACH && !pressed.contains(top)) return;
    const place = { stageX: x, stageY: y };
    const { lastClick } = this;
    if (lastClick && TouchManager.isSamePlace(lastClick, place) && this.hasJustComeUp(pressed)) {
      // A third tap may follow as quickly.
      lastClick.missedAt ??= this.shownMs;
      return;
    }
    this.lastClick = place;
    guard(() => this.send(pressed, names.click, touchId, x, y));
    if (!isRight) guard(() => this.noteClick(contact, pressed, touchId, x, y));
  }

  /** The node has come up over others: at first it takes no tap at the place of the last one. */
  noteOpening(node: Node) {
    this.openedAt.set(node, this.shownMs);
  }

  /** These nodes are about to go: at first, what they cover takes no tap at the place of the last one either. */
  noteClosing(...nodes: Node[]) {
    const { lastClick } = this;
    const top = lastClick && topAt(lastClick.stageX, lastClick.stageY);
    if (top && nodes.some((node) => node.contains(top))) lastClick.uncoveredAt = this.shownMs;
  }

  /** The present press has become a drag: its release clicks nothing, wherever it ends. */
  dropClick() {
    for (const contact of this.contacts.values()) contact.pressed = null;
  }

  /** The pointer left the page, or the finger the screen: nothing is touched any more. */
  leave(touchId = 0) {
    const contact = this.contacts.get(touchId);
    if (!contact) return;
    const { over } = contact;
    contact.moved = null;
    contact.over = null;
    if (touchId !== 0) this.contacts.delete(touchId);
    guard(() => this.checkMouseOutAndOverOfMove(null, over, touchId));
  }

  /** The system took the touch over: it ends without a click. */
  cancel(touchId = 0) {
    const contact = this.contacts.get(touchId);
    if (!contact) return;
    if (contact.pressed) {
      contact.pressed = null;
      guard(() => this.send(contact.over ?? stage, LEFT.up, touchId, pointer.x, pointer.y));
    }
    this.leave(touchId);
  }

  /** `steps` above 0 turn the wheel up. */
  wheel(x: number, y: number, steps: number) {
    guard(() => this.send(topAt(x, y), 'wheel', 0, x, y, steps));
  }

  /**
   * Hands one event from the touched node to its ancestors, until one of them stops it. A node that was destroyed or
   * wiped on the way ends it.
   */
  sendEvents(elements: readonly Node[], type: string, touchId: number, x = pointer.x, y = pointer.y, steps = 0) {
    if (elements.length === 0 || TouchManager.filter?.(type, elements[0])) return;
    const event = new Event(type, elements[0]);
    event.touchId = touchId;
    event.stageX = x;
    event.stageY = y;
    event.deltaY = steps;
    for (const element of elements) {
      if (!element || element.destroyed || isWiped(element)) return;
      event.currentTarget = element;
      guard(() => element.event(type, event));
      if (event._stopped) return;
    }
  }

  /** Tells the nodes that the pointer left, then those that it entered. */
  checkMouseOutAndOverOfMove(element: Node | null, previous: Node | null, touchId: number) {
    if (element === previous || (previous && isWiped(previous))) return;
    const now = pathOf(element);
    const before = pathOf(previous);
    this.sendEvents(
      before.filter((node) => !now.includes(node)),
      'mouseout',
      touchId,
    );
    this.sendEvents(
      now.filter((node) => !before.includes(node)),
      'mouseover',
      touchId,
    );
  }

  private applyMove(contact: Contact, touchId: number) {
    const { x, y } = contact.moved!;
    contact.moved = null;
    const top = this.enter(contact, touchId, x, y);
    this.send(top, 'mousemove', touchId, x, y);
  }

  /** The pointer acts at this place: what it did on the way there comes first. */
  private reach(contact: Contact, touchId: number, x: number, y: number): Node {
    this.lastMoveTime = Browser.now();
    if (touchId === 0) pointer.setTo(x, y);
    if (contact.moved) guard(() => this.applyMove(contact, touchId));
    return this.enter(contact, touchId, x, y);
  }

  /** Gives the node at the place, after it and the one that the pointer was over have heard of the change. */
  private enter(contact: Contact, touchId: number, x: number, y: number): Node {
    const top = topAt(x, y);
    const previous = contact.over;
    contact.over = top;
    guard(() => this.checkMouseOutAndOverOfMove(top, previous, touchId));
    return top;
  }

  /** Whether the node has opened, or what was tapped there last has gone, too short a time ago to be seen. */
  private hasJustComeUp(pressed: Node): boolean {
    const { uncoveredAt, missedAt } = this.lastClick ?? {};
    const times = [uncoveredAt, missedAt, ...pathOf(pressed).map((node) => this.openedAt.get(node))];
    return times.some((time) => time !== undefined && this.shownMs - time < TouchManager.GLANCE_MS);
  }

  private noteClick(contact: Contact, node: Node, touchId: number, x: number, y: number) {
    const now = Browser.now();
    const isDouble = contact.clicked === node && now - contact.clickTime <= DOUBLE_CLICK_MS;
    contact.clicked = isDouble ? null : node;
    contact.clickTime = now;
    if (isDouble) this.send(node, 'dblclick', touchId, x, y);
  }

  private send(top: Node, type: string, touchId: number, x: number, y: number, steps = 0) {
    this.sendEvents(pathOf(top), type, touchId, x, y, steps);
  }

  private contact(touchId: number): Contact {
    let contact = this.contacts.get(touchId);
    if (!contact) this.contacts.set(touchId, (contact = new Contact()));
    return contact;
  }
}

/** What a tap there would touch: the stage, if nothing else. */
export function topAt(x: number, y: number): Node {
  return findTop(stage, x, y) ?? stage;
}

/** The node and its ancestors up to the stage. */
function pathOf(node: Node | null): Node[] {
  const path: Node[] = [];
  for (let at = node; at; at = at.parent) path.push(at);
  return path;
}

/** The strict pool took the node's operations away, or will. */
function isWiped(node: Node): boolean {
  return !node.event || (Pool._isStrict && (node as { __InPool?: boolean }).__InPool === true);
}
