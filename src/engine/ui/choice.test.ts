import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Handler } from '../core/Handler';
import { stage } from '../display/Stage';
import { SoundManager } from '../media/SoundManager';
import { Box } from './Box';
import { ComboBox } from './ComboBox';
import { finger } from './finger';
import { Tab } from './Tab';

let combo: ComboBox;
let told: unknown[];

beforeEach(() => {
  finger.setUp();
  combo = new ComboBox('', 'ten,twenty,thirty,forty,fifty,sixty,seventy');
  combo.setSize(100, 30);
  combo.pos(40, 50);
  stage.addChild(combo);
  told = [];
  combo.on('change', null, () => told.push(combo.selectedIndex));
  finger.frames(1);
});

afterEach(() => {
  combo.destroy();
  for (const child of [...stage._children]) child.destroy();
});

/** Taps a row of the open list. */
function tapRow(index: number) {
  const place = combo.list.toGlobal({ x: 10, y: (index + 0.5) * (combo.list.height / 6) });
  finger.tap(place.x, place.y);
}

test('a press opens the list, and each click on a row is told, also on the selected one', () => {
  combo.selectHandler = new Handler(null, (index: number) => told.push(`handler ${index}`));
  for (const row of [1, 1]) {
    finger.tap(90, 65);
    finger.frames(1);
    expect(combo.isOpen).toBe(true);
    tapRow(row);
    expect(combo.isOpen).toBe(false);
  }
  expect(told).toEqual([1, 'handler 1', 1, 'handler 1']);
  expect(combo.button.label).toBe('twenty');
  expect(combo.list.parent).toBeNull();
});

test('presses outside, on the button again, and leaving the stage close it; each change sounds once', () => {
  const sounds = vi.fn();
  SoundManager.dispatcher.on('start', null, sounds);
  const closings = [() => finger.press(400, 700), () => finger.press(90, 65), () => combo.removeSelf()];
  for (const close of closings) {
    combo.isOpen = true;
    finger.frames(1);
    sounds.mockClear();
    close();
    expect(combo.isOpen).toBe(false);
    expect(sounds.mock.calls).toEqual([[438]]);
  }
  expect(told).toEqual([]);
  SoundManager.dispatcher.off('start', null, sounds);
});

test('the list lies below the box, above it at the end of the stage, at listP, or in listRoot', () => {
  const place = () => {
    combo.isOpen = true;
    const { x, y, parent } = combo.list;
    combo.isOpen = false;
    return [x, y, parent];
  };
  expect(place()).toEqual([40, 80, stage]);
  combo.y = 760;
  expect(place()).toEqual([40, 760 - combo.list.height, stage]);
  combo.listP = { x: 5, y: -100 };
  expect(place()).toEqual([45, 660, stage]);
  const root = stage.addChild(new Box());
  combo.listRoot = root;
  combo.list.pos(3, 4);
  expect(place()).toEqual([3, 4, root]);
});

test('the open list shows rowCount rows and scrolls through the others', () => {
  combo.isOpen = true;
  finger.frames(1);
  const { list } = combo;
  expect(list.scrollBar!.max).toBeCloseTo(list.height / 6);
  combo.labels = 'one,two';
  finger.frames(1);
  expect(list.scrollBar!.max).toBe(0);
  expect(list.cells.filter((cell) => cell.visible).length).toBe(2);
});

test('a tab bar lines up its buttons and tells of a new selection', () => {
  const tab = new Tab('one,two,three');
  tab.selectHandler = new Handler(null, (index: number) => told.push(index));
  tab.space = 5;
  for (const item of tab.items) item.setSize(60, 20);
  stage.addChild(tab);
  finger.frames(1);
  expect(tab.items.map((item) => item.x)).toEqual([0, 65, 130]);
  finger.tap(70, 10);
  finger.tap(70, 10);
  tab.setIndexQuietly(2);
  expect(told).toEqual([1]);
  expect(tab.items.map((item) => item.selected)).toEqual([false, false, true]);
  tab.labels = 'a,b';
  expect(tab.items.map((item) => item.label)).toEqual(['a', 'b']);
});
