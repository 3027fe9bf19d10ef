import { EventDispatcher, timer } from 'engine';

/** How many of each item the player has picked, for screens where he chooses among several. */
export class ItemTipModel extends EventDispatcher {
  /** How many he may pick in all. */
  totalNum = 0;
  private picks = new Map<number, number>();

  /** Starts anew for these items. Picks of others stay. */
  SetSelectItemParam(total: number, items: readonly { modelId: number }[]) {
    this.totalNum = total;
    for (const { modelId } of items) this.SetSelectItemValue(modelId, 0);
  }
  SetSelectItemValue(itemId: number, count: number) {
    this.picks.set(itemId, count);
    // Each pick is told for itself, so the calls must not merge.
    timer.callLater(this, () => this.event(ItemTipEvent.ITEM_SELECT_CHANGE));
  }
  ClearSelectItemValue() {
    this.picks.clear();
  }

  GetSelectItemValue(itemId: number): number {
    return this.picks.get(itemId) ?? 0;
  }
  GetSelectNum(): number {
    return [...this.picks.values()].reduce((sum, count) => sum + count, 0);
  }
  /** The most that the player may pick of an item. */
  GetSpaceForItem(itemId: number): number {
    return this.totalNum - this.GetSelectNum() + this.GetSelectItemValue(itemId);
  }
  GetItemSelectMap(): Map<number, number> {
    return new Map([...this.picks].filter(([, count]) => count !== 0));
  }
}

export class ItemTipEvent {
  static readonly ITEM_SELECT_CHANGE = 'ITEM_SELECT_CHANGE';
}
