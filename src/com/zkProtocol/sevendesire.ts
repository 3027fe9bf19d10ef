/*
 * Carries a challenge to one boss, the challenges finished in an activity, and the result of a
 * fight with tips for its items.
 */
import { bool, int, list, message } from 'com/common/connect/structure/declare';
import { ItemTipMesg } from './packet';

// The seven desires, bosses of an activity.

export class CM_SevenDesireChallenge extends message(3311, { bossId: int }) {}
export class SM_SevenDesireInfo extends message(3312, { activityId: int, finishChallenges: list(int) }) {}

export class SM_SevenDesireReport extends message(3313, {
  activityId: int,
  isWin: bool,
  itemTips: list(() => ItemTipMesg),
}) {}
