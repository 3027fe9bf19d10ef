/*
 * Drives a list through frames and touches, and checks which cells it makes, what they show and
 * where they stand. A framing list builds its cells over several frames, which the first half of
 * the tests follows frame by frame. plainList switches that off, so the tests of scrolling,
 * selecting and caching start from a complete view. Items are mostly plain numbers equal to their
 * index, so the data of a cell also tells which row it should be. finger moves time and the
 * pointer, and is set up anew before each test together with the count of cells made.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { faults } from '../core/fault';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { Box } from './Box';
import { Button } from './Button';
import { finger } from './finger';
import { List } from './List';
import type { UIComponent } from './UIComponent';

/**
 * Counts how often it is made, which lets a test tell reused cells from new ones. At 50 pixels a
 * row, a view of 300 shows 6 rows, and a scrolling list keeps a 7th for the moment when the first
 * and the last are both cut off.
 */
class Cell extends Box {
  static made = 0;
  declare shown: unknown;

  protected override createChildren() {
    Cell.made++;
    this.setSize(100, 50);
    // Hidden at first; the list shows the child of this name in the selected cell.
    const marked = this.addChild(new Box());
    marked.name = 'marked';
    marked.visible = false;
  }

  /**
   * Gives back the very value it was handed, so the helpers can compare cells with plain numbers.
   */
  override get dataSource(): unknown {
    return this.shown;
  }

  override set dataSource(value: unknown) {
    this.shown = value;
  }
}

/**
 * numbers(3, 5) gives 5, 6, 7.
 */
const numbers = (count: number, first = 0) => Array.from({ length: count }, (_, i) => first + i);

beforeEach(() => {
  finger.setUp();
  Cell.made = 0;
});

afterEach(() => {
  // Loops over a copy, since destroying a child can change the array of the stage.
  for (const child of [...stage._children]) child.destroy();
});

function makeList(props: Partial<List> = {}): List {
  const list = new List();
  list.itemTemplate = Cell;
  // The props come last and so win over the usual 100 by 300 with vertical scrolling.
  return Object.assign(list, { width: 100, height: 300, scrollDir: 'vertical', ...props });
}

/** A shown list with all its cells made. */
function plainList(count: number, props: Partial<List> = {}): List {
  const list = makeList({ isFraming: false, ...props });
  stage.addChild(list);
  list.array = numbers(count);
  // Without framing the cells still wait for the end of the frame, so one frame is needed and
  // enough.
  finger.frames(1);
  return list;
}

function onDisplay(list: List): UIComponent[] {
  // cells may also hold some that are hidden or off the stage, and those do not count as shown.
  return list.cells.filter((cell) => cell.isOnStage && cell.visible);
}

/** Items by place, from the top of the view down; what lies outside is left out. */
function inView(list: List): unknown[] {
  // Without a bar the view starts at 0.
  const top = list.scrollBar?.value ?? 0;
  return onDisplay(list)
    .filter((cell) => cell.y + cell.height > top && cell.y < top + list.height)
    .sort((a, b) => a.y - b.y || a.x - b.x)
    .map((cell) => cell.dataSource);
}

// The numbers are the cells shown after each frame. A view of 300 by 200 takes 3 columns and 4
// rows, and with the spare row for scrolling that makes 15 cells. Without a bar there is no spare
// row, and a height of 120 takes 2 whole rows of 50.
test.each<[string, Partial<List>, number[]]>([
  ['one column of 6 rows with a bar: a cell a frame', {}, [0, 0, 1, 2, 3, 4, 5, 6, 7, 7]],
  ['a grid of 3 columns and 4 rows: a line a frame', { width: 300, height: 200 }, [0, 0, 3, 6, 9, 12, 15, 15]],
  [
    'one row of 5 without a bar: a cell a frame',
    { width: 500, height: 50, scrollDir: 'none' },
    [0, 0, 1, 2, 3, 4, 5, 5],
  ],
  ['every second frame', { height: 100, frame: 2 }, [0, 0, 0, 1, 1, 2, 2, 3, 3]],
  ['all at once without framing', { isFraming: false }, [7, 7]],
  ['whole lines only without a bar', { isFraming: false, height: 120, scrollDir: 'none' }, [2, 2]],
])('a shown list gets 100 items: %s', (_, props, expected) => {
  const list = makeList(props);
  stage.addChild(list);
  finger.frames(1);
  const ready = vi.fn();
  list.frameHandler = new Handler(null, ready);
  list.array = numbers(100);
  const counts = expected.map((_, frame) => {
    // A framing list is first counted right after the data was set, before a frame has run. One
    // without framing needs its frame even for the first count.
    if (frame > 0 || !list.isFrame) finger.frames(1);
    return onDisplay(list).length;
  });
  expect(counts).toEqual(expected);
  finger.frames(1);
  // The items in view must run from 0 without a gap or a repeat, however many there are.
  expect(inView(list)).toEqual(numbers(inView(list).length));
  if (list.isFrame) expect(ready).toHaveBeenCalledTimes(1);
  if (list.scrollBar) expect(list.scrollBar.max).toBeGreaterThan(0);
});

test('data set before the showing: cells at once, then again over frames, and the same cells', () => {
  const list = makeList();
  list.array = numbers(100);
  finger.frames(1);
  // Off the stage nobody sees a build, so the 7 cells are made together.
  expect(list.cells.length).toBe(7);
  const [first] = list.cells;
  stage.addChild(list);
  // The first showing takes the cells away and builds the view again over frames. The same 7 are
  // used, as the count of cells made confirms below.
  expect(list.cells.length).toBe(0);
  finger.frames(2);
  expect(onDisplay(list)).toEqual([first]);
  finger.frames(8);
  expect(inView(list)).toEqual(numbers(6));
  expect(Cell.made).toBe(7);
  list.removeSelf();
  stage.addChild(list);
  // A later showing without new data has the full view at once.
  expect(onDisplay(list).length).toBe(7);
});

// Each change arrives when 3 of the 7 cells are there. The build has to drop or adapt what it
// planned, end with the right rows and report its end once, not once for each start.
test.each<[string, (list: List) => void, unknown[]]>([
  ['other data', (list) => (list.array = numbers(100, 500)), numbers(6, 500)],
  ['less data', (list) => (list.array = [7, 8]), [7, 8]],
  ['no data', (list) => (list.array = null), []],
  ['data twice', (list) => [(list.array = []), (list.array = [9])], [9]],
  ['a scroll', (list) => list.scrollTo(40), numbers(6, 40)],
  ['another template', (list) => (list.itemTemplate = class extends Cell {}), numbers(6)],
  ['another size', (list) => (list.height = 100), [0, 1]],
])('in the middle of a build: %s', (_, change, expected) => {
  const list = makeList();
  const ready = vi.fn();
  stage.addChild(list);
  finger.frames(1);
  list.frameHandler = new Handler(null, ready);
  list.array = numbers(100);
  finger.frames(4);
  expect(onDisplay(list).length).toBe(3);
  change(list);
  finger.frames(1);
  // Another template or size may need more frames, so these two are checked only after the wait
  // below.
  if (_ !== 'another template' && _ !== 'another size') expect(inView(list)).toEqual(expected);
  finger.frames(12);
  expect(inView(list)).toEqual(expected);
  expect(ready).toHaveBeenCalledTimes(1);
});

// Two columns and 2 + 1 rows make 6 cells, and item 50 begins row 25. In the second case a width
// of 210 still holds two columns, and without a bar two rows remain, so 4 cells.
test.each<[string, Partial<List>, (list: List) => void, number[]]>([
  ['scrolls twice', {}, (list) => [list.scrollTo(50), list.scrollTo(50)], numbers(6, 50)],
  ['ends it', { scrollDir: 'none' }, (list) => Object.assign(list, { isFraming: false, width: 210 }), numbers(4)],
])('a grid that %s while it builds has each cell once', (_, props, change, expected) => {
  const list = makeList({ width: 200, height: 100, ...props });
  stage.addChild(list);
  list.array = numbers(100);
  change(list);
  finger.frames(8);
  // Compares the cells as the list holds them, without sorting, so a cell listed twice or out of
  // order would show.
  expect(onDisplay(list).map(({ dataSource }) => dataSource)).toEqual(expected);
});

test('a list that leaves the stage or dies in the middle of a build', () => {
  const list = makeList();
  stage.addChild(list);
  list.array = numbers(100);
  finger.frames(3);
  list.removeSelf();
  // Leaving the stage completes the build at once, so the list comes back full without waiting for
  // a frame.
  expect(list.cells.length).toBe(7);
  finger.frames(1);
  stage.addChild(list);
  expect(inView(list)).toEqual(numbers(6));

  const other = makeList();
  const render = vi.fn();
  stage.addChild(other);
  other.renderHandler = new Handler(null, render);
  other.array = numbers(100);
  finger.frames(3);
  // Copied before the list dies, to be able to look at its cells afterwards.
  const cells = [...other.cells];
  other.destroy();
  // Only calls after the destroying count: a build that is still scheduled must not render into
  // dead cells.
  render.mockClear();
  finger.frames(10);
  expect(render).not.toHaveBeenCalled();
  expect(cells.every((cell) => cell.destroyed)).toBe(true);
});

test('a scroll back to 0 restarts a running build', () => {
  const list = makeList();
  stage.addChild(list);
  list.array = numbers(100);
  finger.frames(5);
  // Sends the change by hand while the value is still 0. The cells already shown are hidden and
  // the build begins again with them, so no more than 7 are made.
  list.scrollBar!.event('change');
  expect(onDisplay(list).length).toBe(0);
  finger.frames(10);
  expect(inView(list)).toEqual(numbers(6));
  expect(Cell.made).toBe(7);
});

test('isFirstOpenFrame false builds at each showing after new data', () => {
  const list = makeList({ isFirstOpenFrame: false });
  stage.addChild(list);
  list.array = numbers(100);
  finger.frames(12);
  list.removeSelf();
  // New data set while the list is away makes the next showing a build over frames again, instead
  // of a full view at once.
  list.array = numbers(50);
  stage.addChild(list);
  expect(onDisplay(list).length).toBe(0);
  finger.frames(12);
  expect(inView(list)).toEqual(numbers(6));
});

test('built cells grow in, those made at once do not', () => {
  const list = makeList({ frameEffType: 1 });
  stage.addChild(list);
  list.array = numbers(3);
  finger.frames(3);
  // The first cell is still growing here, while a cell made without framing starts at full scale.
  expect(list.cells[0].scaleX).toBeLessThan(1);
  finger.frames(30);
  expect(list.cells.every((cell) => cell.scaleX === 1)).toBe(true);
  expect(plainList(3, { frameEffType: 1 }).cells[0].scaleX).toBe(1);
});

test('500 rows scroll through 7 cells, each showing its row at its place', () => {
  const list = plainList(500);
  const bar = list.scrollBar!;
  expect(bar.max).toBe(500 * 50 - 300);
  // The values lie just before and on a row border, far away, a little back, at the very end and
  // between two pixels, so cells are reused in both directions and over long jumps.
  for (const value of [49, 50, 275, 8000, 7990, 24700, 24650.5, 0]) {
    bar.value = value;
    expect(inView(list)).toEqual(numbers(inView(list).length, Math.floor(value / 50)));
    // On a row border exactly 6 rows fill the view. At 275 it begins inside row 5 and ends at 575
    // inside row 11, which makes 7.
    expect(inView(list).length).toBe(value % 50 === 0 ? 6 : 7);
    expect(list.cells.every((cell) => cell.y === Number(cell.dataSource) * 50 || !cell.visible)).toBe(true);
  }
  expect(Cell.made).toBe(7);
  finger.frames(2);
  const render = vi.fn();
  list.renderHandler = new Handler(null, render);
  bar.value = 100;
  // The cells showed rows 0 to 6. From 100 on the view needs 2 to 8, so only 7 and 8 are rendered
  // and the others keep their cells.
  expect(render.mock.calls.map(([, index]) => index)).toEqual([7, 8]);
});

// The range is the length of the data less the view, whatever repeatY says. Spaces lie only
// between rows, hence 20 * 60 - 10. At a width of 320 there are 3 columns, so 20 items take 7
// rows: 350 - 280 = 70.
test.each<[string, Partial<List>, number, number]>([
  ['a cut-off last row', { height: 280 }, 20, 20 * 50 - 280],
  ['rows stated, more than fit', { height: 280, repeatY: 10 }, 20, 20 * 50 - 280],
  ['rows stated, fewer than fit', { height: 280, repeatY: 2 }, 20, 20 * 50 - 280],
  ['spaces', { height: 280, spaceY: 10 }, 20, 20 * 60 - 10 - 280],
  ['columns', { width: 320, height: 280 }, 20, 7 * 50 - 280],
  ['data that fits', {}, 6, 0],
  ['data that all but fits', { height: 280 }, 6, 20],
  ['a horizontal list', { width: 250, height: 50, scrollDir: 'horizontal' }, 20, 20 * 100 - 250],
])('the scroll range reaches the end of the data: %s', (_, props, count, max) => {
  const list = plainList(count, props);
  expect(list.scrollBar!.max).toBe(max);
  // One pixel before the end both the first and the last row can be cut off, which is where a
  // missing spare cell would leave a gap.
  list.scrollBar!.value = max - 1;
  const { isVertical } = list.scrollBar!;
  const covered = Math.max(...onDisplay(list).map((cell) => (isVertical ? cell.y + cell.height : cell.x + cell.width)));
  expect(covered).toBeGreaterThanOrEqual(isVertical ? max - 1 + list.height : max - 1 + list.width);
});

test('data that shrinks under the view moves the view, and the selection to the last row', () => {
  const list = plainList(100);
  list.scrollTo(90);
  list.selectedIndex = 95;
  list.array = numbers(10);
  finger.frames(1);
  // Ten rows are 500 high, so the furthest position is 200 and row 4 comes first. The selection
  // moves from 95 to the last index, 9, and to -1 once there is no data.
  expect(inView(list)).toEqual(numbers(6, 4));
  expect(list.selectedIndex).toBe(9);
  list.array = [];
  finger.frames(1);
  expect([inView(list), list.selectedIndex, list.scrollBar!.max]).toEqual([[], -1, 0]);
});

test('new data stops coasting unless told not to, and never takes the list out of the hand', () => {
  const list = plainList(500);
  const fling = () => {
    finger.press(50, 250);
    finger.drag([0, -50], [0, -50]);
  };
  // The finger is still down after these 100 pixels. The refresh must not end the drag, so the
  // next 50 bring the value to 150.
  fling();
  list.refresh();
  finger.drag([0, -50]);
  expect(list.scrollBar!.value).toBe(150);
  finger.release();
  // Once the finger has let go, a refresh stops the coasting where it is.
  list.refresh();
  const stopped = list.scrollBar!.value;
  finger.frames(5);
  expect(list.scrollBar!.value).toBe(stopped);
  // With this off the same refresh lets the list run on.
  list.isNeedResetScroll = false;
  fling();
  finger.release();
  list.refresh();
  const coasting = list.scrollBar!.value;
  finger.frames(5);
  expect(list.scrollBar!.value).toBeGreaterThan(coasting);
});

test('data set inside renderHandler shows, and a handler that always sets some does not hang the frame', () => {
  const list = plainList(3);
  let left = 1;
  list.renderHandler = new Handler(null, () => {
    // The counter lets the handler set data only once. With infinity below it never runs out, so
    // each rendering asks for another, and the test passes if the frames return at all.
    if (left-- > 0) list.array = [7, 8, 9, 10];
  });
  list.refresh();
  finger.frames(2);
  expect(inView(list)).toEqual([7, 8, 9, 10]);
  left = Number.POSITIVE_INFINITY;
  list.refresh();
  finger.frames(2);
});

test('a faulty row leaves the others as they are', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const list = makeList({ isFraming: false });
  list.renderHandler = new Handler(null, (_: Cell, index: number) => {
    // Row 1 fails in the handler, yet it and the other rows must keep their data and places, and
    // the error must reach faults.
    if (index === 1) throw new Error('row');
  });
  stage.addChild(list);
  list.array = numbers(4);
  finger.frames(1);
  expect(inView(list)).toEqual(numbers(4));
  expect(report).toHaveBeenCalled();
  report.mockRestore();
});

test('clicks select; the selected cell alone is marked, also after scrolling', () => {
  const list = plainList(100, { selectEnable: true });
  const events: unknown[] = [];
  list.selectHandler = new Handler(null, (index: number) => events.push(index));
  list.mouseHandler = new Handler(null, (event: { type: string }, index: number) => {
    if (event.type === 'click') events.push(`click ${index}`);
  });
  const marked = () =>
    onDisplay(list)
      .filter((cell) => (cell.getChildByName('marked') as Box).visible)
      .map((cell) => cell.dataSource);
  finger.tap(50, 120);
  // The same row again is a click but no new selection, so selectHandler stays quiet the second
  // time.
  finger.tap(50, 120);
  expect(events).toEqual([2, 'click 2', 'click 2']);
  finger.press(50, 120);
  // A press that drags is no click. The frames without movement let the speed run out, so the list
  // does not coast on after the release and row 2 stays in view.
  finger.drag([0, -100], [0, 0], [0, 0], [0, 0]);
  finger.release();
  expect(events.length).toBe(3);
  expect(marked()).toEqual([2]);
  list.scrollTo(20);
  finger.frames(1);
  // The cell that showed row 2 now serves another row and has to lose its mark.
  expect(marked()).toEqual([]);
  list.isCanClick = false;
  list.isNeedMove = false;
  stage.event('mousemove');
  // The swallowed event must not cost a real tap its selection: after the scroll, y 10 lies in row
  // 20.
  finger.tap(50, 10);
  expect(list.selectedIndex).toBe(20);
});

test('isCanClick false swallows one event of any kind', () => {
  const list = plainList(10, { selectEnable: true });
  list.isCanClick = false;
  // Sent straight to the cell, so this click is itself the one event that is swallowed. The next
  // one selects.
  list.cells[3].event('click', { type: 'click', currentTarget: list.cells[3] });
  expect(list.selectedIndex).toBe(-1);
  list.cells[3].event('click', { type: 'click', currentTarget: list.cells[3] });
  expect(list.selectedIndex).toBe(3);
});

test('buttons as cells stay usable in a list that selects nothing', () => {
  class Push extends Button {
    protected override $initFields() {
      super.$initFields();
      // Set in $initFields, so each cell the list makes brings its handler along. click is
      // declared further down, but it is read only when a cell is made.
      this.clickHandler = new Handler(null, click);
    }
  }
  const click = vi.fn();
  // Push sets no size of its own, so the list is told how large a cell is.
  const list = makeList({ isFraming: false, trueCellWidth: 100, trueCellHeight: 50 });
  list.itemTemplate = Push;
  stage.addChild(list);
  list.array = ['a', 'b'];
  finger.frames(1);
  finger.tap(50, 20);
  finger.tap(50, 20);
  expect(click).toHaveBeenCalledTimes(2);
});

test('cacheContent makes lines as they come into view and keeps them', () => {
  const list = plainList(100, { cacheContent: true });
  expect(Cell.made).toBe(7);
  list.scrollTo(10);
  // The view now needs rows 10 to 16. The rows before them are made as well and stay, so there are
  // 17 cells instead of 7 reused ones.
  expect(Cell.made).toBe(17);
  expect(list.cells.map((cell) => cell.dataSource)).toEqual(numbers(17));
  // A cached cell lies inside a box, so its place in the list is its own y plus that of the box.
  const places = list.cells.map((cell) => cell.y + (cell.parent as Box).y);
  expect(places).toEqual(numbers(17).map((index) => index * 50));
  list.scrollTo(0);
  list.scrollTo(10);
  expect(Cell.made).toBe(17);
  list.height = 200;
  finger.frames(1);
  expect(list.cellAt(10)!.dataSource).toBe(10);
  list.array = numbers(5);
  finger.frames(1);
  // With only 5 items left, the other cells are kept but hidden.
  expect(list.cells.filter((cell) => cell.visible).length).toBe(5);
});

test('without a bar scrollTo turns to an item in place', () => {
  const list = plainList(20, { scrollDir: 'none', height: 150 });
  list.scrollTo(3);
  finger.frames(1);
  // Without a bar the items change while the cells stay in place: the 3 rows at the top now show
  // 3, 4 and 5. Pages of 3 make 7 for 20 items, the last one not full.
  expect(inView(list)).toEqual([3, 4, 5]);
  expect(list.totalPage).toBe(7);
});

test('a resting list schedules nothing', () => {
  plainList(500);
  finger.frames(5);
  // The text describes what the timer holds. If five more frames leave it the same, the resting
  // list has added no work.
  const idle = timer.toString();
  finger.frames(5);
  expect(timer.toString()).toBe(idle);
});
