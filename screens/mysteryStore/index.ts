/*
 * Draws two shops with changing goods from one description, each with its own model and control.
 * The model gives the ids on sale, and the common shop list turns them into rows.
 */
import { AdvanceBattleSoulShopControl } from 'com/game/advanceBattleSoulShop/control/AdvanceBattleSoulShopControl';
import { AdvanceBattleSoulShopModel } from 'com/game/advanceBattleSoulShop/model/AdvanceBattleSoulShopModel';
import type { ChangingShopControl } from 'com/game/mall/control/ChangingShopControl';
import type { ChangingShopModel } from 'com/game/mall/model/ChangingShopModel';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { MysteryStoreControl } from 'com/game/mysteryStore/control/MysteryStoreControl';
import { MysteryStoreModel } from 'com/game/mysteryStore/model/MysteryStoreModel';
import { board, OVER_THAT, type Screen, type Screens, say } from '../kit';
import { shop } from '../mall/shop';

function selection(screen: Screen, title: string, model: ChangingShopModel, control: ChangingShopControl) {
  // An id that the goods table does not know is dropped by the empty array: of 5 and 6 with only 5
  // known, one row remains.
  const goods = [...model.goodInfo.keys()].flatMap((id) => MallCfgObj.ins.getItemById(id) ?? []);
  // The list takes its counts from this model instead of the general mall: a limit of 3 with 1
  // bought here leaves 2. Without a message yet, the countdown gets 0.
  return {
    title,
    lines: [{ label: say('下次上新', 'New goods in'), value: screen.countdown(model.msg?.nextRefreshTime ?? 0) }],
    ...shop(screen, goods, { bought: ({ id }) => model.getBuyTimes(id), buy: ({ id }) => control.mallBuy(id) }),
    buttons: [{ label: say('商店', 'Shop'), quiet: true, tap: () => control.openMallMainPanel() }],
  };
}

export default {
  'sub.mysteryStore.view.MysteryStoreMainPanel': board((screen) =>
    selection(screen, say('神秘商店', 'Bazaar'), MysteryStoreModel.ins, MysteryStoreControl.ins),
  ),
  'sub.advanceBattleSoulShop.view.AdvanceBattleSoulShopPanel': board(
    (screen) =>
      selection(screen, say('拔河商店', 'Tug Shop'), AdvanceBattleSoulShopModel.ins, AdvanceBattleSoulShopControl.ins),
    OVER_THAT,
  ),
} satisfies Screens;
