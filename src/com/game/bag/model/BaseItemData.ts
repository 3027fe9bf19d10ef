import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import type { long } from 'com/common/connect/utils/long';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { type AbstractItem, FightArmor } from 'com/zkProtocol/item';
import { BagCfgObj } from './BagCfgObj';

/** An item as cells show it. */
export class BaseItemData {
  static readonly LEFT_UP_SIGN_NONE = 0;
  static readonly LEFT_UP_SIGN_ESSENTIAL = 1;

  itemCfg: ITEMRESOURCE | null = null;
  /** Free for the owner. */
  serverData: unknown = null;
  /** The stack itself, where there is one. */
  onlyId: long | null = null;
  num = 0;
  /** What a cost asks for. */
  needNum = 0;
  /** Above 0 it is marked as a chance. */
  dropProbality = 0;
  isNeedRed = false;
  /** Above 0 it is marked as a gift. */
  present = 0;
  leftUpSign = BaseItemData.LEFT_UP_SIGN_NONE;
  private _modelId = 0;

  static CreateDataById(itemId: number, num = 0): BaseItemData {
    return create(BaseItemData, itemId, { num });
  }
  static CreateByAbstract(item: AbstractItem): BaseItemData {
    const { itemModelId, num, objectId: onlyId, present } = item;
    const shown = { num, onlyId, present };
    if (!(item instanceof FightArmor)) return create(BaseItemData, itemModelId, shown);
    return create(ItemFightArmor, itemModelId, { ...shown, level: item.level, quality: item.quality });
  }
  static CreateDataByRewardDefine(reward: RewardDefines): BaseItemData {
    const { modelId, num, dropProbality, present, quality } = reward;
    const shown = { num, dropProbality, present };
    const isArmor = BagCfgObj.ins.getItemById(modelId)?.type === 'FIGHT_ARMOR';
    return isArmor
      ? create(ItemFightArmor, modelId, { ...shown, quality: quality ?? 0 })
      : create(BaseItemData, modelId, shown);
  }
  static CreateDataByCostRewardDefine({ modelId, num, present }: RewardDefines): BaseItemData {
    return create(BaseItemData, modelId, { needNum: num, present });
  }

  get modelId(): number {
    return this._modelId;
  }
  /** Finds the item's row, unless one is held. */
  set modelId(id: number) {
    this._modelId = id;
    if (id) this.itemCfg ??= BagCfgObj.ins.getItemById(id) ?? null;
  }

  GetIconUrl(): string {
    if (this.itemCfg) return `art/res/zk_icon/${this.itemCfg.iconBag}.png`;
    reportMissing(this.modelId);
    return '';
  }

  ReSetData() {
    Object.assign(this, { modelId: 0, itemCfg: null, serverData: null, num: 0, needNum: 0, dropProbality: 0 });
  }
}

/** A piece of battle armour, whose look depends on its own quality. */
export class ItemFightArmor extends BaseItemData {
  level = 0;
  quality = 0;
}

function create<T extends BaseItemData>(Data: new () => T, modelId: number, shown: Partial<T>): T {
  const data = Object.assign(new Data(), { modelId }, shown);
  if (!data.itemCfg) reportMissing(modelId);
  return data;
}

function reportMissing(itemId: number) {
  console.error(`error itemModelId ${itemId}`);
}
