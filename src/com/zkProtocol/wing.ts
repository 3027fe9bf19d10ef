/*
 * Carries the level, unlocked wings and chosen wing of a player, and the requests that change
 * them. Attributes are not part of WingVO; they travel in WingAttrVO, which is asked for by a list
 * of ids.
 */
import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';

// Wings.

export class WingAttrVO extends record({
  id: int, // level of the wings
  attrs: map(int, long), // value by attribute
  stageAttrs: map(int, long),
}) {}

export class WingAlterVO extends record({ level: int, useWingId: int, wingAttrVO: WingAttrVO }) {}
export class WingVO extends record({ level: int, exp: int, unlockIds: list(int), useWingId: int }) {}

export class CM_UpgradeWing extends message(-7671, {
  op: int, // 0 refine, else raise the stage
  count: int,
}) {}

export class SM_WingInfo extends message(-7672, { wingVO: WingVO, addExp: int }) {}
export class CM_AwakenWing extends message(-7673, { id: int }) {}
export class CM_ShowAwakenWing extends message(-7674, { op: int, id: int }) {}
export class CM_UnlockWing extends message(-7675, { wingId: int }) {}
export class CM_UseWing extends message(-7676, { wingId: int }) {}

export class CM_WingResource extends message(-7677, { ids: list(int) }) {}
/**
 * Each record names its own id, so match the answers to the request by id and not by position.
 */
export class SM_WingResource extends message(-7678, { wingAttrs: list(WingAttrVO) }) {}
