import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { ActivityVO } from 'com/zkProtocol/activity';
import { Browser, forgetSingles, LocalStorage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { DailyRedModel } from './DailyRedModel';
import { FunctionOpenRedModel } from './FunctionOpenRedModel';

const clock = Browser.now;
let openActivities: number[];
let stopTime: number;

beforeEach(() => {
  quiet('log', 'info', 'warn');
  const stored: Record<string, string> = {};
  vi.spyOn(LocalStorage, 'getItem').mockImplementation((key) => stored[key] ?? null);
  vi.spyOn(LocalStorage, 'setItem').mockImplementation((key, value) => {
    stored[key] = value;
  });
  forgetSingles();
  gameBus.clearListeners();
  useTables({
    BUTTONSORTRESOURCE: [
      { id: 31225, activityId: [10180] },
      { id: 31223, activityId: [10160] },
      { id: 31301, activityId: [10321] },
    ],
  });
  openActivities = [10180, 10160, 10321];
  stopTime = 1000;
  vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(true);
  vi.spyOn(ActivityModel.prototype, 'checkActIdOpen').mockImplementation((id) => openActivities.includes(id));
  vi.spyOn(ActivityModel.prototype, 'GetInfoDicByActivityId').mockImplementation(
    () => ({ stopTime }) as unknown as ActivityVO,
  );
});
afterEach(() => {
  Browser.now = clock;
  vi.restoreAllMocks();
});

function pass(ms: number) {
  const now = Browser.now();
  for (let at = 0; at <= ms; at += 10) {
    Browser.now = () => now + at;
    timer.update();
  }
}

it('a daily dot goes out when the player looks, and comes back on another day with the next data', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 0, 1) });
  try {
    timer.update();
    BadgeMgr.ins.onInit();
    DailyRedModel.ins;
    const isRed = () => {
      pass(200);
      return BadgeMgr.ins.getMenuTypeState(31225);
    };
    expect(isRed()).toBe(true);
    ZkUtil.setDailyRedState(31225);
    expect(isRed()).toBe(false);
    vi.setSystemTime(new Date(2025, 0, 2));
    expect(isRed()).toBe(false);
    ActivityModel.ins.event('UPDATE_ACTIVITY_INFO', 10180);
    expect(isRed()).toBe(true);
  } finally {
    vi.useRealTimers();
  }
});

it('a dot of a run goes out when the player looks, and comes back with the next run', () => {
  const dots = ReddotControl.ins;
  const states = () =>
    [ReddotConst.ALLIANCE_MASS_WARORDER, ReddotConst.GLAZED_PAGODA].map((path) => dots.GetValue(path));
  FunctionOpenRedModel.ins;
  expect(states()).toEqual([1, 0]);
  gameBus.event('UP_FUNCTION_OPEN', [[31301, 1, 0], false]);
  expect(states()).toEqual([1, 1]);
  ZkUtil.setFunctionRedState(31223);
  expect(states()).toEqual([0, 1]);
  stopTime = 2000;
  openActivities = [];
  ActivityModel.ins.event('UPDATE_ACTIVITY_INFO', 10160);
  expect(states()).toEqual([0, 1]);
  openActivities = [10160];
  ActivityModel.ins.event('UPDATE_ACTIVITY_INFO', 10160);
  expect(states()).toEqual([1, 1]);
});
