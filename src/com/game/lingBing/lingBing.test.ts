import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import {
  CM_LingBingFindPlayer,
  SM_LingBingFindPlayer,
  SM_LingBingSettleAlertWin,
  SM_LingBingStateChange,
  SM_PersonalRankPanel,
} from 'com/zkProtocol/lingbing';
import { LingBingPlayerRankInfoVO } from 'com/zkProtocol/rank';
import { tapOn } from 'screens/arena/testSteps';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, test, vi } from 'vitest';
import { make, toLong } from 'world/game/make';
import { LingBingModel } from './model/LingBingModel';

const ICE = 31226;
const MAIN = 'LingBingMainPanel';
const model = () => LingBingModel.ins;
const isLit = () => BadgeMgr.ins.getStateByBadgeName(415);
let game: Play;

beforeEach(async () => {
  game = await play('everything', 'alliance', `event ${ICE}`, { language: 'en' });
});

async function endPhases(count: number) {
  for (let i = 0; i < count; i++) await game.run('phase ice 0');
}

test('the start is announced in the chat, by the strip and by a notice', async () => {
  const lines = () => ChatModel.getChannelMsgList(5).map(({ content }) => content);
  const notices = vi.spyOn(NoticeModel.ins, 'addToGeneral');
  await endPhases(4);
  await game.run('phase ice 605');
  await game.pass(8000);
  expect([lines(), model().timeVisible]).toEqual([['The Ice Trial begins in 10 min'], false]);
  await game.pass(530_000);
  await game.pass(62_000);
  expect([lines().length, model().timeVisible]).toEqual([3, true]);
  expect(notices.mock.calls.map(([text]) => text)).toEqual(['Begins in 30s', 'Begins in 10s']);
  await game.pass(11_000);
  expect([model().isOpenLingBing(), model().timeVisible]).toEqual([true, false]);
});

test('an event that takes its place ends the countdowns', async () => {
  expect(model().isOpenLingBing()).toBe(true);
  await game.run('event 31272');
  expect(model().isCanEnterLingBing()).toBe(false);
});

test('three stages with a challenge, a loot and a reward end in one settlement', async () => {
  await game.open(ICE);
  await tapOn(game, MAIN, 'Fight boss');
  await tapOn(game, 'LingBingBossSuccessPanel', 'OK');
  expect([model().isOkChallenge(), model().isOkLook(), isLit()]).toEqual([false, true, true]);

  const score = model().getScore();
  await tapOn(game, MAIN, 'Find');
  expect(game.sent(CM_LingBingFindPlayer)).toMatchObject([{ index: 0, direction: 2 }]);
  await tapOn(game, MAIN, 'Loot', model().getPlayerRankList()[model().findIndex - 1].name);
  await tapOn(game, 'LingBingSuccessPanel', 'OK');
  expect(model().getScore()).toBeGreaterThan(score);

  await tapOn(game, MAIN, 'Rewards');
  while (model().checkRewardRed())
    await tapOn(
      game,
      MAIN,
      'Claim',
      onScreen(MAIN).rows.findIndex(({ button }) => button && button.enabled),
    );
  expect(isLit()).toBe(false);
  await endPhases(1);
  expect([model().stageLeft.stage, isLit()]).toEqual([2, true]);
  await tapOn(game, MAIN, 'Records');
  expect([onScreen(MAIN).rows.length, isLit()]).toEqual([2, false]);

  await endPhases(2);
  await game.until(() => game.isOpen('LingBingEndPanel'));
  await tapOn(game, 'LingBingEndPanel', 'OK');
  await game.reload();
  await game.open(ICE);
  expect(game.isOpen('LingBingEndPanel')).toBe(false);
});

test('the search for a target begins again after the last one', async () => {
  await game.open(ICE);
  await tapOn(game, MAIN, 'Find');
  const first = model().findIndex;
  model().findIndex = model().getPlayerRankList().length;
  await tapOn(game, MAIN, 'Find');
  expect(model().findIndex).toBe(first);
});

test('a settlement needs the main screen, and state 0 changes only the start', async () => {
  await game.receive(SM_LingBingSettleAlertWin, {});
  await game.receive(SM_LingBingStateChange, { state: 0, startTime: toLong(5) });
  expect([game.isOpen('LingBingEndPanel'), model().getState(), model().getStarTime()]).toEqual([false, 2, 5]);
  expect(model().stageLeft.stage).toBe(3);
});

test('pages may come in any order: their gaps are skipped, and only the first page clears the list', async () => {
  const page = (begin: number, ...names: string[]) => ({
    begin,
    playerRankInfoVOS: names.map((name) => make(LingBingPlayerRankInfoVO, { name })),
  });
  const places = () =>
    model()
      .getRecordRankListNoUser()
      .map(({ rank, name }) => `${rank} ${name}`);
  await game.receive(SM_LingBingFindPlayer, page(4, 'd'));
  expect(places()).toEqual(['0 d']);
  await game.receive(SM_PersonalRankPanel, page(11, 'k', 'l'));
  expect(places()).toEqual(['4 d', '11 k', '12 l']);
  await game.receive(SM_PersonalRankPanel, page(1, 'a'));
  expect(places()).toEqual(['1 a']);
  expect(model().getPlayerRankUser()).toMatchObject({ name: game.player.state.name, allianceName: 'Sunrise' });
});
