import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { CelebrateOpenServerActivityControl } from 'com/game/celebrateOpenServerActivity/control/CelebrateOpenServerActivityControl';
import { GoalActivityControl } from 'com/game/goalActivity/control/GoalActivityControl';
import { GoalActivityModel } from 'com/game/goalActivity/model/GoalActivityModel';
import { LoopPartyModel } from 'com/game/loopParty/model/LoopPartyModel';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import { PuzzleGameModel } from 'com/game/puzzleGame/PuzzleGameModel';
import { PuzzleGameProtocol } from 'com/game/puzzleGame/PuzzleGameProtocol';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ServerOpenControl } from 'com/game/serverOpen/control/ServerOpenControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_OpenActivity } from 'com/zkProtocol/activity';
import { BaseTaskVO, SM_UpdateTasks } from 'com/zkProtocol/modeltask';
import { SM_PuzzleGameTaskInfo } from 'com/zkProtocol/puzzlegame';
import { onScreen } from 'screens/kit/testBoard';
import { play, quiet } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { refusals } from 'world/features/activities/content';
import { packId, taskId, tierId } from 'world/features/activities/rows';
import { countOf } from 'world/features/bag/server';
import { ticketId } from 'world/features/box/rules';
import { count } from 'world/features/task/server';
import { make } from 'world/game/make';
import { ActivityModel } from './model/ActivityModel';
import { atEvent, DOT_MS, isHidden, isRed, LAST_DAY } from './testEvents';

const [OPENING, CELEBRATION, GOALS, HIGH, TALENTS, PARTY, PUZZLE] = [30031, 30076, 31218, 31253, 30085, 30071, 31247];
const [DIAMONDS, COINS] = [1, 2];

const atCelebration = (...commands: string[]) => atEvent(CELEBRATION, 'CelebrateOpenServerActivityPanel', ...commands);

it('shows the events of the week with countdown and dot, and asks once to open each running activity', async () => {
  const game = await play('level 15', `event ${GOALS}`);
  await game.pass(DOT_MS);
  for (const event of [OPENING, CELEBRATION, GOALS]) {
    expect([event, UIOperUtil.checkOpen(event), isRed(event)]).toEqual([event, true, true]);
    expect(GameMenuModel.ins.getTimeLeft(event)).toBeGreaterThan(0);
  }
  expect(UIOperUtil.checkOpen(PUZZLE)).toBe(false);
  const asked = game.world.game.requests(CM_OpenActivity).map(({ activityId }) => activityId);
  expect(asked).toEqual([...new Set(asked)]);
  expect(asked).toEqual(expect.arrayContaining([10008, 10011, 10041, 10110]));
  expect(asked).not.toContain(10220);
  expect(ActivityModel.ins.getOpenTimes(10041)).toBe('1');
});

it.each([
  [[OPENING, CELEBRATION, 31296, 31239, 31101]],
  [[HIGH, PUZZLE, 31257, 31031, GOALS]],
  [[TALENTS, 31300, 31281, 30072]],
])('draws a dot on the buttons %j before any tap, each time they open and after a reload', async (events) => {
  const game = await play('level 15', 'event 31240 31224 31227 31225 31270');
  const lit = async () => {
    await game.pass(DOT_MS);
    return events.filter((event) => {
      // A button has one dot for its function and one for the paths of its activities.
      const button = TopMenu.ins.getBtn(event);
      return button?.tipGroup.visible || button?.reddot.imgReddot.visible;
    });
  };
  await game.run(`event ${events.join(' ')}`);
  expect(await lit()).toEqual(events);
  await game.run(`close ${events.join(' ')}`, `open ${events.join(' ')}`);
  expect(await lit()).toEqual(events);
  await game.reload();
  expect(await lit()).toEqual(events);
});

it('lights the dot of an event that begins while the row is folded', async () => {
  const game = await play('level 15');
  await game.pass(1000 * TopMenu.ins.autoCloseTime);
  expect(TopMenu.ins.isRightOpen).toBe(false);
  await game.run(`event ${HIGH}`);
  await game.pass(DOT_MS);
  expect(ReddotControl.ins.GetValue(ReddotConst.HIGH_ACTIVITY_MAIN)).toBeGreaterThan(0);
});

it('lights the dot of an event that opens later, and ends the one whose place it takes', async () => {
  const game = await play('level 15');
  await game.run(`event ${HIGH}`);
  await game.pass(DOT_MS);
  expect(ReddotControl.ins.GetValue(ReddotConst.HIGH_ACTIVITY_GIFT)).toBe(1);
  expect([UIOperUtil.checkOpen(OPENING), ActivityModel.ins.checkActIdOpen(10008)]).toEqual([false, false]);
});

it('turns a claimed task into score, which reaches a tier and pays for an exchange', async () => {
  const { game, tap, text, rest } = await atCelebration(`addItem ${ticketId} 3`);
  TreasureBoxControl.ins.openBox(3);
  await rest();
  await tap('Claim', 'Open 3 chests');
  expect(game.opened.filter((name) => name.includes('Reward'))).toHaveLength(1);
  expect(text()).toContain('[Exchange]• [Rewards]•');
  await tap('Exchange');
  expect(text()).not.toContain('[Exchange]•');
  await tap('Buy', 'Hammer Tickets');
  expect(text()).toContain('Points left: 0');
  const order = CelebrateOpenServerActivityControl.ins.getExChangeDatas().map(({ data }) => data.name);
  expect(order).toEqual(['Diamonds', 'Hammer Tickets']);
  await tap('Rewards');
  await tap('Claim', 0);
  expect(ActivityModel.ins.GetInfoDicByActivityId(10041)?.gainScoreRewardList).toEqual([tierId(10041, 1)]);
});

it('pays a task, a tier and a free pack once, and no exchange without its price', async () => {
  const { game, finishTasks, buy, rest } = await atCelebration();
  await finishTasks();
  const before = [countOf(game.player, COINS), countOf(game.player, DIAMONDS)];
  for (const _ of [1, 2]) {
    ServerOpenControl.ins.SendGetTaskReward(14, taskId(10042, 1));
    CelebrateOpenServerActivityControl.ins.protocol.reqGainActivityScoreReward(tierId(10041, 1));
  }
  await rest();
  await buy(10043, 1, 1);
  await buy(10041, 2);
  expect([countOf(game.player, COINS), countOf(game.player, DIAMONDS)]).toEqual([before[0] + 1800, before[1]]);
  expect(game.notices).toEqual([
    refusals.nothingToClaim,
    refusals.nothingToClaim,
    expect.anything(),
    refusals.tooFewPoints,
  ]);
  expect(ActivityModel.ins.GetInfoDicByActivityId(10041)?.activityRemainScore).toBe(10);
});

it('hides the celebration on its last day once even the paid pack and the reached tiers are gone', async () => {
  const { game, tap, finishTasks, buy } = await atCelebration(LAST_DAY);
  await finishTasks();
  await tap('Claim all');
  await buy(10041, 1, 2);
  await buy(10043, 1, 2, 2);
  await game.run(`recharge ${packId(10043, 3)}`);
  expect([isHidden(CELEBRATION), isRed(CELEBRATION)]).toEqual([false, true]);
  await tap('Rewards');
  await tap('Claim all');
  expect([isHidden(CELEBRATION), isRed(CELEBRATION)]).toEqual([true, false]);
});

it('signs today and makes up a missed day; the next day the dot is back', async () => {
  const { game, tap } = await atEvent(OPENING, 'ServerOpenActivityMainPanel');
  const diamonds = countOf(game.player, DIAMONDS);
  await tap('Sign', 'Day 3');
  expect(isRed(OPENING)).toBe(false);
  await tap('Make up', 'Day 1');
  expect([1, 2, 3, 4].map((day) => ServerOpenControl.ins.GetStateByDay(day))).toEqual([0, 1, 0, 3]);
  expect(countOf(game.player, DIAMONDS)).toBe(diamonds - 20);
  await game.run('time +1d');
  expect([isRed(OPENING), ServerOpenControl.ins.GetStateByDay(4)]).toEqual([true, 2]);
});

it("follows the opening's tasks, and sells its offers and only what the limited shop shows", async () => {
  const { game, tap, text, finishTasks, buy } = await atEvent(OPENING, 'ServerOpenActivityMainPanel');
  await finishTasks();
  await tap('Chests');
  await tap('Claim all');
  expect(text().match(/\(Claimed\)/g)).toHaveLength(3);
  await tap('Offers');
  await tap('Free', 'Free Pack');
  await tap('Shop');
  await tap('Buy', 'Purse of Coins');
  expect(text()).toContain('(Sold out)');
  await buy(10011, 3);
  expect(game.notices).toHaveLength(1);
  await tap('Refresh');
  await tap('Buy', 'Sack of Coins');
  expect(game.notices).toHaveLength(1);
});

it('leads through both rounds of a goal event, ranks the score, and hides the finished event', async () => {
  const { tap, text, finishTasks, buy } = await atEvent(GOALS, 'GoalActivityMainPanel', LAST_DAY);
  await buy(10110, 1, 2, 2);
  expect(isRed(GOALS)).toBe(false);
  await finishTasks();
  expect([isRed(GOALS), text()]).toEqual([true, expect.stringContaining('Round: 1/2')]);
  await tap('Claim all');
  expect([isHidden(GOALS), text()]).toEqual([false, expect.stringContaining('Round: 2/2')]);
  await tap('Claim all');
  expect(isHidden(GOALS)).toBe(true);
  await tap('Ranking');
  expect(onScreen('GoalActivityMainPanel').rows.at(-1)).toMatchObject({ value: '60', chosen: true });
  GoalActivityControl.ins.curActivyId = 10300;
  expect(GoalActivityModel.ins.getRankPointDesc()).toBe('');
});

it('keeps the high event while any tier is unclaimed', async () => {
  const { tap, finishTasks, buy } = await atEvent(HIGH, 'HighActivityMainPanel', LAST_DAY);
  const dots = () =>
    [ReddotConst.HIGH_ACTIVITY_TASK, ReddotConst.HIGH_ACTIVITY_EXCHANGE, ReddotConst.HIGH_ACTIVITY_GIFT].map((path) =>
      ReddotControl.ins.GetValue(path),
    );
  await finishTasks();
  expect(dots()).toEqual([1, 0, 1]);
  await tap('Claim all');
  await buy(10231, 1, 2, 2);
  expect([dots(), isHidden(HIGH)]).toEqual([[0, 1, 0], false]);
  await tap('Rewards');
  await tap('Claim all');
  expect([dots(), isHidden(HIGH)]).toEqual([[0, 0, 0], true]);
});

it('lights the talent derivation for its pack, tasks and tiers; the loop party shows the same tasks', async () => {
  const { game, tap, finishTasks, buy } = await atEvent(TALENTS, 'TalentdisMainV', `event ${PARTY}`);
  const reds = [isRed(TALENTS)];
  const claimTiers = () => tap('Rewards').then(() => tap('Claim all'));
  for (const step of [() => buy(10049, 1), finishTasks, () => tap('Claim all'), claimTiers]) {
    await step();
    reds.push(isRed(TALENTS));
  }
  expect(reds).toEqual([true, false, true, true, false]);
  await game.open(PARTY);
  expect(onScreen('LoopPartyMainPanel').text).toMatch(/Round: 1\nOpen 3 chests.*3\/3/);
});

it("reads the loop party's banners and loop counts", async () => {
  await play();
  const lists: Record<number, string> = { 102801: '["1_3"]', 102802: '["1:spring"]' };
  vi.spyOn(ConfigCfgObj.ins, 'getString').mockImplementation((id) => lists[id]);
  const model = LoopPartyModel.ins;
  expect([1, 2].map((id) => model.getBannerUrl(id))).toEqual(['art/res/loopParty/spring.png', '']);
  expect([1, 2].map((id) => model.getLoopTimes(id))).toEqual(['3', undefined]);
});

it('keeps the puzzle on its last day until the last piece is claimed, and refuses claims after the stop', async () => {
  const { game, tap, finishTasks, buy, rest } = await atEvent(PUZZLE, 'PuzzleGameMainPanel', LAST_DAY);
  await finishTasks();
  await tap('Claim', 'Piece 1');
  await tap('Tasks');
  await tap('Claim', 0);
  await tap('Claim all');
  await buy(10222, 1, 2, 2);
  expect([isHidden(PUZZLE), isRed(PUZZLE)]).toEqual([false, true]);
  await tap('Pieces');
  await tap('Claim', 'Piece 2');
  expect([isHidden(PUZZLE), isRed(PUZZLE)]).toEqual([true, false]);

  await game.run('time +8d');
  expect([OPENING, PUZZLE].map((event) => UIOperUtil.checkOpen(event))).toEqual([false, false]);
  PuzzleGameProtocol.ins.reqTaskReward(taskId(10221, 1));
  await rest();
  expect(game.notices).toEqual([refusals.notRunning]);
});

it('takes the pieces of the next puzzle in a page that has shown the last one', async () => {
  const { game } = await atEvent(PUZZLE, 'PuzzleGameMainPanel');
  const pieces = () => PuzzleGameModel.ins.getAllCfg().length;
  expect(pieces()).toBe(2);
  ActivityModel.ins.updateActivityIds(10221, 1022102);
  await game.receive(SM_PuzzleGameTaskInfo);
  expect(pieces()).toBe(0);
});

it('has a task claimable that was finished while the link was cut', async () => {
  const { game, text } = await atCelebration();
  const { player } = game;
  await game.cut();
  count(player, 'OPEN_BOX', 3);
  await game.reconnect();
  expect(text()).toMatch(/Open 3 chests.*\[Claim\]•/);
});

it('opens empty screens for events that do not run, and leaves out a task without a row', async () => {
  const game = await play('time +7d');
  const panels = [
    'serverOpenActivity.view.ServerOpenActivityMainPanel',
    'goalActivity.view.GoalActivityMainPanel',
    'talentdis.view.TalentdisMainV',
    'loopParty.view.LoopPartyMainPanel',
    'puzzleGame.PuzzleGameMainPanel',
  ];
  for (const panel of panels) {
    UIManager.ins.openModuleByName(`sub.${panel}`);
    await game.settle();
    expect(onScreen(panel).text).not.toMatch(/undefined|NaN|•.*\[领取/);
  }
  const errors = quiet();
  await game.receive(SM_UpdateTasks, { moduleId: 14, tasks: [make(BaseTaskVO, { id: 7, taskStatus: 1 })] });
  expect(CelebrateOpenServerActivityControl.ins.getTaskAndSortDatas()).toEqual([]);
  expect(errors.mock.calls).toEqual([['activity task 7 has no row']]);
});
