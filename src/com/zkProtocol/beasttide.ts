/*
 * Declares the messages of the beast tide: a challenge and its result, the player's state,
 * rankings by layer and reward claims.
 */
import { bool, int, list, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';
import { PlayerRankVo } from './rank';

// The beast tide, climbed layer by layer.

export class CM_BeastTideChallenge extends message(1841, {}) {}
export class CM_BeastTideReceiveReward extends message(1842, { rewardType: int, rewardId: int }) {}

export class SM_BeastTideChallengeResult extends message(1843, {
  result: int, // 1 won
  rewardItems: list(() => ItemInfo),
}) {}

/**
 * Claimed rewards are kept in two lists, personal and server, so an id has to be looked up in the
 * list of its own kind.
 */
export class SM_BeastTideInfo extends message(1844, {
  layerId: int,
  reward: bool, // one is waiting
  receivedPersonalRewardList: list(int),
  receivedServerRewardList: list(int),
}) {}

export class CM_BeastTideRank extends message(1845, { layer: int }) {}
export class SM_BeastTideRank extends message(1846, { layer: int, rankList: list(() => PlayerRankVo) }) {}

export class SM_BeastTideServerReward extends message(1847, {}) {}
