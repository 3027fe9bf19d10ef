import { BaseBox } from 'com/f1/ui/BaseBox';
import { testScene } from 'com/f1/ui/testScene';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { SM_BeginnerGuideInfo } from 'com/zkProtocol/beginnerguide';
import { SM_TaskInfo, TaskEntryVO } from 'com/zkProtocol/task';
import { Box, LocalStorage, type Node, Rectangle, Sprite, TouchManager, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { receive } from 'tests/tools/receive';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { GuideControl } from './control/GuideControl';
import { GuideControl1 } from './control/GuideControl1';
import { GuideStageListener } from './GuideStageListener';
import { GuideModel } from './model/GuideModel';
import { GuideProtocol } from './protocol/GuideProtocol';

const anywhere = 100;
/** What the tutorial points at: its number, and where it stands. */
const places = { box: 1, list: 5, arena: 10, bar: 99, equip: 101, sell: 102, change: 103 } as const;
type Name = keyof typeof places;
const middle = (name: Name) => [60 + 70 * Object.keys(places).indexOf(name), 320] as const;

const forced = { isForce: 1, save: 1 };
const guides = [
  { id: 1, group: 1, step: 0, type: 1, key: '1', ctor: anywhere, ...forced },
  { id: 2, group: 1, step: 1, ctor: places.box, ...forced },
  { id: 3, group: 1, step: 2, ctor: places.equip, save: 1 },
  { id: 4, group: 2, step: 0, type: 1, key: '2', ctor: places.list },
  { id: 5, group: 2, step: 1, ctor: places.arena },
  { id: 6, group: 2, step: 2, ctor: places.bar, save: 1 },
  { id: 7, group: 3, step: 0, type: 4, key: '30012', ctor: places.bar, save: 1 },
  { id: 8, group: 4, step: 0, type: 1, key: '5', ctor: places.list },
  { id: 11, group: 11000, step: 1, ctor: places.change, save: 1 },
  { id: 12, group: 11000, step: 2, ctor: places.sell, save: 1 },
  { id: 21, group: 11001, step: 0 },
];

let frame: Box;
let saved: number[];

const put = (name: Name, parent = frame) => {
  const target = parent.addChild(new Sprite());
  const [x, y] = middle(name);
  target.name = name;
  target.pos(x - 20, y - 20).setSize(40, 40);
  GuideModel.ins.addCtor(places[name], target, true);
  return target;
};
/** A repeated look begins with the second frame. */
const frames = async () => {
  await testScene.pass(16);
  await testScene.pass(16);
};
const tapAt = (x: number, y: number) => {
  TouchManager.ins.press(x, y);
  TouchManager.ins.release(x, y);
  return frames();
};
const tap = (name: Name) => tapAt(...middle(name));
const elsewhere = () => tapAt(300, 700);
/** Row and target of the step on the screen. */
const shown = () => {
  const { shown: step } = GuideControl1.ins as any;
  return step ? `${step.row.id} ${step.target.name || 'anywhere'}` : '';
};
const tellFinished = (finishIds: number[]) => receive(SM_BeginnerGuideInfo, { finishIds });
/** News of the main task, which has the tutorial look again. */
const task = (taskId: number, executeProgress = 0) => {
  const taskEntryVOs = [Object.assign(new TaskEntryVO(), { taskId, executeProgress, totalProgress: 1 })];
  TaskModel.ins.InitServerData(Object.assign(new SM_TaskInfo(), { taskEntryVOs }));
  return frames();
};

beforeEach(() => {
  testScene.start();
  quiet('error', 'log', 'info', 'warn');
  useTables({
    ACTIVERESOURCE: guides,
    CONFIGVALUE: [{ id: 102404, content: '1_5,4_0' }],
    FUNCTIONACTIVERESOURCE: [{ id: 30015, guides: [places.list] }],
    TASKRESOURCE: [
      { id: 1, type: 1, guides: [places.box] },
      { id: 2, type: 1 },
      { id: 3, type: 1, guides: [places.list, places.arena] },
      { id: 4, type: 1, guides: [places.box] },
      { id: 5, type: 1 },
    ],
  });
  saved = [];
  vi.spyOn(GuideProtocol.instance, 'reqSaveGuideIndex').mockImplementation((id) => void saved.push(id));
  GuideStageListener.ins.setup();
  frame = LayerManager.ins.popLayer.addChild(new Box());
  frame.setSize(576, 1024);
});
afterEach(() => {
  // The stage tells targets that they leave it.
  GuideControl1.ins.removeGuideView();
  for (const part of [GuideControl1.ins, GuideStageListener.ins, GuideModel.ins]) timer.clearAll(part);
  testScene.end();
  vi.restoreAllMocks();
});

it('leads a new player from the greeting to the first piece put on', async () => {
  const opened = vi.fn();
  put('box').on('click', null, () => opened(shown()));
  put('bar').on('click', null, opened);
  await task(1);
  expect([shown(), GuideControl1.ins.isForceGuide()]).toEqual(['1 anywhere', true]);
  await tap('box');
  expect([shown(), opened.mock.calls, saved]).toEqual(['2 box', [], [1]]);
  await frames();
  await tap('bar');
  await elsewhere();
  expect([shown(), opened.mock.calls]).toEqual(['2 box', []]);
  await tap('box');
  // The step is over before the box opens.
  expect([shown(), opened.mock.calls]).toEqual(['', [['']]]);
  await task(1, 1);
  put('equip');
  await frames();
  expect([shown(), GuideControl1.ins.isForceGuide(), saved]).toEqual(['3 equip', false, [1, 2]]);
  await tap('equip');
  await task(1);
  expect([shown(), saved]).toEqual(['', [1, 2, 3]]);
});

it('takes no second tap of a finger for a tap on the greeting that has just come, nor for what lies under it', async () => {
  const opened = vi.fn();
  put('box').on('click', null, opened);
  await tap('box');
  await task(1);
  await tap('box');
  expect([opened.mock.calls.length, shown()]).toEqual([1, '1 anywhere']);
  testScene.run(300);
  await tap('box');
  await tap('box');
  expect([opened.mock.calls.length, shown()]).toEqual([1, '2 box']);
});

describe('a target counts while the player can tap it', () => {
  const lock = (parent: Node, height = 1024) => {
    parent.addChild(new Sprite()).setSize(576, height).mouseEnabled = true;
  };
  const panel = (props: object, height?: number) => {
    const box = Object.assign(new BaseBox(), { layerKind: 300, ...props });
    lock(box, height);
    return box;
  };
  const text = () => {
    const box = new Box();
    box.addChild(new Sprite()).setSize(400, 40);
    return box.setSize(400, 40);
  };
  const cases: [name: string, change: (target: Sprite) => void, isShown: boolean][] = [
    ['it stands there', () => {}, true],
    ['hidden', (target) => (target.visible = false), false],
    ['in something hidden', () => (frame.visible = false), false],
    ['in something locked', () => (frame.mouseEnabled = false), false],
    ['without a size', (target) => target.setSize(0, 40), false],
    ['outside the view', (target) => target.pos(580, 300), false],
    ['scrolled out of its list', () => (frame.scrollRect = new Rectangle(0, 0, 576, 200)), false],
    ['off the stage', (target) => target.removeSelf(), false],
    ['under a panel', () => LayerManager.ins.popLayer.addChild(panel({})), false],
    ['under a hidden panel', () => LayerManager.ins.popLayer.addChild(panel({ visible: false })), true],
    ['under a hint', () => LayerManager.ins.popLayer.addChild(panel({ layerKind: 700 }, 200)), true],
    ['while a screen loads', () => LayerManager.ins.popLayer.addChild(panel({ name: 'SubLoadingView' }, 200)), true],
    ['under a dialog', () => LayerManager.ins.cueLayer.addChild(panel({}).setSize(576, 1024)), false],
    ['under a lock of its own screen', () => lock(frame), false],
    ['under a text of the server', () => LayerManager.ins.tipsLayer.addChild(text()), true],
  ];
  it.each(cases)('%s', async (_name, change, isShown) => {
    const target = put('box');
    await task(1);
    await elsewhere();
    expect(shown()).toBe('2 box');
    change(target);
    await frames();
    expect(shown()).toBe(isShown ? '2 box' : '');
  });
});

describe('which steps run follows from tasks, functions and what is done', () => {
  /** Before the first look, and after it. */
  const before = (...ids: number[]) => tellFinished(ids);
  const after = async (...ids: number[]) => {
    await task(0);
    tellFinished(ids);
  };
  const open = (id: number) => GuideControl1.ins.addFunctionOpenId(id);
  const cases: [name: string, change: () => unknown, task: [id: number, done?: number], step: string][] = [
    ['the task begins', () => {}, [2], '4 list'],
    ['the task is done', () => {}, [2, 1], ''],
    ['another task', () => {}, [3], ''],
    ['a weak one goes on after a restart', () => before(4), [2], '5 arena'],
    ['and without its task', () => before(4), [3], '5 arena'],
    ['one that was finished', () => before(6), [2], ''],
    ['a forced one was left', () => before(1), [1], ''],
    ['a forced one was left, as the server says later', () => after(1), [1], '2 box'],
    ['a function opens', () => open(30012), [3], '7 bar'],
    ['another function opens', () => open(30011), [3], ''],
  ];
  it.each(cases)('%s', async (_name, change, [id, done], step) => {
    for (const name of Object.keys(places) as Name[]) put(name);
    await change();
    await task(id, done);
    expect(shown()).toBe(step);
  });

  it('goes back for no news, and shows a finished group again only when nothing of it was saved', async () => {
    for (const name of Object.keys(places) as Name[]) put(name);
    await task(2);
    await tap('list');
    await task(2);
    expect(shown()).toBe('5 arena');
    await tap('arena');
    await tap('bar');
    await task(2);
    expect([shown(), saved]).toEqual(['', [6]]);
    await task(5);
    await tap('list');
    expect(shown()).toBe('');
    await task(5);
    expect([shown(), saved]).toEqual(['8 list', [6]]);
  });
});

describe('a task leads through its targets', () => {
  const follow = () => GuideControl1.ins._taskClick(TaskModel.ins.mainTask!);
  beforeEach(async () => {
    put('list');
    put('bar').on('click', null, follow);
    await task(3);
  });

  it('shows the way anew when a target has gone', async () => {
    await tap('bar');
    expect(shown()).toBe('21 list');
    await tap('list');
    expect(shown()).toBe('');
    const arena = put('arena');
    await frames();
    expect(shown()).toBe('21 arena');
    arena.removeSelf();
    await tap('bar');
    expect(shown()).toBe('21 list');
    await testScene.pass(1000);
    await tap('bar');
    expect(shown()).toBe('21 list');
  });

  it.each([
    [100, '21 list'],
    [400, ''],
  ])('ends with a tap elsewhere after %i ms', async (ms, step) => {
    await tap('bar');
    await testScene.pass(ms);
    await elsewhere();
    expect(shown()).toBe(step);
  });

  it('ends with a tap elsewhere right after the first target', async () => {
    put('arena');
    await tap('bar');
    await testScene.pass(400);
    await tap('list');
    expect(shown()).toBe('21 arena');
    await elsewhere();
    expect(shown()).toBe('');
  });

  it('goes on though the target has got new listeners', async () => {
    await tap('bar');
    const list = GuideModel.ins.getCtor(places.list)!;
    list.clearListeners('click').on('click', null, () => {});
    await frames();
    await tap('list');
    expect(shown()).toBe('');
  });

  it('waits while another group has something to show, not while that one waits', async () => {
    GuideControl1.ins._sellEquipGuide();
    await tap('bar');
    expect(shown()).toBe('21 list');
    put('change');
    await frames();
    expect(shown()).toBe('11 change');
    await tap('change');
    expect(shown()).toBe('21 list');
    GuideControl1.ins._functionGuide(30015);
    GuideControl1.ins._functionGuide(77);
    await tap('list');
    expect([shown(), saved]).toEqual(['', []]);
  });
});

it('lets the older tutorial darken the screen, which then takes every tap', async () => {
  const tapped = vi.fn();
  put('box').on('click', null, tapped);
  GuideControl.instance.showBlack();
  await tap('box');
  expect(tapped).not.toHaveBeenCalled();
  GuideControl.instance.closeBlack();
  await tap('box');
  expect(tapped).toHaveBeenCalledOnce();
});

it('goes on without a group whose row is missing, and says so once', async () => {
  useTables({
    ACTIVERESOURCE: guides.filter(({ group }) => group !== 11001),
    FUNCTIONACTIVERESOURCE: [{ id: 30015, guides: [places.list] }],
    TASKRESOURCE: [{ id: 3, type: 1 }],
  });
  put('list');
  put('bar');
  await task(3);
  for (const _ of [1, 2]) GuideControl1.ins._functionGuide(30015);
  await frames();
  expect(vi.mocked(console.error).mock.calls).toEqual([[expect.stringContaining('11001')]]);
  GuideControl1.ins.addFunctionOpenId(30012);
  expect(shown()).toBe('7 bar');
});

describe('an idle player', () => {
  const cases: [name: string, task: number, pauses: number[], hints: number][] = [
    ['is shown his task after five seconds', 1, [4000, 1500], 1],
    ['again and again', 1, [5500, 5500], 2],
    ['but not one who does something', 1, [4000, 0, 4000], 0],
    ['nor with a later task that has no wait', 4, [9000], 0],
  ];
  it.each(cases)('%s', async (_name, id, pauses, hints) => {
    LocalStorage.setItem('localguide', '0');
    const hint = vi.fn();
    TaskModel.ins.on('SHOW_HAND', null, hint);
    await task(id);
    await testScene.pass(500);
    for (const ms of pauses) {
      if (ms === 0) await elsewhere();
      else for (let passed = 0; passed < ms; passed += 500) await testScene.pass(500);
    }
    LocalStorage.removeItem('localguide');
    expect([hint.mock.calls.length, shown()]).toEqual([hints, '']);
  });
});
