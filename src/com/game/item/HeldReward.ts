import { BagControl } from 'com/game/bag/control/BagControl';
import type { ItemInfo } from 'com/zkProtocol/item';
import { Handler } from 'engine';
import { ItemPopViewPanelControl } from './control/ItemPopViewPanelControl';

/** Keeps the reward of a draw from the pop-up until the draw's animation has ended. */
export class HeldReward {
  items: ItemInfo[] | null = null;
  private callback: Handler | null = null;

  /** `ended` runs at every `show`, between the pop-up and the callback. */
  constructor(
    private readonly sourceId: number,
    private readonly ended?: () => void,
  ) {}

  /** Catches the next reward of the source. A callback that still waits is dropped. */
  hold(callback: Handler | null = null) {
    if (this.callback !== callback) this.callback?.recover();
    this.callback = callback;
    ItemPopViewPanelControl.ins.setDelayHandler(this.sourceId, Handler.create(this, this.keep));
  }

  keep(items: ItemInfo[]) {
    this.items = items;
  }

  /** Shows what was caught, if anything, and runs the callback, which may begin the next draw. */
  show() {
    const { items } = this;
    this.items = null;
    if (items) BagControl.ins.openRewardItemsPanel(items);
    this.ended?.();
    this.runCallback();
  }

  /** The end of a draw whose reward is shown in another way. */
  runCallback() {
    const { callback } = this;
    this.callback = null;
    callback?.run();
  }
}
