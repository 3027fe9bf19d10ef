/*
 * Follows items through the screens that use, offer, count and announce them, against a simulated
 * server. Each test starts a game of its own, fills the bag with commands or a message, opens a
 * screen the way the game does, and then looks at the bag, the texts or the layout. Where
 * something is used or claimed, the bag's count is the proof, so the whole way to the server and
 * back is covered.
 */
import { BagControl } from 'com/game/bag/control/BagControl';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { openItem } from 'com/game/bag/view/itemClick';
import { SM_RewardItem } from 'com/zkProtocol/core';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { middleOf, tap } from 'tests/whole/hand';
import { expect, it } from 'vitest';
import { items } from 'world/features/bag/goods';
import { addItem, SHOWN_SOURCE, shownItems } from 'world/features/bag/server';
import { eliteId, pieceOf } from 'world/features/elitemonster/content';
import type { RewardPanel } from './RewardPanel';

const [TICKET, HOURGLASS, GIFT, WISH] = [10000, 10104, 20001, 20002];
const held = (id: number) => BagModel.ins.getItemNumByModelId(id);

it('uses as many as the player has counted', async () => {
  const game = await play(`addItem ${GIFT} 5`, { language: 'en' });
  const before = held(GIFT);
  BagControl.ins.openItemUsePanel(GIFT);
  expect(game.texts('ItemUsePanel')).not.toContain('Nothing here yet');
  // Max takes all and the minus one less, so exactly one item must remain.
  for (const label of ['Max', '－']) await game.tap(label);
  onScreen('ItemUsePanel').tap('Use');
  await game.settle();
  // With two held, the starting count of 1 would leave one as well, even if neither button worked;
  // more than two rules that out.
  expect([before > 2, held(GIFT)]).toEqual([true, 1]);
});

it('puts the rewards away with a tap on the words below them', async () => {
  const game = await play(`addItem ${GIFT} 1`, { language: 'en' });
  BagControl.ins.openItemUsePanel(GIFT);
  onScreen('ItemUsePanel').tap('Use');
  // Kept short because the panel also closes by itself after some seconds, and then the tap would
  // prove nothing.
  await game.pass(500);
  tap(middleOf(game.screen<RewardPanel>('TreasureBoxRewardPanel').hint));
  expect(game.isOpen('TreasureBoxRewardPanel')).toBe(false);
});

it('scrolls many rewards to the names of the last ones', async () => {
  const game = await play({ language: 'en' });
  // One more than four full rows, so the last reward stands alone in a fifth row that needs
  // scrolling.
  const rewards = Array.from({ length: 21 }, () => items(GIFT, 1));
  await game.receive(SM_RewardItem, { sourceId: SHOWN_SOURCE, items: shownItems(rewards) });
  // The last cell is full-sized only after about 1540 ms; measured earlier, its name would still
  // be shrunk.
  await game.pass(2000);
  const { items: list } = game.screen<RewardPanel>('TreasureBoxRewardPanel');
  list.scrollTo(0, list.vScrollBar?.max);
  // Cells are added in the order of the rewards, so the last child is the last reward.
  const { txtName } = list.content._children.at(-1) as BaseItem;
  const end = txtName.toGlobal({ x: 0, y: txtName.height });
  expect(end.y).toBeLessThanOrEqual(list.toGlobal({ x: 0, y: list.height }).y);
});

it('takes the chosen one out of a box, and nothing before a choice', async () => {
  const game = await play(`addItem ${WISH} 1`, { language: 'en' });
  const before = held(TICKET);
  openItem(BaseItemData.CreateByAbstract(BagModel.ins.GetNormalBag().GetItemByID(WISH)!));
  await game.settle();
  // Nothing is chosen yet, so the tap itself has to fail because the button is disabled.
  await expect(game.tap('Claim')).rejects.toThrow('disabled');
  await game.tap('Hammer Ticket');
  await game.tap('Claim');
  expect(held(TICKET)).toBe(before + 100);
});

it('counts what the player has, also of things with a bag of their own', async () => {
  const piece = pieceOf(eliteId(1));
  const game = await play(`addItem ${piece} 1234`, { language: 'en' });
  ItemTipsControl.ins.openItemTips(piece);
  await game.settle();
  expect(game.texts('ItemCommonTipsPanel')).toContain('1234');
});

it('shows where to get what the player has none of', async () => {
  const game = await play({ language: 'en' });
  ItemTipsControl.ins.openItemTips(HOURGLASS);
  await game.settle();
  expect(game.texts('ItemUseNumPanel')).toContain('Where to get it');
  // The screen stays open while the item arrives, so it has to redraw by itself to lose the
  // heading.
  await game.run(`addItem ${HOURGLASS} 1`);
  expect(game.texts('ItemUseNumPanel')).not.toContain('Where to get it');
});

it('counts on an open screen what has come while the link was cut', async () => {
  const game = await play({ language: 'en' });
  const { player } = game;
  ItemTipsControl.ins.openItemTips(HOURGLASS);
  await game.cut();
  // Goes straight to the player on the server while the link is cut, so the open screen can learn
  // of it only through the reconnect.
  addItem(player, HOURGLASS, 1);
  await game.reconnect();
  expect(game.texts('ItemUseNumPanel')).not.toContain('Where to get it');
});
