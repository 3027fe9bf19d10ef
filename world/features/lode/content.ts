/*
 * Declares the static data of the mines: areas, kinds of mine, loot limits and prices, and the two
 * refusal notices. The server rules import the same constants, so the tables and the mining
 * arithmetic stay in step.
 */
import { content, ownIds, say } from '../../content/declare';
import { Monster } from '../battle/content';

export const MINES_FUNCTION = 30051;
export const COLLECT_SECONDS = 30;
export const DAILY_LOOTS = 3;
/**
 * Diamonds for each extra loot, indexed by how many were bought since the morning. The length caps
 * the purchases: a fourth finds no price and is refused.
 */
export const LOOT_PRICES = [10, 20, 50];
const id = ownIds(MINES_FUNCTION);
export const refusals = { hasMine: id(1), noneFree: id(2) };

/**
 * The position sets the row id, from 1, and SPOTS refers to it as `lodeId`, so new kinds belong at
 * the end. `gatherSpeed` becomes milliseconds per unit of ore: 30000 / 100 = 300 for copper, 60
 * for gold.
 */
const kinds = [
  { level: 1, reserves: 100, name: say('铜矿', 'Copper Mine') },
  { level: 1, reserves: 200, name: say('银矿', 'Silver Mine') },
  { level: 2, reserves: 500, name: say('金矿', 'Gold Mine') },
];

export default content({
  tables: {
    MINEREFRESHRESOURCE: [
      { id: 1, areaLevel: 1, name: say('山脚', 'Foothills'), initialOpen: 1 },
      { id: 2, areaLevel: 2, name: say('深谷', 'Deep Gorge'), bossId: Monster.RASCAL },
    ],
    MINEDATARESOURCE: kinds.map((kind, i) => ({
      id: i + 1,
      ...kind,
      gatherSpeed: (1000 * COLLECT_SECONDS) / kind.reserves,
    })),
  },
  values: {
    102106: DAILY_LOOTS, // so many loots turn the button red
    102108: LOOT_PRICES.length,
    102109: LOOT_PRICES,
    102111: 60, // seconds between two assists, searches and plunders
    102114: 5,
    102115: 5,
    102123: {},
  },
  notices: {
    [refusals.hasMine]: say('你已经有一座矿了', 'You already work a mine'),
    [refusals.noneFree]: say('没有空闲的矿', 'No mine is free'),
  },
});
