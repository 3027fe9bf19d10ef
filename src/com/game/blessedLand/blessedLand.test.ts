/*
 * Plays the territories through their screens and compares what is shown with the models. Each
 * test starts from a rich account with the main board open, and most send workers through the same
 * helper. Game time is moved by hand, so gathering, delayed answers and the change of day need no
 * real waiting.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import { SM_BlessedLandAutoSetting } from 'com/zkProtocol/blessedland';
import { tapOn } from 'screens/arena/testSteps';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, test } from 'vitest';
import { boxTicket } from 'world/features/bag/content';
import { BlessedLandDelegateModel } from './model/BlessedLandDelegateModel';
import { BlessedLandModel } from './model/BlessedLandModel';

const MAIN = 'BlessedLandMainPanel';
const MANAGE = 'BlessedLandManagePanel';
const DETAIL = 'BlessedLandResourceDetailPanel';
const model = () => BlessedLandModel.ins;
let game: Play;

beforeEach(async () => {
  game = await play('everything', { language: 'en' });
  await game.open(30070);
});

/**
 * Opens the details of a spot from the main board and presses the button with the given label
 * there, so the main board has to be open.
 */
async function work(spot: number, label = 'Send') {
  await tapOn(game, MAIN, 'Look', spot);
  await tapOn(game, DETAIL, label);
}

test('workers gather at home and grab next door; an idle screen asks for nothing', async () => {
  const tickets = BagModel.ins.getItemNumByModelId(boxTicket);
  await work(0);
  await tapOn(game, MAIN, 'Search');
  const { name } = onScreen('BlessedLandSearchPanel').rows[2];
  await tapOn(game, 'BlessedLandSearchPanel', 'Visit', name);
  expect([game.isOpen('BlessedLandSearchPanel'), onScreen(MAIN).shown.title]).toEqual([false, name]);
  await work(0);
  expect(model().hasWorkerInOhterLand(model().blessedLandWentInfo?.account ?? '')).toBe(true);
  // One worker went out at home and one next door, which uses up both.
  expect([model().idleNum, model().checkRed()]).toEqual([0, false]);

  // Reading the list here discards the earlier requests, so the check below covers only the 15
  // idle seconds.
  game.sent();
  await game.pass(15_000);
  expect(game.sent().filter((name) => name.includes('BlessedLand'))).toEqual([]);
  await game.until(() => model().idleNum === 2);
  await tapOn(game, MAIN, 'Records');
  expect(onScreen('BlessedLandRecordPanel').text).toMatch(new RegExp(`${name}.*Victory`));
  await tapOn(game, MAIN, 'Home');
  await tapOn(game, MAIN, 'Claim');
  expect(game.opened.at(-1)).toMatch(/Reward/);
  expect([model().isOtherPlayer, BagModel.ins.getItemNumByModelId(boxTicket)]).toEqual([false, tickets + 20]);
});

test('a visit that is answered after the board has closed does not wait for the next opening', async () => {
  await tapOn(game, MAIN, 'Search');
  // The answer takes 500 ms, so it arrives after the board has been closed in the next steps.
  game.world.game.trouble.delayMs = 500;
  onScreen('BlessedLandSearchPanel').tap('Visit', 2);
  game.screen(MAIN).close();
  await game.pass(1000);
  await game.open(30070);
  expect([game.isOpen('BlessedLandSearchPanel'), model().isOtherPlayer]).toEqual([false, false]);
});

test('a rich spot counts only while nobody works on it', async () => {
  await work(3);
  expect(model().hasHighResource()).toBe(false);
  await work(3, 'Recall');
  // Recalling waits for a confirmation: one worker is still out until OK is tapped.
  expect(model().idleNum).toBe(1);
  await game.tap('OK');
  expect([model().hasHighResource(), model().idleNum]).toEqual([true, 2]);
});

test('an open spot offers work again once the workers have returned', async () => {
  await work(3);
  await tapOn(game, MAIN, 'Look', 3);
  expect(game.texts(DETAIL)).toContain('Recall');
  await game.until(() => model().idleNum === 2);
  // The detail panel was left open, so it has to change its button by itself when the work ends.
  expect(game.texts(DETAIL)).toContain('Send');
});

test('the dot for hiring goes out with the last price, and that of the video for the day', async () => {
  await tapOn(game, MAIN, 'Workers');
  // The loop ends when no further price is left; by then the two workers have become seven.
  while (model().checkHireRed()) await tapOn(game, MANAGE, 'Hire');
  expect([model().idleNum, model().hirePrice, model().checkVideoRed()]).toEqual([7, null, false]);
  await game.run('time +1d');
  expect(model().checkVideoRed()).toBe(true);
});

test('automatic dispatch sends workers to the ticked kinds', async () => {
  await tapOn(game, MAIN, 'Workers');
  await tapOn(game, MANAGE, 'Off', 2);
  // The kind is ticked before the main switch is turned on, and one worker then leaves for kind 1.
  await tapOn(game, MANAGE, 'Off', 'Automatic dispatch');
  await game.pass(2000);
  expect(model().blessedLandWorker?.workers.map(({ configId }) => configId)).toEqual([1]);
});

test('the settings that go out are the ticked ones above 0', async () => {
  const auto = BlessedLandDelegateModel.ins;
  await game.receive(SM_BlessedLandAutoSetting, {
    state: 0,
    autoSettings: new Map([
      [1, 2],
      [2, 2],
      [3, 2],
    ]),
  });
  auto.initTosInfo();
  auto.setCurrSettings(1, 0);
  auto.setSettingId('2');
  auto.setCurrSettings(4, 1);
  // Kind 1 drops out with its 0, kind 2 because it is unticked, and kind 4 because it was never
  // ticked, which leaves only kind 3 with 2.
  expect([auto.autoState, [...auto.getTosInfo()]]).toEqual([2, [[3, 2]]]);
});
