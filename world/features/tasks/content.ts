import { boxTicket, enhanceStone, hourglass } from '../bag/content';
import { anchors } from '../guide/content';
import { content, say, item, coins, type SourceRow } from '../../content/declare';

/** What counts towards a task. The server knows the same words. */
export type Goal = 'OPEN_BOX' | 'TAKE_ON' | 'SELL' | 'LEVEL' | 'BOX_LEVEL' | 'ROAD';

const describe: Record<Goal, string> = {
  OPEN_BOX: say('打开${0}个宝箱', 'Open chests: ${0}'),
  TAKE_ON: say('穿上${0}件装备', 'Put on equipment: ${0}'),
  SELL: say('出售${0}件装备', 'Sell equipment: ${0}'),
  LEVEL: say('达到${0}级', 'Reach Lv.${0}'),
  BOX_LEVEL: say('宝箱升到${0}级', 'Chest at Lv.${0}'),
  ROAD: say('征途通关${0}关', 'Win on the road: ${0}'),
};

type Task = [goal: Goal, count: number, reward: object, guides: number[]];

const task = ([goal, count, reward, guides]: Task): SourceRow<'TASKRESOURCE'> => ({
  describe: describe[goal],
  isReplace: 1,
  task: [{ type: goal, param: count }],
  reward: [reward],
  guides,
});

const tickets = item(boxTicket, 30);

/** One after the other. */
const mainTasks: Task[] = [
  ['OPEN_BOX', 1, tickets, [anchors.box]],
  ['TAKE_ON', 3, tickets, [anchors.box]],
  ['LEVEL', 3, tickets, [anchors.contests, anchors.arena]],
  ['OPEN_BOX', 20, tickets, [anchors.box]],
  ['ROAD', 1, tickets, [anchors.road]],
  ['BOX_LEVEL', 2, item(hourglass, 3), [anchors.boxLevel]],
  ['SELL', 20, tickets, [anchors.box]],
  ['OPEN_BOX', 60, tickets, [anchors.automatic]],
  ['ROAD', 3, tickets, [anchors.road]],
  ['LEVEL', 8, item(enhanceStone, 20), [anchors.taskBar]],
  ['BOX_LEVEL', 3, item(hourglass, 5), [anchors.boxLevel]],
  ['LEVEL', 10, tickets, [anchors.taskBar]],
];

/** For the first rebirth. */
const rebirthTasks: Task[] = [
  ['OPEN_BOX', 100, tickets, [anchors.box]],
  ['BOX_LEVEL', 2, coins(2000), [anchors.boxLevel]],
  ['TAKE_ON', 12, tickets, [anchors.box]],
];

export default content({
  tables: {
    TASKRESOURCE: [
      ...mainTasks.map((goal, i) => ({
        id: i + 1,
        type: 1,
        nextTriggerTaskId: i + 1 < mainTasks.length ? i + 2 : 0,
        ...task(goal),
      })),
      ...rebirthTasks.map((goal, i) => ({ id: 101 + i, type: 2, ...task(goal) })),
    ],
  },
});
