/*
 * Declares the messages about the alliance's training boss: its state, a ranking fetched by range,
 * challenges, reward claims and a stacked buff. SM_AllianceTrainingInfo holds the full state, and
 * SM_AllianceTrainingBuffInfo repeats just the buff part of it under other names: layer stands for
 * buffLayer and startTime for buffStartTime.
 */
import { int, itemMap, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';
import { ItemTipMesg } from './packet';
import { PlayerRankVo } from './rank';

// The training boss of the alliance.

export class AllianceTrainingBuffMemberVo extends record({ playerId: long, name: text, addTime: long }) {}

export class AllianceTrainingRewardInfoVo extends record({
  bossId: int,
  type: int,
  name: text,
  damage: long,
  rewardNum: int,
  time: long,
}) {}

export class CM_AllianceTrainingInfo extends message(-14951, {}) {}

/**
 * Here startTime is paired with endTime and is separate from buffStartTime, so don't copy the
 * startTime of SM_AllianceTrainingBuffInfo into it.
 */
export class SM_AllianceTrainingInfo extends message(-14952, {
  bossId: int,
  maxHp: long,
  remainHp: long,
  challengeTime: int, // challenges so far
  totalDamage: long,
  achieveRewards: list(int), // claimed rewards for damage
  canRewardItems: itemMap(() => ItemInfo), // waiting to be claimed
  trainingRewardInfoVoList: list(AllianceTrainingRewardInfoVo),
  buffLayer: int,
  buffStartTime: long,
  buffMemberVoList: list(AllianceTrainingBuffMemberVo), // who adds twice stands there twice
  startTime: long,
  endTime: long,
}) {}

export class CM_AllianceTrainingRank extends message(-14953, { begin: int, end: int }) {}

export class SM_AllianceTrainingRank extends message(-14954, {
  begin: int,
  end: int,
  rankList: list(() => PlayerRankVo),
  // A single record can be absent and is then null, so don't count on a row of one's own.
  ownerRank: () => PlayerRankVo,
}) {}

export class CM_AllianceTrainingAchieveReward extends message(-14955, {}) {}
export class CM_AllianceTrainingChallengeReward extends message(-14956, {}) {}
export class CM_AllianceTrainingAddBuff extends message(-14957, {}) {}

export class SM_AllianceTrainingBuffInfo extends message(-14958, {
  layer: int,
  startTime: long,
  buffMemberVoList: list(AllianceTrainingBuffMemberVo),
}) {}

/**
 * Has no fields, like the claims and the buff request above: the message number alone says what is
 * wanted.
 */
export class CM_AllianceTrainingChallenge extends message(-14959, {}) {}

export class SM_AllianceTrainingResult extends message(-14960, {
  maxHp: long,
  damage: long,
  rewardItemList: list(() => ItemTipMesg),
}) {}
