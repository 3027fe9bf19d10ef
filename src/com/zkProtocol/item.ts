import {
  bool,
  chosen,
  int,
  itemMap,
  list,
  long,
  map,
  message,
  record,
  text,
} from 'com/common/connect/structure/declare';
import { MapType } from 'com/protocol/MapType';
import { EquipmentBaseAttributeData, EquipmentExcellentData, EquipmentSkillData } from './equip';
import { BreakGuardSpecialAttr, GuardSpecialAttr } from './guard';
import { ChangeMesg, ItemTipMesg as PacketItemTipMesg, SellMesg } from './packet';
import { RuneBaseAttrData } from './rune';

// Items and the containers that hold them: 0 the bag, 2 soul spirits, 3 talent marks, 4 soul cores, 5 battle armour.

/** What every kind of item ends with. */
const itemFields = {
  itemModelId: int, // row of the item table
  num: int,
  state: int,
  present: int, // above 0: may be given away
  deprecatedTime: long, // 0 never ends
  trade: int,
  createTime: long,
  activityGain: int,
  isSelfCreate: bool,
  objectId: long, // the stack itself
};

export class AbstractItem extends record(itemFields) {}
export class ActivityScoreItem extends record({ activityId: int, ...itemFields }) {}

export class Equipment extends record({
  isInit: bool,
  level: int,
  mul: int,
  resMark: int, // picks the look
  excellentData: () => EquipmentExcellentData,
  baseAttributeData: () => EquipmentBaseAttributeData,
  skillData: () => EquipmentSkillData,
  ...itemFields,
}) {}

export class FightArmor extends record({ fightArmorId: int, level: int, quality: int, ...itemFields }) {}
export class FishCoin extends record({ activityId: int, ...itemFields }) {}

export class Guard extends record({
  level: int,
  star: int,
  starSpecialAttrs: map(int, () => GuardSpecialAttr), // by attribute
  battleOn: bool,
  lowQualityFailTime: int,
  battlePos: int, // place in the line-up, 0 none
  breakNum: int, // breaks done
  breakGuardSpecialAttrs: map(int, () => BreakGuardSpecialAttr),
  ...itemFields,
}) {}

/** An item of any kind behind its type number, which names the kind. */
export class ItemInfo extends record({
  itemType: int,
  item: chosen((info: { itemType: number }) => MapType.getItem(info.itemType)),
}) {
  static of(item: AbstractItem | null): ItemInfo {
    const info = new ItemInfo();
    info.itemType = MapType.getType(item);
    info.item = item;
    return info;
  }
}

export class ItemTipMesg extends record({ itemModelId: int, num: int }) {}

export class Rune extends record({
  isInit: bool,
  level: int,
  quality: int,
  suitType: int,
  attrData: () => RuneBaseAttrData,
  ...itemFields,
}) {}

export class TalentMark extends record({ level: int, ...itemFields }) {}

export class CM_Pack_Tidy extends message(-1901, {}) {}

export class SM_Pack_ItemInfo extends message(-1905, {
  storageType: int,
  itemInfos: itemMap(() => ItemInfo), // by cell
}) {}

export class CM_Sell extends message(-1907, { sells: list(() => SellMesg) }) {}
export class SM_Sell extends message(-1911, { gainCoin: long }) {}

export class CM_UseItem extends message(-1908, {
  playerId: long,
  guid: long, // the item's `objectId`
  num: int,
  params: map(text, text),
}) {}

export class SM_UseItem extends message(-6401, { itemModelId: int, type: text }) {}

export class SM_Pack_ReduceItem extends message(-1909, {
  storageType: int,
  packUpdate: list(() => ChangeMesg),
  packDelete: list(int), // cells
}) {}

export class SM_Pack_AddItem extends message(-1910, {
  storageType: int,
  sourceId: int, // where they come from
  addItems: itemMap(() => ItemInfo), // by cell
}) {}

export class SM_PandoraReward extends message(-1913, {
  num: int, // boxes opened
  items: list(ItemInfo),
  type: int,
  useItemId: int,
  luckyAmount: int,
  bigRewardItemID: int,
  autoUse: bool,
}) {}

export class SM_GainItemTips extends message(-1944, { itemTips: list(() => PacketItemTipMesg) }) {}
