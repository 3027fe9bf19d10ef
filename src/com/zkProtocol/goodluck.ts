import { bool, int, itemMap, list, map, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// A game of hidden cards: equal ones make a pair, and each floor hides one big reward.

export class GoodLuckIndexVO extends record({
  id: int, // row of GOODLUCKRESOURCE
  group: int, // cards of one group are a pair
  pair: bool,
}) {}

export class GoodLuckFloorVO extends record({
  indexInfoMap: map(int, GoodLuckIndexVO), // open cards by position
  hasBigReward: bool,
}) {}

export class CM_GoodLuckNextFloor extends message(3091, { activityId: int }) {}
export class CM_GoodLuckReq extends message(3092, { activityId: int, index: int }) {}

export class SM_GoodLuckInfo extends message(3093, {
  activityId: int,
  floor: int,
  floorInfoMap: map(int, GoodLuckFloorVO),
  openServerDay: int,
}) {}

export class SM_GoodLuckRes extends message(3094, {
  index: int,
  id: int,
  rewards: itemMap(() => ItemInfo),
  openIndex: list(int), // positions that open with it
}) {}

export class SM_GoodLuckUpdate extends message(3095, { activityId: int, floor: int, floorInfo: GoodLuckFloorVO }) {}
