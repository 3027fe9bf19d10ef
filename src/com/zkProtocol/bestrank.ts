/*
 * Declares the messages for the best of each ranking, their likes and earlier holders. The
 * configId ties the parts together: it names the row in BestRankVo, in a like and in the request
 * for earlier holders.
 */
import { int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// The best player of each ranking.

export class BestLastRankVo extends record({
  id: long,
  name: text,
  rebirthLv: int,
  serverId: int,
  season: int,
  dezarType: int,
  head: text,
  headDisguise: int,
}) {}

/**
 * Holds fields for a player and for an alliance side by side.
 */
export class BestRankVo extends record({
  configId: int, // row of BESTRANKRESOURCE
  bestRankType: int,
  subType: int,
  playerId: long,
  serverId: int,
  level: int,
  rebirthLv: int,
  name: text,
  dezarType: int,
  head: text,
  headDisguise: int,
  skinDisguise: int,
  titleDisguise: int,
  guardId: int,
  guardDezarSkinId: int,
  allianceId: long,
  allianceName: text,
  flag: int,
  allianceBattleScore: long,
  likeCount: int,
  season: int,
}) {}

export class CM_BestRankInfo extends message(3682, {}) {}

/**
 * clickRanks holds configId values, so whether a row is liked is found by looking its configId up
 * there.
 */
export class SM_BestRankInfo extends message(3683, {
  bestRankVos: list(BestRankVo),
  clickRanks: list(int), // rows already liked
}) {}

export class CM_BestRankLike extends message(3684, { configId: int, playerId: long, serverId: int }) {}

export class CM_ReqBestLastRankInfo extends message(3686, { configId: int }) {}
export class SM_BestLastRankInfo extends message(3687, { configId: int, lastRankVos: list(BestLastRankVo) }) {}
