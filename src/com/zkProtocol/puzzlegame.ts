import { int, list, message } from 'com/common/connect/structure/declare';
import { BaseTaskVO } from './modeltask';

// Puzzles, each won by finishing its tasks.

export class CM_PuzzleGameGainReward extends message(3110, { rewardList: list(int) }) {}
export class SM_PuzzleGameGainReward extends message(3111, { rewardList: list(int) }) {}

export class SM_PuzzleGameTaskInfo extends message(3112, {
  rewardList: list(int), // rows already claimed
  tasks: list(() => BaseTaskVO),
}) {}
