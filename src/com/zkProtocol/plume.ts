import { int, long, map, message, text } from 'com/common/connect/structure/declare';

// Orders for purchases with money or with coins of the game.

export class CM_RechargeOrder extends message(1028, {
  gameId: int,
  resourceId: int, // row of RECHARGERESOURCE
}) {}

export class SM_RechargeOrder extends message(1029, {
  time: int,
  order_no: text,
  sign: text,
  actorID: long,
  productId: text,
  gid: text,
  uid: text,
  serverId: int,
  produceName: text,
  producePoint: int, // amount of money
  gameCoin: int,
  ext: text,
  rate: int,
}) {}

export class SM_PlayerRechargeInfo extends message(1030, {
  rechargeSum: int,
  dailyRechargeCount: map(int, int), // purchases of the day by row of RECHARGERESOURCE
  rechargeCount: map(int, int),
  accRechargeMoney: int, // paid so far
}) {}

export class CM_RechargeBuyInnerCoin extends message(1031, {
  resourceId: int,
  itemId: int, // the coin to pay with
}) {}
