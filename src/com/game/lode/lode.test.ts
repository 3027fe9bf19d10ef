import { BadgeMgr } from 'com/badge/BadgeMgr';
import { LodeBaseVo, SM_AvengeBattleResult, SM_LodeChange, SM_LodePageInfo } from 'com/zkProtocol/lode';
import { tapOn } from 'screens/arena/testSteps';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { expect, test, vi } from 'vitest';
import { countOf } from 'world/features/bag/server';
import { make } from 'world/game/make';
import { LodeCfgObj } from './model/LodeCfgObj';
import { LodeModel } from './model/LodeModel';

const MAIN = 'LodeMainPanel';
const TIPS = 'LodeItemTipsPanel';
const ORE = 11;
const model = () => LodeModel.ins;

async function openMines(): Promise<Play> {
  const game = await play('everything', { language: 'en' });
  await game.open(30051);
  return game;
}

test('a mine is occupied, robbed, avenged and gathered', async () => {
  const game = await openMines();
  const ore = countOf(game.player, ORE);
  await tapOn(game, MAIN, 'Search');
  expect(model().getSingleLodeTempInfo()?.name).toBe('Copper Mine');
  await tapOn(game, TIPS, 'Occupy');
  expect(model().getCurrentLodeArea()).toBe(1);

  await game.until(() => BadgeMgr.ins.getStateByBadgeName(104));
  expect(onScreen(MAIN).text).toMatch(/Log.?.?•/);
  await tapOn(game, MAIN, 'Log');
  await tapOn(game, 'LodeLogPanel', 'Robbed');
  expect(model().checkLogAllIsRed()).toBe(false);
  await tapOn(game, 'LodeLogPanel', 'Avenge');
  expect(onScreen('LodeFightWinPanel').text).toContain('Victory');
  await tapOn(game, 'LodeFightWinPanel', 'OK');

  await game.until(() => game.isOpen('LodeGatherPanel'));
  expect([model().coInfo?.resource, countOf(game.player, ORE)]).toEqual([80, ore + 100]);
});

test('each kind of fight ends in its own screen', async () => {
  const game = await openMines();
  async function expectEnd(screen: string, text: string) {
    expect(onScreen(screen).text).toContain(text);
    await tapOn(game, screen, 'OK');
  }
  await tapOn(game, MAIN, 'Targets');
  await tapOn(game, 'LodePlunderListPanel', 'Loot', 0);
  await expectEnd('LodeGatherPanel', 'Rewards');
  await tapOn(game, MAIN, 'Look', 'Silver Mine');
  await tapOn(game, TIPS, 'Occupy');
  await expectEnd('LodeGatherPanel', 'The mine is yours');
  await tapOn(game, MAIN, 'Deep Gorge');
  await tapOn(game, MAIN, 'Unlock');
  await expectEnd('LodeFightWinPanel', 'A new area is open');
  await tapOn(game, MAIN, 'Look', 2);
  await tapOn(game, TIPS, 'Loot');
  await expectEnd('LodeFightWinPanel', 'Defeat');
});

test('before any news no loot is red, and there is no own or searched mine', async () => {
  await play();
  model().updataAllRed();
  expect([model().checklootIsRed(), model().checklootNumberIsRed(), model().checkOwnerLodeVoIsRed()]).toEqual([
    false,
    false,
    false,
  ]);
  expect([model().getCurrentLodeArea(), model().getSingleLodeTempInfo()]).toEqual([null, null]);
  expect([0, 2, 9].map((bought) => LodeCfgObj.ins.getBuyExpCoinValueByCount(bought))).toEqual([10, 50, 50]);
});

test('a change drops the areas that it empties, and a second kind of revenge has its own number', async () => {
  const game = await play();
  const mines = (...ids: number[]) =>
    ids.map((uniqueId) => make(LodeBaseVo, { uniqueId, area: Math.floor(uniqueId / 10) }));
  await game.receive(SM_LodePageInfo, { lodeBaseList: mines(31, 51, 52) });
  await game.receive(SM_LodeChange, { type: 3, lodeBaseVos: mines(31, 51, 71) });
  expect(model().lodePageInfoObj).toEqual({ 5: { 52: expect.anything() } });
  expect(Object.keys(model().lodeInfoObj)).toHaveLength(3);

  const hear = vi.fn();
  model().on('BOSS_RESULT_INFO', null, hear);
  await game.receive(SM_AvengeBattleResult, { type: 2 });
  expect(hear).toHaveBeenCalledWith(expect.objectContaining({ type: 5 }));
});
