/*
 * Draws the shop with its tabs and the window that asks how many to buy. A purchase in a tab is
 * not sent at once: the control gets the goods together with the item and amount of one purchase,
 * the same three values that the window takes as arguments. The window then sends the chosen count
 * through that control and closes.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { MallControl } from 'com/game/mall/control/MallControl';
import { MallCfgObj, TOKEN_TAB } from 'com/game/mall/model/MallCfgObj';
import { RechargeRebateCfgObj } from 'com/game/rechargeRebate/model/RechargeRebateCfgObj';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { board, costs, dialog, OVER_THAT, rewards, type Screen, type Screens, say, stepper } from '../kit';
import { buysLeft, contentsOf, shop } from './shop';

const TUG_SHOP = 'sub.advanceBattleSoulShop.view.AdvanceBattleSoulShopPanel';
const tabTypes = [1, 3, TOKEN_TAB];
const MOST_AT_ONCE = 99;

/**
 * A type without a tab gives -1 from indexOf, which is raised to 0, the first tab. Type 3 gives 1,
 * the diamonds.
 */
const select = ({ showTab }: Screen, type: number) => showTab(Math.max(0, tabTypes.indexOf(type)));

const MallMainPanel = board(
  (screen, firstType: number = tabTypes[0]) => {
    const control = MallControl.ins;
    const labels = [say('道具', 'Goods'), say('钻石', 'Diamonds'), say('点券', 'Tokens')];
    const buy = (goods: MALLRESOURCE) => control.openMallBuyTipsPanel(goods, ...contentsOf(goods)[0]);
    return {
      title: say('商店', 'Shop'),
      currencies: [Item.DIAMONDS, RechargeRebateCfgObj.ins.tokenCoinId],
      tab: Math.max(0, tabTypes.indexOf(firstType)),
      tabs: tabTypes.map((type, i) => ({
        label: labels[i],
        page: () => shop(screen, MallCfgObj.ins.getAllData(type), { buy }),
      })),
      buttons: [
        { label: say('拔河商店', 'Tug Shop'), quiet: true, tap: () => UIManager.ins.openModuleByName(TUG_SHOP) },
      ],
      // The handler is optional, and the board closes quietly when the control holds none.
      onClose: () => control.closeCallBackHandler?.run(),
    };
  },
  { ...OVER_THAT, methods: { select, selectShop: select } },
);

const MallBuyTipsPanel = dialog(({ keep, close }, goods?: MALLRESOURCE, modelId: number = 0, each: number = 0) => {
  if (!goods) return {};
  const price = TableWordIndex.ins.getParseRewardObjByDefs(goods.consumeDef);
  // One limit for each item in the price: with 250 held and 100 asked, floor(2.5) allows 2.
  const affordable = price.map(({ modelId, num }) => Math.floor(BagModel.ins.getItemNumByModelId(modelId) / num));
  const count = keep('count', 1);
  // The smallest limit wins: with 5 buys left and money for 2, the count ends at 2. Goods without
  // a limit give Infinity and free goods add no price limit, so the 99 is what keeps the range
  // finite.
  const steps = stepper(count, Math.min(MOST_AT_ONCE, buysLeft(goods), ...affordable));
  const buy = () => {
    MallControl.ins.mallBuy(goods.id, count.value);
    close();
  };
  return {
    title: goods.name,
    rows: [
      rewards([[modelId, each * count.value]]),
      { label: say('数量', 'Count'), value: count.value },
      steps,
      costs(price.map(({ modelId, num }) => [modelId, num * count.value] as const)),
    ],
    buttons: [{ label: say('购买', 'Buy'), enabled: buysLeft(goods) > 0, tap: buy }],
  };
});

export default {
  'sub.mall.view.MallMainPanel': MallMainPanel,
  'sub.mall.view.MallTishenPanel': MallMainPanel,
  'sub.mall.view.MallBuyTipsPanel': MallBuyTipsPanel,
} satisfies Screens;
