/*
 * Declares the messages of the arena: details, opponents, the fight, tickets, rank rewards and the
 * log of fights. A fight starts from a ChallengeVO, whose data goes into CM_MatchAndPkTarget, and
 * ends with SM_ArenaPKResult, which holds both sides and the new score and rank. The records stand
 * above the messages because a class passed by its bare name must already exist.
 */
import { bool, byte, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { EquipmentHoldVO } from './equip';
import { ItemInfo } from './item';
import { WingVO } from './wing';

// The ranked arena.

export class ArenaMatchInfoVO extends record({
  playerId: long,
  score: int,
  winNum: int,
  failNum: int,
  name: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  head: text,
}) {}

export class ArenaPkLogVO extends record({
  attackAccount: text,
  playerId: long,
  battleScore: long,
  level: int,
  nickerName: text,
  job: int,
  result: int,
  changeScore: int,
  time: long,
  head: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
}) {}

export class ArenaRankInfoVO extends record({
  score: int,
  rank: int,
  playerId: long,
  account: text,
  nickName: text,
  job: int,
  rebirthLv: int,
  allianceName: text,
  alliancePosition: byte,
  head: text,
  // Null when absent, while the list of equipment below comes as a list that may be empty.
  wingVO: () => WingVO,
  equipmentHoldVOs: list(() => EquipmentHoldVO),
  // Can be null as well, like the wings.
  guardInfo: () => ItemInfo,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
}) {}

export class ChallengeVO extends record({
  playerId: long,
  score: int,
  battleScore: long,
  nickName: text,
  head: text,
  isRobot: bool,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
}) {}

export class CM_ArenaBuyTime extends message(-7741, {}) {}

/**
 * Both numbers also stand in SM_ArenaDetailInfo under the same names, so after a purchase they
 * replace the ones held from there.
 */
export class SM_ArenaBuyTime extends message(-7742, {
  buyTime: int, // purchases of tickets
  availableUseTime: int, // tickets left
}) {}

export class CM_GetArenaDetailInfo extends message(-7743, {}) {}

export class SM_ArenaDetailInfo extends message(-7744, {
  selfArenaMatchInfoVO: ArenaMatchInfoVO,
  selfRank: int,
  dailyRefTime: long,
  seasonRefTime: long,
  buyTime: int, // purchases of tickets
  availableUseTime: int, // tickets left
  canDailyRew: bool,
  canSeasonRew: bool,
  historyWin: int, // most wins so far
  rankList: list(ArenaRankInfoVO),
}) {}

/**
 * Take both values from the same ChallengeVO, so that the id is read with the right isRobot.
 */
export class CM_MatchAndPkTarget extends message(-7745, { target: long, isRobot: bool }) {}

/**
 * The score changes are signed ints, so a loss can come as a negative number.
 */
export class SM_ArenaPKResult extends message(-7746, {
  pkResult: int,
  selfArenaMatchInfoVO: ArenaMatchInfoVO,
  targetArenaMatchInfoVO: ArenaMatchInfoVO,
  score: int,
  rank: int,
  rankChange: int,
  historyWin: int, // most wins so far
  items: map(int, int),
  attackerScoreChange: int,
  defenderScoreChange: int,
}) {}

export class CM_RewArenaRank extends message(-7747, {
  type: int, // the daily or the season reward
}) {}

/**
 * The number of the answer, -7791, doesn't follow this one.
 */
export class CM_ReqChallengedLog extends message(-7749, {}) {}
export class SM_ResChallengedLog extends message(-7791, { pkLogs: list(ArenaPkLogVO) }) {}

/**
 * Has no fields, like CM_OpenChallengeList. SM_ChallengeTarget is the message here that brings
 * opponents.
 */
export class CM_ChallengeRefresh extends message(-7792, {}) {}
export class SM_ChallengeTarget extends message(-7793, { challenges: list(ChallengeVO) }) {}
export class CM_OpenChallengeList extends message(-7794, {}) {}
