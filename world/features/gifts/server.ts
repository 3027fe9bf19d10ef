/*
 * Opens gift boxes when a player uses an item. Other items are handed on to the usual handling.
 * For a box, the gifts are settled first, then the boxes are paid and the gifts given.
 */
import { CM_UseItem } from 'com/zkProtocol/item';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import type { Random } from '../../game/random';
import type { Tables } from '../../game/tables';
import { type Goods, items, readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { stackById } from '../bag/stacks';

const MOST_AT_ONCE = 100;

export default feature({ answers: [on(CM_UseItem, openGift)] });

/** Boxes from the bag: what a "PANDORA" holds is drawn, of a "WISHFULBOX" the player names the place in its list. */
function openGift({ guid, num, params }: CM_UseItem, player: Player, usual: () => void) {
  const { tables, random } = player.game;
  const itemId = stackById(player, guid.toNumber())?.itemId ?? 0;
  const type = tables.row('ITEMRESOURCE', itemId)?.type;
  if (type !== 'PANDORA' && type !== 'WISHFULBOX') return usual();
  // Checked before the list is built, since num comes from the client and sets its length.
  need(num >= 1 && num <= MOST_AT_ONCE);
  // Each box of a PANDORA is drawn separately, while a WISHFULBOX gives the same choice num times.
  // One missing gift refuses the whole request before payment.
  const gifts = Array.from({ length: num }, () =>
    need(type === 'PANDORA' ? draw(tables, random, itemId) : chosen(tables, itemId, params)),
  );
  pay(player, [items(itemId, num)]);
  reward(player, gifts);
}

/** A drop is "weight item_count"; one without a count is a single item. */
export function draw(tables: Tables, random: Random, boxId: number): Goods | undefined {
  const drops = Object.entries(tables.row('PANDORADROPRESOURCE', boxId) ?? {})
    .filter(([column]) => /^item\d+$/.test(column))
    .map(([, text]) => String(text).split(/[ _]/).map(Number));
  // With weights 5, 3 and 2 a roll of 0.6 starts at 6: less 5 is 1, less 3 is -2, so the second
  // drop wins.
  let left = random() * drops.reduce((sum, [weight]) => sum + weight, 0);
  const [, id, count = 1] = drops.find(([weight]) => (left -= weight) < 0) ?? [];
  return id === undefined ? undefined : items(id, count);
}

function chosen(tables: Tables, boxId: number, params: ReadonlyMap<string, string> | null): Goods | undefined {
  const rewardId = tables.row('GIFTBOXRESOURCE', boxId)?.rewardId ?? 0;
  // A missing or unknown index finds nothing, which openGift refuses.
  return readGoods(tables.row('REWARDRESOURCE', rewardId)?.rewardDefs)[Number(params?.get('index'))];
}
