import type { long } from 'com/common/connect/utils/long';
import { pending, single } from 'engine';

/** Tells the player what an item is. */
export class ItemTipsControl {
  static get ins() {
    return single(ItemTipsControl);
  }

  /** `isGainShown` adds the ways to get the item. */
  openItemTips(
    _itemId: number,
    _isGainShown = false,
    _objectId: long | null = null,
    _tipsType = -1,
    _tipsParam: unknown = null,
  ): void {
    return pending('ItemTipsControl.openItemTips');
  }
}
