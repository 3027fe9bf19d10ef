/*
 * Tests the passes and multi-day events by playing them: score, logins and payments come from the
 * played server, and claims are made through the panels. The main concern is the red dots, which
 * must light when something can be claimed and go out once it is taken. Purse and bag are read
 * before and after, so a reward given twice would show in the difference. A few tests replace
 * config values or the run of an activity to reach cases that normal play does not.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { FiveDayBpModel } from 'com/game/fiveDayBp/model/FiveDayBpModel';
import { FiveDayRechargeControl } from 'com/game/fiveDayRecharge/control/FiveDayRechargeControl';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { SignWarorderController } from 'com/game/signWarorder/control/SignWarorderController';
import { SignWarorderModel } from 'com/game/signWarorder/model/SignWarorderModel';
import { ThirtyDaySignModel } from 'com/game/thirtyDaySign/model/ThirtyDaySignModel';
import { WarorderController } from 'com/game/warorder/control/WarorderController';
import { WarorderProtocol } from 'com/game/warorder/protocol/WarorderProtocol';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { SM_FiveDayBattlePassInfo } from 'com/zkProtocol/fivedaybattlepass';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { resourceIdOf } from 'world/features/activities/rows';
import { addScore } from 'world/features/activities/score';
import { boxTicket } from 'world/features/bag/content';
import { items } from 'world/features/bag/goods';
import { countOf, pay } from 'world/features/bag/server';
import { ESSENCE } from 'world/features/element/content';
import { make } from 'world/game/make';
import { type Player } from 'world/game/Player';
import { isBadgeOn, owned, playRich, purse } from '../gifts/testPlayer';

const pathIsRed = (path: string) => ReddotControl.ins.GetValue(path) > 0;
/**
 * Asks for row 1 of the activity, the first step of a pass.
 */
const claimRow = (activityId: number) => () => ActivityControl.ins.sendActivityReward(activityId, 1);

/** A button of the top row has two dots, that of its badge and that of its activity. They must agree. */
function buttonIsRed(functionId: number, path: string): boolean {
  // Checked at each reading, so dots that disagree fail the test at that moment and not only at
  // its end.
  expect(GameMenuModel.ins.getIsRed(functionId)).toBe(pathIsRed(path));
  return pathIsRed(path);
}

// One row for each pass, all run through the same steps. The sign-in pass has no reach entry,
// because the login itself already reaches its first day.
it.each([
  {
    name: 'battle pass',
    commands: [],
    reach: (player: Player) => addScore(player, 10038, 10),
    open: () => WarorderController.ins.openWarorder(),
    screen: 'WarorderMainPanel',
    product: 30075001,
    isRed: () => isBadgeOn(BadgeEnum.WARORDER_REWARD),
    claim: () => WarorderProtocol.ins.sendGainAllDivineFateScoreReward(10038),
    diamonds: 200,
  },
  {
    name: 'hunt pass',
    commands: ['event 31223'],
    // Takes away all of item 108 except 2: a player holding 100 would pay 98.
    reach: (player: Player) => pay(player, [items(108, countOf(player, 108) - 2)]),
    open: () => UIOperUtil.openUIByType(1223),
    screen: 'CommonWarorderPanel',
    product: 31223001,
    isRed: () => buttonIsRed(31223, ReddotConst.ALLIANCE_MASS_WARORDER),
    claim: claimRow(10160),
    diamonds: 100,
  },
  {
    name: 'sign-in pass',
    commands: [],
    open: () => SignWarorderController.ins.openSignWarorder(),
    screen: 'SignWarorderPanel',
    product: 31108001,
    isRed: () => buttonIsRed(31108, ReddotConst.SIGN_WARORDER_ICON),
    claim: claimRow(10070),
    diamonds: 100,
  },
])('lights the $name for the free line and again for the paid one, and gives each once', async (pass) => {
  const { game, tap } = await playRich(...pass.commands);
  pass.reach?.(game.player);
  pass.open();
  await game.pass(1500);
  // Read before the first claim, so the differences at the end cover the free and the paid line
  // together.
  const { gold, coin } = purse();
  expect(pass.isRed()).toBe(true);
  await tap(pass.screen, 'Claim');
  expect(pass.isRed()).toBe(false);
  await tap(pass.screen, RechargeModel.ins.getShowPriceById(pass.product));
  expect(pass.isRed()).toBe(true);
  await tap(pass.screen, 'Claim');
  // Everything is claimed by now, so this direct request must add nothing to the 500 coins and the
  // diamonds of the row.
  pass.claim();
  await game.settle();
  expect([pass.isRed(), purse().coin - coin, purse().gold - gold]).toEqual([false, 500, pass.diamonds]);
});

it('lights the gift page of the battle pass for its free pack and for money paid', async () => {
  const { game, tap } = await playRich();
  const pass = WarorderController.ins;
  pass.openWarorder();
  await game.settle();
  await tap('WarorderMainPanel', 'Packs');
  expect(pass.checkGiftRed()).toBe(true);
  await tap('WarorderMainPanel', 'Free');
  // The first payment does not yet reach an amount with a prize, so the page stays dark. The next
  // one does, and lights it.
  await game.run('recharge 10040202');
  expect([pass.checkGiftRed(), pass.isPayGift()]).toEqual([false, false]);
  await game.run('recharge 10040203');
  expect([pass.checkGiftRed(), pass.isPayGift()]).toEqual([true, true]);
  await tap('WarorderMainPanel', 'Claim');
  expect(pass.checkGiftRed()).toBe(false);
});

it('takes the first product that is named for the run of a pass', async () => {
  await playRich();
  // An entry joins the id of a run with a product. Both passes get two entries for their current
  // run, the first with the activity type as its product, so the result shows which entry was
  // taken.
  const entries = [10038, 10070].flatMap((type) => [`${resourceIdOf(type)}_${type}`, `${resourceIdOf(type)}_1`]);
  const products = () => [WarorderController.ins, SignWarorderModel.ins].map((pass) => pass.getUnlockRechargeId());
  const value = vi.spyOn(ConfigValueHelper, 'getArray').mockReturnValue(entries);
  expect(products()).toEqual([10038, 10070]);
  // This entry names run 1, which is not the current run of either pass, so both fall back to
  // product 0.
  value.mockReturnValue(['1_2']);
  expect(products()).toEqual([0, 0]);
});

it('names the first row of a pass that is not reached, and none at its end', async () => {
  const { game } = await playRich();
  const ahead = () => [WarorderController.ins, SignWarorderModel.ins].map((pass) => pass.getRewardRedId());
  // A new player has not reached row 1 of the battle pass, but the first login counts for the
  // sign-in pass, whose next row is 2.
  expect(ahead()).toEqual([1, 2]);
  // A score of 999 lies beyond the last row of both passes, and 0 then means that no row is ahead.
  for (const type of [10038, 10070]) addScore(game.player, type, 999);
  await game.settle();
  expect(ahead()).toEqual([0, 0]);
});

it('follows the sign-in pass from run to run', async () => {
  await playRich();
  // Run 1 has no reward to light. The real run comes second, which shows that the model follows
  // the switch.
  const lit = [1, resourceIdOf(10070)].map((run) => {
    ActivityModel.ins.updateActivityIds(10070, run);
    return SignWarorderModel.ins.checkRewardRed();
  });
  expect(lit).toEqual([false, true]);
});

it('gives a sign-in reward for each day with a login', async () => {
  const { game, tap } = await playRich('event 39000');
  // Day and row id are the same number here. The states read 3 for claimed, 2 for ready to claim
  // and 1 for ahead.
  const states = () => [1, 2, 3].map((day) => ThirtyDaySignModel.ins.getStateByDay(day, day));
  await game.open(39000);
  await tap('ThirtyDaySignMainPanel', 'Claim');
  expect([states(), pathIsRed(ReddotConst.THIRTY_SIGN_HW_REWARD)]).toEqual([[3, 1, 1], false]);
  // Two days go by with a single login, so day 2 opens and day 3 stays ahead.
  await game.run('time +2d');
  expect([states(), pathIsRed(ReddotConst.THIRTY_SIGN_HW_REWARD)]).toEqual([[3, 2, 1], true]);
});

it('gives the chosen big reward after five days of paying, and no other', async () => {
  const { game, tap } = await playRich('event 31224', 'recharge 301');
  const { model, protocol } = FiveDayRechargeControl.ins;
  // Day 1 is already paid by the starting command. Each round moves on a day and checks before
  // paying: the new day cannot be claimed, the day before can, and the big reward is not ready
  // until day 5 is paid as well.
  for (let day = 2; day <= 5; day++) {
    await game.run('time +1d');
    expect([
      model.index,
      model.CanGetIndexReward(day),
      model.CanGetIndexReward(day - 1),
      model.CanGetBigReward(),
    ]).toEqual([day, false, true, false]);
    await game.run('recharge 301');
  }
  await game.open(31224);
  await tap('FiveDayRechargePanel', 'Choose');
  // Nothing is picked in the dialog, so OK confirms the preselected first item.
  await tap('FiveDayRechargeSelectPanel', 'OK');
  const [tickets, { gold }] = [owned(boxTicket), purse()];
  await tap('FiveDayRechargePanel', 'Claim', 'Big reward');
  // Asks for the big reward a second time. The 300 tickets below are the sum of one big reward and
  // the claim that follows, with no change in diamonds.
  protocol.ReqGetBigReward();
  await tap('FiveDayRechargePanel', 'Claim', 1);
  expect([owned(boxTicket) - tickets, purse().gold - gold, model.gainRewardIndexList]).toEqual([300, 0, [1]]);
  expect(
    [ReddotConst.FIVE_DAY_RECHARGE_BIG_REWRAD_CANGET, ReddotConst.FIVE_DAY_RECHARGE_BIG_REWRAD_UNCHOOSE].map(pathIsRed),
  ).toEqual([false, false]);
});

it('has no day to claim before the server has told them, and filters the items of elements', async () => {
  const game = await play('level 20');
  const { model } = FiveDayRechargeControl.ins;
  // No event is running, so the model has no info. Its checks have to answer false instead of
  // failing.
  expect([model.IsGetIndexReward(1), model.CanGetIndexReward(1), model.CanGetBigReward()]).toEqual([
    false,
    false,
    false,
  ]);
  expect(model.GetFilterItems()).toEqual([]);
  await game.run(`addItem ${ESSENCE} 20`);
  // The filter drops whatever else the player carries. The items turn into their model ids when
  // converted to numbers.
  expect(model.GetFilterItems().map(Number)).toEqual([ESSENCE]);
});

it('lights each further tab of the five-day event until its rewards are taken', async () => {
  const { game, tap } = await playRich('event 31240');
  const screen = 'FiveDayWarorderMainPanel';
  const {
    FIVE_DAY_WARORDER_GIFT: packs,
    FIVE_DAY_WARORDER_GIFT_TASK: gifts,
    FIVE_DAY_WARORDER_TASK: tasks,
  } = BadgeEnum;
  // Keeps the order of this array, so the expected lists below always name packs, gifts and tasks
  // in that order.
  const lit = () => [packs, gifts, tasks].filter(isBadgeOn);
  await game.open(31240);
  // Both are lit by free rewards before anything has been paid or scored.
  expect(lit()).toEqual([packs, gifts]);
  await tap(screen, 'Packs');
  await tap(screen, 'Free');
  await tap(screen, 'Gifts');
  await tap(screen, 'Claim');
  expect(lit()).toEqual([]);

  await game.run('recharge 301');
  addScore(game.player, 10212, 10);
  await game.pass(500);
  // The payment fulfils a task on the gifts tab, and the 10 points light the other badge.
  expect(lit()).toEqual([gifts, tasks]);
  // The gifts tab is still in front, so this takes its rewards. The second Claim all belongs to
  // the tiers.
  await tap(screen, 'Claim all');
  await tap(screen, 'Tiers');
  await tap(screen, 'Claim all');
  expect(lit()).toEqual([]);
});

it('lights the dig pass for items, for each line that is open, and for extra score', async () => {
  const { game, tap } = await playRich('event 31240');
  const [screen, shovel] = ['FiveDayWarorderMainPanel', FiveDayBpModel.ins.activityItemId];
  const isRed = () => isBadgeOn(BadgeEnum.FIVE_DAY_WARORDER_BP);
  // Expects the dot to be lit before the first claim, and then takes levels 1 to 3 one at a time
  // by row name.
  const claimLevels = async () => {
    expect(isRed()).toBe(true);
    for (const level of [1, 2, 3]) await tap(screen, 'Claim', `Level ${level}`);
  };
  // Takes away the digging items the player starts with, because holding any would light the dot
  // from the beginning.
  pay(game.player, [items(shovel, owned(shovel))]);
  await game.open(31240);
  expect(isRed()).toBe(false);
  await game.run(`addItem ${shovel} 55`);
  expect(isRed()).toBe(true);
  await tap(screen, 'Dig 55');
  await claimLevels();
  // All open levels are taken, yet the dot stays lit for the 2 extra rewards that the surplus
  // score has earned.
  expect([isRed(), FiveDayBpModel.ins.checkBpExtraRewardNum()]).toEqual([true, 2]);
  await tap(screen, 'Extras');
  expect(isRed()).toBe(false);
  // Opening the elite line makes the same three levels claimable again, now for their second
  // prize.
  await tap(screen, 'Buy', 'Elite rewards');
  await claimLevels();
  expect(isRed()).toBe(false);
});

it('has no extra rewards in the dig pass without a step for them', async () => {
  await playRich();
  vi.spyOn(ConfigValueHelper, 'getArray').mockReturnValue([]);
  // Created after the config is replaced, so it cannot hold a step read earlier. With 500 extra
  // score and no step the count has to be 0.
  const model = new FiveDayBpModel();
  model.smFiveDayBattlePassInfo = make(SM_FiveDayBattlePassInfo, { extraScore: 500 });
  expect(model.checkBpExtraRewardNum()).toBe(0);
});
