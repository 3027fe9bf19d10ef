/*
 * Sets up the peak match: a robot level and power for each rank, daily prizes, goals to reach, the
 * energy item with its shop entry, and the settings. `PLACES` and `Setting` are shared with the
 * server, which builds its ladder and reads its prices and limits by them.
 */
import { ACHIEVEMENT, ENERGY_SHOP, PEAK_FUNCTION } from 'com/game/peakMatch/constant/codes';
import { content, item, ownIds, say, upTo } from '../../content/declare';
import { currencies } from '../bag/goods';
import { rankPrizes } from '../contests/content';

const own = ownIds(PEAK_FUNCTION);

/**
 * Length of the ladder and number of robot rows alike, so each rank finds its row.
 */
export const PLACES = 30;
export const Setting = { refreshPrice: 203709, refreshes: 203710, quickTimes: 203712 };
const ENERGY = own(100);
const DAILY_REWARD = 1;
/** The ranks to reach, from the hardest down. */
const GOALS = [3, 15, 29];

/**
 * The level grows with the square of the distance from the last place: rank 30 would get 0 and is
 * lifted to 1, rank 20 gets 12 and rank 1 gets 94.
 */
const robotLevel = (rank: number) => Math.max(1, Math.ceil((PLACES - rank) ** 2 / 9));

/**
 * Goals pair with `rankPrizes` by position, so both lists need the same length. The ids from 31 on
 * stay clear of the daily rows while there are at most 30 prizes.
 */
export default content({
  tables: {
    PEAKROBOTRESOURCE: upTo(PLACES, (id) => ({ id, levelId: robotLevel(id), power: 300 * robotLevel(id) })),
    PEAKRANKREWARDRESOURCE: rankPrizes.flatMap(({ rank, reward }, i) => [
      { id: 1 + i, type: DAILY_REWARD, rank, reward },
      { id: 31 + i, type: ACHIEVEMENT, rank: [1, GOALS[i]], reward },
    ]),
  },
  items: {
    [ENERGY]: [
      say('巅峰体力', 'Energy'),
      'bolt',
      4,
      say('挑战一次巅峰赛。', 'One challenge in the peak match.'),
      { type: 'PEAK_ENERGY' },
    ],
  },
  goods: {
    [own(1)]: {
      name: say('巅峰体力', 'Energy'),
      type: ENERGY_SHOP,
      rewards: [item(ENERGY, 1)],
      price: [item(currencies.CHALLENGE_COIN, 30)],
    },
  },
  values: {
    203701: ENERGY,
    203703: 10, // the most energy
    [Setting.refreshPrice]: [currencies.Gold, 10],
    [Setting.refreshes]: 3,
    203711: [1, 2, 3], // the top ranks, which everyone may challenge
    [Setting.quickTimes]: 3,
    203713: currencies.CHALLENGE_COIN,
  },
  notices: {
    2005509: say('排名已变化，请重新选择对手', 'The ranks have changed. Choose your opponent again'),
    2005522: say('本服暂未开放巅峰赛', 'This server has no peak match yet'),
  },
});
