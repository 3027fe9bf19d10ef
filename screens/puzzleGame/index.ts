/*
 * Draws a puzzle activity as a board with tabs for pieces, tasks and packs, and a dialog with the
 * tasks of a single piece. Both read the shared PuzzleGameModel as they draw, and claims leave
 * through PuzzleGameProtocol. A tap on a piece hands its id and name to PuzzleGameControl, the
 * same pair that the dialog takes as its values.
 */
import type { PUZZLEGAMERESOURCE } from 'ResourceSystem/csv';
import { sortedQuests } from 'com/game/activity/model/sortedQuests';
import { TaskStatus } from 'com/game/activity/model/tasks';
import { PuzzleGameControl } from 'com/game/puzzleGame/control/PuzzleGameControl';
import { PuzzleActivity, PuzzleGameCfgObj } from 'com/game/puzzleGame/PuzzleGameCfgObj';
import { PuzzleGameModel } from 'com/game/puzzleGame/PuzzleGameModel';
import { PUZZLE_TASK_MODULE, PuzzleGameProtocol } from 'com/game/puzzleGame/PuzzleGameProtocol';
import { packsTab, rewardOf, taskRow, tasksTab, timeLeft } from '../activities/tabs';
import { board, dialog, type Row, type Screens, say, track } from '../kit';

const PuzzleGameMainPanel = board(
  (screen) => {
    const model = screen.watch(PuzzleGameModel.ins, 'PUZZLE_UPDATE_INFO');
    const pieces = model.allCfg ?? [];
    const claim = (taskId: number) => PuzzleGameProtocol.ins.reqTaskReward(taskId);
    return {
      title: say('拼图游戏', 'Puzzle'),
      lines: [timeLeft(screen, PuzzleActivity.PIECES)],
      tabs: [
        {
          label: say('拼图', 'Pieces'),
          dot: pieces.some((piece) => model.isPieceClaimable(piece)),
          page: () => ({ rows: pieces.map(pieceRow) }),
        },
        tasksTab(screen, PUZZLE_TASK_MODULE, { tasks: model.allTaskArr, claim }),
        packsTab(screen, PuzzleActivity.GIFTS),
      ],
    };
  },
  { redrawOn: ['setRed'] },
);

/** The tasks of one piece. */
const PuzzleGameTaskPanel = dialog((_, values: [pieceId: number, name: string] | null) => {
  // Opened without values, the dialog falls back to id 0. An id with no config row gives an empty
  // task list, because tasksOf would fail on a missing piece.
  const [pieceId, title] = values ?? [0, ''];
  const piece = PuzzleGameCfgObj.ins.getCfgById(pieceId);
  return { title, rows: sortedQuests(piece ? tasksOf(piece) : [], PUZZLE_TASK_MODULE).map(taskRow) };
});

function pieceRow(piece: PUZZLEGAMERESOURCE): Row {
  const { allData, puzzleItemObj } = PuzzleGameModel.ins;
  const name = say(`第${puzzleItemObj[piece.id]}块`, `Piece ${puzzleItemObj[piece.id]}`);
  // Any status but IN_PROGRESS counts as done, so a task stays counted after its reward is taken.
  // The total comes from the config: with five ids, of which the model knows four and two are past
  // IN_PROGRESS, the row shows 2 of 5.
  const done = tasksOf(piece).filter(({ taskStatus }) => taskStatus !== TaskStatus.IN_PROGRESS);
  const [row] = track([
    {
      name,
      progress: [done.length, piece.taskList.length],
      prizes: [{ rewards: rewardOf(piece.rewardId), claimed: allData.includes(piece.id) }],
      claim: () => PuzzleGameProtocol.ins.reqReward(piece.id),
    },
  ]).rows;
  return { ...row, tap: () => PuzzleGameControl.ins.openItemTipPanel(piece.id, name) };
}

function tasksOf({ taskList }: PUZZLEGAMERESOURCE) {
  // Ids the model has no task for yet become empty arrays, which flatMap drops, so callers get no
  // gaps.
  return taskList.flatMap((taskId) => PuzzleGameModel.ins.getVoById(taskId) ?? []);
}

export default {
  'sub.puzzleGame.PuzzleGameMainPanel': PuzzleGameMainPanel,
  'sub.puzzleGame.PuzzleGameTaskPanel': PuzzleGameTaskPanel,
} satisfies Screens;
