/*
 * Carries the challenge panel, single and quick fights, the fight log and the ranking. One
 * opponent record serves the panel, both fight results and the ranking, and its `isNpc` flag
 * decides whether the robot or the player part is to be read. The log keeps its own flattened copy
 * of that choice next to the outcome.
 */
import { bool, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';
import { SimplePlayerShowVo } from './newarena';

// The hero-group challenge against players and robots.

export class HeroGroupRobot extends record({ roleName: text, objectId: int, careerId: int, levelId: int }) {}

export class CrossHeroPlayerInfoVo extends record({
  isNpc: bool, // `robot` tells who it is, else `simplePlayerShowVo`
  playerId: long,
  // Wrapped in a function to delay the lookup of an imported class; `HeroGroupRobot` stands above
  // in this module and can be named directly.
  simplePlayerShowVo: () => SimplePlayerShowVo,
  robot: HeroGroupRobot,
}) {}

/**
 * Repeats the opponent fields instead of nesting `CrossHeroPlayerInfoVo`, so a change to how
 * opponents are described has to be made in both records.
 */
export class HeroChallengeLogVO extends record({
  rank: int,
  level: int,
  result: int,
  isNpc: bool, // as in `CrossHeroPlayerInfoVo`
  targetRank: int,
  targetPlayerId: long,
  simplePlayerShowVo: () => SimplePlayerShowVo,
  robot: HeroGroupRobot,
  isAttack: bool, // the player attacked
}) {}

export class CM_HeroGroupPanel extends message(3641, {}) {}

export class SM_HeroGroupPanel extends message(3642, {
  topPlayerVos: map(int, CrossHeroPlayerInfoVo), // by rank
  challengePlayerVos: map(int, CrossHeroPlayerInfoVo), // by rank
  energy: int,
  refreshCount: int,
  nextAddEnergyTime: long,
  achieveRewards: list(int),
  myRank: int,
  dayEndTime: long,
  weekEndTime: long,
}) {}

export class CM_HeroGroupAchieveReward extends message(3643, { id: int }) {}
export class SM_HeroGroupAchieveReward extends message(3644, { achieveRewards: list(int) }) {}

export class CM_HeroGroupChallenge extends message(3645, {
  challengePos: int,
  targetServerId: int,
  targetPlayerId: long,
}) {}

export class SM_HeroGroupBattleResult extends message(3646, {
  result: int,
  rewardItems: list(() => ItemInfo),
  myRank: int,
  targetPlayerInfoVo: CrossHeroPlayerInfoVo,
}) {}

export class CM_HeroGroupLog extends message(3647, {}) {}
export class SM_HeroGroupLog extends message(3648, { challengeLogVOS: list(HeroChallengeLogVO) }) {}

/**
 * Names the opponent by position alone, unlike `CM_HeroGroupChallenge`, which also sends the
 * target's server and player id.
 */
export class CM_HeroGroupQuickChallenge extends message(3649, { challengePos: int, multi: bool }) {}

export class SM_HeroGroupQuickChallenge extends message(3650, {
  success: bool,
  challengePlayerInfo: CrossHeroPlayerInfoVo,
  rewardItems: list(() => ItemInfo),
  quickTime: int,
}) {}

export class CM_HeroGroupRank extends message(3651, { begin: int, end: int }) {}

/**
 * Repeats `begin` and `end` from the request, so an answer can be matched to the range it covers.
 */
export class SM_HeroGroupRank extends message(3652, {
  begin: int,
  end: int,
  rankMap: map(int, CrossHeroPlayerInfoVo), // by rank
  myRank: int,
}) {}

export class CM_HeroGroupRefresh extends message(3653, {}) {}

/**
 * Holds the three energy and refresh fields of `SM_HeroGroupPanel` under the same names, without
 * the opponents or ranks.
 */
export class SM_HeroGroupSimpleInfo extends message(3654, {
  energy: int,
  refreshCount: int,
  nextAddEnergyTime: long,
}) {}

export class SM_HeroGroupNoticeChange extends message(3655, {}) {}
export class SM_HeroGroupNewSeason extends message(3656, {}) {}
