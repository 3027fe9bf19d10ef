import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BagControl } from 'com/game/bag/control/BagControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { IMP, tapOn } from 'com/game/guard/testGuards';
import { LotteryProtocol } from 'com/game/lottery/protocol/LotteryProtocol';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { CM_PlayerRank } from 'com/zkProtocol/rank';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { ownIds } from 'world/content/declare';
import { count } from 'world/features/task/server';
import { GUARD_EVENT_FUNCTION, POST_ITEM, Turnplate } from './constants';

const [EVENT, WHEEL] = ['GuardActivityMainPanel', 'GuardTurnplateActPanel'];
const COINS = 2;
const wheelId = ownIds(Turnplate.FUNCTION);

async function isLit(game: Play, badge: keyof typeof BadgeEnum): Promise<boolean> {
  await game.pass(400);
  return BadgeMgr.ins.getStateByBadgeName(BadgeEnum[badge]);
}

async function atEvent(...commands: string[]) {
  const game = await play('level 13', ...commands, { language: 'en' });
  await game.open(GUARD_EVENT_FUNCTION);
  return game;
}

it('has a posted guard earn, and points at the income at once, then after three days', async () => {
  const game = await atEvent(`addItem ${IMP} 1`);
  const dot = () => isLit(game, 'GUARD_ACTIVITY_DISPATCH');
  expect(await dot()).toBe(true);
  await tapOn(game, EVENT, 'Send');
  await tapOn(game, 'GuardDispatchSelectGuardPanel', 'Choose');
  expect(await dot()).toBe(false);

  await game.pass(121_000);
  expect(onScreen(EVENT).text).toContain('Income: 2');
  expect(await dot()).toBe(true);
  const coins = BagModel.ins.getItemNumByModelId(COINS);
  await tapOn(game, EVENT, 'Collect');
  expect([await dot(), BagModel.ins.getItemNumByModelId(COINS) - coins]).toEqual([false, 2]);

  await game.run('time +71h');
  expect(await dot()).toBe(false);
  await game.run('time +25h');
  expect([await dot(), GuardModel.ins.dsipatchReward]).toEqual([true, 4 * 24 * 60]);
  await tapOn(game, EVENT, 'Collect');
  expect(await dot()).toBe(false);

  await tapOn(game, EVENT, 'Rank');
  expect(game.sent(CM_PlayerRank)).toMatchObject([{ rankType: 28, begin: 1, end: 22 }]);
  expect(onScreen(EVENT).rows[0]).toMatchObject({ rank: 1, name: game.player.state.name });
});

it("shows the event's dots on its button", async () => {
  const game = await play('level 13', `addItem ${IMP} 1`);
  await game.pass(400);
  expect(GameMenuModel.ins.getIsRed(GUARD_EVENT_FUNCTION)).toBe(true);
});

it('lights the dot for the next post and for a map that the bag pays for', async () => {
  const game = await atEvent();
  const dotWith = async (medals: number) => {
    await game.run(`addItem ${POST_ITEM} ${medals}`);
    return isLit(game, 'GUARD_ACTIVITY_DISPATCH');
  };
  expect(await dotWith(1)).toBe(true);
  await tapOn(game, EVENT, 'Unlock', 'Post 2');
  expect([await dotWith(1), await dotWith(4)]).toEqual([false, true]);
  for (const post of ['Post 3', 'Post 4']) await tapOn(game, EVENT, 'Unlock', post);
  expect([await dotWith(4), await dotWith(1)]).toEqual([false, true]);
  await tapOn(game, EVENT, 'Unlock', 'Deep Woods');
  expect([GuardModel.ins.canDispatchNum, GuardModel.ins.isDaspatchTypeUnlock(2)]).toEqual([5, true]);
});

it('follows tasks, tickets and the free pack with its dots, and holds the reward of a draw back', async () => {
  const game = await atEvent();
  const dots = async () => [
    await isLit(game, 'GUARD_ACTIVITY_TARGET'),
    await isLit(game, 'GUARD_ACTIVITY_ACCUMULATE'),
    await isLit(game, 'GUARD_ACTIVITY_RAFFLE'),
    await isLit(game, 'GUARD_ACTIVITY_GIFT'),
  ];
  expect(await dots()).toEqual([false, false, false, true]);
  await game.run(`addItem ${IMP} 1`);
  count(game.player, 'RECHARGE', 6);
  await game.pass(1500);
  expect(await dots()).toEqual([true, true, false, true]);
  for (const label of ['Tasks', 'Claim']) await tapOn(game, EVENT, label);
  expect(await dots()).toEqual([false, true, true, true]);

  const popUp = vi.spyOn(BagControl.ins, 'openRewardItemsPanel');
  for (const label of ['Draw', 'Draw 1']) await tapOn(game, EVENT, label);
  expect(popUp).not.toHaveBeenCalled();
  await game.pass(700);
  expect(popUp).toHaveBeenCalledOnce();
  expect(await dots()).toEqual([false, true, false, true]);
});

it.each([
  ['together, after their animations', 2000, [2]],
  ['as they come, once the screen has closed', 120, [1, 1]],
  ['also when the screen closes between them', 400, [1, 1]],
])('shows the rewards of two quick draws on a slow link %s', async (_, closesAfter, itemsOfPopUps) => {
  const game = await play('level 13', 'everything', `event ${Turnplate.FUNCTION}`, { language: 'en' });
  await game.open(Turnplate.FUNCTION);
  await tapOn(game, WHEEL, 'Draw');
  const popUp = vi.spyOn(BagControl.ins, 'openRewardItemsPanel');
  game.world.game.trouble.delayMs = 300;
  onScreen(WHEEL).tap('Draw 1');
  await game.pass(100);
  onScreen(WHEEL).tap('Draw 1');
  await game.pass(closesAfter - 100);
  onScreen(WHEEL).close();
  await game.pass(4000);
  expect(popUp.mock.calls.map(([items]) => items.length)).toEqual(itemsOfPopUps);
});

it('asks for the pick of the turnplate, and closes its button with the last draw of the last day', async () => {
  const game = await play('level 13', `event ${Turnplate.FUNCTION}`, 'time +4d', { language: 'en' });
  const dot = () => isLit(game, 'GUARD_TURNPLATE_ACT');
  const isHidden = () => GameMenuType.ins.getBtnState(Turnplate.FUNCTION);
  await game.open(Turnplate.FUNCTION);
  expect([await dot(), await isLit(game, 'GUARD_TURNPLATE_GIFT')]).toEqual([true, true]);
  LotteryProtocol.ins.sendCM_LotteryDrawSelfPick(Turnplate.DRAW_FUNCTION, wheelId(11));
  expect(await dot()).toBe(false);

  count(game.player, 'OPEN_BOX', 20);
  count(game.player, 'SELL', 5);
  expect(await isLit(game, 'GUARD_TURNPLATE_TASK')).toBe(true);
  for (const label of ['Tasks', 'Claim all', 'Shop', 'Buy']) await tapOn(game, WHEEL, label);
  expect([await dot(), isHidden()]).toEqual([true, false]);

  const popUp = vi.spyOn(BagControl.ins, 'openRewardItemsPanel');
  for (const label of ['Draw', 'Draw 10']) await tapOn(game, WHEEL, label);
  expect([isHidden(), popUp.mock.calls.length]).toEqual([true, 0]);
  onScreen(WHEEL).close();
  await game.pass(700);
  expect([await dot(), popUp.mock.calls.length]).toEqual([false, 1]);
});
