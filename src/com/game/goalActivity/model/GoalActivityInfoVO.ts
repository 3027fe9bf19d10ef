import type { BaseTaskVO } from 'com/zkProtocol/modeltask';

/** One goal event. */
export class GoalActivityInfoVO {
  tasks: BaseTaskVO[] | null = null;
  round = 0;
  maxRound = 0;
  goalTaskActivityId = 0;
  /** 0 for an event without a ranking. */
  goalRankActivityId = 0;
  goalGiftActivityId = 0;
  /** The module of its tasks. */
  activityQuestType = 0;
  rankType = 0;
}
