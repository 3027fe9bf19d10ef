/*
 * Tests activities by playing them: a test player on a test server sends requests or types
 * commands, and the tests compare the messages heard. `enter` sets up one trial feature with its
 * own activity, and `atDraw` adds a lottery to it. Time is faked, so days pass by command and
 * midnight or the start of a run can be reached at once. Some tests also read or write the
 * player's standing directly.
 */
import { SM_AllActivity } from 'com/zkProtocol/activity';
import { SM_RewardItem } from 'com/zkProtocol/core';
import { CM_LotteryDraw, CM_LotteryDrawSelfPick, SM_LotteryDraw, SM_LotteryDrawInfo } from 'com/zkProtocol/lotterydraw';
import { CM_GainTaskReward, SM_ModelTaskInfo, SM_UpdateTasks, SM_UpdateTasksAll } from 'com/zkProtocol/modeltask';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { coins } from '../../content/declare';
import type { SourceTables } from '../../content/tables';
import type { Feature } from '../../game/feature';
import { noticesIn, only, TestPlayer, testServer } from '../../game/testServer';
import { countOf } from '../bag/server';
import { ticketId } from '../box/rules';
import { isOpen } from '../functions/server';
import { count } from '../task/server';
import { refusals } from './content';
import { joinTables, openBoxes, type Prize, pool, prizeId, score, type Task, taskId, withActivities } from './rows';
import { standingOf } from './runs';

const [FUNCTION, ACTIVITY, MODULE] = [99_001, 99_002, 99];
/**
 * Reward 99001 is one coin and 99002 two, so the amount received tells which reward was given.
 */
const REWARDS = [1, 2].map((id) => ({ id: 99_000 + id, rewardDefs: [coins(id)] }));

/**
 * The rules are spread after `functions`, so a test can replace that as well. Rows in `more` are
 * joined to those of the activity.
 */
function enter(rules: Feature, tasks: Task[] = [], more: SourceTables = {}) {
  const { tables = {} } = withActivities({ [ACTIVITY]: { name: 'trial', tasks } });
  const rows = joinTables(tables, more, {
    BUTTONSORTRESOURCE: [{ id: FUNCTION, activityId: [ACTIVITY] }],
    REWARDRESOURCE: REWARDS,
  });
  return new TestPlayer(testServer({ rows, features: { trial: { functions: [FUNCTION], ...rules } } }));
}

/**
 * One free draw a day; a multiple draw makes two draws for two tickets. Prizes get their ids from
 * their place in the list, starting at 1.
 */
function atDraw(prizes: Prize[], rules = {}, more: SourceTables = {}) {
  const lottery = { actId: ACTIVITY, itemId: ticketId, dailyFreeTimes: 1, multiTimes: 2, multiItemNum: 2 };
  const ann = enter({ draws: { [FUNCTION]: rules } }, [], joinTables(pool(FUNCTION, lottery, prizes), more));
  return { ann, draw: (multi = false) => ann.ask(CM_LotteryDraw, { functionId: FUNCTION, multi }) };
}

// Noon at +08:00 leaves half a day to either midnight, and a fixed date lets the tests name exact
// days.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2030-03-05T12:00:00+08:00') }));
afterEach(() => void vi.useRealTimers());

it('lets the events of a lane take turns, and one that is started by hand stay for its week', () => {
  const ann = new TestPlayer(testServer());
  // Steps build on each other, as they share one player and one clock. The result is which of the
  // three events are open after the command.
  const step = (command: string) => {
    ann.type(command);
    return [30031, 31253, 30085].filter((event) => isOpen(ann.player, event));
  };
  const commands = ['level 15', 'time +4d', 'time +1d', 'event 30031', 'time +7d'];
  // Four days on, the first event still runs; on the fifth the second takes over. Started by hand,
  // the first one displaces it, and a week later the third is open, not the first.
  expect(commands.map(step)).toEqual([[30031], [30031], [31253], [30031], [30085]]);
});

it('tells a run that lies ahead, opens it on its day, and begins the next one from nothing', () => {
  const begin = vi.fn();
  const ann = enter({ runs: { [ACTIVITY]: { days: [5, 7], begin } } });
  // The activity is announced with its start two days ahead, while its function is still closed.
  const record = only(SM_AllActivity, ann.heard())[0].activityVOs.find(({ activityId }) => activityId === ACTIVITY);
  expect([record?.startTime.toNumber(), isOpen(ann.player, FUNCTION)]).toEqual([
    Date.parse('2030-03-07T00:00+08:00'),
    false,
  ]);
  ann.type('time +2d');
  // Written straight into the standing, so that the next run has something to clear.
  standingOf(ann.player, ACTIVITY).score = 5;
  expect(isOpen(ann.player, FUNCTION)).toBe(true);
  ann.type('time +7d');
  // `begin` has been called twice by now, for the run of 7 March and for the one a week later.
  expect([standingOf(ann.player, ACTIVITY).score, begin.mock.calls.length]).toEqual([0, 2]);
});

it('starts a repeatable task again up to its limit, and a daily one at midnight', () => {
  const ann = enter({ taskModules: { [MODULE]: { activityId: ACTIVITY, isDaily: true } } }, [
    { ...openBoxes(2, score(1)), numMax: 2 },
  ]);
  // Gives status and progress when the claim succeeds, and the notices when it is refused.
  const claim = () => {
    const heard = ann.ask(CM_GainTaskReward, { moduleId: MODULE, taskId: taskId(ACTIVITY, 1) });
    const task = only(SM_UpdateTasks, heard)[0]?.tasks[0];
    return task ? [task.taskStatus, task.executeProgress.toNumber()] : noticesIn(heard);
  };
  count(ann.player, 'OPEN_BOX', 3);
  // Three boxes against a goal of 2: the claim leaves 3 - 2 = 1 as progress for the next round,
  // too little for a second claim.
  expect([claim(), claim()]).toEqual([[1, 1], [refusals.nothingToClaim]]);
  count(ann.player, 'OPEN_BOX', 9);
  // Progress is now 1 + 9 = 10, enough for many rounds, but the limit of 2 ends it: status 3, with
  // the progress shown as the goal of 2.
  expect([claim(), claim()]).toEqual([[3, 2], [refusals.nothingToClaim]]);
  const list = only(SM_ModelTaskInfo, ann.type('time +1d')).find(({ moduleId }) => moduleId === MODULE);
  // Midnight opens the task again with status 1, while the score of 2 from the two claims stays.
  expect([list?.tasks[0].taskStatus, standingOf(ann.player, ACTIVITY).score]).toEqual([1, 2]);
});

it('follows a goal that is measured', () => {
  const ann = enter({ taskModules: { [MODULE]: { activityId: ACTIVITY } } }, [{ ...openBoxes(2), deed: 'LEVEL' }]);
  ann.type('level 2');
  // The update does not come with the command itself, so the clock has to move on before it is
  // heard.
  vi.advanceTimersByTime(1000);
  expect(only(SM_UpdateTasksAll, ann.heard())[0].updateTaskVOList[0].tasks[0].taskStatus).toBe(2);
});

it('takes the free turn before tickets, shows the reward before the answer, and refuses an empty pool', () => {
  const { ann, draw } = atDraw([{ rewards: [score(5)], weight: 1, totalNum: 3 }], { source: 12901 });
  const tickets = countOf(ann.player, ticketId);
  const heard = draw().filter((message) => message instanceof SM_RewardItem || message instanceof SM_LotteryDraw);
  // The filter keeps the order of arrival, so this also proves that the reward comes before the
  // answer.
  expect(heard).toMatchObject([{ sourceId: 12901 }, { paramMap: new Map([['LEFT_DAILY_FREE_TIMES', '0']]) }]);
  // One free draw and a double one use up all 3 of the prize.
  expect(only(SM_LotteryDraw, draw(true))[0].eggsMap).toEqual(new Map([[prizeId(FUNCTION, 1), 3]]));
  expect(noticesIn(draw())).toEqual([refusals.poolIsEmpty]);
  // Two tickets are gone, for the double draw alone, and three prizes of 5 make a score of 15. The
  // refused draw cost nothing.
  expect([countOf(ann.player, ticketId), standingOf(ann.player, ACTIVITY).score]).toEqual([tickets - 2, 15]);
});

it("refuses a draw without tickets or beyond the day's limit, and counts anew the next day", () => {
  const { ann, draw } = atDraw([{ rewards: [coins(1)], weight: 1 }], { dailyLimit: 2 });
  ann.type(`addItem ${ticketId} -9999`);
  // Without tickets the double draw gets a single message back, and the free turn is still there
  // for the next line.
  expect(draw(true)).toHaveLength(1);
  draw();
  // The free draw used 1 of the 2 allowed, so a double draw no longer fits, and the limit is named
  // though tickets are lacking too.
  expect(noticesIn(draw(true))).toEqual([refusals.noDrawsLeft]);
  const info = only(SM_LotteryDrawInfo, ann.type('time +1d')).find(({ functionId }) => functionId === FUNCTION);
  expect(Object.fromEntries(info?.paramMap ?? [])).toEqual({ LEFT_DAILY_FREE_TIMES: '1', DAILY_LEFT_DRAW_TIMES: '2' });
});

it('moves a staged prize on', () => {
  const stages = REWARDS.map(({ id }) => ({ id, lotteryRewardId: prizeId(FUNCTION, 1), reward: id }));
  const { draw } = atDraw([{ rewards: [], weight: 1 }], {}, { LOTTERYSTAGEREWARDRESOURCE: stages });
  const { paramMap } = only(SM_LotteryDraw, draw(true))[0];
  // The prize has no rewards of its own. Two draws go through both stages in order, and the info
  // then stands at the last one.
  expect(Object.fromEntries(paramMap)).toMatchObject({ STAGE_DRAW_INFO: '99002', STAGE_DRAW_RESULT: '[99001,99002]' });
});

it('gives the prize that the player has picked among those on offer', () => {
  const choices = { LOTTERYSELFPICKREWARDRESOURCE: [{ id: 99_000, lotteryId: FUNCTION, reward: [99_001, 99_002] }] };
  const { ann, draw } = atDraw([{ rewards: [], weight: 1, isSelfPick: 1 }], {}, choices);
  const pick = (chooseRewardId: number) => ann.ask(CM_LotteryDrawSelfPick, { functionId: FUNCTION, chooseRewardId });
  expect(only(SM_LotteryDrawInfo, pick(99_002))[0].paramMap.get('SELF_PICK')).toBe('99002');
  // 5 is not on offer, so it is refused and the earlier pick stays.
  expect(noticesIn(pick(5))).toHaveLength(1);
  // Two coins prove that reward 99002 was given, as 99001 would bring one.
  expect(only(SM_LotteryDraw, draw())[0].rewardMap.get(1)?.num).toBe(2);
});
