/*
 * Checks how the bag stores what it is given and what it takes when something is paid. Each test
 * starts a server of its own with five made-up items, one per type, and a small trial feature that
 * hooks into the bag. The expected numbers rest on what a new test player owns: 100 tickets and
 * 1000 diamonds.
 */
import { CM_Pack_Tidy, FightArmor, SM_Pack_AddItem, SM_Pack_ItemInfo, TalentMark } from 'com/zkProtocol/item';
import { expect, it, vi } from 'vitest';
import { type Feature, on } from '../../game/feature';
import { NOT_NOW } from '../../game/notices';
import { noticesIn, only, TestPlayer, testServer } from '../../game/testServer';
import { ticketId } from '../box/rules';
import { type Goods, items } from './goods';
import { countOf, give, pay } from './server';
import { addStacks } from './stacks';

const DIAMONDS = 1;
const TOO_FEW = 1000066;
const types = ['SOUL_SPIRIT', 'TALENT_MARK', 'HUNHE', 'FIGHT_ARMOR', 'PET'];
/**
 * Ids follow the order of `types`: 991 is SOUL_SPIRIT, 993 is HUNHE and 995 is PET.
 */
const rows = { ITEMRESOURCE: types.map((type, index) => ({ id: 991 + index, type })) };
const enter = (trial: Feature) => new TestPlayer(testServer({ rows, features: { trial } }));

it('gives each item into the storage of its type, or to the feature that takes it over', () => {
  const PET = vi.fn();
  const ann = enter({ receives: { PET } });
  // Drops the messages of entering, so that the next call hears only about the gifts.
  ann.heard();
  give(
    ann.player,
    [ticketId, 991, 992, 993, 995].map((id) => items(id, 2)),
  );
  addStacks(ann.player, 994, 1, { quality: 3 });
  const added = only(SM_Pack_AddItem, ann.heard());
  const counts = added.map(
    ({ storageType, addItems }) => `${storageType}: ${[...addItems.values()].map(({ num }) => num)}`,
  );
  // Tickets and 991 pile up, 100 + 2 and 2, while 992 and 993 become two separate pieces of one.
  // 995 is in no storage, because the trial feature receives its type.
  expect(counts).toEqual(['0: 102', '2: 2', '3: 1,1', '4: 1,1', '5: 1']);
  expect([...added[2].addItems.values()][0]).toBeInstanceOf(TalentMark);
  expect(PET).toHaveBeenCalledExactlyOnceWith(ann.player, 995, 2);

  // Resuming sends the whole bag again, which shows that the items were stored and not merely
  // announced.
  ann.game.resume(ann.player);
  const stored = new Map(
    only(SM_Pack_ItemInfo, ann.heard()).map((info) => [info.storageType, [...info.itemInfos.values()]]),
  );
  expect([0, 2, 3, 4, 5].map((storage) => stored.get(storage)?.length)).toEqual([1, 1, 2, 2, 1]);
  expect(stored.get(5)?.[0]).toBeInstanceOf(FightArmor);
  expect(stored.get(5)?.[0]).toMatchObject({ quality: 3 });
});

// The columns are the case, the price, the expected notices and what is left of tickets, diamonds
// and item 993. In the double case 60 fits into 100 each time, but 120 does not.
it.each<[string, Goods[], number[], number[]]>([
  ['all of it', [items(ticketId, 100), items(DIAMONDS, 1), items(993, 2)], [], [0, 999, 1]],
  ['nothing if one part is missing', [items(ticketId, 1), items(DIAMONDS, 1001)], [TOO_FEW], [100, 1000, 3]],
  ['nothing if it names an item twice', [items(ticketId, 60), items(ticketId, 60)], [TOO_FEW], [100, 1000, 3]],
  ['nothing if it is below zero', [items(DIAMONDS, -5)], [NOT_NOW], [100, 1000, 3]],
])('takes of a price %s', (_, price, notices, left) => {
  // The tidy request serves only as a way to run pay inside an answer, where a refusal reaches the
  // player as a notice.
  const ann = enter({ answers: [on(CM_Pack_Tidy, (_, player) => pay(player, price))] });
  give(ann.player, [items(993, 3)]);
  expect(noticesIn(ann.ask(CM_Pack_Tidy))).toEqual(notices);
  expect([ticketId, DIAMONDS, 993].map((id) => countOf(ann.player, id))).toEqual(left);
});
