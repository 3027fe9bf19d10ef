/*
 * Carries a challenge by `bossId`, its result with item tips, and the bosses already challenged;
 * both server messages name their activity by `activityId`.
 */
import { bool, int, list, message } from 'com/common/connect/structure/declare';
import { ItemTipMesg } from './packet';

// The seven monsters, bosses of an activity.

export class CM_SevenMonstersChallenge extends message(3031, { bossId: int }) {}

export class SM_SevenMonstersChallengeResult extends message(3032, {
  activityId: int,
  win: bool,
  tipMesgs: list(() => ItemTipMesg),
}) {}

export class SM_SevenMonstersInfo extends message(3033, { activityId: int, challengedBossIds: list(int) }) {}
