/*
 * Checks the copies in two ways: a pass and its sweeps played through the screens, and the grading
 * table with the round messages asked directly.
 */
import { CopyEvaluationCfgObj } from 'com/game/fightCopy/model/CopyEvaluationCfgObj';
import { KillCityModel } from 'com/game/fightCopy/model/copyModels';
import { FightCopyModel } from 'com/game/fightCopy/model/FightCopyModel';
import { SM_ChangeProgressOrRound } from 'com/zkProtocol/world';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { BLOOD_TOWN_FUNCTION, Copy } from 'world/features/fightCopy/content';
import { NO_SWEEP_LEFT } from 'world/features/PersonBoss/content';

it('shows the old and the new grade of a better pass, and refuses the third sweep', async () => {
  const game = await play('everything', { language: 'en' });
  // The stored grade is changed on the world's side, so the client learns of it only by
  // reconnecting. The 3 is what the result panel later shows as A.
  game.player.state.copies.grades[30045001] = 3;
  await game.reconnect();
  await game.open(BLOOD_TOWN_FUNCTION);
  await game.tap('Enter');
  await game.until(() => game.isOpen('CopyResultPanel'));
  expect(onScreen('CopyResultPanel').text).toMatch(/^Victory\nRedleaf Town\nBest so far: A\nThis time: SS\n.*2×300/);
  await game.tap('OK');
  expect([FightCopyModel.ins.bloodPassMap, FightCopyModel.ins.killPassMap]).toEqual([1, 0]);
  for (let sweeps = 0; sweeps < 2; sweeps++) {
    await game.tap('Sweep');
    await game.tap('OK');
  }
  await game.tap('Sweep');
  // The refusal comes as a notice and no reward panel opens, and the count below stays at 2.
  expect([game.notices.at(-1), game.isOpen('CopySweepRewardPanel')]).toEqual([NO_SWEEP_LEFT, false]);
  expect(onScreen('FightCopyEnterPanel').text).toContain('Grade SS. Swept today: 2');
});

it('grades a figure, and tells a new round from progress', async () => {
  const game = await play();
  const table = CopyEvaluationCfgObj.ins;
  // Gives the rows the limits 10, 20, 30 and so on. Then 5 reaches none and gets grade 2, 25
  // passes two and gets 4, and 30 meets the third exactly and gets 5.
  for (const [i, row] of table.getEvaluationByType(Copy.KILL_CITY).entries()) row.killnum = 10 * (i + 1);
  const grades = (measure: string, ...values: number[]) =>
    values.map((value) => table.getLevelByTime(Copy.KILL_CITY, measure, value));
  // For time less is better, and the limit itself still counts: 21 gives 2, but 20 gives 3.
  expect(grades('passtime', 21, 20, 3, 2)).toEqual([2, 3, 4, 5]);
  expect(grades('killnum', 5, 25, 30)).toEqual([2, 4, 5]);
  expect([...grades('luck', 1), table.getLevelByTime(99, 'passtime', 1)]).toEqual([6, 0]);

  // Both messages name round 1. Only the first is a new round; the second merely moves the
  // progress, so the flag must fall back to false.
  for (const [currProgress, roundIsNew] of [
    [1, true],
    [2, false],
  ] as const) {
    await game.receive(SM_ChangeProgressOrRound, { currRound: 1, currProgress });
    expect(KillCityModel.ins).toMatchObject({ curProgress: currProgress, roundIsNew });
  }
});
