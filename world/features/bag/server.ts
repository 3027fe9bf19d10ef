import { SM_RewardItem } from 'com/zkProtocol/core';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { SM_Purse } from 'com/zkProtocol/purse';
import { feature } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { startTickets, ticketId } from '../box/rules';
import { whole } from '../console/words';
import { gainExperience } from '../growth/server';
import { currencies, EXPERIENCE_ITEM, type Goods, itemOf } from './goods';
import {
  addStacks,
  BAG,
  LARGEST_AMOUNT,
  otherStorages,
  reduceStack,
  type Stack,
  sendStorage,
  stacksOf,
  storageOf,
} from './stacks';

declare module '../../game/feature' {
  interface PlayerState {
    bag: {
      /** Of all storages. */
      stacks: Stack[];
      /** Amounts by currency number, which is also the item that stands for it. */
      purse: Record<number, number>;
      nextId: number;
    };
  }
  interface Feature {
    /** Takes over items of a type when they are given: to keep them elsewhere, or to add them with their traits. */
    receives?: Record<string, (player: Player, itemId: number, count: number) => void>;
  }
}

export const coin = currencies.Coin;
/** Clients add what they get of this currency to the diamonds. */
const BONUS_DIAMONDS = 26;
/** Clients ignore a currency that they did not learn of at login. */
const purseItems = [6, BONUS_DIAMONDS, 10012, ...Object.values(currencies)];
const START_DIAMONDS = 1000;
const PURSE_REASON = 1;
/** The notice "not enough ...". */
const TOO_FEW = 1000066;
/** A source of rewards for which clients show their pop-up. */
export const SHOWN_SOURCE = 1;
/** What `everything` fills up to. */
const stock = { currency: 1_000_000, items: 1000, things: 3 };
const MOST_THINGS_AT_ONCE = 1000;

export default feature({
  isEarly: true,
  fresh: () => ({
    bag: {
      stacks: [{ id: 1, itemId: ticketId, count: startTickets }],
      purse: { ...Object.fromEntries(purseItems.map((id) => [id, 0])), [currencies.Gold]: START_DIAMONDS },
      nextId: 2,
    },
  }),
  tell(player, _, occasion) {
    for (const storage of otherStorages) sendStorage(player, storage);
    // At entry the bag and the purse come with the player's detail.
    if (occasion === 'entry') return;
    sendStorage(player, BAG);
    for (const id of purseItems) changePurse(player, id, 0);
  },
  commands: {
    addItem: { takes: 'id [count]', help: 'gives items; a count below 0 takes them', run: changeItems },
  },
  everything: fillStock,
});

/** How many of an item or a currency the player has. */
export function countOf(player: Player, itemId: number): number {
  if (purseItems.includes(itemId)) return player.state.bag.purse[itemId] ?? 0;
  return stacksOf(player, itemId).reduce((total, { count }) => total + count, 0);
}

/** Each goes where its type belongs, also for a player who is away. */
export function give(player: Player, rewards: readonly Goods[]) {
  for (const goods of rewards) addItem(player, itemOf(goods), goods.count);
}

/** Gives, and has the client show the reward pop-up or what else it does for that source. */
export function reward(player: Player, rewards: readonly Goods[], sourceId = SHOWN_SOURCE) {
  give(player, rewards);
  player.send(SM_RewardItem, { sourceId, items: shownItems(rewards) });
}

export function addItem(player: Player, itemId: number, count: number) {
  if (itemId === EXPERIENCE_ITEM) gainExperience(player, count);
  else if (itemId === BONUS_DIAMONDS) changePurse(player, currencies.Gold, count);
  else if (purseItems.includes(itemId)) changePurse(player, itemId, count);
  else if (count > 0) (receiverOf(player, itemId) ?? addStacks)(player, itemId, count);
}

/** Takes the whole price, or refuses the request and names what is missing. */
export function pay(player: Player, price: readonly Goods[]) {
  needGoods(player, price);
  for (const goods of price) take(player, itemOf(goods), goods.count);
}

/** Refuses as `pay` would, and takes nothing. */
export function needGoods(player: Player, price: readonly Goods[]) {
  need(price.every(({ count }) => Number.isSafeInteger(count) && count >= 0));
  const missing = firstMissing(player, price);
  need(missing === undefined, TOO_FEW, { itemId: missing ?? 0 });
}

export function canPay(player: Player, price: readonly Goods[]): boolean {
  return firstMissing(player, price) === undefined;
}

/** Goods as a reward screen lists them. */
export function shownItems(rewards: readonly Goods[]): Map<number, AbstractItem> {
  return new Map(
    rewards.map((goods, index) => {
      const item = make(AbstractItem, { itemModelId: itemOf(goods), num: goods.count, objectId: toLong(index + 1) });
      return [index + 1, item];
    }),
  );
}

/** The same for messages that hold a list. */
export function shownInfos(rewards: readonly Goods[]): ItemInfo[] {
  return [...shownItems(rewards).values()].map(ItemInfo.of);
}

/** A price may name an item more than once. */
function firstMissing(player: Player, price: readonly Goods[]): number | undefined {
  const wanted = (id: number) => price.reduce((total, goods) => total + (itemOf(goods) === id ? goods.count : 0), 0);
  return price.map(itemOf).find((id) => countOf(player, id) < wanted(id));
}

function take(player: Player, itemId: number, count: number) {
  if (purseItems.includes(itemId)) return changePurse(player, itemId, -count);
  let left = count;
  for (const stack of stacksOf(player, itemId)) {
    const taken = Math.min(left, stack.count);
    if (taken > 0) reduceStack(player, stack, taken);
    left -= taken;
  }
}

/** Clients would announce a loss as a gain, so nothing is announced. */
function changePurse(player: Player, type: number, change: number) {
  const { purse } = player.state.bag;
  purse[type] = Math.min(LARGEST_AMOUNT, Math.max(0, (purse[type] ?? 0) + change));
  player.send(SM_Purse, {
    type,
    value: toLong(purse[type]),
    changeValue: toLong(Math.abs(change)),
    positive: true,
    isAdd: change >= 0,
    needNotify: false,
    reasonId: PURSE_REASON,
  });
}

function receiverOf({ game }: Player, itemId: number) {
  const type = game.tables.row('ITEMRESOURCE', itemId)?.type ?? '';
  return game.joined('receives')[type];
}

function changeItems(player: Player, id: string, amount = '1') {
  const [itemId, count] = [whole(id), whole(amount)];
  need(player.game.tables.row('ITEMRESOURCE', itemId));
  need(count <= MOST_THINGS_AT_ONCE || !storageOf(player, itemId).isSingle);
  if (count < 0) take(player, itemId, -count);
  else addItem(player, itemId, count);
}

/** Every item of the tables, but for equipment, what is used on arrival, and what is kept elsewhere. */
function fillStock(player: Player) {
  for (const { id = 0, type, autoUse } of player.game.tables.rows('ITEMRESOURCE')) {
    const { isSingle } = storageOf(player, id);
    const isKeptElsewhere = [EXPERIENCE_ITEM, BONUS_DIAMONDS].includes(id) || (receiverOf(player, id) && !isSingle);
    if (type === 'EQUIPMENT' || autoUse || isKeptElsewhere) continue;
    const stacked = purseItems.includes(id) ? stock.currency : stock.items;
    const missing = (isSingle ? stock.things : stacked) - countOf(player, id);
    if (missing > 0) addItem(player, id, missing);
  }
}
