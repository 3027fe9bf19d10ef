/*
 * Plays the boss field through a simulated game: taps, server messages and passing time go in, and
 * open screens, sent messages and model state are compared. Several waiting times lie close around
 * the delays in ForestBossControl, so changing a delay there can break a test here.
 */
import { LoadingControl } from 'com/game/mapLoading/LoadingControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import * as wire from 'com/zkProtocol/neutral';
import { NeutralBossInfoVO } from 'com/zkProtocol/packet';
import { SM_MovePullBack } from 'com/zkProtocol/visible';
import type { ForestBossMainPanel } from 'screens/forestBoss/ForestBossMainPanel';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { cards, LIFELONG_CARD } from 'world/features/cards/content';
import { make, toLong } from 'world/game/make';
import { ForestBossControl } from './control/ForestBossControl';
import { ForestBossModel } from './model/ForestBossModel';
import { onField } from './testField';

const MAP = 'ForestBossMainPanel';
const isLoading = () => LoadingControl.ins.MainDungeonView?.isOpen ?? false;

it('enters from the list among three walkers, and switches lines without leaving', async () => {
  const game = await play('everything', { language: 'en' });
  ForestBossControl.ins.event('MAIN_OPEN_LINEVIEW');
  await game.settle();
  onScreen('ForestBossPrvLineBossView').tap('Follow', 'Toadstool King Lv.20');
  await game.settle();
  expect([1, 2].map((id) => ForestBossModel.ins.getAttention(id))).toEqual([false, true]);
  await game.tap('Enter');
  await game.pass(1200);
  // The first map keeps its loading view for 1500 ms after showing, so it is still up at 1200 and
  // gone at 1600.
  expect(isLoading()).toBe(true);
  await game.pass(400);
  expect(isLoading()).toBe(false);

  const { others } = game.screen<ForestBossMainPanel>(MAP);
  const first = [...others].map(([id, { x }]) => ({ id, x }));
  await game.pass(8000);
  expect(first.map(({ id, x }) => others.get(id)?.x !== x)).toEqual([true, true, true]);

  await game.tap('Lines');
  await game.tap('Secret');
  await game.tap('Enter');
  expect(game.isOpen(MAP)).toBe(false);
  await game.pass(1200);
  // The new map opens after 600 ms of loading and its loading view goes 500 ms later, 1100 in all
  // and so within the 1200. Three walkers are there again, none of them from the first line.
  expect([others.size, first.filter(({ id }) => others.has(id)), isLoading()]).toEqual([3, [], false]);
  expect(game.texts(MAP)).toContain('Ancient King[Lv.40]');
  expect(game.sent(wire.CM_NeutralMapEnterFinish).map(({ line }) => line)).toEqual([1, 9]);
  expect(game.sent(wire.CM_NeutralMapLeave)).toEqual([]);

  await game.tap('Leave');
  expect([game.sent(wire.CM_NeutralMapLeave).length, ForestBossModel.ins.otherPlayerList]).toEqual([1, []]);
});

it('walks to a boss and talks to him, unless the level is too low; a pull-back ends the walk', async () => {
  const game = await onField();
  const shown = vi.spyOn(ZkUtil, 'showMsg');
  await game.tap('Frost King[Lv.70]');
  await game.until(() => shown.mock.calls.length > 0);
  expect([shown.mock.calls[0][0], game.isOpen('NpcDialogPanel')]).toEqual([
    expect.stringMatching(/^Not yet.*70/),
    false,
  ]);

  await game.tap('Glade King[Lv.10]');
  // The hero is put at 900 during his walk. Three seconds later he still stands there and no
  // dialog has opened, so the old goal no longer pulls him.
  await game.receive(SM_MovePullBack, { id: toLong(game.player.state.id), x: 900 });
  await game.pass(3000);
  expect([game.screen<ForestBossMainPanel>(MAP).hero?.x, game.isOpen('NpcDialogPanel')]).toEqual([900, false]);

  await game.tap('Glade King[Lv.10]');
  await game.until(() => game.isOpen('NpcDialogPanel'));
  await game.tap('Challenge');
  expect(game.sent(wire.CM_NeutralBossEnter)).toMatchObject([{ lineId: 1, bossId: 1 }]);
});

it('asks nothing of a closed field, and keeps its line when an entry is refused', async () => {
  const game = await play('everything');
  await game.receive(wire.SM_NeutralBossInfo, { state: 1 });
  ForestBossControl.ins.enterMoveMap();
  await game.settle();
  expect([game.sent(), game.notices]).toEqual([[], [1006280]]);

  await game.receive(wire.SM_NeutralBossInfo, { state: 0 });
  ForestBossModel.ins.curLineId = 5;
  ForestBossControl.ins.enterMoveMap();
  await game.pass(9500);
  expect([isLoading(), game.isOpen(MAP)]).toEqual([true, false]);
  await game.pass(600);
  expect([isLoading(), ForestBossModel.ins.curLineId]).toEqual([false, 5]);
});

it('stays off the field after a kick in the middle of a switch', async () => {
  const game = await onField();
  // The switch plans a reopening 600 ms later. The kick comes before that and sets the line to -1,
  // so the map is still shut after 1500 ms.
  ForestBossControl.ins.protocol.reqNeutralMapEnter(2);
  await game.settle();
  await game.run('bosskick');
  await game.pass(1500);
  expect([game.isOpen(MAP), ForestBossModel.ins.curLineId]).toEqual([false, -1]);
  expect(game.sent()).not.toContain('CM_NeutralMapEnterFinish');
  expect(game.texts().join()).toContain('sent off the field');
});

it('proposes the highest boss that is back while kills are left, which a card adds to', async () => {
  const game = await play('everything');
  const model = ForestBossModel.ins;
  const neutralBossInfoVOS = [1, 2, 3].map((bossId) => make(NeutralBossInfoVO, { bossId, dead: bossId === 3 }));
  await game.receive(wire.SM_NeutralBossPanel, { neutralBossInfoVOS });
  // Notices for 3, 1, 4 and 2 are expected to leave 1 and 2, with the higher one proposed and the
  // red dot lit.
  for (const bossId of [3, 1, 4, 2]) await game.receive(wire.SM_NeutralBossReliveNotify, { bossId });
  const state = () => [model.totalTiredTimes, model.aliveBoosId, ReddotControl.ins.GetValue('FOREST_ICON')];
  expect([state(), model.aliveBoosIds]).toEqual([
    [3, 2, 1],
    [1, 2],
  ]);

  // Three kills use up the allowance of 3, so nothing is proposed and the dot goes out. The card
  // raises the allowance to 5, which leaves 2 kills and brings boss 2 back.
  game.player.state.field.killsToday = 3;
  await game.run('time +1s');
  expect(state()).toEqual([3, 0, 0]);
  await game.run(`recharge ${cards[LIFELONG_CARD].product}`, 'time +1s');
  expect(state()).toEqual([5, 2, 1]);
});

// Two rows lie just before and after 14:00, where double loot ends. The times carry their own
// offset, so the machine's time zone does not matter.
it.each([
  ['11:59:50', false],
  ['13:59:50', true],
  ['14:00:01', false],
  ['19:00:01', true],
])('at %s the loot is double: %s', async (time, isDouble) => {
  await play({ at: `2026-06-10T${time}+08:00` });
  expect(ForestBossModel.ins.getIsDouble()).toBe(isDouble);
});
