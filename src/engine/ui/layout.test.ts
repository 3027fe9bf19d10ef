/*
 * Checks how boxes are placed by edges, middle and anchor in their parent, and how a box without a
 * size measures its children. A change of size waits for the pass that timer.update() runs at the
 * end of the frame, which measures children before parents, places them and then sends 'resize'.
 * Where a test reads a value without such a call, it checks what has to hold at once.
 */
import { expect, test, vi } from 'vitest';
import { timer } from '../core/Timer';
import { Sprite } from '../display/Sprite';
import { Box } from './Box';
import type { UIComponent } from './UIComponent';

/**
 * The children join before the props are assigned, so a size or an edge is set on a box that is
 * already filled.
 */
function box(props: Partial<Box>, ...children: Box[]): Box {
  const made = new Box();
  for (const child of children) made.addChild(child);
  return Object.assign(made, props);
}

// From the right: 200 - 10 - 40 = 150, or 110 when scale 2 makes the child 80 wide. A mirrored
// child reaches left from its x, so x is the right edge itself, 190. An anchor moves x to the
// pivot: 150 + 20 = 170. In the middle, anchor 1 and scale 0.5 give a left edge of 90 and a pivot
// 20 further, 110. Stretching sets the width before scaling: 160 shown pixels at scale 2 are a
// width of 80.
test.each<[string, Partial<Box>, Partial<Box>]>([
  ['left', { left: 10 }, { x: 10 }],
  ['right', { right: 10 }, { x: 150 }],
  ['right of a scaled one', { right: 10, scaleX: 2 }, { x: 110 }],
  ['right of a mirrored one', { right: 10, scaleX: -1 }, { x: 190 }],
  ['right with an anchor', { right: 10, anchorX: 0.5 }, { x: 170, pivotX: 20 }],
  ['middle', { centerX: 0, centerY: 5 }, { x: 80, y: 45 }],
  ['middle with anchor and scale', { centerX: 0, anchorX: 1, scaleX: 0.5 }, { x: 110 }],
  ['both edges stretch', { left: 10, right: 30, top: 0, bottom: 0 }, { x: 10, width: 160, y: 0, height: 100 }],
  ['both edges stretch a scaled one', { left: 10, right: 30, scaleX: 2 }, { x: 10, width: 80 }],
  ['the middle wins over an edge', { left: 10, centerX: 0 }, { x: 80 }],
])('a child of 40 by 20 in a parent of 200 by 100: %s', (_, props, expected) => {
  const parent = box({}, box({ width: 40, height: 20, ...props }));
  // The parent gets its size after the child has joined, so the child is placed only by the frame
  // that follows.
  parent.setSize(200, 100);
  timer.update();
  expect(parent.getChildAt(0)).toMatchObject(expected);
});

test('a child follows its parent, at once when it joins one that has a size', () => {
  const child = box({ width: 40, height: 20, right: 0 });
  const parent = box({ width: 200, height: 100 });
  parent.addChild(child);
  // 200 - 40 = 160 without a frame in between.
  expect(child.x).toBe(160);
  parent.width = 300;
  timer.update();
  expect(child.x).toBe(260);
  // Undefined gives the edge up. From then on x belongs to the caller, and the wider parent leaves
  // it at 5.
  child.right = undefined;
  child.x = 5;
  parent.width = 400;
  timer.update();
  expect(child.x).toBe(5);
});

test('a child that was moved stays there while no size changes, and is placed anew when it comes back', () => {
  const child = box({ width: 40, height: 20, centerX: 0 });
  const parent = box({ width: 200, height: 100 }, child);
  timer.update();
  child.x = 5;
  // The parent has a size of its own, so another child changes no size and gives no reason to
  // place the first one again.
  parent.addChild(box({ width: 10, height: 10 }));
  timer.update();
  expect(child.x).toBe(5);
  parent.removeChildren();
  parent.addChild(child);
  expect(child.x).toBe(80);
});

test('a child follows a parent that is no widget by its event', () => {
  const parent = new Sprite();
  parent.setSize(200, 100);
  const child = parent.addChild(box({ width: 40, height: 20, centerX: 0 }));
  expect(child.x).toBe(80);
  parent.width = 100;
  // For a plain Sprite the event is what moves the child: (100 - 40) / 2 = 30.
  parent.event('resize');
  expect(child.x).toBe(30);
  child.removeSelf();
  // The listener must go when the child leaves, or the old parent would go on placing it.
  expect(parent.hasListener('resize')).toBe(false);
});

test('a box without a size reaches as far as its visible children', () => {
  const hidden = box({ width: 900, height: 900, visible: false });
  const mirrored = box({ x: 70, width: 50, height: 10, scaleX: -1 });
  const parent = box({}, box({ x: 10, y: 5, width: 40, height: 20, scaleX: 1.5 }), hidden, mirrored);
  // The scaled child reaches 10 + 40 * 1.5 = 70 and 5 + 20 = 25. The mirrored one reaches from 70
  // back to 20 and adds nothing, and the hidden one does not count.
  expect([parent.width, parent.height]).toEqual([70, 25]);
  parent.addChild(box({ right: 10, width: 100, height: 1 }));
  // A child held at the right edge needs its width and the distance: 100 + 10.
  expect(parent.width).toBe(110);
  parent.width = 30;
  expect(parent.width).toBe(30);
  // Undefined returns from the given width to the measured one.
  parent.width = undefined;
  expect(parent.width).toBe(110);
});

test('a change of size is told once, at the end of the frame, up to the first box with a size of its own', () => {
  const leaf = box({ width: 10, height: 10 });
  const middle = box({}, leaf);
  const sized = box({ width: 50, height: 50 }, middle);
  timer.update();
  const told: string[] = [];
  for (const [name, node] of Object.entries({ leaf, middle, sized })) node.on('resize', null, () => told.push(name));
  leaf.width = 20;
  leaf.width = 30;
  expect(told).toEqual([]);
  timer.update();
  // A second frame shows that nothing is told again. The box of 50 by 50 stays silent, since its
  // size does not depend on what is inside.
  timer.update();
  expect(told).toEqual(['leaf', 'middle']);
});

test('the pivot stays on the anchor when a measured size changes', () => {
  const parent = box({ anchorX: 0.5, anchorY: 1 }, box({ width: 40, height: 20 }));
  timer.update();
  expect([parent.pivotX, parent.pivotY]).toEqual([20, 20]);
  parent.addChild(box({ width: 100, height: 10 }));
  timer.update();
  // The children now reach 100 by 20, so the pivot is 100 * 0.5 and 20 * 1.
  expect([parent.pivotX, parent.pivotY]).toEqual([50, 20]);
});

test('a deep layout without sizes is measured once a frame', () => {
  const measured = vi.fn();
  class Leaf extends Box {
    override get measureWidth(): number {
      measured();
      return 10;
    }
  }
  let node: UIComponent = new Leaf();
  for (let i = 0; i < 200; i++) node = box({ centerX: 0 }, node as Box, new Leaf());
  timer.update();
  expect(node.width).toBe(10);
  // Only the frame after the new leaf counts. The tree then holds 202 leaves, so 500 allows little
  // more than two readings of each, while measuring again at each of the 200 levels would go far
  // beyond.
  measured.mockClear();
  node.addChild(new Leaf());
  timer.update();
  expect(measured.mock.calls.length).toBeLessThan(500);
});

test('boxes that keep resizing each other do not stop the frame', () => {
  const restless = box({ width: 1, height: 1 });
  // Each resize causes the next one, so this box never settles. The pass gives up after its limit
  // of rounds and goes on in the next frame, which lets update() return.
  restless.on('resize', null, () => {
    restless.width++;
  });
  timer.update();
  const after = restless.width;
  expect(after).toBeGreaterThan(1);
  // Without this the box would go on resizing in the shared timer during later tests.
  restless.clearListeners();
});

test('disabled takes colour and input away and gives both back as they were', () => {
  const child = box({});
  child.disabled = true;
  expect([child.grey, child.mouseEnabled, child.filters?.length]).toEqual([true, false, 1]);
  child.disabled = false;
  // Undefined and null are the values from before disabling; true or an empty array would not be
  // the same state.
  expect([child.grey, child.mouseEnabled, child.filters]).toEqual([false, undefined, null]);
});

test('a record fills named children and own properties, and nothing that every component has', () => {
  class Cell extends Box {
    /**
     * Declared only, because a real class field could be set up after the base constructor and
     * overwrite what $initFields assigned.
     */
    declare score: number;
    protected override $initFields() {
      super.$initFields();
      this.score = 0;
    }
  }
  const cell = new Cell();
  const icon = box({ name: 'icon' });
  cell.addChild(icon);
  // The key icon goes to the child of that name and score to the property the class added. x,
  // name, parent and removeSelf exist on any component and must stay untouched, and a key that
  // matches nothing is dropped.
  cell.dataSource = { icon: 'a.png', score: 5, x: 99, name: 'hero', parent: 'none', removeSelf: 1, unknown: 2 };
  expect(icon.dataSource).toBe('a.png');
  expect([cell.score, cell.x, cell.name, cell.parent, 'unknown' in cell]).toEqual([5, 0, '', null, false]);
});
