/*
 * Covers challenges, looting, rankings and rewards of the ice challenge. `SM_OpenLingBingPanel`
 * brings the player's whole state in one `LingBingInfoVO`, while the results of a challenge or a
 * loot come as small messages of their own. Rankings travel in windows marked by `begin` and
 * `end`, with separate messages for players and alliances.
 */
import { bool, byte, int, list, long, map, message, places, record, text } from 'com/common/connect/structure/declare';
import { PlayerHeadVO } from './disguise';
import { LingBingAllianceRankInfoVO, LingBingPlayerRankInfoVO } from './rank';

// The ice challenge (`lingbing`) of the alliances.

export class LingBingBattleRecordVO extends record({
  type: int,
  attack: bool,
  reportId: long,
  // Deferred by the arrow, so `PlayerHeadVO` need not be ready while this module loads.
  headVO: () => PlayerHeadVO,
  score: long,
  serverId: int,
  enemyPlayerId: long,
  enemyPlayerHeadUrl: text,
  enemyPlayerName: text,
  damage: long,
  attackerWin: bool,
}) {}

export class LingBingInfoVO extends record({
  lastLootTime: long,
  lastChallengeTime: long,
  enemy: list(long), // player ids
  score: long,
  accDamage: long,
  recordVOS: list(LingBingBattleRecordVO),
  alertSettle: bool,
  damageRewardMap: map(int, int), // by row; 0 to claim
}) {}

export class CM_LingBingChallenge extends message(3061, {}) {}
export class CM_LingBingLoot extends message(3062, { id: long, server: int }) {}

export class CM_OpenLingBingPanel extends message(3063, {
  type: byte, // which list; usually 1
  begin: int, // counted from 1
  end: int,
}) {}

export class SM_OpenLingBingPanel extends message(3066, { lingBingInfoVO: LingBingInfoVO }) {}

export class SM_LingBingChallengeResult extends message(3064, { incrScore: long, damage: long }) {}

export class SM_LingBingLootResult extends message(3065, {
  win: bool,
  targetName: text,
  targetServerId: int,
  targetAllianceName: text,
  targetHeadUrl: text,
  myChangeScore: long,
  targetChangeScore: long,
  myScore: long,
  targetHead: () => PlayerHeadVO,
}) {}

export class SM_LingBingStateChange extends message(3067, {
  state: byte, // 1 before the start, 2 open, 3 closed
  startTime: long,
}) {}

export class CM_LingBingAlertSettle extends message(3068, {}) {}
export class SM_LingBingSettleAlertWin extends message(3069, { selfRank: int, allianceRank: int, damage: long }) {}
export class CM_LingBingAlterWinReq extends message(3070, {}) {}

/**
 * `personalInfo` and `personalRank` come beside the window, so the player's own row can be shown
 * even when it lies outside `begin` to `end`.
 */
export class SM_PersonalRankPanel extends message(3071, {
  begin: int,
  end: int,
  playerRankInfoVOS: places(() => LingBingPlayerRankInfoVO),
  personalRank: int,
  personalInfo: () => LingBingPlayerRankInfoVO,
}) {}

export class SM_AllianceRankPanel extends message(3072, {
  begin: int,
  end: int,
  allianceRankInfoVOS: places(() => LingBingAllianceRankInfoVO),
  allianceRank: int,
  allianceInfo: () => LingBingAllianceRankInfoVO,
}) {}

export class CM_LingBingReward extends message(3073, { id: int }) {}

/**
 * The search goes from `index` in one direction, so a further search needs the position last
 * found.
 */
export class CM_LingBingFindPlayer extends message(3074, {
  index: int,
  direction: int, // 1 back, 2 on
}) {}

/**
 * Brings a window of rows of the same type as `SM_PersonalRankPanel`, so the player found can be
 * shown among the neighbours.
 */
export class SM_LingBingFindPlayer extends message(3075, {
  begin: int,
  end: int,
  playerRankInfoVOS: places(() => LingBingPlayerRankInfoVO),
  find: int, // position of the player found
}) {}
