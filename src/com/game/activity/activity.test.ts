import { BagControl } from 'com/game/bag/control/BagControl';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { GoalActivityModel } from 'com/game/goalActivity/model/GoalActivityModel';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ConditionCheck } from 'com/game/serverOpen/model/MissionHandler/ConditionCheck';
import { ServerOpenModel } from 'com/game/serverOpen/model/ServerOpenModel';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ActivityVO, SM_GainActivityScoreReward, SM_SingleActivity } from 'com/zkProtocol/activity';
import {
  BaseTaskVO,
  SM_ComplianceTaskInfo,
  SM_MaxModelTaskInfo,
  SM_ModelTaskInfo,
  SM_TaskReward,
  SM_TaskRewardAll,
  SM_UpdateTasks,
} from 'com/zkProtocol/modeltask';
import { SM_QuestionnaireInfo } from 'com/zkProtocol/Questionnaire';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { receive } from 'tests/tools/receive';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { make, toLong } from 'world/game/make';
import { ActivityQuestControl } from './control/ActivityQuestControl';
import { ActivityModel } from './model/ActivityModel';
import { ActivityProcessRewardCfgObj } from './model/ActivityProcessRewardCfgObj';

const NOW = 1_000_000;
const DAY = 86_400;

/** Times are seconds from now. */
const record = (activityId: number, start: number, stop: number, more: Partial<ActivityVO> = {}) =>
  make(ActivityVO, {
    id: activityId * 100 + 1,
    activityId,
    startTime: toLong((NOW + start) * 1000),
    stopTime: toLong((NOW + stop) * 1000),
    ...more,
  });
const task = (id: number, taskStatus = 1) => make(BaseTaskVO, { id, taskStatus });
const statesOf = (tasks: readonly BaseTaskVO[] = []) => tasks.map(({ id, taskStatus }) => `${id}:${taskStatus}`);

function use(tables: Parameters<typeof useTables>[0] = {}) {
  forgetSingles();
  useTables({ BUTTONSORTRESOURCE: [], ACTIVITYRESOURCE: [], ...tables }, { texts: { 1419800042: 'play on' } });
  return ActivityModel.ins;
}

beforeEach(() => {
  quiet('info', 'log');
  vi.spyOn(ToolKit, 'getServerTime').mockReturnValue(NOW);
  vi.spyOn(ToolKit, 'getServerTimeMS').mockReturnValue(NOW * 1000);
});
afterEach(() => void vi.restoreAllMocks());

it.each([
  [1, DAY + 1, false, false],
  [0, DAY, true, true],
  [-9, 0, true, true],
  [-9, -1, false, true],
])('an activity from %d to %d s is open: %s, on its last day: %s', (start, stop, isOpen, isLastDay) => {
  const model = use();
  model.initData([record(7, start, stop)]);
  expect([model.checkActIdOpen(7), model.isLastDay(7), model.isLastDay(8)]).toEqual([isOpen, isLastDay, false]);
});

it('sets the countdown of a new record only, and learns no run from a single one', () => {
  const model = use();
  const setTime = vi.spyOn(GameMenuControl.ins, 'setTime');
  receive(SM_SingleActivity, { activityVO: record(7, 5, 9, { openServerDay: 3 }) });
  receive(SM_SingleActivity, { activityVO: record(7, -5, 20, { openServerDay: 4 }) });
  expect(setTime.mock.calls).toEqual([[7, (NOW + 9) * 1000, true, (NOW + 5) * 1000]]);
  expect([model.checkActIdOpen(7), model.GetOpenServerDay(7), model.getActivityResIdByActId(7)]).toEqual([true, 3, -1]);
});

it('merges task lists, also into the repeatable one', () => {
  const model = use();
  receive(SM_MaxModelTaskInfo, { moduleId: 44, tasks: [task(2)], taskGainMap: new Map([[2, 3]]) });
  receive(SM_ModelTaskInfo, { moduleId: 44, tasks: [task(1), task(2), task(3)] });
  receive(SM_ModelTaskInfo, { moduleId: 44, tasks: [task(2, 2), task(4)] });
  expect(statesOf(model.getTaskVOs(44))).toEqual(['1:1', '2:2', '3:1', '4:1']);
  expect(statesOf(model.modelTaskInfosWithTimes[44])).toEqual(['2:2', '1:1', '3:1', '4:1']);
  expect(model.getAlreadyReceiveTimes(2)).toBe(3);
});

it('stores updates that their feature has no place for, and replaces a goal task in every event', () => {
  const model = use();
  receive(SM_UpdateTasks, { moduleId: 1, tasks: [task(1)] });
  expect([ServerOpenModel.ins.tasks, statesOf(model.getTaskVOs(1))]).toEqual([null, ['1:1']]);
  for (const activityId of [10110, 10300]) receive(SM_ComplianceTaskInfo, { activityId, tasks: [task(5)] });
  receive(SM_UpdateTasks, { moduleId: 47, tasks: [task(5, 2), task(6)] });
  expect([10110, 10300].map((id) => statesOf(GoalActivityModel.ins.GetTaskList(id)))).toEqual([['5:2'], ['5:2']]);
});

it('shows no pop-up for a single repeatable task of the pagoda', () => {
  use();
  const popUp = vi.spyOn(BagControl.prototype, 'openRewardItemMap').mockReturnValue();
  receive(SM_TaskReward, { moduleId: 44 });
  expect(popUp).not.toHaveBeenCalled();
  receive(SM_TaskRewardAll, { moduleId: 44 });
  expect(popUp).toHaveBeenCalledOnce();
});

it("prefers a run's own tiers to shared ones, and passes over the last tier of the pagoda", () => {
  const runs = [[1032401, 5], [1032401], [1032401], [6, 5]];
  const model = use({
    ACTIVITYPROCESSREWARDRESOURCE: runs.map((activityOnlyId, i) => ({ id: i + 1, activityOnlyId, process: 1 })),
  });
  const idsOf = (run: number) => ActivityProcessRewardCfgObj.ins.GetCfgsByActOnlyId(run).map(({ id }) => id);
  expect([1032401, 5, 6, 7].map(idsOf)).toEqual([[2, 3], [1], [4], []]);
  expect(model.checkProgressCanReceive()).toBe(false);
  model.initData([record(10324, 0, 9, { activityScore: 1, gainScoreRewardList: [] })]);
  expect(model.checkProgressCanReceive()).toBe(true);
  receive(SM_GainActivityScoreReward, { activityId: 10324, id: 2 });
  expect([model.checkProgressCanReceive(), model.hasClaimableTier(10324)]).toEqual([false, true]);
});

it.each([
  ['', 'play on'],
  ['main', 'closed all'],
  ['0_box', 'closed all'],
  ['0_other', undefined],
  ['29', 'type 29 for 7'],
  ['115', 'told of 30032'],
])('follows the link "%s" of a task', (link, expected) => {
  use({ BUTTONSORTRESOURCE: [{ id: 30115, type: 115 }] });
  const done: string[] = [];
  vi.spyOn(NoticeControl.prototype, 'addToGeneral').mockImplementation((text) => void done.push(text));
  vi.spyOn(PopManager.prototype, 'closeAllUIBox').mockImplementation(() => void done.push('closed all'));
  vi.spyOn(UIOperUtil, 'openUIByType').mockImplementation(
    (type, ...rest) => done.push(`type ${type} for ${rest[3]}`) > 0,
  );
  vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((id, isTold) => !(isTold && done.push(`told of ${id}`)));
  ActivityQuestControl.ins.actQuestClickJumpHandler(link, 0, [], 7);
  expect(done).toEqual(expected ? [expected] : []);
});

it('keeps the questionnaire', () => {
  const model = use();
  receive(SM_QuestionnaireInfo, { url: 'https://example.org', qid: 4 });
  expect(model.QuestionnaireInfo?.qid).toBe(4);
});

it('checks the levels of player and wings', () => {
  use();
  const player = { level: 30, wingVo: null as { level: number } | null };
  vi.spyOn(UserObj, 'ins', 'get').mockReturnValue({ playerInfo: player } as UserObj);
  const passes = (type: string) =>
    ['', '30', '31', 'x'].filter((param) => ConditionCheck.CreateCheckByType(type, param));
  expect([passes('PLAYER_LEVEL'), passes('WING_LEVEL')]).toEqual([['', '30'], []]);
  player.wingVo = { level: 31 };
  expect(passes('WING_LEVEL')).toEqual(['', '30', '31']);
});
