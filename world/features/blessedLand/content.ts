/*
 * Declares four kinds of spot, what they yield, and the values and notices of the land. Both
 * tables are built from yields, and a spot finds its reward through id(i), so the order of that
 * list joins them.
 */
import { content, item, ownIds, say } from '../../content/declare';
import { awakenStone, boxTicket, enhanceStone, hourglass, workContract } from '../bag/content';

export const LAND_FUNCTION = 30070;
export const FIRST_WORKERS = 2;
/**
 * The first price is for the third worker and the last for the seventh, after which hiring ends.
 */
export const HIRE_PRICES = [1, 2, 3, 5, 8];
const id = ownIds(LAND_FUNCTION);
export const refusals = { noWorker: id(1), noEnergy: id(2) };

const yields = [
  [boxTicket, 10],
  [enhanceStone, 10],
  [hourglass, 2],
  [awakenStone, 1],
];

export default content({
  tables: {
    TERRITORYRESOURCE: yields.map(([itemId], i) => ({
      id: i + 1,
      item: String(itemId),
      level: i + 1,
      reward: id(i),
      sendMaxNum: 4,
      costEnergy: 5,
      openServerDay: [1, 99_999],
    })),
    REWARDRESOURCE: yields.map(([itemId, count], i) => ({ id: id(i), rewardDefs: [item(itemId, count)] })),
  },
  values: {
    102712: String(workContract),
    102713: HIRE_PRICES,
    102715: FIRST_WORKERS,
    102721: 'worker:1',
    105503: 4, // from this level a spot counts as rich
  },
  notices: {
    [refusals.noWorker]: say('没有空闲的工人', 'No worker is idle'),
    [refusals.noEnergy]: say('体力不足', 'Your workers are too tired'),
  },
});
