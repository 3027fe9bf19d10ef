import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { OpenRequests } from 'com/common/connect/OpenRequests';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { SM_Purse } from 'com/zkProtocol/purse';
import { ClassUtils, Event, EventDispatcher, loader, type Node, type Sprite, TouchManager } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { collectTables } from 'world/content/build';
import { useTables } from 'world/content/useTables';
import type { BoardPanel } from './BoardPanel';
import { board, dialog, log, ranking, result, stepper, track } from './index';
import { loadScreens, onScreen } from './testBoard';
import { RowView } from './views/RowView';
import { ButtonView } from './views/strips';

const NAME = 'sub.trial.Trial';

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  loadScreens();
  quiet('log');
  vi.spyOn(loader, 'load').mockReturnThis();
  useTables(collectTables());
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

function open(Class: new () => BoardPanel, member = '', ...args: unknown[]) {
  ClassUtils.register(NAME, Class);
  UIManager.ins.openModuleByName(NAME, member, ...args);
  return onScreen('Trial');
}

function visible<T extends Sprite>(node: Node, Class: new () => T): T[] {
  const children = (node._children as Sprite[]).filter((child) => child.visible);
  return children.flatMap((child) => (child instanceof Class ? [child] : visible(child, Class)));
}

it('draws once for the events of a frame, follows a countdown, and leaves nothing behind', async () => {
  vi.spyOn(ToolKit, 'getServerTimeMS').mockImplementation(() => testScene.now);
  const model = Object.assign(new EventDispatcher<'CHANGE'>(), { level: 1, end: testScene.now + 5000 });
  let drawings = 0;
  const trial = open(
    board(({ watch, countdown }) => {
      drawings++;
      return { lines: [`${watch(model, 'CHANGE').level} ${countdown(model.end)}`] };
    }),
  );
  for (model.level = 1; model.level < 4; model.level++) model.event('CHANGE');
  expect([trial.text, drawings]).toEqual(['4 00:00:05', 2]);
  await testScene.pass(1000);
  expect(trial.text).toBe('4 00:00:04');
  await testScene.pass(4000);
  expect(trial.text).toBe('4 00:00:00');
  model.end = testScene.now + 9000;
  await testScene.pass(1000);
  expect(trial.text).toBe('4 00:00:08');
  trial.close();
  const before = drawings;
  await testScene.pass(1000);
  expect([model.hasListener('CHANGE'), drawings]).toEqual([false, before]);
});

it('takes data by opening argument, by member and by field, and closes each opening with its own', () => {
  const closed: string[] = [];
  const Trial = dialog(
    ({ fields }, word: string = 'none') => ({ lines: [word + fields.mark], onClose: () => closed.push(word) }),
    {
      takes: ['select'],
      fields: { mark: '' },
      methods: { shout: ({ fields }, mark: string) => (fields.mark += mark) },
    },
  );
  const trial = open(Trial, '', 'opened');
  expect(trial.text).toBe('opened');
  UIManager.ins.openModuleByName(NAME, 'setData', 'set');
  expect([trial.text, closed]).toEqual(['set', ['opened']]);
  UIManager.ins.upModuleData(NAME, 'select', 'selected');
  Object.assign(trial.panel, { mark: '?' });
  UIManager.ins.upModuleData(NAME, 'shout', '!');
  expect(trial.text).toBe('selected?!');
  trial.close();
  expect(open(Trial).text).toBe('none?!');
});

it('asks only the tab that shows, tells it so once, and forgets tab and choices on closing', () => {
  const onShow = vi.fn();
  const Trial = board(({ keep }, tab: number = 0) => {
    const count = keep('count', 1);
    const second = () => ({ lines: [stepper(count, 3), `×${count.value}`] });
    return {
      tab,
      tabs: [false, { label: 'A', page: () => ({ rows: [] }) }, { label: 'B', dot: true, onShow, page: second }],
    };
  });
  const trial = open(Trial);
  expect(trial.text).toBe('[A] [B]•\nNothing here yet');
  expect(trial.tap('B').tap('Max').text).toBe('[A] [B]•\n[－] (＋) (Max)\n×3');
  expect(() => trial.tap('＋')).toThrow('Cannot tap');
  expect(onShow).toHaveBeenCalledOnce();
  trial.close();
  expect(open(Trial, '', 2).text).toContain('×1');
});

it('keeps few cards for a long list, each with the button of the row that it shows now', () => {
  const tapped: number[] = [];
  const rows = Array.from({ length: 1000 }, (_, i) => ({
    name: `${i}`,
    button: { label: `${i}`, tap: () => tapped.push(i) },
  }));
  const { panel } = open(board(() => ({ rows })));
  panel.scrollTo(500);
  const cards = visible(panel, RowView).sort((a, b) => a.y - b.y);
  visible(cards[1], ButtonView)[0].event('click', new Event('click'));
  expect(tapped).toEqual([501]);
  expect(cards[0].parent!.childCount).toBeLessThan(12);
});

it('gives a card the taps that nothing on it takes', () => {
  const [onCard, onButton] = [vi.fn(), vi.fn()];
  const { panel } = open(
    board(() => ({ rows: [{ name: 'card', tap: onCard, button: { label: 'b', tap: onButton } }] })),
  );
  const pathOf = (node: Node | null): Node[] => (node ? [node, ...pathOf(node.parent)] : []);
  for (const part of [visible(panel, ButtonView)[0], visible(panel, RowView)[0].getChildAt(0)]) {
    TouchManager.ins.sendEvents(pathOf(part), 'click', 0);
  }
  expect([onCard.mock.calls.length, onButton.mock.calls.length]).toEqual([1, 1]);
});

it('takes one tap on what asks the server, until its answer has been there for a glance', () => {
  const [buy, count] = [vi.fn(() => OpenRequests.ins.add(1)), vi.fn()];
  const buttons = [buy, count].map((tap) => ({ label: 'x', tap }));
  const views = visible(open(board(() => ({ buttons }))).panel, ButtonView);
  const tapAll = (afterMs: number, frameMs?: number) => {
    testScene.run(afterMs, frameMs);
    views.forEach((view, i) => void TouchManager.ins.sendEvents([view], 'click', 0, 100 * i, 0));
    return [buy, count].map(({ mock }) => mock.calls.length);
  };
  expect([tapAll(0), tapAll(1000)]).toEqual([
    [1, 1],
    [1, 2],
  ]);
  OpenRequests.ins.hear(new SM_Purse());
  // A page that was busy for a second has shown nothing in it.
  expect([tapAll(1000, 1000), tapAll(300)]).toEqual([
    [1, 3],
    [2, 4],
  ]);
});

it('says that a list is empty only when the answer has come', () => {
  const onOpen = () => OpenRequests.ins.add(1);
  const trial = open(board(() => ({ rows: [], empty: 'Nobody', onOpen })));
  expect(trial.text).toBe('');
  OpenRequests.ins.hear(new SM_Purse());
  expect(trial.text).toBe('Nobody');
});

it('takes each of several quick taps on what repeats, while button and card say the same but for numbers', () => {
  let [name, label] = ['', ''];
  const feed = vi.fn(() => OpenRequests.ins.add(1));
  const { panel } = open(board(() => ({ rows: [{ name, button: { label, repeats: true, tap: feed } }] })));
  const tapAs = (card: string, words: string) => {
    [name, label] = [card, words];
    panel.drawSoon();
    testScene.run(20);
    TouchManager.ins.sendEvents([visible(panel, ButtonView)[0]], 'click', 0, 0, 0);
    return feed.mock.calls.length;
  };
  expect([tapAs('Wolf 1', 'Feed'), tapAs('Wolf 2 ★', 'Feed')]).toEqual([1, 2]);
  OpenRequests.ins.hear(new SM_Purse());
  expect([tapAs('Wolf 3', 'Feed'), tapAs('Bear 1', 'Feed'), tapAs('Wolf 4', 'Evolve')]).toEqual([3, 3, 3]);
  OpenRequests.ins.hear(new SM_Purse());
  testScene.run(300);
  expect(tapAs('Bear 1', 'Feed')).toBe(4);
});

it('asks before a tap that would lose something, and shows what a yes has changed', () => {
  let name = '<b>Pet';
  const button = () => ({ label: 'Release', ask: `Release ${name}?`, tap: () => (name = 'nobody') });
  const trial = open(board(() => ({ lines: [name], buttons: [button()] })));
  const ask = vi.spyOn(ZkUtil, 'showMsgBox').mockReturnValue(null);
  const path = [visible(trial.panel, ButtonView).at(-1)!, trial.panel.sheet!];
  TouchManager.ins.sendEvents(path, 'click', 0);
  expect([ask.mock.lastCall![0], trial.text]).toEqual(['Release &lt;b>Pet?', '<b>Pet\n[Release]']);
  ask.mock.lastCall![1]!.run();
  expect(trial.text).toBe('nobody\n[Release]');
});

it('follows the end of a chat unless the player has scrolled back, and keeps what is being typed', () => {
  const said = Array.from({ length: 60 }, (_, i) => `line ${i}`);
  const trial = open(
    board(() => ({ rows: said, followsEnd: true, input: { label: 'Send', send: (text) => said.push(text) } })),
  );
  const bar = trial.panel.sheet!.list.vScrollBar!;
  expect(trial.type(' <b>hi ').tap('Send').text).toContain('\n<b>hi');
  expect([bar.value, bar.max > 0]).toEqual([bar.max, true]);
  trial.panel.scrollTo(0);
  expect(trial.send().text).toContain('<b>hi\n<b>hi');
  expect(bar.value).toBe(0);
});

it('lays bars over the scene and beside each other, also when made by class', () => {
  const bars = (['topBar', 'bottomBar'] as const).map((shape) => new (board(() => ({ lines: ['1'] }), { shape }))());
  for (const bar of bars) bar.open();
  expect(bars.map(({ isOpen, isNeedMask, win }) => [isOpen, isNeedMask, win.visible])).toEqual(
    Array(2).fill([true, false, false]),
  );
});

it('has result, ranking, log and track ready', () => {
  const onClose = vi.fn();
  const trial = open(
    result((_, won: boolean) => ({ won, rewards: [{ type: 'Item', value: '10000:5' }], onClose })),
    'setData',
    false,
  );
  expect(trial.text).toBe('Defeat\n10000×5\n[OK]');
  trial.tap('OK');
  expect([trial.panel.isOpen, onClose.mock.calls.length]).toEqual([false, 1]);

  const own = { rank: 0, name: 'me', value: 3 };
  expect(ranking([], { own }).pinned).toEqual([{ ...own, value: '3', chosen: true }]);
  expect(log([1, 3, 2].map((time) => ({ time, name: `${time}` }))).rows.map(({ name }) => name)).toEqual([
    '3',
    '2',
    '1',
  ]);

  const step = (reached: number, claimed: boolean, locked: boolean) => {
    const prizes = [
      { rewards: [], claimed },
      { rewards: [], claimed: false, locked },
    ];
    return { name: '', progress: [reached, 5] as const, prizes, claim() {} };
  };
  const { rows } = track([step(4, false, false), step(5, false, true), step(5, true, true), step(5, true, false)]);
  expect(rows.map(({ button }) => button && button.enabled)).toEqual([false, true, false, true]);
});
