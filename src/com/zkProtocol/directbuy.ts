import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';

// Offers that appear when the player needs something, rows of DIRECTBUYRESOURCE.

export class DirectBuyVO extends record({
  id: int,
  level: int,
  finishIds: list(int),
  status: int, // 1 counting down, 2 paused
  endTime: long,
}) {}

export class CM_PauseDirectBuy extends message(-8351, {}) {}
export class CM_ContinueDirectBuy extends message(-8352, {}) {}
export class CM_AddDirectBuy extends message(-8353, { id: int }) {}

export class SM_DirectBuyInfo extends message(-8354, {
  directBuyVOList: list(DirectBuyVO),
  accumulateRechargeInfos: map(int, long), // by day
}) {}

export class SM_TriggerDirectBuy extends message(-8355, { functionId: int, triggerType: int }) {}
