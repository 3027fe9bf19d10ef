/*
 * Feeds server messages to the client and checks what TaskModel keeps and what TaskTopPanel shows.
 * Helpers wrap the messages in functions, and a case delivers a row of them in order. The first
 * group compares the list, the grouping by type, the main task and the FinishTask events; the
 * second opens a bar, reads its look after the messages and taps it. Both rest on the small tables
 * that are set before each test.
 */
import { App } from 'app';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { SM_AddTask, SM_GetTaskReward, SM_TaskInfo, SM_UpdateTaskInfo, TaskEntryVO } from 'com/zkProtocol/task';
import { Box, Event, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { receive } from 'tests/tools/receive';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { TaskCfgObj } from './model/TaskCfgObj';
import { TaskModel } from './model/TaskModel';
import { TaskProtocol } from './protocol/TaskProtocol';
import { TaskTopPanel } from './view/TaskTopPanel';

const REWARD = 5;
const [main, next, condition, unknown] = [1, 2, 101, 999];

/**
 * Progress may exceed the total, as in [main, 12, 10], which still means finished.
 */
type Entry = [taskId: number, done: number, total: number];
const entry = ([taskId, executeProgress, totalProgress]: Entry) =>
  Object.assign(new TaskEntryVO(), { taskId, executeProgress, totalProgress });

/** What the server can send. */
type News = () => void;
/**
 * Returns a function instead of sending at once: the tables of cases are built while the tests are
 * being collected, before beforeEach has set up the scene and the rows.
 */
const all =
  (...entries: Entry[]) =>
  () =>
    receive(SM_TaskInfo, { taskEntryVOs: entries.map(entry) });
const added =
  (...entries: Entry[]) =>
  () =>
    receive(SM_AddTask, { taskEntryVOs: entries.map(entry) });
const progress = (news: Entry) => () => receive(SM_UpdateTaskInfo, { taskEntryVO: entry(news) });
const rewarded =
  (...taskIdList: number[]) =>
  () =>
    receive(SM_GetTaskReward, { taskIdList });

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  // Unknown ids make TaskCfgObj log an error, and progress of a task not yet held is logged too;
  // both are expected here.
  quiet('error', 'log', 'info', 'warn');
  // Must be in place before a test first touches TaskCfgObj, which reads its rows when it is made.
  // Only the first task has a reward and a clickstream, so the second serves for the bar without a
  // reward; the third is of another type and never becomes the main task.
  useTables({
    ITEMRESOURCE: [{ id: REWARD, iconBag: 'ticket' }],
    TASKRESOURCE: [
      {
        id: main,
        type: 1,
        describe: 'Open',
        guides: [1],
        clickstream: 77,
        reward: [{ type: 'Item', value: `${REWARD}:30` }],
      },
      { id: next, type: 1, describe: 'Sell', guides: [6] },
      { id: condition, type: 2, describe: 'Wear' },
    ],
  });
});
afterEach(() => {
  testScene.end();
  // Puts back the methods that the tap test replaces, so that the next test meets the real ones.
  vi.restoreAllMocks();
});

describe('the list follows the server', () => {
  const [start, done]: Entry[] = [
    [main, 0, 1],
    [main, 1, 1],
  ];
  const [worn, allWorn]: Entry[] = [
    [condition, 0, 3],
    [condition, 3, 3],
  ];
  const sold: Entry = [next, 0, 1];
  // Has no row in the table. Although it is 1 of 1, it must neither enter the list nor raise
  // FinishTask.
  const strange: Entry = [unknown, 1, 1];
  // biome-ignore format: a table is easier to read with a case on a line
  const cases: [name: string, news: News[], tasks: number[], mainTask: number, finished: number[]][] = [
    ['all', [all(start, worn)], [main, condition], main, []],
    ['all without a main task', [all(start, worn), all(allWorn)], [condition], main, [condition]],
    ['added', [all(start), added(sold)], [main, next], next, []],
    ['added twice', [added(start), added(start)], [main], main, []],
    ['finished, told twice', [all(start), progress(done), progress([main, 2, 1])], [main], main, [main]],
    ['progress of one not there', [progress([condition, 1, 3])], [condition], 0, []],
    ['unknown', [all(strange, start), added(strange), progress(strange), rewarded(unknown)], [main], main, []],
    ['rewarded', [all(done, worn), rewarded(main)], [condition], 0, [main]],
    ['rewarded twice, then the next', [all(done), rewarded(main), rewarded(main), added(sold)], [next], next, [main]],
  ];
  it.each(cases)('%s', (_name, news, tasks, mainTask, finished) => {
    const told: number[] = [];
    // Listens before the first message, or a task that arrives finished would go unnoticed.
    // Progress of 1/1 and then 2/1 must be told once, since the status was already finished the
    // second time.
    TaskModel.ins.on('FinishTask', null, (id: number) => told.push(id));
    for (const arrive of news) arrive();
    const { ins } = TaskModel;
    expect(ins.taskList.map(({ taskId }) => taskId)).toEqual(tasks);
    // A type whose last task was removed keeps an empty list in the map; flatMap lets it vanish
    // from the pairs.
    const byType = [...ins.taskDic].flatMap(([type, list]) => list.map((task) => [task.taskId, type]));
    // Both sides are sorted alike, because the map groups by type and need not follow the order of
    // the list.
    expect(byType.sort()).toEqual(tasks.map((id) => [id, id === condition ? 2 : 1]).sort());
    expect(ins.GetMainTaskId()).toBe(mainTask);
    expect(ins.IsMainTaskFinish()).toBe(mainTask === 0);
    expect(told).toEqual(finished);
  });

  // The TaskData outlives the removal, so it must drop its entry and return to status 0, or a
  // later look at it would still find it finished.
  it('forgets the progress of a task whose reward was taken', () => {
    all([main, 1, 1])();
    rewarded(main)();
    expect(TaskCfgObj.ins.GetTaskDataById(main)).toMatchObject({ taskVo: null, status: 0 });
  });
});

describe('the bar', () => {
  let bar: TaskTopPanel;
  const tap = () => bar.bg1.event('click', new Event('click', bar.bg1, bar.bg1));

  beforeEach(() => {
    bar = stage.addChild(new TaskTopPanel());
    // The bar only declares effHand, so the test supplies the box into which the hand is played.
    bar.effHand = new Box();
    // Registers the listeners, so messages delivered after this redraw the bar.
    bar.onOpen();
  });

  const shown = { isShown: true, reward: true, tips: true, shines: false };
  // Text, reward and tips are left out, since a hidden bar may keep those of the last task;
  // toMatchObject compares only the keys given.
  const hidden = { isShown: false, shines: false };
  // biome-ignore format: a table is easier to read with a case on a line
  const states: [name: string, news: News[], look: object][] = [
    ['no task', [], hidden],
    ['running', [all([main, 3, 10])], { ...shown, progress: '(3/10)' }],
    ['more than done', [all([main, 12, 10])], { ...shown, progress: '(10/10)', tips: false, shines: true }],
    ['without reward', [all([next, 0, 1])], { ...shown, progress: '(0/1)', reward: false }],
    ['rewarded', [all([main, 1, 1]), rewarded(main)], hidden],
    ['the next one', [all([next, 1, 1]), rewarded(next), added([main, 0, 4])], { ...shown, progress: '(0/4)' }],
  ];
  it.each(states)('%s', (_name, news, look) => {
    for (const arrive of news) arrive();
    const { taskBox, protxt, rewardItem, effBox } = bar;
    expect({
      isShown: taskBox.visible,
      progress: protxt.text,
      reward: rewardItem.visible,
      tips: rewardItem.mouseEnabled,
      shines: effBox.childCount > 0,
    }).toMatchObject(look);
  });

  it.each([
    { done: 0, does: 'leads to the work', guided: [main], claimed: [], sounds: [438], reports: [] },
    { done: 1, does: 'takes the reward', guided: [], claimed: [[main]], sounds: [438, 30], reports: ['77'] },
  ])('a tap $does', ({ done, guided, claimed, sounds, reports }) => {
    // The four replacements record their calls and do nothing, so a tap neither starts the guide
    // nor sends anything.
    const guide = vi.spyOn(GuideControl1.ins, '_taskClick').mockImplementation(() => {});
    const claim = vi.spyOn(TaskProtocol.ins, 'ReqGetTaskReward').mockImplementation(() => {});
    const sound = vi.spyOn(GSoundManager.ins, 'playSound').mockImplementation(() => null as never);
    const report = vi.spyOn(App, 'send').mockImplementation(() => {});
    // With a total of 1, done 0 is a running task and done 1 a finished one, which picks the
    // branch that the tap takes.
    all([main, done, 1])();
    TaskModel.ins.event('SHOW_HAND');
    expect(bar.effHand.childCount).toBe(1);
    tap();
    expect(guide.mock.calls.map(([task]) => task.taskId)).toEqual(guided);
    expect(claim.mock.calls.map(([ids]) => ids)).toEqual(claimed);
    expect(sound.mock.calls.map(([id]) => id)).toEqual(sounds);
    expect(report.mock.calls.map(([code]) => code)).toEqual(reports);
    // The hand goes in both cases, whichever branch ran.
    expect(bar.effHand.childCount).toBe(0);
  });
});
