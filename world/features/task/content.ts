import type { Definition } from 'com/utils/TableWordIndex';
import { coins, content, diamonds, item, type SourceRow, say, upTo } from '../../content/declare';
import { boxTicket, enhanceStone, hourglass } from '../bag/content';
import { levelsOfStage, stages } from '../growth/content';
import { anchors } from '../guide/content';

const { box, boxLevel, contests, road } = anchors;

/**
 * What counts towards a task, by the word that the server knows it by: its text, and the way that leads there. The task
 * bar has room for about 16 letters.
 */
// biome-ignore format: a table
const goals = {
  OPEN_BOX: [say('打开${0}个宝箱', 'Open chests ×${0}'), box],
  TAKE_ON: [say('穿上${0}件装备', 'Wear gear ×${0}'), box],
  SELL: [say('出售${0}件装备', 'Sell gear ×${0}'), box],
  LEVEL: [say('达到${0}级', 'Reach Lv.${0}'), box],
  BOX_LEVEL: [say('宝箱升到${0}级', 'Chest at Lv.${0}'), boxLevel],
  ROAD: [say('征途通关${0}关', 'Road wins ×${0}'), road],
  ENHANCE: [say('在背包里强化${0}次', 'Bag: enhance ×${0}'), anchors.more],
  ARENA_HISTORY_WIN: [say('竞技场获胜${0}次', 'Arena wins ×${0}'), contests, anchors.arena],
  BOSSES_BEATEN: [say('击败${0}个个人首领', 'Beat bosses ×${0}'), contests, anchors.personalBoss],
  ENDLESS_TOWER: [say('挑战试炼塔${0}次', 'Trial Tower ×${0}'), contests, anchors.tower],
  IN_ALLIANCE: [say('加入联盟', 'Join an alliance'), anchors.alliance],
  REBIRTH_LEVEL: [say('晋升${0}次', 'Get promoted ×${0}'), anchors.rebirth],
  WING_LEVEL: [say('翅膀升到${0}级', 'Wings at Lv.${0}'), anchors.wing],
  RECRUIT_GUARD: [say('招募${0}位守护', 'New guards ×${0}'), anchors.guard],
  OPEN_RUNE: [say('打开${0}个符文匣', 'Rune boxes ×${0}'), anchors.rune],
  ELITE_LEVEL_UP: [say('激活或升级精英${0}次', 'Raise elites ×${0}'), anchors.elite],
  TALENTS_OWNED: [say('召唤${0}个天赋', 'New talents ×${0}'), anchors.rune],
  BEAST_TIDE: [say('迎战兽潮${0}次', 'Beast Tide ×${0}'), contests],
  ELEMENTS_OWNED: [say('解锁${0}位元素之灵', 'New spirits ×${0}'), anchors.more, anchors.elements],
  RELIC_DRAWS: [say('寻找神器${0}次', 'Relic draws ×${0}'), anchors.more],
} satisfies Record<string, [text: string, ...way: number[]]>;

export type Goal = keyof typeof goals;

type Task = [goal: Goal, count: number, reward?: Definition, way?: number[]];

function task([goal, count, reward = item(boxTicket, 30), way]: Task): SourceRow<'TASKRESOURCE'> {
  const [describe, ...usualWay] = goals[goal];
  return { describe, isReplace: 1, task: [{ type: goal, param: count }], reward: [reward], guides: way ?? usualWay };
}

/** The last level of a stage, and the promotion out of it. */
const endOfStage = (number: number): Task[] => [
  ['LEVEL', number * levelsOfStage],
  ['REBIRTH_LEVEL', number, diamonds(100 * number)],
];

/** One after the other. A feature's task follows the level at which it opens. */
const mainTasks: Task[] = [
  ['OPEN_BOX', 1],
  ['TAKE_ON', 3],
  ['LEVEL', 3],
  ['OPEN_BOX', 20],
  ['ROAD', 1, coins(300)],
  ['BOX_LEVEL', 2, item(hourglass, 3)],
  ['SELL', 20],
  ['OPEN_BOX', 60, undefined, [anchors.automatic]],
  ['ROAD', 3],
  ['LEVEL', 8, item(enhanceStone, 20)],
  ['ENHANCE', 1],
  ['ARENA_HISTORY_WIN', 1],
  ['BOSSES_BEATEN', 1],
  ['ENDLESS_TOWER', 1],
  ['IN_ALLIANCE', 1, coins(2000)],
  ['BOX_LEVEL', 3, item(hourglass, 5)],
  ...endOfStage(1),
  ['LEVEL', 11],
  ['WING_LEVEL', 2],
  ['LEVEL', 12],
  ['RECRUIT_GUARD', 1],
  ['ROAD', 6],
  ['LEVEL', 13],
  ['OPEN_RUNE', 1],
  ['LEVEL', 14],
  ['ELITE_LEVEL_UP', 1],
  ['BOSSES_BEATEN', 2],
  ['LEVEL', 15],
  ['TALENTS_OWNED', 1],
  ['LEVEL', 16],
  ['BEAST_TIDE', 1],
  ['RELIC_DRAWS', 3],
  ['LEVEL', 17, coins(2000)],
  ['ELEMENTS_OWNED', 1],
  ['BOX_LEVEL', 4, item(hourglass, 10)],
  ...endOfStage(2),
  ['ROAD', 9],
  ['LEVEL', 22],
  ['WING_LEVEL', 4],
  ['OPEN_RUNE', 10],
  ['LEVEL', 24],
  ['BOSSES_BEATEN', 3],
  ['ARENA_HISTORY_WIN', 3],
  ['LEVEL', 27],
  ['BOX_LEVEL', 5, item(hourglass, 10)],
  ...upTo(stages.length - 1, endOfStage)
    .slice(2)
    .flat(),
  ['LEVEL', stages.length * levelsOfStage],
];

/** For the first rebirth. */
const rebirthTasks: Task[] = [
  ['OPEN_BOX', 100],
  ['BOX_LEVEL', 2, coins(2000)],
  ['TAKE_ON', 12],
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
