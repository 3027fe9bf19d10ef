import { BagModel } from 'com/game/bag/model/BagModel';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { MallCfgObj } from './MallCfgObj';

/** Whether the stock of a shop's own coin covers the first price of some goods, whatever item that price names. */
export function canBuySomething(shop: number, coinId: number): boolean {
  const stock = BagModel.ins.getItemNumByModelId(coinId);
  return MallCfgObj.ins.getAllData(shop).some(({ consumeDef }) => {
    const price = TableWordIndex.ins.getParseRewardObjByDefs(consumeDef).at(0);
    return price !== undefined && stock >= price.num;
  });
}
