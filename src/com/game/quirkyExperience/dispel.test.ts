/*
 * Plays the dispel event in a simulated game and checks it from the outside, by taps, screen
 * texts, notices and sent messages, and from the inside, by the values of its models. Each test
 * starts its own game, so none builds on what another left behind.
 */
import { atEvent, isRed } from 'com/game/activity/testEvents';
import { RankType } from 'com/game/rank/constant/RankType';
import { ServerOpenCfgObj } from 'com/game/serverOpen/model/ServerOpenCfgObj';
import { CM_OpenActivity } from 'com/zkProtocol/activity';
import { SM_EvilMonsterUpdate } from 'com/zkProtocol/evilmonsterdispel';
import { timer } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { eliteId } from 'world/features/elitemonster/content';
import { QuirkyMissionControl } from './control/QuirkyMissionControl';
import { QuirkyExperienceModel } from './model/QuirkyExperienceModel';
import { QuirkyGiftPackageModel } from './model/QuirkyGiftPackageModel';

const [DISPEL, REFRESHED] = [30072, 1003117];
const PANEL = 'QuirkyExperienceMainPanel';

it('sends an idle elite against a monster for score; the elite is back the next day', async () => {
  const { game, tap, text, buy } = await atEvent(DISPEL, PANEL);
  await buy(10032, 1);
  // Pack 1 has just been bought and comes after pack 2 in spite of its lower index, because sold
  // out packs go last.
  expect(QuirkyGiftPackageModel.ins.GetQuirkyGiftPackageAndSort().map(({ data }) => data.index)).toEqual([2, 1]);
  expect([isRed(DISPEL), text()]).toEqual([false, expect.stringContaining('[Get elites]')]);
  game.player.state.elites.levels[eliteId(1)] = 2;
  await game.run('time +1m');
  expect(isRed(DISPEL)).toBe(true);
  const scores = [eliteId(1), eliteId(2), 7].map((id) => QuirkyExperienceModel.ins.getEliteScore(id));
  // The first elite was raised to level 2, and the level counts in the score. The pair [0, 0] is
  // what getEliteScore gives when it finds no base score.
  expect(scores).toEqual([
    [8, 13],
    [8, 12],
    [0, 0],
  ]);

  await tap('Send elite', 1);
  expect(onScreen('QuirkyRewardPanel').text).toContain('Score +10');
  expect([isRed(DISPEL), text()]).toEqual([false, expect.stringMatching(/Score: 10[^]*\(Dispelled\)/)]);
  await game.run('time +1d');
  expect(isRed(DISPEL)).toBe(true);
});

it('sorts its missions by their state, and lights its button for one that is done', async () => {
  const { tap, buy, finishTasks } = await atEvent(DISPEL, PANEL);
  await buy(10032, 1);
  await finishTasks();
  await tap('Tasks');
  await tap('Claim', 0);
  const missions = QuirkyMissionControl.ins.GetTaskAndSortDatas().map(({ data }) => data.cfg?.sort);
  // All missions are done and the first is then claimed, so 1 moves behind 2 and 3. The button
  // stays lit for the two that can still be claimed.
  expect([missions, isRed(DISPEL)]).toEqual([[2, 3, 1], true]);
  await tap('Claim all');
  expect(isRed(DISPEL)).toBe(false);
});

it('tells of a refresh once, and not when the answer is late', async () => {
  const { game, tap } = await atEvent(DISPEL, PANEL);
  await tap('Refresh');
  await game.receive(SM_EvilMonsterUpdate);
  // The time is set by hand as if a refresh had just been asked for. After 3000 ms the wait is
  // over, since the handler wants less than 3000, so the second update brings no notice.
  QuirkyExperienceModel.ins.refreshEvilTime = timer.currTimer;
  await game.pass(3000);
  await game.receive(SM_EvilMonsterUpdate);
  expect(game.notices).toEqual([REFRESHED]);
  expect(QuirkyExperienceModel.ins.monsterInfoMap.size).toBe(3);
});

it('asks for its five activities when it first opens during play', async () => {
  const game = await play('level 14', `event ${DISPEL}`);
  game.sent(CM_OpenActivity);
  await game.run('level 15');
  await game.pass(1000);
  // The ids come in the order in which Object.values gives them from DispelActivity.
  expect(game.sent(CM_OpenActivity).map(({ activityId }) => activityId)).toEqual([10030, 10031, 10032, 10033, 10034]);
});

it('ranks across servers when its run says so, although it was asked before the run was known', async () => {
  const game = await play('level 15');
  const model = QuirkyExperienceModel.ins;
  // This early question must not settle the type. If the fallback were stored, the last check of
  // this test would still find it.
  expect(model.rankType).toBe(RankType.EVIL_MONSTER_SCORE);
  const runs = ServerOpenCfgObj.ins;
  // The real method is taken before the spy replaces it; calling it by name inside the mock would
  // call the mock again without end.
  const rowOf = runs.GetActivityInfoById.bind(runs);
  vi.spyOn(runs, 'GetActivityInfoById').mockImplementation((id) => {
    const row = rowOf(id);
    // The row is copied, so the shared config stays as it was, and a run without a row still
    // counts as unknown.
    return row && { ...row, syncMainGroup: 1 };
  });
  await game.run(`event ${DISPEL}`);
  expect(model.rankType).toBe(RankType.EVIL_MONSTER_SCORE_SERVER);
});
