import {
  AbstractItem,
  FightArmor,
  SM_Pack_AddItem,
  SM_Pack_ItemInfo,
  SM_Pack_ReduceItem,
  TalentMark,
} from 'com/zkProtocol/item';
import { ChangeMesg } from 'com/zkProtocol/packet';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';

/** Items of one kind, or a single thing with qualities of its own. Its id is its cell and its object id. */
export interface Stack {
  id: number;
  itemId: number;
  count: number;
  traits?: Traits;
}

export type Traits = Partial<Pick<FightArmor, 'fightArmorId' | 'level' | 'quality'>>;

interface Storage {
  storageType: number;
  /** Each thing has a stack of its own. */
  isSingle?: boolean;
  Record: new () => AbstractItem;
}

export const BAG = 0;
/** Counts are 32 bits wide on the wire. */
export const LARGEST_AMOUNT = 2 ** 31 - 1;

const bag: Storage = { storageType: BAG, Record: AbstractItem };
/** Where items of a type lie, if not in the bag. */
const storages: Record<string, Storage> = {
  SOUL_SPIRIT: { storageType: 2, Record: AbstractItem },
  TALENT_MARK: { storageType: 3, isSingle: true, Record: TalentMark },
  HUNHE: { storageType: 4, isSingle: true, Record: AbstractItem },
  FIGHT_ARMOR: { storageType: 5, isSingle: true, Record: FightArmor },
};
export const otherStorages = Object.values(storages).map(({ storageType }) => storageType);

export function storageOf({ game }: Player, itemId: number): Storage {
  return storages[game.tables.row('ITEMRESOURCE', itemId)?.type ?? ''] ?? bag;
}

/** Number of the player's next thing, be it a stack or a piece of equipment. */
export function nextId({ state }: Player): number {
  return state.bag.nextId++;
}

export function stackById({ state }: Player, id: number): Stack | undefined {
  return state.bag.stacks.find((stack) => stack.id === id);
}

export function stacksOf({ state }: Player, itemId: number): Stack[] {
  return state.bag.stacks.filter((stack) => stack.itemId === itemId);
}

/** A stack that grows is sent whole, under its old key. */
export function addStacks(player: Player, itemId: number, count: number, traits?: Traits): Stack[] {
  const stacks = store(player, itemId, count, traits);
  const { storageType } = storageOf(player, itemId);
  player.send(SM_Pack_AddItem, { storageType, sourceId: 0, addItems: toItems(player, stacks) });
  return stacks;
}

export function reduceStack(player: Player, stack: Stack, count = stack.count) {
  const { bag } = player.state;
  stack.count -= count;
  const isGone = stack.count === 0;
  if (isGone) bag.stacks = bag.stacks.filter((other) => other !== stack);
  player.send(SM_Pack_ReduceItem, {
    storageType: storageOf(player, stack.itemId).storageType,
    packUpdate: isGone ? [] : [make(ChangeMesg, { guid: toLong(stack.id), num: stack.count })],
    packDelete: isGone ? [stack.id] : [],
  });
}

export function sendStorage(player: Player, storageType: number) {
  player.send(SM_Pack_ItemInfo, { storageType, itemInfos: storedItems(player, storageType) });
}

/** A storage as clients get it. */
export function storedItems(player: Player, storageType: number): Map<number, AbstractItem> {
  const isThere = ({ itemId }: Stack) => storageOf(player, itemId).storageType === storageType;
  return toItems(player, player.state.bag.stacks.filter(isThere));
}

export function toItem(player: Player, { id, itemId, count, traits }: Stack): AbstractItem {
  return make(storageOf(player, itemId).Record, { ...traits, itemModelId: itemId, num: count, objectId: toLong(id) });
}

function toItems(player: Player, stacks: readonly Stack[]): Map<number, AbstractItem> {
  return new Map(stacks.map((stack) => [stack.id, toItem(player, stack)]));
}

function store(player: Player, itemId: number, count: number, traits?: Traits): Stack[] {
  const { isSingle } = storageOf(player, itemId);
  const [held] = stacksOf(player, itemId);
  if (held && !isSingle) {
    held.count = Math.min(LARGEST_AMOUNT, held.count + count);
    return [held];
  }
  const counts = isSingle ? Array.from({ length: count }, () => 1) : [Math.min(LARGEST_AMOUNT, count)];
  const stacks = counts.map((count) => ({ id: nextId(player), itemId, count, traits: traits && { ...traits } }));
  player.state.bag.stacks.push(...stacks);
  return stacks;
}
