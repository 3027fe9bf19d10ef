import { UIManager } from 'com/f1/ui/UIManager';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { ItemTipsParam } from 'com/game/bag/model/ItemTipsParam';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { UserObj } from 'com/game/model/UserObj';
import { RechargeRebateCfgObj } from 'com/game/rechargeRebate/model/RechargeRebateCfgObj';
import { isKeyHeld } from 'com/utils/heldKeys';
import { ToolKit } from 'com/utils/ToolKit';

const ctrl = 17;

/** For developers: with the Ctrl key a tap adds the item to the bag, twice as many each time. */
export function addByKey(cell: { curData: BaseItemData | null; num: number }): boolean {
  const chat = ChatControl.ins;
  if (!cell.curData || !isKeyHeld(ctrl) || !chat.isOpenGM || !UserObj.ins.playerInfo.isOpenGm) return false;
  chat.gm(`addItem ${cell.curData.modelId} ${cell.num}`);
  cell.num *= 2;
  return true;
}

/** Opens the item's tips, or for cash coins that are worth exchanging that screen. */
export function openItem(data: BaseItemData) {
  if (offerExchange(data)) return;
  const param = Object.assign(new ItemTipsParam(), { bagData: data });
  ItemTipsControl.ins.openItemTips(data.modelId, false, data.onlyId, -1, param);
}

/** Coins that have run out, or are too few to pay with. Those that the player does not hold are only told of. */
function offerExchange(data: BaseItemData): boolean {
  const { innerCoinId, innerCoinSellLimit } = RechargeRebateCfgObj.ins;
  const stack = data.modelId === innerCoinId && BagModel.ins.GetNormalBag().GetItemByOnlyId(data.onlyId);
  if (!stack) return false;
  const end = stack.deprecatedTime?.toNumber() ?? 0;
  const isExpired = end !== 0 && end < ToolKit.getServerTimeMS();
  if (!isExpired && BagModel.ins.getItemNumByModelId(innerCoinId) >= innerCoinSellLimit) return false;
  UIManager.ins.openModuleByName('sub.rechargeRebate.InnerCoinExchangePanel', 'setData', data, isExpired);
  return true;
}
