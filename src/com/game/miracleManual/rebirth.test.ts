/*
 * Checks when a rebirth is possible, when its red dots show and when its last level is reached,
 * and that career records can be filled from an empty state. The tables are replaced by a few
 * small rows, so the expected answers follow from the numbers given here.
 */
import { long } from 'com/common/connect/utils/long';
import { CareerControl } from 'com/game/career/control/CareerControl';
import { UserObj } from 'com/game/model/UserObj';
import type { TaskData } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { beforeEach, expect, it } from 'vitest';
import { useTables } from 'world/content/useTables';
import { MiracleManualModel } from './model/MiracleManualModel';

beforeEach(() => {
  quiet('log', 'info');
  // Singletons hold the player, tasks and records; dropping them keeps one case from changing the
  // next.
  forgetSingles();
  useTables({
    CONVERTCAREERRESOURCE: [
      { id: 0, limit: 60 },
      { id: 1, limit: 80, condition: [11, 12, 13] },
    ],
    PLAYERLEVELRESOURCE: [{ id: 60, exp: 500 }],
  });
});

// Each row gives level, exp, tasks as [taskId, status], then whether a rebirth is possible and
// whether the reward dot shows. The limit is level 60 with 500 exp, so 499 exp or level 59 blocks
// it. Task 99 is not in the condition list and counts for neither answer.
it.each([
  ['all is done', 60, 500, [[11, 3]], true, true],
  ['the server lists no task any more', 60, 500, [], true, false],
  [
    'a task is in progress',
    60,
    500,
    [
      [11, 3],
      [12, 2],
    ],
    false,
    true,
  ],
  ['a task belongs elsewhere', 60, 500, [[99, 3]], false, false],
  ['the level is not full', 60, 499, [[11, 3]], false, true],
  ['the level is too low', 59, 500, [[11, 3]], false, true],
])('a rebirth when %s', (_, level, exp, tasks, isPossible, hasReward) => {
  const { playerInfo } = UserObj.ins;
  playerInfo.setLevel(level);
  playerInfo.exp = long.fromNumber(exp);
  TaskModel.ins.taskDic.set(
    2,
    tasks.map(([taskId, status]) => ({ taskId, status }) as TaskData),
  );
  const model = MiracleManualModel.ins;
  // biome-ignore format: a table
  expect([model.CheckZhuangShengRedPoint(), model.CheckTaskRewardRedPoint(), model.checkIsMax()]).toEqual([
    isPossible, hasReward, false,
  ]);
  // Row 1 is the last in the table, so reaching it ends all further rebirths.
  model.SetReBirthLv(1);
  expect([model.CheckZhuangShengRedPoint(), model.checkIsMax()]).toEqual([false, true]);
});

it('records grow from nothing', () => {
  const told: number[] = [];
  const records = CareerControl.ins.GetModel();
  CareerControl.ins.on('UPDATE_RECORD', null, (id) => told.push(id));
  // The value arrives as the string '12' and is read as the number 12; id 1 was never told and
  // reads 0.
  records.UpdateInfo(new Map([[3, '12']]));
  expect([records.GetValue(3), records.GetValue(1), told]).toEqual([12, 0, [3]]);
});
