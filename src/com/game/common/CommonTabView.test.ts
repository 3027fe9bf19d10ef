/*
 * Drives a real tab bar on the test scene, with module opening replaced by a spy whose recorded
 * calls show what a click would open. Each test fills one family through bar, which waits for the
 * scene to pass, then checks widths, marks, scrolling, opened panels or handler runs.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { CommonTabData } from 'com/utils/CommonTabData';
import { Handler, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import type { CommonTabItem } from './CommonTabItem';
import { CommonTabView } from './CommonTabView';

const FAMILY = 7;

beforeEach(() => {
  testScene.start();
  quiet('log', 'info', 'warn', 'error');
  CustomUiManager.ins.init();
  useTables({ BUTTONSORTRESOURCE: [] });
  vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

/** A bar with so many tabs; their functions are 71, 72 and so on. */
async function bar(count: number, functionId: number) {
  for (let i = 1; i <= count; i++) {
    CommonTabData.ins.init(FAMILY, 70 + i, `sub.Panel${i}`, [], `${i}`, i === 2 ? ['x'] : null);
  }
  const view = stage.addChild(new CommonTabView());
  view.updateData(FAMILY, functionId, null);
  await testScene.pass();
  return view;
}
const cells = ({ ui_tabList }: CommonTabView) =>
  (ui_tabList.cells as readonly CommonTabItem[]).filter(({ visible }) => visible);
const opened = () => vi.mocked(UIManager.ins.openModuleByName).mock.calls;

// Three tabs at 508 mean that neighbours overlap by 1: (170 - 1) * 3 + 1. Four would need 677, so
// the bar stops at 590.
it.each([
  [1, 170],
  [3, 508],
  [4, 590],
  [9, 590],
])('%i tabs are %i wide', async (count, width) => {
  expect((await bar(count, 71)).ui_tabList.width).toBe(width);
});

it("marks the panel's own tab and opens the panels of the others", async () => {
  const view = await bar(3, 71);
  expect(cells(view).map(({ ui_bg }) => [ui_bg.label, ui_bg.labelSize])).toEqual([
    ['1', 30],
    ['2', 24],
    ['3', 24],
  ]);
  // The first click opens nothing, because function 71 is the bar's own. Only the second tab has a
  // param, so only its call carries a third argument.
  for (const cell of cells(view)) cell.ui_click.event('click', { type: 'click' });
  expect(opened()).toEqual([
    ['sub.Panel2', '', ['x']],
    ['sub.Panel3', ''],
  ]);
});

it('marks nothing for a function that has no tab', async () => {
  const view = await bar(2, 99);
  expect([cells(view).some(({ ui_bg }) => ui_bg.selected), view.getSelectIndex()]).toEqual([false, 0]);
});

// Of eight tabs, 1 scrolls to the start, 5 to 5 - 2 = 3, and 7, the last, to itself.
it.each([
  [1, 0],
  [5, 3],
  [7, 7],
])('scrolls for tab %i to tab %i', async (index, goal) => {
  const view = await bar(8, 71);
  const scrolled = vi.spyOn(view.ui_tabList, 'scrollTo');
  view.setSelectTab(index);
  expect(scrolled.mock.calls).toEqual([[goal]]);
});

it('steps no further than its ends', async () => {
  const view = await bar(2, 71);
  // The step from index 0 is clamped back to 0, the panel's own tab, which selectTab does not
  // open.
  view.leftClick();
  expect(opened()).toEqual([]);
  view.updateData(FAMILY, 72, null);
  view.rightClick();
  expect(opened()).toEqual([]);
});

it('runs the handler of its family, and forgets one that runs once', async () => {
  const open = vi.fn();
  CommonTabData.ins.initTabParam(FAMILY, Handler.create(null, open));
  const view = await bar(2, 71);
  // updateData takes a once handler out of the family's params before running it, so this second
  // fill finds none.
  view.updateData(FAMILY, 71, null);
  expect(open).toHaveBeenCalledTimes(1);
});
