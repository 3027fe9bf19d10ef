import { int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// Other players who walk through the main scene.

export class BackgroundVO extends record({
  playerId: long,
  serverId: int,
  nickName: text,
  level: int,
  rebirthLv: int,
  head: text,
  allianceName: text,
  alliancePosition: int, // office in the alliance
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
}) {}

export class CM_LoadBackground extends message(-15111, {}) {}
export class SM_LoadBackground extends message(-15112, { list: list(BackgroundVO) }) {}
