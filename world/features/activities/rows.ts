import type { Definition } from 'com/utils/TableWordIndex';
import { type Content, coins, diamonds, item, ownIds, type SourceRow, say } from '../../content/declare';
import type { Article } from '../../content/goods';
import type { SourceTables } from '../../content/tables';
import { ticketId } from '../box/rules';

/** In a reward or a price it stands for the score of the activity. */
export const SCORE_ITEM = 120;
/** The shop that holds the packs of all activities. */
const PACK_SHOP = 9;
const TO_SHOP = '28';

export const score = (points: number) => item(SCORE_ITEM, points);

/** The id of an activity's run in the tables. */
export const resourceIdOf = (activityId: number) => activityId * 100 + 1;
// Rows count from 1. A row's reward has the row's own id.
export const taskId = (activityId: number, number: number) => ownIds(activityId)(number);
export const tierId = (activityId: number, number: number) => ownIds(activityId)(100 + number);
export const packId = (activityId: number, number: number) => ownIds(activityId)(200 + number);
export const prizeId = (functionId: number, number: number) => ownIds(functionId)(900 + number);

type Rewarding<Row> = Row & { rewards: Definition[] };
/** `deed` is a word that some feature counts or measures, such as "OPEN_BOX", "LEVEL" or "RECHARGE". */
export type Task = Rewarding<SourceRow<'ACTIVITYQUESTRESOURCE'>> & { targetText: string; deed: string; goal: number };
export type Tier = [score: number, ...rewards: Definition[]];
/** Without rewards it is a staged or a picked prize. */
export type Prize = Rewarding<SourceRow<'LOTTERYREWARDRESOURCE'>> & { weight: number };

export interface Activity extends SourceRow<'ACTIVITYRESOURCE'> {
  name: string;
  tasks?: Task[];
  tiers?: Tier[];
  packs?: Article[];
}

/** The rows of activities, by their type, joined with the rest of a feature's content. */
export function withActivities(activities: Record<number, Activity>, rest: Content = {}): Content {
  const entries = Object.entries(activities).map(([type, activity]) => [Number(type), activity] as const);
  return {
    ...rest,
    tables: joinTables(...entries.map((entry) => tablesOf(...entry)), rest.tables ?? {}),
    goods: Object.assign({}, ...entries.map(([type, { packs = [] }]) => goodsOf(type, packs)), rest.goods),
  };
}

/** The rows of the draw of a function; its lottery has the same id. `actId` names its activity, if it has one. */
export function pool(functionId: number, draw: SourceRow<'LOTTERYRESOURCE'>, prizes: Prize[]): SourceTables {
  const rows = prizes.map((prize, i) => ({ ...prize, id: prizeId(functionId, i + 1) }));
  const actOnlyId = draw.actId ? resourceIdOf(draw.actId) : 0;
  return {
    LOTTERYRESOURCE: [
      { id: functionId, buttonId: functionId, actOnlyId, itemNum: 1, multiTimes: 10, multiItemNum: 10, ...draw },
    ],
    LOTTERYREWARDRESOURCE: rows.map(({ rewards, ...row }) => ({
      lotteryId: functionId,
      reward: rewards.length > 0 ? row.id : 0,
      showWeight: row.weight,
      ...row,
    })),
    REWARDRESOURCE: rows.filter(({ rewards }) => rewards.length > 0).map(rewardRow),
  };
}

export function joinTables(...parts: SourceTables[]): SourceTables {
  const joined: Record<string, unknown[]> = {};
  for (const [name, rows] of parts.flatMap((part) => Object.entries(part))) (joined[name] ??= []).push(...rows);
  return joined;
}

export function openBoxes(goal: number, ...rewards: Definition[]): Task {
  return {
    targetText: say(`开启${goal}个宝箱`, `Open ${goal} chests`),
    deed: 'OPEN_BOX',
    goal,
    rewards,
    jump: '0_box',
  };
}

export function sellEquipment(goal: number, ...rewards: Definition[]): Task {
  return {
    targetText: say(`出售${goal}件装备`, `Sell ${goal} pieces of equipment`),
    deed: 'SELL',
    goal,
    rewards,
    jump: '0_box',
  };
}

export function topUp(money: number, ...rewards: Definition[]): Task {
  return { targetText: say(`充值${money}元`, `Pay $${money}`), deed: 'RECHARGE', goal: money, rewards, jump: TO_SHOP };
}

/** Three tasks that anybody can do. Each gives the extras too. */
export function usualTasks(...extras: Definition[]): Task[] {
  return [
    openBoxes(3, coins(500), ...extras),
    sellEquipment(5, item(ticketId, 10), ...extras),
    openBoxes(20, diamonds(20), ...extras),
  ];
}

/** At 10, 20 and 30 points. */
export function usualTiers(): Tier[] {
  return [
    [10, coins(1000)],
    [20, item(ticketId, 20)],
    [30, diamonds(50)],
  ];
}

/** A free pack and one for diamonds. Each holds the extras too. */
export function usualPacks(...extras: Definition[]): Article[] {
  return [
    { name: say('免费礼包', 'Free Pack'), rewards: [coins(300), ...extras], limit: 1 },
    { name: say('超值礼包', 'Value Pack'), rewards: [item(ticketId, 30), ...extras], price: [diamonds(50)], limit: 2 },
  ];
}

function tablesOf(activityId: number, { tasks = [], tiers = [], packs: _, ...run }: Activity): SourceTables {
  const id = resourceIdOf(activityId);
  const taskRows = tasks.map((task, i) => ({ ...task, id: taskId(activityId, i + 1) }));
  const tierRows = tiers.map(([process, ...rewards], i) => ({ id: tierId(activityId, i + 1), process, rewards }));
  return {
    ACTIVITYRESOURCE: [{ id, activityId, ...run }],
    ACTIVITYQUESTRESOURCE: taskRows.map(({ deed, goal, rewards: _, ...row }, i) => ({
      activityId,
      activityOnlyId: [id],
      targetDefs: [{ type: deed, value: goal }],
      rewardId: String(row.id),
      sort: i + 1,
      ...row,
    })),
    ACTIVITYPROCESSREWARDRESOURCE: tierRows.map(({ rewards: _, ...row }, i) => ({
      ...row,
      actId: activityId,
      activityOnlyId: [id],
      rewardId: row.id,
      order: i + 1,
    })),
    REWARDRESOURCE: [...taskRows, ...tierRows].map(rewardRow),
  };
}

function goodsOf(activityId: number, packs: readonly Article[]): Record<number, Article> {
  const place = { type: PACK_SHOP, activityId, activityOnlyId: resourceIdOf(activityId) };
  return Object.fromEntries(packs.map((pack, i) => [packId(activityId, i + 1), { ...place, index: i + 1, ...pack }]));
}

function rewardRow({ id, rewards }: Rewarding<{ id: number }>): SourceRow<'REWARDRESOURCE'> {
  return { id, rewardDefs: rewards };
}
