import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { type Definition, TableWordIndex } from 'com/utils/TableWordIndex';
import type { AbstractItem } from 'com/zkProtocol/item';

/** An amount of an item, in any form that tables, messages and models have it in. */
export type Goods = readonly [itemId: number, count: number] | Definition | RewardDefines | AbstractItem | BaseItemData;

export function itemDataOf(goods: Goods): BaseItemData {
  if (goods instanceof BaseItemData) return goods;
  if (goods instanceof RewardDefines) return BaseItemData.CreateDataByRewardDefine(goods);
  if ('type' in goods) return itemDataOf(TableWordIndex.ins.parseSingleRewardByDef(goods));
  return 'itemModelId' in goods ? BaseItemData.CreateByAbstract(goods) : BaseItemData.CreateDataById(...goods);
}
