/*
 * Defines three dialogs for using items: two ask for a number and share howMany, one asks for a
 * choice among the contents of a box. Each is a function that returns a description of the screen,
 * while the count or choice lives in a value obtained from keep. Confirming goes through use,
 * which sends the request if there is a stack, and then closes the dialog.
 */
import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { BagControl } from 'com/game/bag/control/BagControl';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { type AccessWay, GetPopWinControl } from 'com/game/getWin/control/GetPopWinControl';
import { UserObj } from 'com/game/model/UserObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { type Block, choice, type Description, dialog, type Screen, say, stepper } from '../kit';

const NOTHING = -1;

/** Asks how many of a stack to use. */
export const ItemUseNumPanel = dialog(howMany);

/** The same for any stack of an item. */
export const ItemUsePanel = dialog((screen, opening: { itemModelId: number; isAutoOpenGainView: boolean }) => {
  const { itemModelId: id, isAutoOpenGainView } = opening;
  const isMissing = BagModel.ins.getItemNumByModelId(id) === 0;
  // No stack is passed on, so howMany looks one up when the player confirms.
  return {
    ...howMany(screen, BagCfgObj.ins.getItemById(id)!),
    onOpen: () => isAutoOpenGainView && isMissing && ItemTipsControl.ins.openItemTips(id, true),
  };
});

/** Offers what a gift box holds, of which the player takes one. Without the stack the contents are only shown. */
export const ItemSelectNumPanel = dialog(({ keep, close }, row: ITEMRESOURCE, objectId: long | null = null) => {
  const chosen = keep('choice', NOTHING);
  // The place of a tile is what the server receives as the index, so the tiles must keep the order
  // of the parsed rewards.
  const tiles = ZkUtil.parseRewardByItemCfg(row).map((item) => ({
    item,
    label: inOwnWords(item.itemData?.chinaname ?? ''),
  }));
  const take = () => {
    use(row.id, objectId, 1, new Map([['index', String(chosen.value)]]));
    close();
  };
  // Without a stack the entry for the button is null, and the dialog only shows the contents.
  return {
    title: inOwnWords(row.chinaname),
    lines: [{ text: say('选一件你最喜欢的', 'Choose the one you like best'), centred: true }],
    rows: [choice(chosen, tiles)],
    buttons: [objectId && { label: say('领取', 'Claim'), enabled: chosen.value !== NOTHING, tap: take }],
  };
});

function howMany({ watch, keep, close }: Screen, row: ITEMRESOURCE, objectId: long | null = null): Description {
  const { id, waybutton } = row;
  const [chinaname, itemDescribe] = [row.chinaname, row.itemDescribe].map(inOwnWords);
  // Watching the bag lets an open dialog follow it: when the first item arrives, the ways to get
  // it give place to an enabled button.
  const held = watch(BagModel.ins, 'BAG_UPDATE').getItemNumByModelId(id);
  const count = keep('count', 1);
  const steps = stepper(count, held);
  const confirm = () => {
    // The stack is looked up at the tap and not when the dialog is drawn, so it is one that the
    // bag holds at that moment.
    use(id, objectId ?? BagModel.ins.GetNormalBag().GetItemByID(id)?.objectId, count.value);
    close();
  };
  // The ways appear only when the player has none and the item lists at least one.
  return {
    title: say('使用', 'Use'),
    lines: [{ item: [id, held], name: chinaname, note: itemDescribe, value: `×${count.value}` }, steps],
    rows: held === 0 && waybutton.length > 0 ? waysToGet(waybutton) : undefined,
    buttons: [{ label: say('使用', 'Use'), enabled: held > 0, tap: confirm }],
  };
}

/** Their names are drawn into the pictures. */
function waysToGet(ways: readonly AccessWay[]): Block[] {
  const tiles = ways.map(({ key }, index) => ({
    icon: `art/res/buttons2/${AccessCfgObj.ins.GetCfg(key)?.icon}.png`,
    // The handler gets the whole list and a place in it, so the tiles have to stay in the order of
    // the ways.
    tap: () => GetPopWinControl.clickHandler(ways, index),
  }));
  return [{ text: say('获取途径', 'Where to get it'), tone: 'heading' }, { tiles }];
}

function use(id: number, objectId: long | null | undefined, count: number, params?: Map<string, string>) {
  // A null or undefined stack sends nothing; the callers close their dialog all the same.
  if (objectId) BagControl.ins.ReqUseItem(id, objectId, count, UserObj.ins.playerInfo.personId!, params);
}
