/*
 * Plays the mystery store through a whole game: it opens the shop, buys past a limit, then lets an
 * hour pass and checks that the goods and their counts start anew.
 */
import { AdvanceBattleSoulShopModel } from 'com/game/advanceBattleSoulShop/model/AdvanceBattleSoulShopModel';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { MYSTERY_FUNCTION, MYSTERY_TAB } from 'world/features/mysteryStore/content';
import { SOLD_OUT } from 'world/features/recharge/content';
import { NOT_NOW } from 'world/game/notices';
import { MysteryStoreControl } from './control/MysteryStoreControl';
import { MysteryStoreModel } from './model/MysteryStoreModel';

it('sells only the goods of the hour, up to their limit, and replaces them whole', async () => {
  const game = await play('everything', { language: 'en' });
  const model = MysteryStoreModel.ins;
  const [first] = model.goodInfo.keys();
  const absent = MallCfgObj.ins.getAllData(MYSTERY_TAB).filter(({ id }) => !model.goodInfo.has(id));
  await game.open(MYSTERY_FUNCTION);
  onScreen('ComicMainPanel').tap('Go in');
  // The third purchase of the first good exceeds its limit of two, and the last id is not on sale,
  // so one notice of each kind is expected, in that order.
  for (const id of [first, first, first, absent[0].id]) MysteryStoreControl.ins.mallBuy(id);
  await game.settle();
  expect(game.notices.filter((id) => [SOLD_OUT, NOT_NOW].includes(id))).toEqual([SOLD_OUT, NOT_NOW]);
  // The other shop's model reports the same two purchases for this id.
  expect([absent.length, model.getBuyTimes(first), AdvanceBattleSoulShopModel.ins.getBuyTimes(first)]).toEqual([
    2, 2, 2,
  ]);
  expect(onScreen('MysteryStoreMainPanel').text).toContain('Sold out');

  await game.run('time +1h');
  // Three goods with a count of 0 each, followed by the 0 for the good bought before.
  expect([...model.goodInfo.values(), model.getBuyTimes(first)]).toEqual([0, 0, 0, 0]);
  expect(onScreen('MysteryStoreMainPanel').text).not.toContain('Sold out');
});
