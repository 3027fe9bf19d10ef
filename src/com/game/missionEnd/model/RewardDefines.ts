import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';

/** One entry of a reward or a cost. */
export class RewardDefines {
  /** Its word in the table, such as "Item" or "Currency". */
  type = '';
  /** The currency word of a "Currency" entry. */
  subType = '';
  /** Item that it is or that stands for it. */
  modelId = 0;
  num = 0;
  numType = 1;
  /** Kind of button that item views show. */
  btnType = 14;
  quality: number | null = null;
  rewardEffQuality = '';
  elementId = 0;
  showGetItem = false;
  index = 0;
  fixage = 0;
  star = 0;
  dezar = 0;
  key = 0;
  name = '';
  effectQuality = '';
  elementType = 0;
  item: unknown = null;
  isShow = true;
  activityId = 0;
  present = 0;
  dropProbality = 0;
  specialTag = 0;

  private _itemData: ITEMRESOURCE | null | undefined;

  /** The item's row, looked up when first read. */
  get itemData(): ITEMRESOURCE | null {
    if (!this._itemData && this.modelId > 0) this._itemData = BagCfgObj.ins.getItemById(this.modelId);
    return this._itemData ?? null;
  }
  set itemData(row: ITEMRESOURCE | null | undefined) {
    this._itemData = row;
  }

  /** Whether the entry may be given away; the item decides too. */
  set canPresent(can: boolean) {
    this.present = (can && this.itemData?.present) || 0;
  }

  setData(modelId: number, num: number, itemData?: ITEMRESOURCE | null) {
    this.modelId = modelId;
    this.num = num;
    this.itemData = itemData;
  }
}
