/*
 * Plays the lucky search against a test world and reads the results from the screen, the model and
 * the badges. The first test follows five searches and their prizes; the second follows the two
 * dots over a change of day.
 */
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { atEvent, DOT_MS } from 'com/game/activity/testEvents';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import { LocalStorage } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { expect, it, vi } from 'vitest';
import { countOf } from 'world/features/bag/server';
import { SearchTreasureModel } from './model/SearchTreasureModel';

const [SEARCH, DIAMONDS, SEARCH_DOT, GIFT_DOT] = [31031, 1, 3301, 3302];
const PANEL = 'SearchTreasureMainPanel';
const isLit = (badge: number) => BadgeMgr.ins.getStateByBadgeName(badge);

it('searches once for free, then for diamonds, and finds a big prize with the fifth', async () => {
  // The added 100 diamonds cover the four paid searches, which take 80.
  const { game, tap, text } = await atEvent(SEARCH, PANEL, 'addItem 1 100');
  const diamonds = countOf(game.player, DIAMONDS);
  await tap('Free');
  for (let search = 2; search < 5; search++) await tap('Search once');
  // The loop made searches 2, 3 and 4, so 60 diamonds are 20 for each.
  expect([countOf(game.player, DIAMONDS) - diamonds, game.isOpen('SearchTreasurePop')]).toEqual([-60, false]);
  expect(text()).toContain('Luck: 4');
  // Spied on only now, so that the events of the first four searches stay out of the list.
  const events = vi.spyOn(SearchTreasureModel.ins, 'event');
  await tap('Search once');
  expect(events.mock.calls.map(([name]) => name)).toEqual([
    'UPDATE_TREASURE_EFF',
    'UPDATE_CLEAR_LOOP',
    'UPDATE_TREASURE_INFO',
  ]);
  expect(onScreen('SearchTreasurePop').text.match(/×/g)).toHaveLength(2);
  // Of the two big prizes just the one won has been counted up.
  expect([...(SearchTreasureModel.ins.saveData?.bigPrizes.values() ?? [])].map(({ getNum }) => getNum).sort()).toEqual([
    0, 1,
  ]);
});

it('has a dot each day until it is opened, and one for its free pack', async () => {
  const { game, buy } = await atEvent(SEARCH, PANEL);
  expect([isLit(SEARCH_DOT), isLit(GIFT_DOT)]).toEqual([false, true]);
  const key = `saveKey_searchTreasure_${UserObj.ins.playerInfo.personId}`;
  // Opening the panel has stored the mark, which ends in the day of the month.
  expect(LocalStorage.getItem(key)).toMatch(/^5_\d+$/);
  await buy(10078, 1);
  await game.run('time +1d');
  await game.pass(DOT_MS);
  // The new day lights the search again, while the pack bought before it keeps its dot out.
  expect([isLit(SEARCH_DOT), isLit(GIFT_DOT)]).toEqual([true, false]);
  // The player has opened it in another window first.
  LocalStorage.setItem(key, `5_${new Date(ToolKit.getServerTimeMS()).getDate()}`);
  SearchTreasureModel.ins.checkRedPoint();
  expect(isLit(SEARCH_DOT)).toBe(false);
});
