import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Event } from '../core/Event';
import { faults } from '../core/fault';
import { Rectangle } from '../core/geometry';
import { Pool } from '../core/Pool';
import { forgetSingles } from '../core/single';
import { Browser } from '../host/Browser';
import { Graphics } from './Graphics';
import { HitArea } from './HitArea';
import { findTop } from './hitTest';
import { Sprite } from './Sprite';
import { stage } from './Stage';
import { TouchManager } from './TouchManager';

let heard: string[];

beforeEach(() => {
  forgetSingles();
  heard = [];
  stage.scaleMode = 'game';
  stage.setScreen(500, 500);
  stage.setSize(500, 500);
});

afterEach(() => {
  vi.restoreAllMocks();
  TouchManager.filter = null;
  stage.clearListeners();
  stage.removeChildren();
});

/** A sprite of that size that takes input. */
function target(name: string, width = 100, height = 100, parent: Sprite = stage): Sprite {
  const sprite = Object.assign(new Sprite(), { name, mouseEnabled: true });
  return parent.addChild(sprite).setSize(width, height);
}

function listen(sprite: Sprite, ...types: string[]) {
  for (const type of types) sprite.on(type, null, () => heard.push(`${type} ${sprite.name}`));
}

function circle(radius: number): Graphics {
  const graphics = new Graphics();
  graphics.drawCircle(0, 0, radius, '#ffffff');
  return graphics;
}

describe('which node is hit', () => {
  const cases: [string, (sprite: Sprite) => void, [x: number, y: number, hit: boolean][]][] = [
    [
      'its rectangle',
      () => {},
      [
        [99, 99, true],
        [100, 50, false],
      ],
    ],
    ['nothing while invisible', (s) => (s.visible = false), [[50, 50, false]]],
    ['nothing without input', (s) => (s.mouseEnabled = false), [[50, 50, false]]],
    ['nothing while unset and unheard', (s) => (s.mouseEnabled = undefined), [[50, 50, false]]],
    [
      'its rectangle once somebody listens',
      (s) => Object.assign(s, { mouseEnabled: undefined }).on('click', null, () => {}),
      [[50, 50, true]],
    ],
    [
      'a rectangle',
      (s) => (s.hitArea = '50,0,100,10'),
      [
        [140, 5, true],
        [10, 5, false],
      ],
    ],
    [
      'several rectangles',
      (s) => (s.hitArea = [new Rectangle(0, 0, 5, 5), new Rectangle(50, 0, 5, 5)]),
      [
        [52, 2, true],
        [20, 2, false],
      ],
    ],
    [
      'a drawn area with a hole',
      (s) => (s.hitArea = new HitArea(circle(50), circle(20))),
      [
        [30, 30, true],
        [45, 45, false],
        [5, 5, false],
      ],
    ],
    [
      'its own drawing',
      (s) => Object.assign(s, { mouseThrough: true }).graphics.drawRect(10, 10, 10, 10, 0),
      [
        [15, 15, true],
        [50, 50, false],
      ],
    ],
    [
      'what its scroll rectangle shows',
      (s) => (s.scrollRect = new Rectangle(0, 500, 60, 60)),
      [
        [50, 50, true],
        [80, 50, false],
      ],
    ],
    [
      'it where it is turned',
      (s) => Object.assign(s, { pivotX: 50, pivotY: 50, x: 50, y: 50, rotation: 45 }),
      [
        [-15, 50, true],
        [5, 5, false],
      ],
    ],
  ];

  it.each(cases)('%s', (_, prepare, points) => {
    const sprite = target('a');
    prepare(sprite);
    for (const [x, y, hit] of points) expect([x, y, findTop(stage, x, y)]).toEqual([x, y, hit ? sprite : null]);
  });

  it('is the one drawn last, children first', () => {
    const below = target('below');
    const child = target('child', 50, 50, below);
    const above = target('above', 20, 20);
    expect([findTop(stage, 10, 10), findTop(stage, 30, 30), findTop(stage, 70, 70)]).toEqual([above, child, below]);
    below.zOrder = 1;
    expect(findTop(stage, 10, 10)).toBe(child);
    child.pos(90, 0);
    expect(findTop(stage, 120, 10)).toBe(child);
    below.hitTestFirst = true;
    expect(findTop(stage, 120, 10)).toBeNull();
  });
});

describe('pointer events', () => {
  it('go from the node through its parents until one stops them', () => {
    const parent = target('parent');
    const child = target('child', 50, 50, parent);
    listen(child, 'mousedown', 'mouseup');
    listen(parent, 'mousedown', 'mouseup');
    stage.name = 'stage';
    listen(stage, 'mousedown', 'mouseup');
    parent.on('mouseup', null, (event: Event) => event.stopPropagation());
    TouchManager.ins.press(10, 10);
    TouchManager.ins.release(10, 10);
    expect(heard).toEqual([
      'mousedown child',
      'mousedown parent',
      'mousedown stage',
      'mouseup child',
      'mouseup parent',
    ]);
  });

  const clicks: [string, to: [number, number], string[]][] = [
    ['released where it was pressed', [10, 10], ['click a']],
    ['moved within the node', [90, 90], ['click a']],
    ['dragged off it', [101, 50], []],
    ['released on another node', [150, 10], []],
  ];

  it.each(clicks)('click: %s', (_, [x, y], expected) => {
    listen(target('a'), 'click');
    const other = target('b');
    other.x = 101;
    listen(other, 'click');
    TouchManager.ins.press(10, 10);
    TouchManager.ins.release(x, y);
    expect(heard).toEqual(expected);
  });

  it('click a button that shrank away from under the finger, but none that left the stage', () => {
    const sprite = target('a');
    listen(sprite, 'click');
    sprite.on('mousedown', null, () => sprite.scale(0.9, 0.9));
    TouchManager.ins.press(95, 95);
    TouchManager.ins.release(98, 97);
    expect(heard).toEqual(['click a']);
    TouchManager.ins.press(5, 5);
    sprite.removeSelf();
    TouchManager.ins.release(5, 5);
    expect(heard).toEqual(['click a']);
  });

  it('counts a quick second click as a double one, a third as a new first', () => {
    let now = 1000;
    vi.spyOn(Browser, 'now').mockImplementation(() => now);
    listen(target('a'), 'dblclick');
    const times = [0, 200, 400, 900];
    const counts = times.map((time) => {
      now = 1000 + time;
      TouchManager.ins.press(5, 5);
      TouchManager.ins.release(5, 5);
      return heard.length;
    });
    expect(counts).toEqual([0, 1, 1, 1]);
  });

  it('do nothing to what has just come up where the finger tapped last', () => {
    let now = 1000;
    vi.spyOn(Browser, 'now').mockImplementation(() => now);
    const tap = (x: number, ...frames: number[]) => {
      for (const frame of frames) {
        now += frame;
        TouchManager.ins.update();
      }
      TouchManager.ins.press(x, 10);
      TouchManager.ins.release(x, 10);
      return heard.splice(0);
    };
    listen(target('below'), 'click');
    expect(tap(10)).toEqual(['click below']);
    const above = target('above');
    listen(above, 'click');
    TouchManager.ins.noteOpening(above);
    expect([tap(15, 40, 40), tap(80)]).toEqual([[], ['click above']]);
    // A page that was busy hears late of the tap, and a third may follow as quickly as the second.
    const quickly = Array(5).fill(40);
    expect([tap(80, 1000), tap(80, ...quickly), tap(80, ...quickly)]).toEqual([[], [], ['click above']]);
  });

  it('merges the moves of a frame, and tells nodes that were left and entered', () => {
    const parent = target('parent', 200);
    listen(parent, 'mouseover', 'mouseout', 'mousemove');
    const child = target('child', 50, 50, parent);
    listen(child, 'mouseover', 'mouseout');
    for (const x of [10, 20, 30]) TouchManager.ins.move(x, 10);
    expect(heard).toEqual([]);
    expect(stage.mouseX).toBe(30);
    TouchManager.ins.update();
    TouchManager.ins.update();
    expect(heard).toEqual(['mouseover child', 'mouseover parent', 'mousemove parent']);
    TouchManager.ins.move(100, 10);
    TouchManager.ins.update();
    TouchManager.ins.leave();
    expect(heard.slice(3)).toEqual(['mouseout child', 'mousemove parent', 'mouseout parent']);
  });

  it('keeps fingers apart', () => {
    const [left, right] = [target('left'), target('right')];
    right.x = 200;
    listen(left, 'click');
    listen(right, 'click');
    TouchManager.ins.press(10, 10, 0);
    TouchManager.ins.press(210, 10, 1);
    expect(stage.mouseX).toBe(10);
    TouchManager.ins.release(210, 10, 1);
    TouchManager.ins.release(10, 10, 0);
    expect(heard).toEqual(['click right', 'click left']);
  });

  it('ends a touch that the system took over without a click', () => {
    listen(target('a'), 'mouseup', 'click', 'mouseout');
    TouchManager.ins.press(10, 10);
    TouchManager.ins.cancel();
    expect(heard).toEqual(['mouseup a', 'mouseout a']);
  });

  it('can be swallowed, and an error ends only its own event', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    const sprite = target('a');
    listen(sprite, 'mouseup', 'click');
    listen(stage, 'mousedown');
    sprite.on('mousedown', null, () => {
      throw new Error('listener');
    });
    TouchManager.filter = (type, top) => type === 'click' && top === sprite;
    TouchManager.ins.press(10, 10);
    TouchManager.ins.release(10, 10);
    expect(report).toHaveBeenCalledOnce();
    expect(heard).toEqual(['mousedown stage', 'mouseup a']);
  });

  it('stop before a node that the strict pool takes back', () => {
    const parent = target('parent');
    const child = target('child', 50, 50, parent);
    listen(parent, 'mousedown');
    listen(child, 'mousedown');
    Object.assign(parent, { __InPool: true });
    Pool._isStrict = true;
    TouchManager.ins.press(10, 10);
    Pool._isStrict = false;
    expect(heard).toEqual(['mousedown child']);
  });
});
