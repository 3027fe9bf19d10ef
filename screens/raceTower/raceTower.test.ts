/*
 * Plays the guard tower through its screens against a test world, checking messages sent, red
 * dots, sweep counts and prices. The first test moves the clock on from a fixed Monday, so its
 * steps build on one another and can't be reordered. The second buys sweeps until the day's limit
 * stops it.
 */
import { RaceTowerModel } from 'com/game/raceTower/model/RaceTowerModel';
import { RaceTowerProtocol } from 'com/game/raceTower/model/RaceTowerProtocol';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { CM_BuyRaceTowerSweepTime, CM_ChallengeRaceTower } from 'com/zkProtocol/racetower';
import { finishFight } from 'screens/battle/testFights';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { countOf } from 'world/features/bag/server';
import { RACE_CLOSED, RACE_FUNCTION } from 'world/features/raceTower/content';

/**
 * Noon leaves room on both sides of midnight, so a day later is plainly Tuesday, when race 2
 * opens.
 */
const MONDAY = '2026-06-08T12:00+08:00';
/**
 * Gives the races, out of 1 to 4, whose dot of this kind is lit.
 */
const lit = (leaf: string) => [1, 2, 3, 4].filter((race) => ReddotControl.ins.GetValue(`RaceTower|${leaf}${race}`));

it('refuses a race until its weekday, then fights it with its guards, sweeps, and gets the sweep back', async () => {
  const game = await play('everything', { language: 'en', at: MONDAY });
  const model = RaceTowerModel.ins;
  expect([model.getOpenRace(), lit('Challenge')]).toEqual([1, [1]]);
  // Sent straight through the protocol, because the screen would keep the button of a closed race
  // disabled.
  RaceTowerProtocol.ins.reqChallengeRaceTower(2, 1, new Map());
  await game.settle();
  expect(game.notices).toContain(RACE_CLOSED);

  await game.run('time +1d');
  expect(lit('Challenge')).toEqual([2]);
  await game.open(RACE_FUNCTION);
  // Opening the screen shows the tab of race 2, which marks it as seen and puts out its dot.
  expect(lit('Challenge')).toEqual([]);
  await game.tap('Challenge');
  expect(game.sent(CM_ChallengeRaceTower).at(-1)?.guardMap.size).toBe(model.getHeroAryByCamp(2).length);
  expect(await finishFight(game, 'sub.raceTower.view.RaceTowerWinPanel')).toBe('won');
  await game.tap('OK');
  onScreen('RaceTowerMainPanel').tap('Sweep');
  await game.settle();
  expect(model.getHasNum()).toBe(1);
  await game.run('time +1h');
  // The used sweep is back after an hour, and a time of 0 means that no further one is being
  // counted down.
  expect([model.getHasNum(), model.getTime()]).toEqual([2, 0]);
  await game.reload();
  expect(ReddotControl.ins.GetValue('RaceTower|Saodang2')).toBe(1);
});

it('sells three sweeps a day, the later ones at the last price', async () => {
  const game = await play('level 5', { language: 'en' });
  const diamonds = countOf(game.player, 1);
  await game.open(RACE_FUNCTION);
  // Each entry is the price and the purchases left before buying. The last price repeats, so the
  // three cost 20 + 40 + 40 = 100 diamonds.
  for (const [price, left] of [
    [20, 3],
    [40, 2],
    [40, 1],
  ]) {
    await game.tap('Buy');
    expect(game.texts().join()).toContain(`for ${price} diamonds?\nLeft today: ${left}`);
    await game.tap('OK');
  }
  await game.tap('Buy');
  expect(game.texts().join()).toContain('You can buy no more today');
  // The fourth tap on Buy must send nothing and cost nothing: three messages, 100 diamonds.
  expect([game.sent(CM_BuyRaceTowerSweepTime).length, countOf(game.player, 1)]).toEqual([3, diamonds - 100]);
});
