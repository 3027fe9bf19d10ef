import { AbstractItem, SM_Pack_AddItem, SM_Pack_ItemInfo, SM_Pack_ReduceItem } from 'com/zkProtocol/item';
import { ChangeMesg } from 'com/zkProtocol/packet';
import { SM_Purse } from 'com/zkProtocol/purse';
import { refill, startTickets, ticketId } from './boxRules';
import type { GameServer } from './GameServer';
import { currencies, type Goods } from './goods';
import { gainExperience } from './growth';
import { make, toLong } from './make';
import type { Player } from './Player';

interface Stack {
  id: number;
  itemId: number;
  count: number;
}

export interface BagState {
  stacks: Stack[];
  /** Amounts by currency number. Clients ignore a currency that they did not learn of at login. */
  purse: Record<number, number>;
  /** Number of the next thing, be it a stack or a piece of equipment. */
  nextId: number;
  /** From when on time gives the next ticket. */
  refilledAt: number;
}

export const coin = currencies.Coin;
const bagStorage = 0;
const purseReason = 1;
/** Purses are 32 bits wide on the wire. */
const largestAmount = 2 ** 31 - 1;

export function newBag(): BagState {
  const others = [6, 26, 10012, ...Object.values(currencies)];
  const purse = { ...Object.fromEntries(others.map((id) => [id, 0])), [currencies.Gold]: 1000 };
  return { stacks: [{ id: 1, itemId: ticketId, count: startTickets }], purse, nextId: 2, refilledAt: Date.now() };
}

export function installBag(game: GameServer) {
  game.onReturn((player) => {
    player.send(SM_Pack_ItemInfo, { storageType: bagStorage, itemInfos: bagItems(player) });
    for (const type of Object.keys(player.state.bag.purse)) changePurse(player, Number(type), 0);
  });
  game.onSecond((player) => {
    const tickets = takeRefill(player);
    if (tickets > 0) sendStack(player, ticketId);
  });
}

export function nextId({ state }: Player): number {
  return state.bag.nextId++;
}

/** The bag as clients get it: stacks by a key that stays theirs. */
export function bagItems(player: Player): Map<number, AbstractItem> {
  takeRefill(player);
  return toItems(player.state.bag.stacks);
}

export function countOf({ state }: Player, itemId: number): number {
  return stackOf(state.bag, itemId)?.count ?? 0;
}

export function addItem(player: Player, itemId: number, count: number) {
  store(player, itemId, count);
  sendStack(player, itemId);
}

/** Whether the player had that many. */
export function takeItem(player: Player, itemId: number, count: number): boolean {
  const { bag } = player.state;
  const stack = stackOf(bag, itemId);
  if (!stack || count < 1 || stack.count < count) return false;
  stack.count -= count;
  const isGone = stack.count === 0;
  if (isGone) bag.stacks.splice(bag.stacks.indexOf(stack), 1);
  player.send(SM_Pack_ReduceItem, {
    storageType: bagStorage,
    packUpdate: isGone ? [] : [make(ChangeMesg, { guid: toLong(stack.id), num: stack.count })],
    packDelete: isGone ? [stack.id] : [],
  });
  return true;
}

/** Clients would announce a loss as a gain, so nothing is announced. */
export function changePurse(player: Player, type: number, change: number) {
  const { purse } = player.state.bag;
  purse[type] = Math.min(largestAmount, Math.max(0, (purse[type] ?? 0) + change));
  player.send(SM_Purse, {
    ...{ type, value: toLong(purse[type]), changeValue: toLong(Math.abs(change)) },
    ...{ positive: true, isAdd: change >= 0, needNotify: false, reasonId: purseReason },
  });
}

/** Takes the whole price or nothing. */
export function pay(player: Player, price: readonly Goods[]): boolean {
  const { purse } = player.state.bag;
  const canPay = price.every((goods) => {
    if (goods.kind === 'item') return countOf(player, goods.id) >= goods.count;
    return goods.kind === 'currency' && (purse[goods.id] ?? 0) >= goods.count;
  });
  if (!canPay) return false;
  for (const goods of price) {
    if (goods.kind === 'item') takeItem(player, goods.id, goods.count);
    else if (goods.kind === 'currency') changePurse(player, goods.id, -goods.count);
  }
  return true;
}

export function give(player: Player, rewards: readonly Goods[]) {
  for (const goods of rewards) {
    if (goods.kind === 'item') addItem(player, goods.id, goods.count);
    else if (goods.kind === 'currency') changePurse(player, goods.id, goods.count);
    else gainExperience(player, goods.count);
  }
}

/** Goods as a reward screen lists them; currencies and experience have items that stand for them. */
export function shownItems(rewards: readonly Goods[]): Map<number, AbstractItem> {
  const experienceItem = 3;
  return toItems(
    rewards.map((goods, index) => {
      const itemId = goods.kind === 'experience' ? experienceItem : goods.id;
      return { id: index + 1, itemId, count: goods.count };
    }),
  );
}

function toItems(stacks: readonly Stack[]): Map<number, AbstractItem> {
  return new Map(
    stacks.map(({ id, itemId, count }) => {
      return [id, make(AbstractItem, { itemModelId: itemId, num: count, objectId: toLong(id) })];
    }),
  );
}

function stackOf(bag: BagState, itemId: number): Stack | undefined {
  return bag.stacks.find((stack) => stack.itemId === itemId);
}

function store(player: Player, itemId: number, count: number) {
  const { bag } = player.state;
  const stack = stackOf(bag, itemId);
  if (stack) stack.count = Math.min(largestAmount, stack.count + count);
  else bag.stacks.push({ id: nextId(player), itemId, count });
}

/** A stack that grows is sent whole, under its old key. */
function sendStack(player: Player, itemId: number) {
  const stacks = player.state.bag.stacks.filter((stack) => stack.itemId === itemId);
  player.send(SM_Pack_AddItem, { storageType: bagStorage, sourceId: 0, addItems: toItems(stacks) });
}

function takeRefill(player: Player): number {
  const { bag } = player.state;
  const { tickets, since } = refill(countOf(player, ticketId), bag.refilledAt, Date.now());
  bag.refilledAt = since;
  if (tickets > 0) store(player, ticketId, tickets);
  return tickets;
}
