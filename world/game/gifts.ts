/*
 * Answers the use of boxes from the bag. The contents of all boxes are settled first, then the
 * boxes are taken, and only then are the gifts added and shown, so a box that yields nothing is
 * not lost. Items of other types go on to the usual answer.
 */
import { SM_RewardItem } from 'com/zkProtocol/core';
import { CM_UseItem } from 'com/zkProtocol/item';
import { give, shownItems, takeItem } from './bag';
import type { GameServer } from './GameServer';
import { type Goods, readGoods } from './goods';
import type { Player } from './Player';
import type { Random } from './random';
import type { Tables } from './tables';

const giftSource = 1;
const mostAtOnce = 100;

/** Boxes from the bag: what a "PANDORA" holds is drawn, of a "WISHFULBOX" the player names the place in its list. */
export function installGifts(game: GameServer) {
  game.on(CM_UseItem, ({ guid, num, params }, player, usual) => {
    const stack = player.state.bag.stacks.find(({ id }) => id === guid.toNumber());
    const type = stack && game.tables.row('ITEMRESOURCE', stack.itemId)?.type;
    if (!stack || (type !== 'PANDORA' && type !== 'WISHFULBOX')) return usual();
    // Bounds the work that one request can cause; a larger number gets no answer.
    if (num > mostAtOnce) return;
    // Each box is drawn by itself, while a chosen gift is the same for all of them.
    const gifts = Array.from({ length: num }, () =>
      type === 'PANDORA' ? draw(game.tables, game.random, stack.itemId) : chosen(game.tables, stack.itemId, params),
    );
    // The order matters: `takeItem` runs only when there is a gift for every box, and nothing is
    // handed out unless it succeeds.
    if (gifts.every((gift) => gift !== undefined) && takeItem(player, stack.itemId, num)) hand(player, gifts);
  });
}

/** A drop is "weight item_count"; one without a count is a single item. */
export function draw(tables: Tables, random: Random, boxId: number): Goods | undefined {
  const drops = Object.entries(tables.row('PANDORADROPRESOURCE', boxId) ?? {})
    .filter(([column]) => /^item\d+$/.test(column))
    .map(([, text]) => String(text).split(/[ _]/).map(Number));
  // With weights 30 and 70 and a random 0.5, `left` starts at 50. The first drop leaves 20, the
  // second brings it to -50 and is drawn.
  let left = random() * drops.reduce((sum, [weight]) => sum + weight, 0);
  // The search itself lowers `left`. Without drops it finds nothing, and the result is
  // `undefined`.
  const [, id, count = 1] = drops.find(([weight]) => (left -= weight) < 0) ?? [];
  return id === undefined ? undefined : { kind: 'item', id, count };
}

function chosen(tables: Tables, boxId: number, params: ReadonlyMap<string, string> | null): Goods | undefined {
  const rewardId = tables.row('GIFTBOXRESOURCE', boxId)?.rewardId ?? 0;
  // The index counts from 0. A missing one becomes NaN, which like one beyond the list gives
  // `undefined`, and then no box is taken.
  return readGoods(tables.row('REWARDRESOURCE', rewardId)?.rewardDefs)[Number(params?.get('index'))];
}

function hand(player: Player, gifts: readonly Goods[]) {
  give(player, gifts);
  player.send(SM_RewardItem, { sourceId: giftSource, items: shownItems(gifts) });
}
