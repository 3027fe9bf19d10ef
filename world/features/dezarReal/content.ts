/*
 * Builds the items and tables for cores, which go into the holes of a guard's position. One list
 * of every hole with every number of stars yields the items, their attributes and the upgrades
 * from one star to the next. Beside it stand the levels of the holes themselves, and for each kind
 * of guard the stages that ask for certain numbers of stars.
 */
import { CORES_FUNCTION, HOLES } from 'com/game/dezarReal/constants';
import { attr, content, type Item, item, ownIds, say } from '../../content/declare';
import { heroStone } from '../bag/content';
import { kinds } from '../guard/content';

const own = ownIds(CORES_FUNCTION);

/**
 * The last digit is the stars, so hole 6 with 2 stars has number 62. Cores start at 10, which
 * leaves 1 free for the dust. Ten or more stars would run into the next hole's ids.
 */
export const coreId = (hole: number, stars: number) => own(10 * hole + stars);
export const CORE_DUST = own(1);
export const FINAL_HOLE = 6;
/** The player level that opens a hole. */
export const levelOfHole = (hole: number) => 11 + hole;

const STARS = [0, 1, 2];
/**
 * Must equal the last of `STARS`: each core below it upgrades to the id with one star more, which
 * has to exist.
 */
const MOST_STARS = 2;
const HOLE_LEVELS = [0, 1, 2, 3, 4, 5];
/**
 * Must equal the last of `HOLE_LEVELS`, so that the highest row is marked as the end.
 */
const TOP_LEVEL = 5;
/** Stars of the ordinary holes and of the final one that each stage needs. */
const STAGES = [
  [0, 0],
  [2, 0],
  [5, 1],
  [10, 2],
];

/**
 * In the order of the holes, from hole 1: name, attribute, and the amount that `gain` multiplies.
 */
const types = [
  [say('烈焰核心', 'Flame Core'), 'ATK', 8],
  [say('磐石核心', 'Stone Core'), 'DEFENSE', 5],
  [say('森林核心', 'Forest Core'), 'MAXHP', 60],
  [say('雷霆核心', 'Thunder Core'), 'ATK', 8],
  [say('寒冰核心', 'Frost Core'), 'DEFENSE', 5],
  [say('星辰核心', 'Star Core'), 'SPEED', 3],
] as const;
const nameOf = (hole: number) => types[hole - 1][0];
/**
 * `gain(4, 2)`, for example, is 2 times 8, so 16 ATK.
 */
const gain = (hole: number, times: number) => [attr(types[hole - 1][1], types[hole - 1][2] * times)];

const cores = HOLES.flatMap((hole) => STARS.map((stars) => ({ id: coreId(hole, stars), hole, stars })));

/**
 * Quality starts at 3 for a core without stars and reaches 5 with two, as in the core table below.
 */
const coreItem = (hole: number, stars: number): Item => [
  nameOf(hole),
  `core_${hole}`,
  stars + 3,
  say('镶嵌在守护的位置上。', "Goes into a hole of a guard's position."),
  { type: 'HUNHE' },
];

/**
 * For hole 2, a core with one star gives 10 DEFENSE plus 5 for the star, and upgrades from number
 * 21 to 22. The same hole at level 3 has row 203, with 30 hero stones as its cost and 15 DEFENSE
 * as its gain. Level 0 and stage 0 are the starting points and give nothing. Stage rows are
 * numbered by tens for each kind of guard, which leaves room for ten stages.
 */
export default content({
  items: {
    ...Object.fromEntries(cores.map(({ id, hole, stars }) => [id, coreItem(hole, stars)])),
    [CORE_DUST]: [
      say('核心结晶', 'Core Crystal'),
      'crystal_purple',
      3,
      say('进阶任何核心都用得上。', 'Helps to upgrade any core.'),
      { type: 'HUNHE' },
    ],
  },
  tables: {
    HUNHERESOURCE: cores.map(({ id, hole, stars }) => ({
      id,
      name: nameOf(hole),
      type: hole,
      fitHoleId: [hole],
      quality: stars + 3,
      starNum: stars,
      isCompose: Number(stars < MOST_STARS),
      isMax: Number(stars === MOST_STARS),
      attr: gain(hole, 2),
      starAttr: stars > 0 ? gain(hole, stars) : [],
      swallow: [item(heroStone, 5 * (stars + 1))],
    })),
    HUNHEQIANGHUARESOURCE: HOLES.flatMap((kongId) =>
      HOLE_LEVELS.map((level) => ({
        id: 100 * kongId + level,
        kongId,
        level,
        isMax: Number(level === TOP_LEVEL),
        consume: [item(heroStone, 10 * level)],
        attr: level > 0 ? gain(kongId, level) : [],
      })),
    ),
    COMPOSERESOURCE: cores
      .filter(({ stars }) => stars < MOST_STARS)
      .map(({ id, hole, stars }) => ({
        id,
        originItemId: id,
        itemId: coreId(hole, stars + 1),
        maxSuccess: 100,
        maxNum: 4,
        extraItem: [`${id}_50`, `${CORE_DUST}_20`],
      })),
    WUHUNZHENSHENRESOURCE: kinds.flatMap(({ id: type }, i) =>
      STAGES.map(([starNum, highStarNum], level) => ({
        id: 10 * (i + 1) + level,
        type,
        level,
        starNum,
        highStarNum,
        attr: level > 0 ? [attr('ATK', 30 * level), attr('MAXHP', 240 * level)] : [],
      })),
    ),
  },
  values: {
    202701: HOLES.map((hole) => `${hole}_${levelOfHole(hole)}`),
    202702: 300, // room in the container
    202705: STARS.map((stars) => coreId(FINAL_HOLE, stars)), // never dissolved
    202706: [`${FINAL_HOLE}_1`],
    202707: heroStone,
    202708: HOLES.map((hole) => `${hole}_${30000 + hole}`), // "type_figure"
    202709: [say('初醒', 'First Light'), say('凝聚', 'Gathering'), say('圆满', 'Complete')],
    202711: [CORE_DUST],
    202712: MOST_STARS + 3, // highest quality
  },
  notices: {
    2003055: say('强化成功', 'The hole has gained a level'),
    2003077: say('镶嵌成功', 'The core is set'),
  },
});
