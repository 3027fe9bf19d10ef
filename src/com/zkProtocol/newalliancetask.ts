import { int, list, message } from 'com/common/connect/structure/declare';
import { BaseTaskVO } from './modeltask';

// Tasks of a whole alliance.

export class SM_AllianceTaskInfo extends message(-14801, {
  score: int,
  rewardList: list(int), // claimed score rewards, counted from 0
  tasks: list(() => BaseTaskVO),
}) {}

export class SM_AllianceTaskScoreUpdate extends message(-14802, { score: int }) {}

export class CM_AllianceTaskScoreReward extends message(-14803, {}) {}

export class SM_AllianceTaskScoreReward extends message(-14804, {
  rewardList: list(int), // claimed score rewards, counted from 0
}) {}
