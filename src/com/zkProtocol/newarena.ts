import { int, long, record, text } from 'com/common/connect/structure/declare';

// How a player is shown in several contests.

export class SimplePlayerShowVo extends record({
  playerId: long,
  serverId: int,
  name: text,
  battleScore: long,
  level: int,
  headUrl: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  value: long,
  chitaId: int,
  chitaLevel: int,
}) {}
