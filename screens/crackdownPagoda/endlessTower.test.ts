/*
 * Plays the tower's screens against the test game: three wins in a row, the next day's restart, a
 * broken link, unknown trophies and two wins in succession. The tests tap the English labels and
 * compare what is on screen with PagodaModel, from which the screens draw. Most steps depend on
 * the ones before them, so their order within a test matters.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { PagodaModel } from 'com/game/crackdownPagoda/model/PagodaModel';
import { SM_EndlessTowerEndChallenge, TrophyEntryVO } from 'com/zkProtocol/endlesstower';
import { finishFight, leaveResult } from 'screens/battle/testFights';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { items } from 'world/features/bag/goods';
import { shownItems } from 'world/features/bag/server';
import { TOWER_FUNCTION } from 'world/features/crackdownPagoda/content';
import { make } from 'world/game/make';

const isLit = () => BadgeMgr.ins.getStateByBadgeName(BadgeEnum.Pagoda);

it('offers trophies at the third win, and starts anew with its dot on the next day', async () => {
  const game = await play('everything', { language: 'en' });
  const model = PagodaModel.ins;
  await game.open(TOWER_FUNCTION);
  expect(isLit()).toBe(true);
  // The pick panel must be closed before each of the three fights; the check after the loop finds
  // it open, with three trophies to choose from.
  for (let wins = 0; wins < 3; wins++) {
    expect(game.isOpen('PagodaChooseAttrPanel')).toBe(false);
    await game.tap('Challenge');
    await finishFight(game);
    await leaveResult(game);
  }
  expect(isLit()).toBe(false);
  expect(onScreen('PagodaChooseAttrPanel').rows).toHaveLength(3);
  await game.tap('Take');
  expect([game.isOpen('PagodaChooseAttrPanel'), model.attrArray.length]).toEqual([false, 1]);

  await game.run('time +1d');
  await game.until(isLit);
  // The new day puts the current layer back to 1 and empties the trophies, while the best layer
  // stays at 3.
  expect([model.curLayer, model.bestLayer, model.attrArray]).toEqual([1, 3, []]);
  await game.tap('Sweep');
  onScreen('PagodaChooseAttrPanel').tap('Give up');
  // Give up asks first: the pick is still there until OK is tapped.
  expect(model.remainTime).toBe(1);
  await game.tap('OK');
  onScreen('CrackdownPagodaPanel').tap('Ranking');
  await game.settle();
  // The sweep covered layers 1 to 3, so layer 4 is next, and the pick that was given up left no
  // trophy.
  expect([model.curLayer, model.remainTime, model.attrArray]).toEqual([4, 0, []]);
  expect(onScreen('CrackdownPagodaPanel').rows.at(-1)).toMatchObject({ chosen: true, value: 'Tower 1-3' });
});

it('is back without a complaint when the link breaks under the screen of a win', async () => {
  const game = await play('everything', { language: 'en' });
  await game.open(TOWER_FUNCTION);
  await game.tap('Challenge');
  await finishFight(game);
  // The result has not been left here, so the link breaks while the win is still to be dismissed.
  await game.reconnect();
  await game.pass(1000);
  expect([game.isOpen('FightResultWinPanel'), game.isOpen('CrackdownPagodaPanel')]).toEqual([false, true]);
});

it('leaves out trophies that the client does not know', async () => {
  const game = await play('everything', { language: 'en' });
  const [known, unknown] = [1, 999].map((trophyId) => make(TrophyEntryVO, { trophyId, quality: 1, count: 1 }));
  // One pick left makes the tower offer the panel as it opens. The unknown trophy stands first in
  // the list, and only the known one may become a row.
  Object.assign(PagodaModel.ins, { remainTime: 1, chooseAttrArray: [unknown, known] });
  await game.open(TOWER_FUNCTION);
  expect(onScreen('PagodaChooseAttrPanel').rows).toHaveLength(1);
});

it('gives a second win to the screen that still shows the first', async () => {
  const game = await play('level 7', { language: 'en' });
  // Each number serves as best layer and as item count, so the checks below tell which of the two
  // messages is on show.
  for (const count of [11, 22]) {
    await game.receive(SM_EndlessTowerEndChallenge, { bestLayer: count, rewardItems: shownItems([items(2, count)]) });
  }
  expect(game.screen('FightResultWinPanel')).toMatchObject({ itemInfos: [{ item: { num: 22 } }] });
  expect(PagodaModel.ins.bestLayer).toBe(22);
});
