/*
 * Pins down how the select button and the three tab components react to taps and to selection from
 * code. Each test builds its component with small helpers, fires engine events at the buttons by
 * hand, and compares callbacks, marks and positions in one go. testScene gives every test a fresh
 * stage, and restoring the mocks afterwards keeps spies on shared instances out of the next test.
 */
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { Box, Handler, type Image, type Label, Tab } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseBox } from './BaseBox';
import { SelectButton } from './SelectButton';
import { SimpleTabs } from './SimpleTabs';
import { TabIconComponent } from './TabIconComponent';
import { TabsBtnComponent } from './TabsBtnComponent';
import { testScene } from './testScene';

beforeEach(() => {
  testScene.start();
  quiet('log', 'info', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

/**
 * The last argument keeps the handler alive after its first run; the tests below expect the same
 * one to be called repeatedly.
 */
const on = (method: (...args: any[]) => unknown) => Handler.create(null, method, null, false);

it('a select button looks as its owner selects it, and hears clicks only while it is not selected', () => {
  const clicked = vi.fn();
  // stateNum is given 7 but must read back as 5, so the button does not take the number over as it
  // is.
  const button = Object.assign(new SelectButton(), { stateNum: 7, clickHandler: on(clicked) });
  button.event('click', { type: 'click' });
  button.event('mousedown', { type: 'mousedown' });
  expect([button.stateNum, button.state, button.selected]).toEqual([5, 1, false]);
  button.selected = true;
  // While selected, the button must keep state 1 and must not pass the second click on, so the
  // handler's count stays at 1.
  for (const type of ['click', 'mouseup']) button.event(type, { type });
  expect([button.state, clicked.mock.calls.length]).toEqual([1, 1]);
  button.selected = false;
  expect(button.state).toBe(0);
});

describe('TabIconComponent', () => {
  beforeEach(() => {
    vi.spyOn(GSoundManager.ins, 'playSound').mockReturnValue(0);
  });
  // Sets the props before source, so that they are in place when the tabs get their boxes. The
  // setter fills in box on each entry, which the three lookups rely on. Only the first entry has
  // no icon.
  function strip(count: number, props: Partial<TabIconComponent> = {}) {
    const tabs = Object.assign(new TabIconComponent(), props);
    tabs.source = Array.from({ length: count }, (_, i) => ({ id: i + 1, txt: `${i + 1}`, h: 50, hasIcon: i !== 0 }));
    const tap = (index: number) => tabs.source[index].box!.event('click');
    const ground = (index: number) => tabs.source[index].box!.getChildByName('bgImg') as Image;
    const smallBox = (index: number) => tabs.source[index].box!.getChildByName('smallBox') as Box;
    return { tabs, tap, ground, smallBox };
  }

  // Each row holds the count, the x of each tab, the widths, the number in the background skin,
  // its size grid and the font size. Three tabs share 490: the edges 0, 163.33, 326.67 and 490
  // round to 0, 163, 327 and 490, so the middle tab is one pixel wider and no gap is left.
  it.each([
    [1, [0], [242], 5, '0,25,0,10', 24],
    [3, [0, 163, 327], [163, 164, 163], 1, '0,10,0,25', 18],
  ])('%i tabs', (count, places, widths, skin, grid, fontSize) => {
    const { tabs, ground, smallBox } = strip(count);
    expect(tabs.source.map(({ box }) => box!.x)).toEqual(places);
    expect(tabs.source.map((_, i) => ground(i).width)).toEqual(widths);
    expect([ground(0).skin, ground(0).sizeGrid]).toEqual([`zk_comp/btn_tab_bg${skin}.png`, grid]);
    const label = smallBox(0).getChildByName('nameLab') as Label;
    // Without an icon the label is the only child and starts at x 0.
    expect([label.fontSize, label.x, smallBox(0)._children.length]).toEqual([fontSize, 0, 1]);
  });

  it('changes at a tap, unless it is refused or left to the owner', () => {
    const [changed, mayChange] = [vi.fn(), vi.fn((_index: number) => true)];
    const { tabs, tap, ground } = strip(3, { updateFun: on(changed), canClickTabHandler: on(mayChange) });
    // Finds the tab whose background shows its own selected skin, or -1 when none does, as before
    // the first tap.
    const marked = () => tabs.source.findIndex((tab, i) => ground(i).skin === tab.selectedSkin);
    expect(marked()).toBe(-1);
    tap(1);
    tap(1);
    // The second tap on the same tab plays the sound again but does not report a change. The
    // callback gets the index and then the id, here 1 and 2.
    expect([changed.mock.calls, marked(), vi.mocked(GSoundManager.ins.playSound).mock.calls]).toEqual([
      [[1, 2]],
      1,
      [[1001], [1001]],
    ]);
    // Refuses only the next tap; later ones are allowed again.
    mayChange.mockReturnValueOnce(false);
    tap(2);
    expect([changed.mock.calls.length, marked()]).toEqual([1, 1]);
    // With refreshTab off the owner is still told of index 2 and id 3, but the mark stays on tab 1
    // until the owner moves it.
    tabs.refreshTab = false;
    tap(2);
    expect([changed.mock.lastCall, marked()]).toEqual([[2, 3], 1]);
  });

  it('remembers red tips for tabs that are still to come', () => {
    const tabs = new TabIconComponent();
    tabs.setRedTipsById(7, true);
    tabs.source = [{ id: 7, txt: 'a', h: 50 }];
    expect((tabs.source[0].box!.getChildByName('redTipsImg7') as Image).visible).toBe(true);
    // Held before clear, so the check proves that this very array is emptied. The red tip of id 7
    // must be forgotten too.
    const { source } = tabs;
    tabs.clear();
    expect([source, tabs._children.length, tabs.getRedTipsById(7)]).toEqual([[], 0, false]);
  });
});

describe('SimpleTabs', () => {
  it('makes each view once, and opens and closes panels', async () => {
    const made: Page[] = [];
    class Page extends BaseBox {
      opened = 0;
      /**
       * Collects each instance once, so the length of made counts how many views were really
       * built.
       */
      override onFirstLoad() {
        made.push(this);
      }
      override onOpen() {
        this.opened++;
      }
    }
    const container = new Box();
    const changes: number[] = [];
    container.on('tab_change', null, (index: number) => changes.push(index));
    const bar = new Tab('a,b,c');
    const tabs = new SimpleTabs(container, bar, [Page, Page, Box]);
    // Only the first three calls change something: the repeated 0, the 3 beyond the last tab and
    // the -1 are ignored. The forced select(0, true) then reports 0 once more and opens the first
    // page a third time, without building another.
    for (const index of [0, 1, 0, 0, 3, -1]) tabs.select(index);
    tabs.select(0, true);
    expect([changes, made.length, made[0].opened, made[1].isOpen]).toEqual([[0, 1, 0, 0], 2, 3, false]);
    // Moving the bar must drive the tabs as well: the open page closes and the plain Box becomes
    // the container's only child.
    bar.selectedIndex = 2;
    expect([tabs.selectIndex, container._children, made[0].isOpen]).toEqual([2, [tabs.curView], false]);
    tabs.close();
    expect([tabs.selectIndex, container._children.length]).toEqual([-1, 0]);
  });

  it('follows its buttons', () => {
    const buttons = [new SelectButton(), new SelectButton()];
    // The second entry is a text and no view, so its tab can be selected while curView is null.
    const tabs = new SimpleTabs(new Box(), null, null, buttons, null, [new Box(), 'no view']);
    // The first size is for the selected label, the second for the others.
    tabs.selectSize = [30, 24];
    buttons[1].event('click', { type: 'click' });
    expect([tabs.selectIndex, tabs.curView, buttons.map(({ selected, labelSize }) => [selected, labelSize])]).toEqual([
      1,
      null,
      [
        [false, 24],
        [true, 30],
      ],
    ]);
    // Blocks the change at a click, so index 1 stays selected.
    tabs.checkCanSel = false;
    buttons[0].event('click', { type: 'click' });
    expect(tabs.selectIndex).toBe(1);
  });
});

describe('TabsBtnComponent', () => {
  // The props go in before addNew, because the places of the buttons depend on them. Ids start at
  // 1, so the button at index i belongs to id i + 1.
  function group(count: number, props: Partial<TabsBtnComponent> = {}, tabType = 1) {
    const tabs = Object.assign(new TabsBtnComponent(tabType), props);
    const pages = Array.from({ length: count }, () => ({ activate: vi.fn(), deactivate: vi.fn() }));
    const buttons = pages.map(() => Object.assign(new SelectButton(), { width: 100, height: 40 }));
    pages.forEach((page, i) => {
      tabs.addNew(i + 1, buttons[i], page);
    });
    return { tabs, pages, buttons, tap: (i: number) => buttons[i].event('click', { type: 'click' }) };
  }

  // Buttons are 100 by 40 with a gap of 2 along the line: y grows by 42 in a column, x by 102 in a
  // row. With lineNum 3 the fourth button starts a new line with no gap, at x 5 + 100 = 105 or at
  // y 40.
  it.each<[string, Partial<TabsBtnComponent>, number[][]]>([
    [
      'a column',
      {},
      [
        [5, 0],
        [5, 42],
        [5, 84],
        [5, 126],
      ],
    ],
    [
      'columns',
      { lineNum: 3 },
      [
        [5, 0],
        [5, 42],
        [5, 84],
        [105, 0],
      ],
    ],
    [
      'rows',
      { lineNum: 3, isVertical: false },
      [
        [5, 0],
        [107, 0],
        [209, 0],
        [5, 40],
      ],
    ],
  ])('places its buttons in %s', (_, props, places) => {
    const { buttons } = group(4, { startX: 5, ...props });
    expect(buttons.map(({ x, y }) => [x, y])).toEqual(places);
  });

  it('activates the page of a tapped button and no other', () => {
    const updated = vi.fn();
    const { tabs, pages, buttons, tap } = group(3, { updateFun: on(updated) });
    tap(0);
    tap(2);
    tap(2);
    // The second tap on the last button does nothing, so the callback ran twice and the page was
    // activated once.
    expect([updated.mock.calls, tabs.curTab === pages[2], pages[2].activate.mock.calls.length]).toEqual([
      [
        [1, true],
        [3, true],
      ],
      true,
      1,
    ]);
    expect([pages[0].deactivate.mock.calls.length, buttons.map(({ selected }) => selected)]).toEqual([
      1,
      [false, false, true],
    ]);
    // Now a tap on the current tab counts again and activates its page anew.
    tabs.repeatClick = true;
    tap(2);
    expect([updated.mock.calls.length, pages[2].activate.mock.calls.length]).toEqual([2, 2]);
  });

  // The columns after the props are tabType, the tapped index and the notice expected. With null
  // no notice appears and the tab must change instead. A grey button is refused only as the second
  // tab of type 1.
  it.each<[string, Partial<SelectButton>, number, number, string | null]>([
    ['a grey second tab', { grey: true }, 1, 1, '1000014'],
    ['a button with a notice', { param: 55 }, 1, 1, '55'],
    ['the same without notice rules', { param: 55 }, 0, 1, null],
    ['another grey tab', { grey: true }, 1, 0, null],
  ])('%s', (_, props, tabType, index, notice) => {
    // Returns the id as text, so the id of the notice can be read from what addToGeneral receives.
    vi.spyOn(NoticeControl.ins, 'getNoticeConfig').mockImplementation((id) => `${id}`);
    const told = vi.spyOn(NoticeControl.ins, 'addToGeneral').mockImplementation(() => {});
    const { tabs, buttons, tap } = group(2, {}, tabType);
    // Set after the buttons were added, so the component has to read them at the tap.
    Object.assign(buttons[index], props);
    tap(index);
    // A refused tap leaves curId at 0, as no tab was chosen before.
    expect([told.mock.lastCall?.[0] ?? null, tabs.curId]).toEqual([notice, notice ? 0 : index + 1]);
  });

  it('lets go of its buttons', () => {
    const { tabs, buttons, tap } = group(2);
    tap(1);
    // Removal deselects the buttons and stops listening to them, yet curId keeps its last value,
    // 2.
    tabs.removeAllBtn();
    tap(0);
    expect([tabs.curId, buttons[1].selected]).toEqual([2, false]);
  });
});
