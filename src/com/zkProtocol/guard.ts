import { bool, int, itemMap, list, long, map, message, places, record } from 'com/common/connect/structure/declare';
import { Guard, ItemInfo } from './item';
import { ChangeMesg } from './packet';

// Guards, the companions of the player. They are named by their object id.

export class GuardSpecialAttr extends record({ attrValue: long, level: int }) {}
export class BreakGuardSpecialAttr extends record({ attrType: int, attr: GuardSpecialAttr }) {}

export class SellGuardVO extends record({
  sell: bool, // already bought
  guardItemId: int,
}) {}

export class CM_BuyGuard extends message(-7761, {
  index: int, // in the shop's last list, from 0
}) {}

export class SM_BuyGuard extends message(-7767, {
  index: int,
  guard: () => Guard, // absent when the purchase failed
}) {}

export class CM_DispatchGuard extends message(-7762, { posId: int, objectId: long }) {}
export class SM_DispatchGuard extends message(-7768, { posId: int, guard: () => Guard }) {}

export class CM_GuardLevelUp extends message(-7763, { objId: long }) {}
export class SM_GuardLevelUp extends message(-7770, { guard: () => Guard }) {}

export class CM_RefreshGuardPark extends message(-7764, { type: int }) {}
export class CM_ReleaseGuard extends message(-7765, { objectId: long }) {}

export class SM_DispatchGuardInfo extends message(-7769, {
  dispatchSize: int, // guards that may be sent out
  dispatchGuards: map(int, () => Guard), // by post
  rewardNum: int, // income to collect
  dispatchScore: int,
  buyTime: int,
  unlockType: list(int),
  unlockGrid: map(int, bool), // by post
  lastRewardTime: long,
}) {}

export class SM_GuardShopPark extends message(-7771, {
  freeRefreshMs: long, // time of the free refresh
  sellGuards: places(SellGuardVO), // bought by their place
  lifeCardGuarantee: int,
}) {}

export class SM_GuardDispatchRewardUpdate extends message(-7772, {
  rewardNum: int, // income to collect
  dispatchScore: int,
}) {}

export class CM_GainGuardDispatchReward extends message(-7773, {}) {}
export class SM_GainGuardDispatchReward extends message(-7774, { itemInfo: () => ItemInfo, lastRewardTime: long }) {}

export class CM_GuardBattleOn extends message(-7775, {
  objId: long,
  index: int, // place in the line-up, 1 to 3
}) {}

export class SM_GuardBattleOn extends message(-7776, { guard: () => Guard }) {}

export class CM_Guard_OpenGrid extends message(-7777, {}) {}
export class SM_Guard_OpenGrid extends message(-7780, { gridOpenSize: int }) {}

export class SM_Guard_AddItem extends message(-7778, {
  sourceId: int,
  addItems: itemMap(() => ItemInfo), // by cell
}) {}

export class SM_Guard_ItemInfo extends message(-7779, {
  gripOpenSize: int, // open cells
  itemInfos: itemMap(() => ItemInfo), // by cell
}) {}

export class SM_Guard_ReduceItem extends message(-7781, {
  packUpdate: list(() => ChangeMesg),
  packDelete: list(int), // cells
}) {}

export class CM_GuardStarUp extends message(-7782, {
  objId: long,
  consumeId: long, // the guard that it costs
}) {}

export class SM_GuardStartUp extends message(-7783, {
  guard: () => Guard,
  consumeId: long, // the guard that it cost
  isSuc: bool,
}) {}

export class CM_RestoreGuard extends message(-7784, { objId: long }) {}
export class SM_RestoreGuard extends message(-7785, { guard: () => Guard }) {}

export class CM_GuardDispatchModUp extends message(-7786, {}) {}
export class SM_GuardDispatchModUp extends message(-7787, { rewardNum: int, dispatchScore: int }) {}

export class CM_OpenDispatchGrid extends message(-7789, { posId: int }) {}

export class SM_OpenDispatchGrid extends message(-7790, {
  num: int, // guards that may be sent out
  unlockGrid: map(int, bool),
}) {}

export class SM_GuardTrammelsInfo extends message(-7801, {
  trammelsIds: list(int), // bonds in effect, rows of GUARDTRAMMELSRESOURCE
  historyGuardItemIds: list(int), // every guard the player ever had
}) {}

export class CM_SelectWishfulGuard extends message(-7802, { wishGuardId: int }) {}
export class SM_GuardWishfulInfo extends message(-7803, { wishGuardId: int, unHitTime: int }) {}

export class CM_DispatchGuardUnlock extends message(-7804, { type: int }) {}
export class SM_DispatchGuardUnlock extends message(-7805, { unlockType: list(int) }) {}

export class CM_GuardBattleSideOn extends message(-7806, {
  objId: long,
  sideObjId: long, // the guard to stand beside it
}) {}

export class SM_GuardBattleOff extends message(-7806, { guard: () => Guard }) {}
export class CM_BreakRestOne extends message(-7808, { objId: long, index: int }) {}

export class CM_GuardBreak extends message(-7809, { objId: long }) {}
export class SM_GuardBreak extends message(-7811, { guard: () => Guard, success: bool }) {}

export class CM_GuardBreakStarUp extends message(-7810, {
  objId: long,
  consumeId: long, // the guard that it costs
}) {}
