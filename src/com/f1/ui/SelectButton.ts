import { Button, ClassUtils, type Event } from 'engine';

type PointerEvent = 'mouseup' | 'mouseover' | 'mousedown' | 'mouseout';

/** Skin style → the picture of the skin that each pointer event shows. */
const stateMaps: Record<number, Record<PointerEvent, number>> = {
  1: { mouseup: 0, mouseover: 1, mousedown: 1, mouseout: 0 },
  2: { mouseup: 0, mouseover: 1, mousedown: 2, mouseout: 0 },
};
const MOST_STATES = 5;

/** A button that keeps its pressed look while it is selected. Only its owner selects it. */
export class SelectButton extends Button {
  /** Names a state map. */
  declare skinStyle: number;
  /** Free for the owner. */
  declare param: unknown;

  protected override $initFields() {
    super.$initFields();
    this.skinStyle = 1;
    this.param = null;
  }

  override get selected(): boolean {
    return super.selected;
  }
  override set selected(value: boolean) {
    if (value === this._selected) return;
    this._selected = value;
    this.state = this.getSkinState(value ? 'mousedown' : 'mouseup');
    this.event('change');
  }

  override get stateNum(): number {
    return super.stateNum;
  }
  override set stateNum(value: number) {
    super.stateNum = Math.min(value, MOST_STATES);
  }

  getSkinStateMap(): Record<PointerEvent, number> {
    return stateMaps[this.skinStyle];
  }
  getSkinState(eventType: PointerEvent): number {
    return this.getSkinStateMap()[eventType];
  }

  override onMouse({ type }: Event) {
    if (this._selected || type === 'mouseover') return;
    if (type === 'click') this.clickHandler?.run();
    else this.state = this.getSkinState(type as PointerEvent);
  }

  /** The state maps name pictures, not kinds of states. */
  protected override $frameOf(state: number): number {
    return Math.min(state, this._stateNum - 1);
  }
}

ClassUtils.register('com.f1.ui.SelectButton', SelectButton);
