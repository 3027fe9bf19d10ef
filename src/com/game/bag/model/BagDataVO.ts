import type { long } from 'com/common/connect/utils/long';
import type { AbstractItem } from 'com/zkProtocol/item';
import { EventDispatcher, pending } from 'engine';

/** One container of the player's items. */
export class BagDataVO extends EventDispatcher {
  /** By the server's key of the cell. */
  itemMap = new Map<number, AbstractItem>();
  /** The same stacks in display order. */
  itemList: AbstractItem[] = [];

  InitData(_items: Map<number, AbstractItem>): void {
    return pending('BagDataVO.InitData');
  }
  GetItemList(): AbstractItem[] {
    return this.itemList;
  }
  GetItemNumById(_id: number): number {
    return pending('BagDataVO.GetItemNumById') ?? 0;
  }
  GetItemByOnlyId(_objectId: long): AbstractItem | null {
    return pending('BagDataVO.GetItemByOnlyId') ?? null;
  }
}
