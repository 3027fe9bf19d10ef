import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { ItemFightArmor } from 'com/game/bag/model/BaseItemData';
import { ItemTipModel } from 'com/game/bag/model/ItemTipModel';
import type { ItemTipsParam } from 'com/game/bag/model/ItemTipsParam';
import { ItemType } from 'com/game/bag/model/ItemType';
import { DezarRealCfgObj } from 'com/game/dezarReal/DezarRealCfgObj';
import { DezarRealControl } from 'com/game/dezarReal/DezarRealControl';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';
import { makePreviewPiece } from './previewPiece';

/** Kinds that ask how many to use. */
const usedInNumbers = 102504;
export const commonTips = 'sub.item.view.ItemCommonTipsPanel';

/** Tells the player what an item is: some kinds have a screen of their own. */
export class ItemTipsControl {
  static get ins() {
    return single(ItemTipsControl);
  }

  private readonly model = new ItemTipModel();

  GetModel(): ItemTipModel {
    return this.model;
  }

  /** `isGainShown` adds the ways to get the item. Of an item that this client does not know there is nothing to tell. */
  openItemTips(
    itemId: number,
    isGainShown = false,
    objectId: long | null = null,
    tipsType = -1,
    tipsParam: ItemTipsParam | null = null,
  ) {
    const item = BagCfgObj.ins.getItemById(itemId);
    if (!item || openOwnTips(item, objectId, tipsParam)) return;
    const data = [itemId, isGainShown, objectId, tipsType, tipsParam];
    if (UIManager.ins.getModuleIsOpen(commonTips)) UIManager.ins.upModuleData(commonTips, 'setData', ...data);
    else UIManager.ins.openModuleByName(commonTips, 'setData', ...data);
  }

  /** The tips close by themselves. */
  closeAllPanel() {}
}

/** False for items that have the common tips. */
function openOwnTips(item: ITEMRESOURCE, objectId: long | null, tipsParam: ItemTipsParam | null): boolean {
  const { id, type } = item;
  if (ConfigValueHelper.getArray(usedInNumbers).includes(type)) {
    UIManager.ins.openModuleByName('sub.item.view.ItemUseNumPanel', 'setData', item, objectId);
  } else if (type === 'WISHFULBOX') {
    UIManager.ins.openModuleByName('sub.item.view.ItemSelectNumPanel', 'setData', item, objectId, tipsParam);
  } else if (type === ItemType.GUARD) {
    GuardControl.ins.openGuardInfoTips(id);
  } else if (type === 'FIGHT_ARMOR') {
    const piece = tipsParam?.bagData ?? Object.assign(new ItemFightArmor(), { modelId: id });
    FightArmorControl.ins.OpenTip(piece, tipsParam);
  } else if (type === 'HUNHE' && !DezarRealCfgObj.ins.isHunheMaterial(id)) {
    DezarRealControl.ins.openHunheTipPanel(id, false, tipsParam);
  } else if (item.disguiseId) {
    UIManager.ins.openModuleByName('sub.disguise.DisguiseItemTips', '', [id]);
  } else if (type === 'EQUIPMENT') {
    EquipControl.ins.openEquipTipsPanel(makePreviewPiece(item));
  } else return false;
  return true;
}
