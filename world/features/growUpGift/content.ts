import { coins, content, diamonds, say } from '../../content/declare';

/** A fund's product is this and its type. */
export const FUND_PRODUCTS = 400;

/** From type 1. All but the second are climbed by the player's level here. */
const funds = [
  { name: say('成长基金', 'Growth Fund'), type: 'GTLevel', goals: [10, 20, 40] },
  { name: say('宝箱基金', 'Chest Fund'), type: 'BOX_LEVEL', goals: [2, 4, 6] },
  { name: say('勇者基金', 'Hero Fund'), type: 'GTLevel', goals: [30] },
  { name: say('探索基金', 'Explorer Fund'), type: 'GTLevel', goals: [50] },
  { name: say('荣耀基金', 'Glory Fund'), type: 'GTLevel', goals: [60] },
];

export default content({
  tables: {
    GROWTHFUNDSRESOURCE: funds.flatMap(({ type, goals }, fund) =>
      goals.map((value, step) => ({
        id: 100 * (fund + 1) + step + 1,
        fundsType: fund + 1,
        task: [{ type, value: String(value) }],
        creamReward: [coins(1000 * (step + 1))],
        apexReward: [diamonds(500 * (step + 1))],
      })),
    ),
  },
  products: Object.fromEntries(funds.map(({ name }, i) => [FUND_PRODUCTS + i + 1, { name, money: 30 }])),
});
