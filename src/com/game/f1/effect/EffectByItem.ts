import { ReferMove } from 'com/game/f1/manager/effect/ReferMove';
import type { VMCView } from 'com/game/f1/vmc/VMCView';
import { Handler, type List, type Rectangle, Sprite } from 'engine';
import { EffectUtils } from './EffectUtils';

/** Holds effects over the parts of a panel or the cells of a list, without being a part of them. */
export class EffectByItem {
  /** Lies over everything in the parent. */
  readonly sp = new Sprite();
  private readonly places = new Map<VMCView, ReferMove>();
  /** Owner → its fields that hold effects of this holder. */
  private readonly fields = new Map<object, string[]>();
  private list: List | null = null;

  /** What lies at the edge of a list's content is cut off, or shown, by `subHeight` pixels more. */
  constructor(
    parent: Sprite,
    private readonly subHeight = 15,
  ) {
    this.sp.mouseEnabled = false;
    parent.addChild(this.sp);
  }

  addEffect(url: string, owner: object, field: string, repeat = false, removeAtEnd = false, timerType = 1): VMCView {
    // The pool may give the same view again, which must not keep its old place.
    if (this.getEffect(owner, field)?.url !== url) this.recoverEffect(owner, field);
    const view = EffectUtils.createEffect(owner, field, url, repeat, removeAtEnd, timerType);
    if (!view.parent) this.sp.addChild(view);
    const fields = this.fields.get(owner) ?? [];
    if (!fields.includes(field)) fields.push(field);
    this.fields.set(owner, fields);
    return view;
  }

  /** Places an effect by a node. After a scroll it goes back to the first place that it was given. */
  move(owner: object, field: string, refer: Sprite, x: number, y: number) {
    const view = this.getEffect(owner, field);
    if (!view) return;
    if (!this.places.has(view)) {
      this.places.set(view, Object.assign(new ReferMove(), { varName: field, caller: owner, refer, x, y }));
    }
    view.move(refer.x + x, refer.y + y);
  }

  getEffect(owner: object, field: string): VMCView | null {
    return EffectUtils.getEffect(owner, field);
  }

  recoverEffect(owner: object, field: string) {
    const fields = this.fields.get(owner);
    if (!fields?.includes(field)) return;
    const view = this.getEffect(owner, field);
    if (view) this.places.delete(view);
    EffectUtils.recoverEffect(owner, field);
    fields.splice(fields.indexOf(field), 1);
    if (fields.length === 0) this.fields.delete(owner);
  }
  recoverEffectAll() {
    for (const [owner, fields] of this.fields) for (const field of fields) EffectUtils.recoverEffect(owner, field);
    this.fields.clear();
    this.places.clear();
  }

  pos({ x, y }: { x: number; y: number }) {
    this.sp.pos(x, y);
  }
  set scaleX(value: number) {
    this.sp.scaleX = value;
  }
  set scaleY(value: number) {
    this.sp.scaleY = value;
  }
  set scrollRect(value: Rectangle) {
    this.sp.scrollRect = value.clone();
  }

  /** Follows the scrolling of a list. */
  onChangeList(list: List) {
    this.list = list;
    if (list.scrollBar) list.scrollBar.changeHandler = Handler.create(this, this.onScroll, null, false);
  }

  private onScroll() {
    const { scrollBar, content } = this.list!;
    const clip = content.scrollRect?.clone();
    if (!clip || !scrollBar) return;
    clip.width = content.width + (scrollBar.isVertical ? 0 : this.subHeight);
    clip.height = content.height - (scrollBar.isVertical ? this.subHeight : 0);
    this.sp.scrollRect = clip;
    for (const [view, { refer, x, y }] of this.places) {
      if (view.parent === this.sp) view.move(refer!.x + x, refer!.y + y);
    }
  }
}
