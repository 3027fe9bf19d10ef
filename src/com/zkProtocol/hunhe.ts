import { bool, int, list, long, message, record } from 'com/common/connect/structure/declare';

export class HunheHoleVO extends record({ holeId: int, level: int, hunheId: int }) {}
export class HunheVO extends record({ guardIndex: int, hunheHoleVOList: list(HunheHoleVO) }) {}

export class CM_HunheUpLevel extends message(3181, { guardIndex: int, hunheHoldId: int }) {}
export class SM_HunheUpLevel extends message(3182, { guardIndex: int, hunheHoldId: int, level: int }) {}

export class CM_HunheTakeOn extends message(3183, { guardIndex: int, hunheHoleId: int, hunheObjId: long }) {}
export class SM_HunheTakeOn extends message(3184, { guardIndex: int, hunheHoleId: int, hunheItemId: int }) {}

export class CM_HunheTakeOff extends message(3185, { guardIndex: int, hunheHoleId: int }) {}
export class SM_HunheTakeOff extends message(3186, { guardIndex: int, hunheHoleId: int }) {}

export class CM_HunheCompose extends message(3187, { guardIndex: int, hunheHoleId: int, hunheObjIdList: list(long) }) {}

export class SM_HunheCompose extends message(3188, {
  guardIndex: int,
  hunheHoleId: int,
  hunheObjId: int,
  success: bool,
}) {}

export class CM_HunheDecompose extends message(3189, { hunheObjIdList: list(long) }) {}
export class SM_HunheDecompose extends message(3192, {}) {}

export class SM_HunheInfo extends message(3190, { guardIndex: int, hunheHoleVOList: list(HunheHoleVO) }) {}
export class SM_AllHunheInfo extends message(3191, { hunheInfoList: list(HunheVO) }) {}
