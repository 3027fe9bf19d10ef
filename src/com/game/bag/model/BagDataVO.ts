import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { Game } from 'com/Game';
import { BagControl } from 'com/game/bag/control/BagControl';
import { FlyItemControl } from 'com/game/f1/effect/FlyItemControl';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import type { AbstractItem } from 'com/zkProtocol/item';
import type { ChangeMesg } from 'com/zkProtocol/packet';
import { EventDispatcher } from 'engine';
import { BagCfgObj } from './BagCfgObj';

/** Items that are sold on arrival where nothing can be bought. */
const soldWithoutPayments = 13122;

/**
 * One container of the player's items. Raises "BAG_UPDATE" after every change of its content, "BAG_ADD_ITEMS" with the
 * new stacks and their source before they are stored, and with a stack's model "ITEM_UPDATE", "ITEM_ADD" and
 * "ITEM_REDUCE_OR_DELETE".
 */
export class BagDataVO extends EventDispatcher {
  /** By the server's key of the cell. */
  itemMap = new Map<number, AbstractItem>();
  /** The same stacks in display order, without those that this client does not know or uses up at once. */
  itemList: AbstractItem[] = [];

  /** Takes over the whole content. */
  InitData(items: Map<number, AbstractItem>) {
    this.itemMap = items;
    this.itemList = [];
    for (const item of items.values()) {
      const row = rowOf(item);
      if (row?.autoUse === 1) this.useGain(item);
      else if (row) this.itemList.push(item);
    }
    this.event('BAG_UPDATE');
  }

  /** A stack that is held already comes whole again, with its new total. */
  AddItems(items: ReadonlyMap<number, AbstractItem>, sourceId: number) {
    if (items.size === 0) return;
    this.useOrSell([...items.values()]);
    this.event('BAG_ADD_ITEMS', [items, sourceId]);
    FlyItemControl.ins.TryFlyItem(items, sourceId);
    for (const [key, item] of items) this.store(key, item);
    this.event('BAG_UPDATE');
  }

  ReduceOrDeleteItems(updates: readonly ChangeMesg[] | null, deletedKeys: readonly number[] | null) {
    this.ReduceItem(updates ?? []);
    this.DeleteItem(deletedKeys ?? []);
    this.event('BAG_UPDATE');
  }
  /** Sets new counts. A stack without items stays until it is deleted. */
  ReduceItem(updates: readonly ChangeMesg[]) {
    for (const { guid, num } of updates) {
      const item = this.GetItemByOnlyId(guid);
      if (!item) continue;
      item.num = num;
      this.tellLoss(item);
    }
  }
  DeleteItem(keys: readonly number[]) {
    for (const key of keys) {
      const item = this.itemMap.get(key);
      this.itemMap.delete(key);
      if (!item) continue;
      const index = this.GetItemIndexByOnlyId(item.objectId);
      if (index >= 0) this.itemList.splice(index, 1);
      this.tellLoss(item);
    }
  }

  GetItemList(): AbstractItem[] {
    return this.itemList;
  }
  /** How many the player has. Currencies count from his purse, whatever container is asked; expired items do not. */
  GetItemNumById(id: number): number {
    if (!BagCfgObj.ins.getItemById(id)) return 0;
    const { playerInfo } = UserObj.ins;
    if (playerInfo.IsCurrency(id)) return playerInfo.getCoinValueByType(id);
    const now = ToolKit.getServerTimeMS();
    let count = 0;
    for (const item of this.itemList) {
      if (item.itemModelId === id && item.num > 0 && !isExpired(item, now)) count += item.num;
    }
    return count;
  }
  IsEnough(id: number, count: number): boolean {
    return this.GetItemNumById(id) >= count;
  }

  GetItemIndexByOnlyId(objectId: long | null | undefined): number {
    return objectId ? this.itemList.findIndex((item) => objectId.equal(item.objectId)) : -1;
  }
  GetItemByOnlyId(objectId: long | null | undefined): AbstractItem | null {
    return this.itemList[this.GetItemIndexByOnlyId(objectId)] ?? null;
  }
  /** The last stack of that model. */
  GetItemByID(id: number): AbstractItem | null {
    return this.GetItemsByID(id)[0] ?? null;
  }
  /** From the last one to the first. */
  GetItemsByID(id: number): AbstractItem[] {
    return this.itemList.filter((item) => item.itemModelId === id && item.num > 0).reverse();
  }
  /** Those that may be given away. */
  GetPresentItems(): AbstractItem[] {
    return this.itemList.filter((item) => item.present > 0);
  }
  HasItemType(kinds: readonly string[]): boolean {
    return this.itemList.some((item) => {
      const row = rowOf(item);
      return row !== undefined && kinds.includes(row.type);
    });
  }

  /** These stay in the container until the server takes them out. */
  private useOrSell(items: readonly AbstractItem[]) {
    const unwanted: readonly number[] = Game.isSupportP() ? [] : ConfigCfgObj.ins.getArray(soldWithoutPayments);
    const isUnwanted = ({ itemModelId }: AbstractItem) => unwanted.includes(itemModelId);
    for (const item of items) if (!isUnwanted(item) && rowOf(item)?.autoUse === 1) this.useGain(item);
    for (const { objectId, num } of items.filter(isUnwanted)) BagControl.ins.ReqSellItems(objectId, num);
  }
  /** Uses what is new of a stack. */
  private useGain({ itemModelId, objectId, num }: AbstractItem) {
    const count = num - this.GetItemNumById(itemModelId);
    const { personId } = UserObj.ins.playerInfo;
    BagControl.ins.ReqUseItem(itemModelId, objectId, count, personId!, new Map([['autouse', '1']]));
  }

  private store(key: number, item: AbstractItem) {
    this.itemMap.set(key, item);
    if (!rowOf(item)) return;
    const index = this.GetItemIndexByOnlyId(item.objectId);
    if (index >= 0) this.itemList[index] = item;
    else this.itemList.push(item);
    this.event('ITEM_UPDATE', item.itemModelId);
    this.event('ITEM_ADD', item.itemModelId);
  }
  private tellLoss({ itemModelId }: AbstractItem) {
    this.event('ITEM_REDUCE_OR_DELETE', itemModelId);
    this.event('ITEM_UPDATE', itemModelId);
  }
}

function rowOf({ itemModelId }: AbstractItem) {
  return BagCfgObj.ins.getItemById(itemModelId);
}

/** A stack counts until its last millisecond. */
function isExpired({ deprecatedTime }: AbstractItem, now: number): boolean {
  const end = deprecatedTime?.toNumber() ?? 0;
  return end !== 0 && end <= now;
}
