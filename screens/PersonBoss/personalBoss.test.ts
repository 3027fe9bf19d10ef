/*
 * Plays the personal boss through its page and its messages. The first two tests go by way of real
 * taps and count diamonds on the server's player; the last one feeds server messages straight to
 * the client and checks the model and what the panel leaves undone.
 */
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { PersonBossModel } from 'com/game/PersonBoss/model/PersonBossModel';
import { CM_PersonalBossSweep, SM_PersonalBossDetail, SM_PersonalBossReward } from 'com/zkProtocol/personalboss';
import { finishFight, leaveResult } from 'screens/battle/testFights';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { countOf } from 'world/features/bag/server';
import { BOSS_FUNCTION } from 'world/features/PersonBoss/content';

/**
 * Used as the highest map passed, which is the one that can be swept.
 */
const FIRST_MAP = 30029001;

it('returns to the page after a win; the first sweep is free, the second asks for 20, and none follows', async () => {
  const game = await play('level 20', { language: 'en' });
  expect(BadgeMgr.ins.getStateByBadgeName(BadgeEnum.PERSON_INFO)).toBe(true);
  await game.open(BOSS_FUNCTION);
  await game.tap('Challenge');
  expect(await finishFight(game)).toBe('won');
  await leaveResult(game);

  // Counted before the first sweep, so that a total difference of 20 after both proves the first
  // one free.
  const diamonds = countOf(game.player, 1);
  await game.tap('Sweep');
  await finishFight(game);
  await leaveResult(game);
  await game.tap('Sweep');
  expect(game.texts().join()).toContain('Sweep once for 20 diamonds?');
  // The second tap has opened the question but sent nothing: the single request is that of the
  // free sweep.
  expect(game.sent(CM_PersonalBossSweep)).toHaveLength(1);
  await game.tap('Confirm');
  expect(countOf(game.player, 1)).toBe(diamonds - 20);
  expect(onScreen('PersonBossPagePanel').text).toContain('(Sweep)');
  await game.run('time +1d');
  // A new day brings back both sweeps.
  expect(PersonBossModel.ins.getSweepTime()).toBe(2);
});

// Runs once for each card. Two sweeps are already used, so the one that follows is the third, at
// 50.
it.each([302, 303])('gives the buyer of card %i his third sweep', async (card) => {
  const game = await play('level 20', `recharge ${card}`, { language: 'en' });
  // Writes to the server's state directly to spare the fights; the reload makes the client take it
  // over.
  Object.assign(game.player.state.personalBoss, { passed: FIRST_MAP, sweeps: 2 });
  await game.reload();
  await game.open(BOSS_FUNCTION);
  const diamonds = countOf(game.player, 1);
  await game.tap('Sweep');
  await game.tap('Confirm');
  expect(countOf(game.player, 1)).toBe(diamonds - 50);
});

it('counts the sweeps of a card, asks for no price that the map lacks, and shows only rewards of type 1', async () => {
  const game = await play('level 20');
  const model = PersonBossModel.ins;
  // With one privileged sweep used and no card, one sweep is left and it is still free.
  await game.receive(SM_PersonalBossDetail, { passMaxMapId: FIRST_MAP, privilegeUseTime: 1 });
  expect([model.getSweepTime(), model.isSweepFree()]).toEqual([1, true]);
  // Pretends that a card has 5 days left, which raises the count from 1 to 2. The mock stays in
  // force for the steps below.
  vi.spyOn(GiftBagModel.ins, 'getMonthRemainDay').mockReturnValue(5);
  expect(model.getSweepTime()).toBe(2);

  await game.receive(SM_PersonalBossDetail, {
    passMaxMapId: FIRST_MAP,
    sweepTimes: 3,
    challengeMaxMapId: FIRST_MAP + 1,
  });
  expect(PersonBossControl.ins.checkPersonInfoRed()).toBe(false);
  // A copy, because game.opened may grow; comparing it with itself would prove nothing.
  const shown = [...game.opened];
  PersonBossControl.ins.openSweepPanel(MapresourceCfgObj.ins.getMapById(FIRST_MAP));
  await game.receive(SM_PersonalBossReward, { type: 0 });
  // Gives a pop-up that comes late the time to appear before its absence is checked.
  await game.pass(400);
  expect(game.sent(CM_PersonalBossSweep)).toEqual([]);
  expect(game.opened).toEqual(shown);
  expect(game.texts().join()).not.toContain('扫荡一次');
});
