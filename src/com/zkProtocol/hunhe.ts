import { bool, int, list, long, message, record } from 'com/common/connect/structure/declare';

// Soul cores (`hunhe`) in the holes of the guards. `guardIndex` is the guard's place in the line-up, 1 to 3.

export class HunheHoleVO extends record({
  holeId: int,
  level: int,
  hunheId: int, // row of the soul-core table, 0 for an empty hole
}) {}

export class HunheVO extends record({ guardIndex: int, hunheHoleVOList: list(HunheHoleVO) }) {}

export class CM_HunheUpLevel extends message(3181, { guardIndex: int, hunheHoldId: int }) {}
export class SM_HunheUpLevel extends message(3182, { guardIndex: int, hunheHoldId: int, level: int }) {}

export class CM_HunheTakeOn extends message(3183, {
  guardIndex: int,
  hunheHoleId: int,
  hunheObjId: long, // the item itself
}) {}

export class SM_HunheTakeOn extends message(3184, {
  guardIndex: int,
  hunheHoleId: int,
  hunheItemId: int, // its kind
}) {}

export class CM_HunheTakeOff extends message(3185, { guardIndex: int, hunheHoleId: int }) {}
export class SM_HunheTakeOff extends message(3186, { guardIndex: int, hunheHoleId: int }) {}

export class CM_HunheCompose extends message(3187, {
  guardIndex: int,
  hunheHoleId: int,
  hunheObjIdList: list(long), // items to use up
}) {}

export class SM_HunheCompose extends message(3188, {
  guardIndex: int,
  hunheHoleId: int,
  hunheObjId: int, // kind of the core that is in the hole now
  success: bool,
}) {}

export class CM_HunheDecompose extends message(3189, { hunheObjIdList: list(long) }) {}
export class SM_HunheDecompose extends message(3192, {}) {}

export class SM_HunheInfo extends message(3190, { guardIndex: int, hunheHoleVOList: list(HunheHoleVO) }) {}
export class SM_AllHunheInfo extends message(3191, { hunheInfoList: list(HunheVO) }) {}
