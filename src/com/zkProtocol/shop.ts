import { int, itemMap, map, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Buying from the shops, rows of MALLRESOURCE.

export class CM_MallBuy extends message(-2701, {
  id: int,
  num: int,
  activityId: int, // 0 none
}) {}

export class SM_MallBuy extends message(-2702, { id: int, itemInfos: itemMap(() => ItemInfo) }) {}

export class SM_MallBuyRecord extends message(-2703, {
  buyTimes: map(int, int), // by shop row
}) {}
