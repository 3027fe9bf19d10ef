import { int, list, message } from 'com/common/connect/structure/declare';

// The limited shop of the first days.

export class CM_RefreshLimitMall extends message(-14651, { activityId: int }) {}

export class SM_LimitMallInfo extends message(-14652, {
  refreshGoods: list(int),
  boughtGoods: list(int),
  manualRefreshTime: int,
}) {}
