/*
 * Turns the ways in which tables and settings write down goods into one type, which rewards and
 * prices then work with. Items and currencies carry an id, while experience has only a count and
 * borrows an item's id through itemOf when it must be shown or summed.
 */
import type { Definition } from 'com/utils/TableWordIndex';

export type Goods = { kind: 'item' | 'currency'; id: number; count: number } | { kind: 'experience'; count: number };

/** The purse number of each currency word. */
export const currencies: Record<string, number> = {
  Gold: 1,
  Coin: 2,
  INTEGRAL: 5,
  ENDLESS_TOWER_COIN: 7,
  CHALLENGE_COIN: 8,
  AllianceCoin: 10,
  LODE_COIN: 11,
  AllianceGVGCoin: 30,
  NineExaminationCoin: 33,
  GUARD_CATCH_NET: 11102,
};

/** Currencies and experience have items that stand for them. */
export const EXPERIENCE_ITEM = 3;

export function items(id: number, count: number): Goods {
  return { kind: 'item', id, count };
}

export function itemOf(goods: Goods): number {
  return goods.kind === 'experience' ? EXPERIENCE_ITEM : goods.id;
}

/** Each item once, with the sum of its counts. */
export function merged(goods: readonly Goods[]): Goods[] {
  const totals = new Map<number, number>();
  // Everything comes out as an item, also currencies and experience: two experience goods of 50
  // and 20 become item 3 with a count of 70.
  for (const each of goods) totals.set(itemOf(each), (totals.get(itemOf(each)) ?? 0) + each.count);
  return [...totals].map(([id, count]) => items(id, count));
}

export function readGoods(definitions: readonly Definition[] = []): Goods[] {
  return definitions.map(({ type, value }) => {
    // Items and currencies read "10000:30" or "Coin:50"; for experience the first part is the
    // count itself.
    const [first, second] = String(value).split(':');
    if (type === 'Item') return { kind: 'item', id: Number(first), count: Number(second) };
    if (type === 'Exp') return { kind: 'experience', count: Number(first) };
    // An unknown word throws, so a mistyped table row is noticed instead of paying nothing.
    const id = currencies[first];
    if (type !== 'Currency' || !id) throw new Error(`${type} ${value} is neither an item nor a currency`);
    return { kind: 'currency', id, count: Number(second) };
  });
}

/** "10000_30|10001_5", as numbered settings name items. */
export function readItems(text: string): Goods[] {
  // Empty parts are dropped, so an empty text gives no goods.
  return text
    .split('|')
    .filter(Boolean)
    .map((part) => part.split('_').map(Number))
    .map(([id, count]) => items(id, count));
}
