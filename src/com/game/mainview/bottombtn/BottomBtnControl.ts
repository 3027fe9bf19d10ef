import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { Box, Handler, single, Tween, timer } from 'engine';
import { captionStyles } from '../ButtonCaption';
import { BottomBtnType } from './BottomBtnType';
import { BottomBtnVo } from './BottomBtnVo';
import { BottomButton } from './BottomButton';

const PITCH = 64;
const TOP = -69;
/** Its button rocks around its middle. */
const SPRING_PACKET = 'B_SPRING_PACKET';
const rocking = { angles: [0, -2, 2, -1, 1], time: 166 };

/** Small buttons at the lower right of the scene, which features add and remove by a key. */
export class BottomBtnControl {
  static get ins() {
    return single(BottomBtnControl);
  }

  private _view: Box | null = null;
  private readonly data = new Map<string, BottomBtnVo>();
  private readonly btnList = new Map<string, BottomButton>();

  constructor() {
    timer.loop(1000, this, this.updateTimes);
  }

  /** Where its buttons stand; the main screen gives it. */
  get view(): Box | null {
    return this._view;
  }
  set view(view: Box | null) {
    this._view = view;
    if (!view?.parent) return;
    // Countdowns lie over the buttons.
    const { group = 0, layer } = captionStyles.bottomRight().place;
    const times = view.parent.addChildAt(new Box(), view.parent.getChildIndex(view) + 1);
    EffectByItemManager.addLayer(group, times, layer);
    this.refresh();
  }

  /** Adds a button, whose callback runs at every tap. */
  add(key: string, handler: Handler, iconUrl = '') {
    handler.once = false;
    Object.assign(this.obtain(key), { key, handler, iconUrl, isshow: true, isChange: true });
    this.refreshLater();
  }
  remove(key: string) {
    this.data.get(key)?.handler?.recover();
    this.data.delete(key);
    this.refreshLater();
  }
  /** Before a key is added this shows nothing, but is kept. */
  setRed(key: string, red: number) {
    this.change(key, { red });
  }
  setTime(key: string, time: number) {
    this.change(key, { time });
  }
  show(key: string) {
    this.change(key, { show: true });
  }
  hide(key: string) {
    this.change(key, { show: false });
  }
  /** Shows or hides all of them. */
  showUI(isShown: boolean) {
    if (this._view) this._view.visible = isShown;
    this.refresh();
  }

  hasData(key: string): boolean {
    return this.data.has(key);
  }
  getBtn(key: string): BottomButton | null {
    return this.btnList.get(key) ?? null;
  }

  refresh() {
    const { _view: view } = this;
    if (!view) return;
    for (const button of this.btnList.values()) {
      Tween.clearAll(button);
      button.removeSelf();
    }
    if (!view.visible) return;
    for (const [key, record] of this.data) {
      if (!record.isshow || !record.show) continue;
      const button = view.addChild(this.buttonOf(key));
      button.setData(record);
      record.isChange = false;
      if (key === SPRING_PACKET) rock(button);
    }
    this.updateXY();
  }

  /** Two rows that grow to the left, the upper one first. An odd button stands below. */
  updateXY() {
    const shown = [...this.data.keys()]
      .map((key) => this.getBtn(key))
      .filter((button) => button?.parent) as BottomButton[];
    const orders = new Map(shown.map((button) => [button, BottomBtnType.ins.getOrder(button.key)]));
    shown.sort((a, b) => orders.get(a)! - orders.get(b)!);
    const isOdd = shown.length % 2;
    const columns = (shown.length + isOdd) / 2;
    shown.forEach((button, i) => {
      const slot = i + isOdd;
      const middle = button.key === SPRING_PACKET ? PITCH / 2 : 0;
      const x = PITCH * ((slot % columns) - (columns - 1));
      button.pos(x + middle, TOP + PITCH * Math.floor(slot / columns) + middle);
    });
  }

  private change(key: string, values: Partial<BottomBtnVo>) {
    Object.assign(this.obtain(key), values, { isChange: true });
    this.refresh();
  }
  private obtain(key: string): BottomBtnVo {
    const record = this.data.get(key) ?? new BottomBtnVo();
    this.data.set(key, record);
    return record;
  }
  private buttonOf(key: string): BottomButton {
    const button = this.btnList.get(key) ?? new BottomButton();
    this.btnList.set(key, button);
    return button;
  }

  private refreshLater() {
    timer.frameOnce(1, this, this.refresh);
  }
  private updateTimes() {
    if (!this._view?.visible) return;
    for (const button of this.btnList.values()) if (button.parent) button.updateTime();
  }
}

function rock(button: BottomButton, step = 0) {
  const next = Handler.create(null, rock, [button, (step + 1) % rocking.angles.length]);
  if (step === 0) {
    button.anchorX = 0.5;
    button.anchorY = 0.5;
  }
  Tween.to(button, { rotation: rocking.angles[step] }, rocking.time, null, next, 0, true);
}
