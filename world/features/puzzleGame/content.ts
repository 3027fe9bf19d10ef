/*
 * Declares three activities of a puzzle and the two pieces that can be claimed. A piece names the
 * tasks it needs from the task activity and a reward row with the same id as its own.
 */
import { diamonds, item, ownIds, say } from '../../content/declare';
import { resourceIdOf, taskId, usualPacks, usualTasks, withActivities } from '../activities/rows';
import { ticketId } from '../box/rules';

export const PUZZLE_FUNCTION = 31247;
export const PIECES_ACTIVITY = 10221;
const id = ownIds(PUZZLE_FUNCTION);

/**
 * `piece(2, 2, 3)` is piece 2, which needs tasks 2 and 3. A new piece also needs its row in
 * REWARDRESOURCE and a place in the value below.
 */
const piece = (number: number, ...tasks: number[]) => ({
  id: id(number),
  activityOnlyId: resourceIdOf(PIECES_ACTIVITY),
  taskList: tasks.map((task) => taskId(PIECES_ACTIVITY, task)),
  rewardId: id(number),
});

export default withActivities(
  {
    10220: { name: say('拼图游戏', 'Puzzle') },
    [PIECES_ACTIVITY]: { name: say('拼图任务', 'Puzzle Tasks'), tasks: usualTasks() },
    10222: { name: say('拼图礼包', 'Puzzle Packs'), packs: usualPacks() },
  },
  {
    tables: {
      PUZZLEGAMERESOURCE: [piece(1, 1), piece(2, 2, 3)],
      REWARDRESOURCE: [
        { id: id(1), rewardDefs: [item(ticketId, 30)] },
        { id: id(2), rewardDefs: [diamonds(100)] },
      ],
    },
    values: { 202601: [`${id(1)}_1`, `${id(2)}_2`] }, // "piece_place"
  },
);
