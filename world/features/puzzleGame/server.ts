/*
 * Lets a player claim the pieces of a puzzle once the tasks behind them are done. The list of
 * claimed pieces is emptied when a run of the activity begins, and goes to the client together
 * with the tasks. A claim is checked against the run, the piece's row, the tasks and that list
 * before anything is given.
 */
import { TaskStatus } from 'com/game/activity/model/tasks';
import { CM_PuzzleGameGainReward, SM_PuzzleGameGainReward, SM_PuzzleGameTaskInfo } from 'com/zkProtocol/puzzlegame';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { tasksOf } from '../activities/tasks';
import { reward } from '../bag/server';
import { PIECES_ACTIVITY, PUZZLE_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The pieces of the puzzle that are claimed. */
    puzzlePieces: number[];
  }
}

const GIFT_TAB = 31249;
const TASK_MODULE = 30;

export default feature({
  functions: [PUZZLE_FUNCTION, GIFT_TAB],
  fresh: () => ({ puzzlePieces: [] }),
  runs: { [PIECES_ACTIVITY]: { begin: ({ state }) => (state.puzzlePieces = []) } },
  taskModules: {
    [TASK_MODULE]: {
      activityId: PIECES_ACTIVITY,
      tell: (player, { tasks }) => player.send(SM_PuzzleGameTaskInfo, { rewardList: player.state.puzzlePieces, tasks }),
    },
  },
  answers: [on(CM_PuzzleGameGainReward, claimPiece)],
});

/**
 * One piece is claimed at a time: the first id of the list counts and the rest are ignored.
 */
function claimPiece({ rewardList: [id] }: CM_PuzzleGameGainReward, player: Player) {
  const { game, state } = player;
  needRun(player, PIECES_ACTIVITY);
  const { taskList = [], rewardId } = need(game.tables.row('PUZZLEGAMERESOURCE', id));
  // Any status but "in progress" will do, so a task whose own reward has been taken still counts
  // for its piece.
  const done = tasksOf(player, TASK_MODULE).filter(({ taskStatus }) => taskStatus !== TaskStatus.IN_PROGRESS);
  const isComplete = taskList.every((taskId) => done.some((task) => task.id === taskId));
  need(isComplete && !state.puzzlePieces.includes(id), refusals.nothingToClaim);
  // Noted before the reward is given; the check above relies on it to refuse a second claim.
  state.puzzlePieces.push(id);
  reward(player, goodsOfReward(game, rewardId));
  player.send(SM_PuzzleGameGainReward, { rewardList: [id] });
}
