/*
 * Carries the targets, fights, records and team arrangements of the contest. A target is
 * challenged by player id and server together, and the result gives the score change of both
 * sides. Arrangements are kept apart for attack and defence, so requests and answers about them
 * state the type.
 */
import { bool, int, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { SimplePlayerShowVo } from './newarena';
import { ItemTipMesg, TugOfWarArrangeVO, TugOfWarClientArrangeVO, TugOfWarTargetVO, TugOfWarTeamVO } from './packet';

// Tug of war with three teams of guards on each side.

export class TugOfWarRecordVO extends record({
  operation: int, // 2 the player was attacked
  // This SimplePlayerShowVo comes from './newarena', while visible.ts imports one of the same name
  // from './arenaNew'; mind the path when moving code between them.
  targetShowVo: () => SimplePlayerShowVo,
  result: int,
  scoreChange: int,
  time: long,
}) {}

export class CM_FreshTugOfWarTarget extends message(3342, {}) {}

export class SM_FreshTugOfWarTarget extends message(3347, {
  targetList: list(() => TugOfWarTargetVO),
  useCount: int,
  seasonRefreshTime: long,
  freshCount: int,
  nextAddFreshTime: long,
  historyWin: int,
}) {}

export class CM_TugOfWarChallenge extends message(3344, { playerId: long, server: int }) {}

export class CM_TugOfWarRecords extends message(3345, {}) {}
export class SM_TugOfWarRecords extends message(3351, { records: list(TugOfWarRecordVO) }) {}

export class SM_ChangeTugOfWarLevel extends message(3346, { oldLevel: int, nowLevel: int }) {}
export class SM_OpenTugOfWarRank extends message(3349, { levelId: int, myRank: int, myValue: long, rankNum: int }) {}

export class SM_TugOfWarChallengeResult extends message(3350, {
  win: bool,
  myChangeScore: int,
  targetChangeScore: int,
  playerShowVo: () => SimplePlayerShowVo,
  target: () => SimplePlayerShowVo,
  tipMesgs: list(() => ItemTipMesg),
}) {}

/**
 * Sends TugOfWarClientArrangeVO by team, whereas SM_TugOfWarArrangeInfo brings TugOfWarArrangeVO
 * under the same keys, so the two maps are declared with different records.
 */
export class CM_TugOfWarArrange extends message(3352, {
  type: int, // 1 for attack, 2 for defence
  arrangeMap: map(int, () => TugOfWarClientArrangeVO), // by team, 1 to 3
}) {}

export class SM_TugOfWarTeam extends message(3355, {
  attacker: () => TugOfWarTeamVO,
  defender: () => TugOfWarTeamVO,
  index: int, // number of the fight
}) {}

export class SM_TugOfWarMallInfo extends message(3356, { refreshGoods: map(int, int), nextRefreshTime: long }) {}
/**
 * Repeats two fields of SM_FreshTugOfWarTarget without the targets, so the count can be updated
 * while the list stays as it is.
 */
export class SM_TugOfWarFreshCount extends message(3357, { freshCount: int, nextAddFreshTime: long }) {}

export class CM_TugOfWarArrangeInfo extends message(3358, {
  type: int, // 1 for attack, 2 for defence
}) {}

export class SM_TugOfWarArrangeInfo extends message(3359, {
  type: int,
  arrangeMap: map(int, () => TugOfWarArrangeVO), // by team, 1 to 3
}) {}
