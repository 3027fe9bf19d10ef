import { Browser, Handler, Sprite, stage, TouchManager, timer } from 'engine';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type CarouselCell, DezarScrollList, DezarSpline } from '../index';

const markers = [
  [0, 0],
  [0, 25],
  [80, 50],
  [190, 55],
  [330, 50],
  [430, 25],
  [530, 0],
];
let now = Date.now();

class Cell extends Sprite implements CarouselCell {
  _splineIdx = -1;
  dataSource: unknown = null;
  tweenIndex = 0;
}

function frames(count: number) {
  for (let i = 0; i < count; i++) {
    now += 1000 / 60;
    TouchManager.ins.update();
    timer.update();
  }
}

/** Seven markers, five entries: slots are a sixth of the curve apart. */
function carousel() {
  const area = stage.addChild(new Sprite());
  area.setSize(536, 100);
  const [points, back, front] = [new Sprite(), new Sprite(), new Sprite()].map((node) => stage.addChild(node));
  for (const [x, y] of markers) points.addChild(new Sprite()).pos(x, y);
  const list = new DezarScrollList<Cell>();
  list.init(area, points, back, front, Cell, true);
  list.array = ['a', 'b', 'c', 'd', 'e'];
  frames(1);
  return { list, area, back, front };
}

/** Where slot 0 stands, in slots. */
function slots(list: DezarScrollList<Cell>): number {
  const [index, pos] = list.getCurPos();
  return Number((pos * 6 - index).toFixed(3));
}

function drag(fromX: number, ...toX: number[]) {
  TouchManager.ins.press(fromX, 50);
  for (const x of toX) {
    TouchManager.ins.move(x, 50);
    frames(1);
  }
}

beforeEach(() => {
  stage.removeChildren();
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  timer.update();
});

describe('the curve', () => {
  const points = DezarSpline.calcBeginAndEnd([
    { x: 0, y: 0 },
    { x: 10, y: 20 },
    { x: 40, y: 0 },
  ]);

  it('runs through all points, each stretch taking an equal share', () => {
    expect(points).toHaveLength(5);
    const at = (t: number) => DezarSpline.sample(points, t);
    expect([at(-1), at(0.5), at(2)]).toEqual([
      { x: 0, y: 0 },
      { x: 10, y: 20 },
      { x: 40, y: 0 },
    ]);
    expect(at(0.25)).toEqual({ x: 3.75, y: 12.5 });
    expect(DezarSpline.createSplinePoints(points, 5)).toEqual([at(0.25), at(0.5), at(0.75)]);
  });

  it('needs four points', () => {
    expect(() => DezarSpline.sample(points.slice(2), 0)).toThrow('Too few reference points for the curve');
  });
});

describe('the carousel', () => {
  it('shrinks and fades its cells towards the ends, and repeats its data', () => {
    const { list, front, back } = carousel();
    const cells = list.getUseIngItemArr();
    expect(cells.map(({ scaleX }) => Number(scaleX.toFixed(3)))).toEqual([0.667, 0.833, 1, 0.833, 0.667, 0.5]);
    expect(cells.map(({ alpha }) => Number(alpha.toFixed(3)))).toEqual([0.333, 1, 1, 1, 0.333, 0]);
    expect(cells.map(({ parent }) => parent === front)).toEqual([false, true, true, true, false, false]);
    expect(cells.map(({ dataSource }) => dataSource)).toEqual(['b', 'c', 'd', 'e', 'a', 'b']);
    expect(back.childCount).toBe(3);
    expect([list.centerItem?.dataSource, list.centerItem?.x, list.centerItem?.tweenIndex]).toEqual(['d', 190, 0]);
  });

  it('keeps the middle cell until another one arrives, and uses cells again', () => {
    const { list } = carousel();
    const known = new Set(list.getUseIngItemArr());
    list.setPos(0, -0.5 / 6);
    expect(list.centerItem?.dataSource).toBe('d');
    for (let i = 1; i < 20; i++) list.select(-i);
    expect(list.centerItem?.dataSource).toBe('e');
    for (const cell of list.getUseIngItemArr()) known.add(cell);
    expect(known.size).toBeLessThanOrEqual(7);
  });

  it.each([
    ['a short way after a fast move to the right', [100, 130], 1],
    ['a short way after a fast move to the left', [100, 70], -1],
    ['nowhere after a slip of 15 pixels', [100, 115], 0],
  ])('goes %s', (_case, [from, to], slot) => {
    const { list } = carousel();
    drag(from, to);
    TouchManager.ins.release(to, 50);
    frames(60);
    expect(slots(list)).toBe(slot);
  });

  it('settles upwards after a release at rest', () => {
    const { list } = carousel();
    drag(100, 140);
    frames(120);
    expect(slots(list)).toBe(0.24);
    TouchManager.ins.release(140, 50);
    frames(60);
    expect(slots(list)).toBe(1);
  });

  it('goes where it is sent, and tells when it is there', () => {
    const { list, area } = carousel();
    const done = vi.fn();
    const rested = vi.fn();
    area.on('EVENT_MOVE_COMPLETE1', null, rested);
    list.setPosSmooth(5, 0.5, done);
    frames(10);
    expect(done).not.toHaveBeenCalled();
    frames(60);
    expect([slots(list), done.mock.calls.length, rested.mock.calls.length]).toEqual([-2, 1, 1]);
    list.setPosSmooth(5, 0.5, Handler.create(null, done));
    frames(1);
    expect([done.mock.calls.length, rested.mock.calls.length]).toEqual([2, 1]);
  });

  it('survives a frame without time, an empty list and too few markers', () => {
    const { list } = carousel();
    drag(100, 140);
    timer.scale = 0;
    frames(2);
    timer.scale = 1;
    TouchManager.ins.release(140, 50);
    frames(60);
    expect(slots(list)).toBe(1);
    list.array = [];
    frames(2);
    expect(list.getUseIngItemArr()).toEqual([]);

    const lone = new DezarScrollList<Cell>();
    lone.init(new Sprite(), new Sprite().addChild(new Sprite()), new Sprite(), new Sprite(), Cell, true);
    lone.array = ['a'];
    frames(2);
    expect(lone.getUseIngItemArr()).toEqual([]);
  });

  it('ignores presses while its mouse is off', () => {
    const { list } = carousel();
    list.onMoseEvent(false);
    list.getUseIngItemArr()[2].event('mousedown');
    drag(100, 200);
    expect(slots(list)).toBe(0);
  });
});
