/*
 * Hands the puzzle messages to the model: the task info replaces the tasks and claimed ids it
 * held, while gained rewards are added to the claimed ones.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_PuzzleGameGainReward, SM_PuzzleGameTaskInfo } from 'com/zkProtocol/puzzlegame';
import { PuzzleGameModel } from './PuzzleGameModel';

export class SM_PuzzleGameTaskInfoHandler extends BaseHandler<SM_PuzzleGameTaskInfo> {
  override action() {
    PuzzleGameModel.ins.updateData(this.message);
  }
}

export class SM_PuzzleGameGainRewardHandler extends BaseHandler<SM_PuzzleGameGainReward> {
  override action() {
    PuzzleGameModel.ins.updateRewardData(this.message);
  }
}
