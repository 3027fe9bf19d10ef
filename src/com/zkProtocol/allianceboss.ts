/*
 * Declares the messages to challenge the boss, to end the fight and to report its outcome.
 */
import { int, itemMap, long, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The boss of the alliance.

export class CM_AllianceBossChallenge extends message(-8040, {}) {}
export class CM_AllianceBossFightEnd extends message(-8041, {}) {}

/**
 * The state before a fight.
 */
export class SM_AllianceBossMainInfo extends message(-8042, {
  bossId: int,
  remainNumber: int, // challenges left
  settleTime: long,
}) {}

/**
 * The rewards are a map of items, not a list.
 */
export class SM_AllianceBossBattleResult extends message(-8043, {
  damage: long,
  rewardItemMap: itemMap(() => ItemInfo),
}) {}
