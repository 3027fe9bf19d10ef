/*
 * Declares the messages of the champion arena: targets, challenge and result, tickets, rankings
 * and records. SimplePlayerShowVo describes a player both as a target and as a side of the result,
 * and a player is named by id and server together. Arena levels run through the messages as
 * levelId, with SM_ChangeArenaLevel for a change of level.
 */
import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { BattleBrief } from './fight';
import { ItemTipMesg } from './item';

// The champion arena. `newarenacopy` has the same messages for the second arena.

export class ArenaRankPlayerInfoVO extends record({
  serverId: int,
  name: text,
  headUrl: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  battleScore: long,
  id: long,
  score: long,
}) {}

export class ArenaRecordVO extends record({
  operation: int, // 2 the player was attacked
  serverId: int,
  playerId: long,
  headUrl: text,
  nickName: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  scoreChange: int,
  // Can be absent and is then null, so check it before opening the statistics.
  battleBrief: () => BattleBrief, // for the statistics of the fight
  time: long,
}) {}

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
  chitaId: int, // the animal that the player rides
  chitaLevel: int,
}) {}

/**
 * `server` takes the serverId of the chosen SimplePlayerShowVo; here the field has the shorter
 * name.
 */
export class CM_ArenaChallenge extends message(1501, { playerId: long, server: int }) {}

/**
 * The two score changes are long objects, so they can't be added with a plain `+`. The scoreChange
 * of ArenaRecordVO is an ordinary int.
 */
export class SM_ArenaChallengeResult extends message(1502, {
  win: bool,
  myChangeScore: long,
  targetChangeScore: long,
  playerShowVo: SimplePlayerShowVo,
  target: SimplePlayerShowVo,
  tipMesgs: list(() => ItemTipMesg),
}) {}

export class CM_FreshArenaTarget extends message(1503, {}) {}

export class SM_FreshArenaTarget extends message(1504, {
  simplePlayerShowVos: list(SimplePlayerShowVo),
  useTime: int, // tickets left
  refreshTime: long,
  historyWin: int, // most wins so far
}) {}

/**
 * myScore is an int here, whereas SM_OpenArenaRank gives myValue as a long; code that uses both
 * has to convert.
 */
export class SM_PlayerArenaInfo extends message(1505, {
  levelId: int,
  targetList: list(SimplePlayerShowVo),
  myScore: int,
  myRank: int,
  freeTime: int,
}) {}

export class CM_OpenArenaRank extends message(1506, {}) {}

export class SM_OpenArenaRank extends message(1507, {
  levelId: int,
  myRank: int,
  myValue: long,
  rankNum: int, // ranked players
}) {}

export class CM_BuyArenaTicket extends message(1509, { num: int }) {}

export class CM_OpenArenaKingRank extends message(1510, {}) {}

/**
 * The rows have no rank field of their own, so keep the order of the list.
 */
export class SM_OpenArenaKingRank extends message(1511, {
  levelId: int,
  rankInfoVOS: list(ArenaRankPlayerInfoVO),
  myRank: int,
}) {}

/**
 * Carries both levels, so the direction of the change can be told without remembering the earlier
 * one.
 */
export class SM_ChangeArenaLevel extends message(1512, { oldLevel: int, nowLevel: int }) {}

export class CM_ArenaRecords extends message(1513, {}) {}
export class SM_ArenaRecords extends message(1514, { records: list(ArenaRecordVO) }) {}

export class SM_MyArenaRank extends message(1515, { myRank: int }) {}
