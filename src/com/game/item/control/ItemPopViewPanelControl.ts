import { UIManager } from 'com/f1/ui/UIManager';
import { BagControl } from 'com/game/bag/control/BagControl';
import { type BaseItemData, ItemFightArmor } from 'com/game/bag/model/BaseItemData';
import type { ItemPopParams } from 'com/game/item/model/ItemPopParams';
import { AbstractItem, FightArmor, ItemInfo } from 'com/zkProtocol/item';
import { type Handler, single } from 'engine';

const popScreen = 'sub.item.view.ItemPopViewPanel';

/** Shows rewards, or hands them to the feature that plays an animation first. */
export class ItemPopViewPanelControl {
  static get ins() {
    return single(ItemPopViewPanelControl);
  }

  /** By source. */
  private readonly delayHandlers = new Map<number, Handler>();

  /** The next reward of that source goes to the callback instead of the screen, once. */
  setDelayHandler(sourceId: number, handler: Handler) {
    this.delayHandlers.set(sourceId, handler);
  }
  clearDelayHandler(sourceId: number) {
    this.delayHandlers.delete(sourceId);
  }

  open({ itemBaseArray, sourceId }: ItemPopParams) {
    const itemInfos = itemBaseArray.map(toItemInfo);
    const handler = this.delayHandlers.get(sourceId);
    if (!handler) {
      BagControl.ins.openRewardItemsPanel(itemInfos);
      return;
    }
    // Before it runs, since it may wait for the next one.
    this.delayHandlers.delete(sourceId);
    handler.runWith([itemInfos]);
  }
  close() {
    UIManager.ins.closeModuleByName(popScreen);
  }
}

function toItemInfo(data: BaseItemData): ItemInfo {
  const { modelId: itemModelId, num } = data;
  const item =
    data instanceof ItemFightArmor
      ? Object.assign(new FightArmor(), { itemModelId, num, quality: data.quality })
      : Object.assign(new AbstractItem(), { itemModelId, num });
  return Object.assign(new ItemInfo(), { item });
}
