import { testStage } from 'com/common/component/testStage';
import { Box, Handler, Label, type Sprite, stage } from 'engine';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ComboList } from './ComboList';
import { TreeList } from './TreeList';

beforeEach(testStage.start);

const ROW = 40;
class Row extends Box {
  protected override createChildren() {
    this.setSize(100, ROW);
  }
}
class LowRow extends Row {}

describe('TreeList', () => {
  function tree(lists: string[][], props: Partial<TreeList> = {}) {
    const list = Object.assign(new TreeList(100, 100), { itemRenderClass: [Row, Row, LowRow, LowRow], ...props });
    list.array = lists;
    return list;
  }
  const cells = (list: TreeList) => (list.getChildAt(0) as Box)._children as Row[];
  const rows = (list: TreeList) => cells(list).map(({ dataSource, y }) => `${dataSource} ${y}`);
  const tap = (list: TreeList, row: number) => cells(list)[row].event('click');
  const forest = [['A', 'a1', 'a2'], ['B', 'b1'], ['C']];

  it('opens and closes rows, with room after them', () => {
    const list = tree(forest, { itemParentSpaces: [0, 10], itemSpaces: [0, 6] });
    expect(rows(list)).toEqual(['A 0', 'B 46', 'C 92']);
    tap(list, 0);
    expect(rows(list)).toEqual(['A 0', 'a1 50', 'a2 90', 'B 130', 'C 176']);
    tap(list, 0);
    expect(rows(list)).toEqual(['A 0', 'B 46', 'C 92']);
  });

  it('scrolls a tapped row to the top, as far as the content reaches, but leaves the first where it is', () => {
    const list = tree(forest);
    expect(list.scrollBar.max).toBe(20);
    tap(list, 1);
    expect([list.scrollBar.max, list.scrollBar.value]).toEqual([60, 40]);
    tap(list, 0);
    expect([list.scrollBar.max, list.scrollBar.value]).toEqual([140, 40]);
    expect(tree([['A']]).scrollBar.max).toBe(0);
  });

  it('hands rows up to the limit to the click handler', () => {
    const clicked = vi.fn();
    const clickHandler = Handler.create(null, clicked, null, false);
    const list = tree(forest, { limitIdx: 1, clickHandler, clickHandlerParam: ['first', ['second', 2]] });
    tap(list, 0);
    tap(list, 1);
    expect([clicked.mock.calls, rows(list).length]).toEqual([[['first'], ['second', 2]], 3]);
  });

  it('uses cells again, those of a depth for the same class', () => {
    const list = tree(forest);
    tap(list, 0);
    const before = new Set(cells(list));
    list.array = [['X', 'x1'], ['Y']];
    list.openOneNodeByIndex([0]);
    expect(cells(list).map((cell) => [cell.dataSource, before.has(cell), cell instanceof LowRow])).toEqual([
      ['X', true, false],
      ['x1', true, true],
      ['Y', true, false],
    ]);
  });

  it('reads lists of any depth, and finds nodes by their paths', () => {
    const list = tree([]);
    list.arrayStatic = ['leaf', ['x', ['deep']]];
    expect(list.getNodeByIndex([1, 1, 0])).toMatchObject({ data: 'deep', deepth: 3 });
    expect([list.getNodeByIndex([]), list.getNodeByIndex([0, 3, 1])]).toEqual([null, null]);
  });
});

describe('ComboList', () => {
  const BOX = 60;
  function combo(count: number, props: Partial<ComboList> = {}) {
    const list = new ComboList();
    Object.assign(list, { itemTemplate: Row, width: 100, height: 200, scrollDir: 'vertical', selectEnable: true });
    list.combox = new Box().setSize(100, BOX);
    Object.assign(list, { array: Array.from({ length: count }, (_, i) => i), ...props });
    stage.addChild(list);
    testStage.frames();
    return list;
  }
  const tap = (list: ComboList, index: number) => {
    const currentTarget = list.cellAt(index)!;
    for (const type of ['mousedown', 'click']) currentTarget.event(type, { type, currentTarget });
    testStage.frames();
  };
  const places = (list: ComboList) =>
    list.cells.filter(({ visible }) => visible).map(({ dataSource, y }) => [dataSource, y]);
  const boxAt = ({ combox, content }: ComboList) => (combox!.parent === (content as Sprite) ? combox!.y : null);

  it('unfolds the box after a tapped row, moves it to another, and folds it at a second tap', () => {
    const heard: unknown[] = [];
    const tell = (what: string) => Handler.create(null, (index = '') => heard.push(`${what}${index}`), null, false);
    const list = combo(10, { updateHandler: tell('update'), selectHandler: tell('select ') });
    list.on('change', null, () => heard.push('change'));
    const max = list.scrollBar!.max;
    tap(list, 2);
    expect([places(list).slice(0, 5), boxAt(list)]).toEqual([
      [
        [0, 0],
        [1, 40],
        [2, 80],
        [3, 180],
        [4, 220],
      ],
      120,
    ]);
    expect([list.scrollBar!.max - max, heard]).toEqual([BOX, ['update', 'change', 'select 2']]);
    tap(list, 4);
    expect(boxAt(list)).toBe(200);
    tap(list, 4);
    expect([boxAt(list), list.selectedIndex, list.scrollBar!.max, heard.at(-1)]).toEqual([null, -1, max, 'select -1']);
  });

  it.each<[string, number, Partial<ComboList>, number, number[], number]>([
    ['before the row', 4, { isFont: true }, 1, [0, 100, 140, 180], 40],
    ['after the line of a grid', 4, { repeatX: 2 }, 0, [0, 0, 100, 100], 40],
    ['without scroll bar', 4, { scrollDir: 'none' }, 1, [0, 40, 140, 180], 80],
  ])('places the box %s', (_, count, props, index, ys, box) => {
    const list = combo(count, props);
    tap(list, index);
    expect([places(list).map(([, y]) => y), boxAt(list)]).toEqual([ys, box]);
  });

  it('shows the right rows wherever it is scrolled to', () => {
    const list = combo(30);
    tap(list, 2);
    for (const value of [0, 110, 120, 150, 180, 181, 700, 30 * ROW + BOX - 200]) {
      list.scrollBar!.value = value;
      testStage.frames();
      const shown = places(list).filter(([, y]) => y + ROW > value && y < value + 200);
      const expected = Array.from({ length: 30 }, (_, i) => [i, i * ROW + (i > 2 ? BOX : 0)]);
      expect(shown).toEqual(expected.filter(([, y]) => y + ROW > value && y < value + 200));
    }
  });

  it('fills the view when the box folds above it', () => {
    const list = combo(50, { height: 400 });
    list.combox!.height = 200;
    tap(list, 0);
    list.scrollBar!.value = 240;
    for (const row of [8, 8]) tap(list, row);
    expect(places(list).slice(0, 10)).toEqual(Array.from({ length: 10 }, (_, i) => [6 + i, 240 + i * ROW]));
  });

  it('brings the row with its box into view, also in a list that needed no scrolling', () => {
    const list = combo(5);
    expect(list.scrollBar!.max).toBe(0);
    tap(list, 4);
    expect([list.scrollBar!.max, list.scrollBar!.value]).toEqual([BOX, BOX]);
  });

  it('keeps a row unfolded that is selected by force, and selects the last row of shorter data', () => {
    const list = combo(10);
    tap(list, 5);
    list.forceSelect(5);
    expect(list.selectedIndex).toBe(5);
    list.array = ['x', 'y'];
    testStage.frames();
    expect([list.selectedIndex, boxAt(list)]).toEqual([1, 80]);
  });

  it('moves no rows while it is told to stand still', () => {
    const list = combo(30, { stopMouse: true });
    const before = places(list);
    list.scrollBar!.value = 400;
    testStage.frames();
    expect([places(list), list.content.scrollRect?.y]).toEqual([before, 0]);
  });
});

it('a tree row can hold any widget', () => {
  const list = Object.assign(new TreeList(100, 100), { itemRenderClass: [Label, Label] });
  list.array = [['text']];
  expect(((list.getChildAt(0) as Box).getChildAt(0) as Label).text).toBe('text');
});
