/*
 * Declares the map, prizes, currency, shop and texts of the war. The cities form a graph that runs
 * one way, from START along the next lists to CAPITAL. One list feeds both the city rows and the
 * layout rows, so a city and its layout have the same id. The prizes reuse the rewards of the
 * contests' ranking.
 */
import { content, item, ownIds, say } from '../../content/declare';
import { boxTicket } from '../bag/content';
import { rankPrizes } from '../contests/content';

export const WAR_FUNCTION = 31291;
export const WAR_COIN = 90;
/**
 * The goods below carry this type, and the shop message picks its rows by it.
 */
export const WAR_SHOP = 22;
export const [START, CAPITAL] = [4, 9];
/** The value with the percent of health that each tiredness takes. */
export const TIRING = 203804;
const id = ownIds(WAR_FUNCTION);
/**
 * The first offset is used again for the goods in the shop, which are a different kind of row.
 */
export const refusals = { noBattle: id(1), tooFar: id(2) };

/** Each stands on the layout of its own id. */
const cities = [
  { id: START, type: 4, area: 3, next: [5], score: 0, name: say('联盟要塞', 'Stronghold') },
  { id: 5, type: 1, area: 3, next: [6, 7], score: 10, name: say('磨坊镇', 'Mill Town') },
  { id: 6, type: 1, area: 3, next: [8], score: 20, name: say('石桥镇', 'Stone Bridge') },
  { id: 7, type: 3, area: 7, next: [8], score: 0, name: say('营地', 'Camp') },
  { id: 8, type: 1, area: 7, next: [CAPITAL], score: 40, name: say('城门', 'City Gate') },
  { id: CAPITAL, type: 2, area: 7, next: [], score: 100, name: say('学院', 'The College') },
];
/**
 * Only this city's layout gets a camera text, and the rest have an empty one.
 */
const GUIDED_CITY = 5;
/**
 * Taken by position, so the contests must list at least three prizes, the best one first.
 */
const [best, good, usual] = rankPrizes.map(({ reward }) => reward);
/**
 * Keys such as 2_1 are not whole numbers, so Object.entries keeps them in the order written here,
 * and the row ids below depend on that order.
 */
const personalPrizes = Object.entries({ '2_1': best, '1_1': good, '3_1': usual, '4_1': usual });
/**
 * A rank given as the pair 4 and 50 would become the text 4_50.
 */
const rankBands = rankPrizes.map(({ rank, reward }) => [rank.join('_'), reward] as const);

/**
 * The previous points are the next lists read backwards: city 8 gets 6 and 7, and START gets none.
 * A reward row's id is ten times its type plus its place, so the second prize of type 3 is 31, and
 * an eleventh prize would run into the next type.
 */
export default content({
  tables: {
    ALLIANCEWARCITYRESOURCE: cities.map(({ id, type, name, score }) => ({
      id,
      type,
      name,
      level: 1,
      score,
      score2: score,
    })),
    ALLIANCELAYOUTRESOURCE: cities.map(({ id, area, next }) => ({
      id,
      area,
      cityId: id,
      floor: id,
      nextPoints: next,
      previousPoints: cities.filter((city) => city.next.includes(id)).map((city) => city.id),
      camera: id === GUIDED_CITY ? `first:102_${CAPITAL}_300,103_0_500` : '',
    })),
    ALLIANCEREWARDRESOURCE: Object.entries({
      1: personalPrizes,
      2: rankBands,
      3: rankBands,
      5: personalPrizes,
    }).flatMap(([type, prizes]) =>
      prizes.map(([out, reward], i) => ({ id: 10 * Number(type) + i, type: Number(type), out, reward })),
    ),
  },
  items: {
    [WAR_COIN]: [
      say('战功', 'War Merit'),
      'medal',
      4,
      say('在学院战争中夺城所得。', 'Earned by taking cities in the war.'),
    ],
  },
  goods: {
    [id(1)]: {
      name: say('锤子券', 'Hammer Tickets'),
      type: WAR_SHOP,
      rewards: [item(boxTicket, 20)],
      price: [item(WAR_COIN, 20)],
      limit: 5,
      isDaily: true,
    },
  },
  values: {
    [TIRING]: 10,
    203842: [
      say('外城', 'Outer '),
      say('东城', 'East '),
      say('西城', 'West '),
      say('南城', 'South '),
      say('内城', 'Inner '),
    ],
    203849: 60, // minutes before a war in which its map stays open
    203857: '1_1',
    203861: [say('3_外城', '3_Outskirts'), say('7_内城', '7_Centre')],
  },
  texts: {
    13071: say('修整', 'repair'),
    13072: say('占领', 'occupation'),
    134100062: say('休战', 'Truce'),
    134100063: say('第一阶段', 'Stage 1'),
    134100064: say('第二阶段', 'Stage 2'),
  },
  notices: {
    2005193: say('有新的战报', 'There is a new report'),
    2005207: say('${0}已完成', 'The ${0} is complete'),
    [refusals.noBattle]: say('现在不是交战时间', 'There is no battle now'),
    [refusals.tooFar]: say('只能前往相邻的城池', 'Only a neighbouring city can be reached'),
  },
});
