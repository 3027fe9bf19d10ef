/*
 * Declares the requests to challenge, end or sweep the personal boss, and the messages that bring
 * progress and rewards.
 */
import { int, itemMap, long, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The personal boss.

export class CM_PersonalBossChallenge extends message(-7691, {}) {}
export class CM_PersonalBossEnd extends message(-7693, { reportId: long }) {}

export class CM_PersonalBossDetail extends message(-7694, {}) {}

/**
 * Sweeps count upwards as they are used: a `privilegeTotalTime` of 3 with a `privilegeUseTime` of
 * 1 leaves 2.
 */
export class SM_PersonalBossDetail extends message(-7695, {
  passMaxMapId: int, // highest passed
  challengeMaxMapId: int,
  sweepTimes: int, // sweeps used
  privilegeUseTime: int, // further sweeps used
  privilegeTotalTime: int,
}) {}

export class CM_PersonalBossSweep extends message(-7696, { mapId: int }) {}

/**
 * A win is `status` 0, so it has to be compared with 0 and not tested for truth.
 */
export class SM_PersonalBossReward extends message(-7697, {
  mapId: int,
  status: int, // 0 won
  type: int,
  rewards: itemMap(() => ItemInfo),
}) {}
