/*
 * Declares four towers, one for each race, with their open weekdays, levels, bosses and rewards,
 * and the prices and texts for sweeps. A race's number is its place in the list, from 1, and links
 * the type rows, the level rows and the map.
 */
import { coins, content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { guardSnack } from '../bag/content';
import { dungeonRow, monsterInTurn } from '../battle/content';

export const RACE_FUNCTION = 31278;
export const RACE_DUNGEON = 31;
/**
 * This and the next are keys into the values below, not amounts.
 */
export const MOST_BOUGHT = 203102;
export const SWEEP_PRICES = 203103;
export const ALL_BOUGHT = 2003511;

const id = ownIds(RACE_FUNCTION);
export const RACE_CLOSED = id(1);

/** Weekdays count from 1, Sunday. */
const races: [name: string, weekdays: number[]][] = [
  [say('战士', 'Blades'), [1, 2, 6]],
  [say('射手', 'Bows'), [1, 3, 7]],
  [say('法师', 'Spells'), [1, 4, 7]],
  [say('精怪', 'Imps'), [1, 5, 6]],
];
/**
 * One entry makes one level in every tower. Level 3 of race 2 gets id(23), a boss of level 40 and
 * 90 diamonds for the first win. With more than ten levels the ids would collide: race 1, level 11
 * and race 2, level 1 would both be id(21).
 */
const bossLevels = [3, 12, 40];

export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(RACE_DUNGEON)],
    RACETOWERTYPERESOURCE: races.map(([, openTime], i) => ({ id: i + 1, openTime })),
    RACETOWERRESOURCE: upTo(races.length, (race) =>
      upTo(bossLevels.length, (level) => ({
        id: id(10 * race + level),
        race,
        level,
        mapId: race,
        bossId: monsterInTurn(race + level),
        bossLevel: bossLevels[level - 1],
        firstReward: [diamonds(30 * level), item(guardSnack, 10 * level)],
        sweepReward: [coins(300 * level), item(guardSnack, 3 * level)],
      })),
    ).flat(),
  },
  values: {
    [MOST_BOUGHT]: 3, // sweeps a day
    [SWEEP_PRICES]: [20, 40],
    203104: races.map(([name], i) => `${i + 1}_${name}`),
  },
  notices: {
    2003501: say(
      '花费${0}钻石购买一次扫荡吗？\n今日还可购买${1}次',
      'Buy a sweep for ${0} diamonds?\nLeft today: ${1}',
    ),
    [ALL_BOUGHT]: say('今天不能再购买了', 'You can buy no more today'),
    2003517: say('今日开放：${0}', 'Today: ${0}'),
    2003518: say('今日休息', 'Closed today'),
    [RACE_CLOSED]: say('这座塔今天不开放', 'This tower is closed today'),
  },
});
