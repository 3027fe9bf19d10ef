/*
 * Plays the alliance training through its screens and compares the model, the badges and the shown
 * texts. Each test starts its own game with the main screen open, so none depends on what another
 * has spent or claimed.
 */
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { CM_AllianceTrainingRank } from 'com/zkProtocol/alliancetraining';
import { expectBackHome, tapOn } from 'screens/arena/testSteps';
import { amount } from 'screens/kit';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, test } from 'vitest';
import { AllianceExerciseControl } from './control/AllianceExerciseControl';
import { AllianceExerciseModel } from './model/AllianceExerciseModel';

const MAIN = 'AllianceExerciseReachRewardPanel';
const model = () => AllianceExerciseModel.ins;
const litBadges = () => [409, 410, 411].filter((badge) => BadgeMgr.ins.getStateByBadgeName(badge));
let game: Play;

beforeEach(async () => {
  game = await play('everything', 'alliance', { language: 'en' });
  AllianceExerciseControl.ins.openAchieveRewardPanel();
  await game.settle();
});

test('the boss loses health, a layer is added, and both rewards are claimed', async () => {
  // Read before the fight, because the model's value drops by the damage once the fight is over.
  const health = model().info?.remainHp.toNumber() ?? 0;
  await tapOn(game, MAIN, 'Challenge');
  let strip = '';
  // Reads the strip again on each pass until the win panel opens, so the last text from the fight
  // is what remains to compare.
  await game.until(() => {
    if (!game.isOpen('AllianceWinPanel')) strip = onScreen('AllianceExerciseTopHpView').text;
    return game.isOpen('AllianceWinPanel');
  });
  expect(strip).toMatch(new RegExp(`${health - model().totalDamage}/.*\nDamage: ${amount(model().totalDamage)}`));
  await tapOn(game, 'AllianceWinPanel', 'OK');
  await expectBackHome(game);
  expect(model().info?.remainHp.toNumber()).toBe(health - model().totalDamage);
  // challengeTime counts what is left: 3 before the fight, 2 after it. Badge 409 was lit already
  // and 410 and 411 join it; below, Add puts out 409, Collect 410 and the claim 411.
  expect([model().challengeTime, litBadges()]).toEqual([2, [409, 410, 411]]);

  await tapOn(game, MAIN, 'Add');
  expect([model().buffLayer, litBadges()]).toEqual([1, [410, 411]]);
  await tapOn(game, MAIN, 'Collect');
  expect(litBadges()).toEqual([411]);
  await tapOn(game, MAIN, 'Claim', 'Damage 100');
  expect(litBadges()).toEqual([]);
  await tapOn(game, MAIN, 'Ranking');
  expect(game.sent(CM_AllianceTrainingRank)).toMatchObject([{ begin: 1, end: 100 }]);
  expect(onScreen('AllianceExerciseRankPanel').text).toContain(game.player.state.name);
});

test('a layer of the buff that has ended makes room for another one', async () => {
  await tapOn(game, MAIN, 'Add');
  expect(onScreen(MAIN).text).toMatch(/Buff 1.5 .*\(Add\)/);
  // 602 seconds outlast the layer, so the count falls from 1 to 0 and the button changes from
  // round brackets, not available, to square ones.
  await game.pass(602_000);
  expect(onScreen(MAIN).text).toMatch(/Buff 0.5 .*\[Add\]/);
});

test('a cut link ends the fight, which counts', async () => {
  await tapOn(game, MAIN, 'Challenge');
  await game.cut();
  await game.reconnect();
  expect([model().challengeTime, game.isOpen('AllianceExerciseTopHpView')]).toEqual([2, false]);
  await expectBackHome(game);
});

test('after the season the dot is out and nothing can be challenged', async () => {
  expect(litBadges()).toEqual([409]);
  await game.run('phase training');
  await game.pass(7000);
  expect([model().actState, litBadges()]).toEqual([0, []]);
  expect(onScreen(MAIN).text).toMatch(/The training is over.*\(Add\).*\(Challenge\)/s);
});

test('without an info no challenge is used and no dot is lit', () => {
  // Leaves the getters with nothing to read, so they must fall back to a full 3 challenges and to
  // boss 1.
  model().clearInfo();
  expect(model()).toMatchObject({ challengeTime: 3, bossId: 1, actState: 0, stopTimeBuff: 0 });
  expect(litBadges()).toEqual([]);
});
