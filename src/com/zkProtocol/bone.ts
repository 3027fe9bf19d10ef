import { int, list, map, message, record } from 'com/common/connect/structure/declare';

// Soul bones of the guards. `guardIndex` is the guard's place in the line-up, 1 to 3.

export class BoneVo extends record({ boneId: int, level: int, quality: int, star: int }) {}

export class CM_BoneUp extends message(2001, {
  guardIndex: int,
  upType: int, // 0 activate, 1 level, 2 break through, 3 star
  boneId: int,
}) {}

export class SM_BoneUp extends message(2002, {
  guardIndex: int,
  upType: int, // as in the request
  boneVo: BoneVo,
}) {}

export class CM_BoneReset extends message(2003, { guardIndex: int, resetType: int, boneId: int }) {}
export class SM_BoneReset extends message(2004, { guardIndex: int, resetType: int, boneVo: BoneVo }) {}

export class CM_BoneOneKeyUpLevel extends message(2005, { guardIndex: int }) {}

export class SM_BoneInfo extends message(2006, {
  boneInfoMap: map(int, list(BoneVo)), // by place in the line-up
}) {}

export class SM_BoneSingleInfo extends message(2007, { guardIndex: int, boneVoList: list(BoneVo) }) {}
export class CM_BoneOneKeyReset extends message(2008, { guardIndex: int }) {}

export class SM_BoneScore extends message(2009, {
  scoreMap: map(int, int), // by place in the line-up
}) {}
