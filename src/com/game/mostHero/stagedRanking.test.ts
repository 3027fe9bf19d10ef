/*
 * Plays the event in the running game, moving its clock to pass from the first stage to the
 * second. The cases cover the change of stage, its red dots, the overall ranking and the loading
 * of ranking pages.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { atEvent } from 'com/game/activity/testEvents';
import { isRed } from 'com/game/guard/testGuards';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { CM_PlayerRank, PlayerRankVo, SM_PlayerRank } from 'com/zkProtocol/rank';
import { onScreen } from 'screens/kit/testBoard';
import { expect, it, vi } from 'vitest';
import { make } from 'world/game/make';
import { MostHeroControl } from './control/MostHeroControl';

/**
 * These are resource ids; the type of a stage is another number, such as 10062 for FINAL.
 */
const [BEST_HERO, HEATS, FINAL] = [31101, 1006101, 1006201];
const PANEL = 'MostHeroMainView';

it('moves on to the second stage and its tasks on day 5', async () => {
  const { game, tap, text, finishTasks, buy } = await atEvent(BEST_HERO, PANEL);
  const { cfg } = MostHeroControl.ins;
  const dots = () => [isRed(ReddotConst.MostHero_Task), isRed(ReddotConst.MostHero_Gifg)];
  await finishTasks();
  await buy(10061, 1);
  // The finished tasks still have rewards to collect, while the purchase has put out the gift dot.
  // Two days later both are reversed, because the dots then belong to the new stage.
  expect([cfg.noOpen(FINAL), cfg.isStop(HEATS), dots()]).toEqual([true, false, [true, false]]);
  await game.run('time +2d');
  expect([cfg.noOpen(FINAL), cfg.isStop(HEATS), dots()]).toEqual([false, true, [false, true]]);
  expect(text()).toMatch(/Heats \| Over[^]*Final \| Running/);
  await tap('Tasks');
  expect(text()).toMatch(/Open 3 chests.*0\/3/);
});

it('learns the type of a stage when the server tells of it', async () => {
  const { game } = await atEvent(BEST_HERO, PANEL);
  const { model } = MostHeroControl.ins;
  const type = vi.spyOn(ActivityModel.ins, 'getActIdByActResId').mockReturnValue(-1);
  model.updateCurrActId(FINAL);
  expect(model.currActType).toBe(-1);
  type.mockRestore();
  // The model was given FINAL with type -1. Comparing only the stage id would take the real type
  // for no change and keep -1.
  await game.run('time +2d');
  expect([model.currActId, model.currActType]).toEqual([FINAL, 10062]);
});

it('counts a stage in the overall ranking only from its beginning on', async () => {
  const { game, tap } = await atEvent(BEST_HERO, PANEL);
  const best = async () => {
    await tap('Overall');
    return onScreen(PANEL).rows[0].value;
  };
  const heats = await best();
  await game.run('time +2d');
  expect([heats, await best()]).toEqual(['60', '120']);
});

it('extends a ranking with no rank twice, and shows names as they are', async () => {
  const { game, tap } = await atEvent(BEST_HERO, PANEL);
  const { madeUp } = game.world.game.players;
  madeUp.at(-1)!.state.name = '<b>x</b>';
  await tap('Overall');
  expect(game.texts(PANEL)).toContain('<b>x</b>');
  await tap('More');
  // Rows without a rank are dropped before the comparison.
  const ranks = onScreen(PANEL).rows.flatMap(({ rank }) => rank || []);
  expect(ranks).toEqual(madeUp.slice(0, 40).map((_, i) => i + 1));
  // The second request starts at rank 20, which is already held. Its row must be overwritten, not
  // added, for the ranks to run from 1 to 40 without a double.
  expect(game.sent(CM_PlayerRank)).toMatchObject([
    { begin: 1, end: 20 },
    { begin: 20, end: 40 },
  ]);
});

it('starts a ranking with a later page, and asks for nothing below the deepest rank', async () => {
  const { game } = await atEvent(BEST_HERO, PANEL);
  const { model } = MostHeroControl.ins;
  // No earlier page is held, so the places before rank 99 are gaps, and only the one row may be
  // counted.
  await game.receive(SM_PlayerRank, {
    rankType: 42,
    begin: 99,
    end: 100,
    rankList: [make(PlayerRankVo, { rank: 99 })],
  });
  // The next page would begin at 100, but its end is cut to the deepest rank, which leaves nothing
  // to ask for.
  model.getNextRankByType(42);
  await game.settle();
  expect([model.getRankInfoByType(42).length, model.hasNexRank(42), game.sent(CM_PlayerRank)]).toEqual([1, false, []]);
});
