import type { AccessWay } from 'com/game/getWin/control/GetPopWinControl';
import type { Button, Sprite } from 'engine';
import type { ItemTipsPanel } from './ItemTipsPanel';

/** Base of layouts of their own for some kinds of tips. */
export class ItemTipsBaseHandler {
  constructor(
    readonly itemId: number,
    readonly panel: ItemTipsPanel,
  ) {}

  /** Fills the content of the window and gives its height. */
  getContentHeight(): number {
    return 0;
  }
  /** Fills the box below and gives its height. */
  getBottomHeight(): number {
    return 0;
  }
  getButtonList(): readonly Button[] {
    return [];
  }
  /** The ways to get the item. */
  getGetList(): readonly AccessWay[] {
    return [];
  }
  /** What the item is compared with. */
  getCompareView(): Sprite | null {
    return null;
  }
  close() {}
}

/** Finds the layout for an item's tips. So far all items share the usual one. */
export class ItemTipsFactory {
  /** By kind of tips. */
  static readonly ITEM_TIPS_MAP: Record<number, typeof ItemTipsBaseHandler | undefined> = {};

  static isHasHandler(tipsType: number, itemId: number): boolean {
    return ItemTipsFactory.getItemTipsTypesByItemType(tipsType, itemId) in ItemTipsFactory.ITEM_TIPS_MAP;
  }
  static getTipsHandler(tipsType: number, itemId: number, panel: ItemTipsPanel): ItemTipsBaseHandler | null {
    const Handler = ItemTipsFactory.ITEM_TIPS_MAP[ItemTipsFactory.getItemTipsTypesByItemType(tipsType, itemId)];
    return Handler ? new Handler(itemId, panel) : null;
  }
  static getItemTipsTypesByItemType(_tipsType: number, _itemId: number): number {
    return -1;
  }
}
