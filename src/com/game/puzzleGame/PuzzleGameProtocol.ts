/*
 * Sends the claims of the puzzle event by two routes: a piece goes out in a puzzle message, a task
 * through the shared task request with module 30.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { ServerOpenProtocal } from 'com/game/serverOpen/protocal/ServerOpenProtocal';
import { CM_PuzzleGameGainReward } from 'com/zkProtocol/puzzlegame';
import { single } from 'engine';

export const PUZZLE_TASK_MODULE = 30;

export class PuzzleGameProtocol extends BaseProtocol {
  static get ins() {
    return single(PuzzleGameProtocol);
  }

  reqReward(pieceId: number) {
    // The message takes a list, so piece 5 goes out as [5].
    this.request(CM_PuzzleGameGainReward, { rewardList: [pieceId] });
  }
  reqTaskReward(taskId: number) {
    ServerOpenProtocal.ins.ReqGetTaskReward(PUZZLE_TASK_MODULE, taskId);
  }
}
