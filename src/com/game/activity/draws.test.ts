import { PlatformWechat } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { BoneTreasureModel } from 'com/game/boneTreasure/model/BoneTreasureModel';
import { ShakeEggControl } from 'com/game/commonActivity/ShakeEggControl';
import { FlyItemControl } from 'com/game/f1/effect/FlyItemControl';
import { GlazedPagodaModel } from 'com/game/glazedPagoda/model/GlazedPagodaModel';
import { GlazedPagodaRechargeTaskModel } from 'com/game/glazedPagoda/model/GlazedPagodaRechargeTaskModel';
import { isRed as isLit } from 'com/game/guard/testGuards';
import { KelderChallengeControl } from 'com/game/kelderChallenge/KelderChallengeControl';
import { LotteryProtocol } from 'com/game/lottery/protocol/LotteryProtocol';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { GoodLuckFloorVO, SM_GoodLuckUpdate } from 'com/zkProtocol/goodluck';
import { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { BaseTaskVO, SM_UpdateTasks } from 'com/zkProtocol/modeltask';
import { SM_NewDezarSignInfo } from 'com/zkProtocol/newwuhunsign';
import { SM_TreasureEvaluationLottery } from 'com/zkProtocol/treasureevaluation';
import { Handler } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { play, quiet } from 'tests/play';
import { describe, expect, it, vi } from 'vitest';
import { refusals } from 'world/features/activities/content';
import { prizeId } from 'world/features/activities/rows';
import { countOf } from 'world/features/bag/server';
import { SHOVEL } from 'world/features/boneTreasure/content';
import { PASS_PRODUCT, PRISM } from 'world/features/glazedPagoda/content';
import { count } from 'world/features/task/server';
import { make } from 'world/game/make';
import { atEvent, isHidden, LAST_DAY } from './testEvents';

const [BONES, PAGODA, PAGODA_DRAW, EGGS, WEEKEND, GADGET_DRAW] = [31296, 31300, 31302, 31257, 31281, 31288];
const EGG_DRAW = 31259;
const REWARD_POP_UP = 'TreasureBoxRewardPanel';
const [DIAMONDS, COINS] = [1, 2];

const atPagoda = (...commands: string[]) => atEvent(PAGODA, 'GlazedPagodaMainPanel', ...commands);
const results = (...ids: number[]) => new Map(ids.map((id, i) => [i + 1, id]));

describe.each([
  [BONES, BONES, 'BoneTreasureMainPanel', 'BoneTreasureLotteryResultPanel', SHOVEL, BoneTreasureModel],
  [PAGODA, PAGODA_DRAW, 'GlazedPagodaMainPanel', 'CommonLotteryResultPanel', PRISM, GlazedPagodaModel],
])('the draw of event %i', (event, functionId, panel, resultPanel, ticket, Model) => {
  it.each(['before', 'after'])(
    'shows once, in its result screen alone, when the answer comes %s the screen asks',
    async (when) => {
      const { game, rest } = await atEvent(event, panel, `addItem ${ticket} 10`);
      const [done, opened] = [vi.fn(), game.opened.length];
      Model.ins.setDelayHandler(Handler.create(null, done));
      LotteryProtocol.ins.sendCM_LotteryDraw(functionId, true);
      if (when === 'before') await rest();
      expect(game.isOpen(resultPanel)).toBe(false);
      Model.ins.showReward();
      await rest();
      expect(onScreen(resultPanel).text.match(/×/g)).toHaveLength(10);
      Model.ins.showReward();
      await rest();
      expect(game.opened.slice(opened)).toEqual([expect.stringContaining(resultPanel)]);
      expect(done).toHaveBeenCalledOnce();
    },
  );

  it('shows no draw the prize of another one after a second tap on a slow link', async () => {
    const { game, tap } = await atEvent(event, panel, `addItem ${ticket} 10`);
    game.world.game.trouble.delayMs = 1000;
    for (const label of ['Draw 1', 'Draw 1']) await tap(label);
    await game.pass(2000);
    expect([game.isOpen(resultPanel), game.isOpen(REWARD_POP_UP)]).toEqual([true, true]);
    onScreen(resultPanel).close();
    await tap('Draw 1');
    expect(game.isOpen(resultPanel)).toBe(false);
    await game.pass(1000);
    expect(game.isOpen(resultPanel)).toBe(true);
  });

  it('does so, too, for a screen that asks for the result before it holds the reward back', async () => {
    const { game } = await atEvent(event, panel, `addItem ${ticket} 10`);
    game.world.game.trouble.delayMs = 1000;
    const draw = async () => {
      Model.ins.showReward();
      Model.ins.setDelayHandler();
      LotteryProtocol.ins.sendCM_LotteryDraw(functionId, false);
      await game.pass(100);
    };
    for (let taps = 0; taps < 3; taps++) await draw();
    await game.pass(2000);
    onScreen(resultPanel).close();
    await draw();
    expect(game.isOpen(resultPanel)).toBe(false);
    await game.pass(1000);
    expect(game.isOpen(resultPanel)).toBe(true);
  });

  it('waits for the end of its animation, also after a draw without an answer', async () => {
    const { game, rest } = await atEvent(event, panel, `addItem ${ticket} 10`);
    for (const isSilent of [true, false]) {
      game.world.game.trouble.isSilent = isSilent;
      Model.ins.setDelayHandler();
      LotteryProtocol.ins.sendCM_LotteryDraw(functionId, false);
      await rest();
      expect(game.isOpen(resultPanel)).toBe(false);
      Model.ins.showReward();
      await rest();
    }
    expect(game.isOpen(resultPanel)).toBe(true);
  });

  it('is refused without a ticket, and swallows no later reward', async () => {
    const { game, tap } = await atEvent(event, panel);
    await tap('Draw 1');
    expect(game.notices).toHaveLength(1);
    expect([game.isOpen(resultPanel), Model.ins.isCanShowReward]).toEqual([false, false]);
    await tap('Packs');
    await tap('Free');
    expect(game.isOpen(REWARD_POP_UP)).toBe(true);
    expect(isLit(event === BONES ? ReddotConst.BONE_TREASURE_LOTTERY : ReddotConst.GLAZED_PAGODA_LOTTERY)).toBe(true);
  });
});

it("keeps each draw's choice to skip its animation over a reload; only the pagoda skips at first", async () => {
  const game = await play();
  const skips = () => [BoneTreasureModel.ins.getSkipTick(), GlazedPagodaModel.ins.getSkipTick()];
  expect(skips()).toEqual([false, true]);
  BoneTreasureModel.ins.setSkipTick(true);
  GlazedPagodaModel.ins.setSkipTick(false);
  await game.reload();
  expect(skips()).toEqual([true, false]);
});

describe('the pagoda', () => {
  const [STAGED, PLAIN] = [prizeId(PAGODA_DRAW, 1), prizeId(PAGODA_DRAW, 4)];

  it.each([
    ['stages in order', '[31300011,31300012]', [STAGED, PLAIN, STAGED, STAGED], '10111×10 2×500 10111×20'],
    ['an unknown stage', '[7,31300012]', [STAGED, STAGED], '10111×20'],
    ['no list of stages', '[', [STAGED, PLAIN], '2×500'],
    ['an entry without a row', '[]', [7, PLAIN], '2×500'],
  ])('shows what it can of a draw with %s', async (_, stages, entries, shown) => {
    const { game } = await atPagoda();
    const errors = quiet();
    GlazedPagodaModel.ins.showReward();
    const paramMap = new Map([['STAGE_DRAW_RESULT', stages]]);
    await game.receive(SM_LotteryDraw, { functionId: PAGODA_DRAW, resultMap: results(...entries), paramMap });
    expect(onScreen('CommonLotteryResultPanel').text.split('\n')[1]).toBe(shown);
    expect(errors).toHaveBeenCalledOnce();
  });

  it('pays the reached days of its pass, and their second line once that is bought', async () => {
    const { game, tap } = await atPagoda();
    // Another activity's pass has other rows, and no say in the dot.
    await game.receive(SM_NewDezarSignInfo, { activityId: 1, curDay: 0 });
    expect(isLit(ReddotConst.GLAZED_PODAGO_WARORDER)).toBe(true);
    await tap('Pass');
    await tap('Claim', 'Day 1');
    expect([countOf(game.player, PRISM), isLit(ReddotConst.GLAZED_PODAGO_WARORDER)]).toEqual([3, false]);
    await game.run(`recharge ${PASS_PRODUCT}`);
    expect(isLit(ReddotConst.GLAZED_PODAGO_WARORDER)).toBe(true);
    const before = countOf(game.player, DIAMONDS);
    await tap('Claim', 'Day 2');
    expect([countOf(game.player, DIAMONDS) - before, countOf(game.player, PRISM)]).toEqual([300, 3]);
  });

  it('shows the next stage of recharge tasks only when the first is paid for', async () => {
    const { game } = await atPagoda();
    const shown = () => GlazedPagodaRechargeTaskModel.ins.getTaskAndSortDatas(31306).map(({ sortW }) => sortW);
    expect([shown(), isLit(ReddotConst.GLAZED_PAGODA_DEZAR_INTRO)]).toEqual([[2, 2], false]);
    await game.run(`recharge ${PASS_PRODUCT}`);
    expect([shown(), isLit(ReddotConst.GLAZED_PODAGO_RECHARGE_TASK)]).toEqual([[3, 3, 2], true]);
  });

  it('lets a task of the climb be done again, and sells for the points of its draws', async () => {
    const { game, tap, rest } = await atPagoda(`addItem ${PRISM} 10`);
    await tap('Draw 10');
    expect(isLit(ReddotConst.GLAZED_PAGODA_LOTTERY)).toBe(true);
    await tap('Buy', 'Diamonds');
    expect(isLit(ReddotConst.GLAZED_PAGODA_LOTTERY)).toBe(false);
    count(game.player, 'OPEN_BOX', 6);
    await rest();
    await tap('Climb');
    await tap('Claim', 'Open 3 chests');
    await tap('Claim', 'Open 3 chests');
    expect(isLit(ReddotConst.GLAZED_PAGODA_HIGH)).toBe(true);
    await tap('Claim', 'Reach 10 points');
    expect(isLit(ReddotConst.GLAZED_PAGODA_HIGH)).toBe(false);
  });
});

it('empties the egg pool in ten shakes, each shown once, and refuses the next', async () => {
  const { game, tap, text, buy } = await atEvent(EGGS, 'ShakeEggMainView', 'addItem 1 100');
  expect(isLit(ReddotConst.SHAKE_EGG)).toBe(false);
  await buy(10243, 1, 2, 2);
  await tap('Contents');
  expect(onScreen('LotteryContentShowPanel').rows.map(({ value }) => value)).toEqual([
    '10.0%',
    '20.0%',
    '30.0%',
    '40.0%',
  ]);
  for (let shake = 0; shake < 10; shake++) {
    expect(isLit(ReddotConst.SHAKE_EGG)).toBe(true);
    await tap('Draw 1');
    onScreen('ShakeEggRewardPop').tap('OK');
  }
  expect(game.opened.filter((name) => name.includes('ShakeEggRewardPop'))).toHaveLength(10);
  expect([isLit(ReddotConst.SHAKE_EGG), ShakeEggControl.ins.model.noGoldAndSilver()]).toEqual([false, true]);
  expect(text()).toContain('Bronze eggs: 0');
  await tap('Draw 1');
  expect(game.notices.at(-1)).toBe(refusals.poolIsEmpty);

  await game.run(LAST_DAY);
  await game.pass(10);
  expect(isHidden(EGGS)).toBe(false);
  game.player.state.beatenBosses[10241] = [1, 2, 3];
  await game.run('time +1h');
  await game.pass(10);
  expect(isHidden(EGGS)).toBe(true);
});

it('takes no shake that its screen did not ask for, and flies the waiting items one by one', async () => {
  const { game } = await atEvent(EGGS, 'ShakeEggMainView');
  const control = ShakeEggControl.ins;
  await game.receive(SM_LotteryDraw, { functionId: EGG_DRAW, resultMap: results(prizeId(EGG_DRAW, 1)) });
  expect([control.model.rewards, game.isOpen('ShakeEggRewardPop')]).toEqual([[], false]);

  const flown = vi.spyOn(FlyItemControl.ins, 'FlyItem').mockImplementation(() => {});
  control.model.tempPkg = [DIAMONDS, COINS];
  control.flyItem(true);
  await game.pass(150);
  expect(flown.mock.calls).toEqual([[DIAMONDS]]);
  await game.pass(300);
  // The timer has ended with the list.
  control.model.tempPkg.push(DIAMONDS);
  await game.pass(300);
  expect(flown.mock.calls).toEqual([[DIAMONDS], [COINS]]);
});

it('draws for gadgets, free once a day, and has a dot for that and for the video of the day', async () => {
  const game = await play('level 20', { language: 'en' });
  expect(isLit(ReddotConst.HIDEWEAPON_LOTTERY)).toBe(true);
  await game.open(GADGET_DRAW);
  await game.tap('Free');
  expect(onScreen('HiddenWeaponLotteryRewardPanel').text).toContain('×');
  expect(isLit(ReddotConst.HIDEWEAPON_LOTTERY)).toBe(false);
  await game.run('time +7d');
  expect(isLit(ReddotConst.HIDEWEAPON_LOTTERY)).toBe(true);
});

it('gives a prize for each of three weekend videos, and keeps the button until the tiers are claimed', async () => {
  const { game, tap, text } = await atEvent(WEEKEND, 'WeekendWealPanel', LAST_DAY);
  vi.spyOn(PlatformWechat.ins, 'playAdVideo').mockImplementation((done) => done?.());
  const state = () => [isLit(ReddotConst.WEEKENDWEAL), isLit(ReddotConst.WEEKENDWEAL_REW), isHidden(WEEKEND)];
  expect(state()).toEqual([true, false, false]);
  for (const left of [3, 2, 1]) {
    await tap(`Watch and draw (${left})`);
    game.screen(REWARD_POP_UP).close();
    await game.pass(7000);
  }
  expect(game.opened.filter((name) => name.includes(REWARD_POP_UP))).toHaveLength(3);
  expect(text()).toContain('(Watch and draw (0))');
  await tap('Claim', 'Draws: 1');
  expect(state()).toEqual([false, true, false]);
  await tap('Claim', 'Draws: 3');
  expect(state()).toEqual([false, false, true]);
});

it('takes stray messages and opens empty screens while none of these events runs', async () => {
  const game = await play('level 15', 'event 31227 31225 31218', { language: 'en' });
  BoneTreasureModel.ins;
  GlazedPagodaModel.ins;
  await game.run(`addItem ${COINS} 1`, `addItem ${PRISM} 1`);
  await game.receive(SM_LotteryDraw, { functionId: EGG_DRAW, resultMap: results(1) });
  await game.receive(SM_GoodLuckUpdate, { floor: 2, floorInfo: new GoodLuckFloorVO() });
  await game.receive(SM_TreasureEvaluationLottery, { luckyValue: 1, normalRewardId: 1 });
  for (const moduleId of [5, 6])
    await game.receive(SM_UpdateTasks, { moduleId, tasks: [make(BaseTaskVO, { id: 1, taskStatus: 2 })] });
  const screens = [
    'boneTreasure.view.BoneTreasureMainPanel',
    'commonActivity.shakeEgg.ShakeEggMainView',
    'glazedPagoda.GlazedPagodaMainPanel',
    'godOfCooker.view.GodOfCookerLotteryMainView',
    'mostHero.view.MostHeroMainView',
    'quirkyExperience.view.QuirkyExperienceMainPanel',
    'treasure.SearchTreasureMainPanel',
    'weekendweal.WeekendWealPanel',
  ];
  for (const name of screens) {
    UIManager.ins.openModuleByName(`sub.${name}`);
    await game.settle();
    expect([name, onScreen(name).rows]).toEqual([name, []]);
  }
  // The college's own row of bosses always runs.
  KelderChallengeControl.ins.openView();
  await game.settle();
  expect(onScreen('KelderMainView').tap('Desires').rows).toEqual([]);
});
