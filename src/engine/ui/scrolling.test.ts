/*
 * Drives scroll bars, panels and sliders with a simulated finger and checks where they come to
 * rest and which events they tell. Before each test a target 400 high goes on the shared stage,
 * and a bar with the range 0 to 1000 starts at 500 while `told` collects its start and end events.
 * The finger helper presses, moves, releases and lets frames pass, so a test decides how far
 * coasting and springing back have got. The later tests build their own panels and sliders on the
 * same stage.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { TouchManager } from '../display/TouchManager';
import { Loader } from '../res/Loader';
import { Texture } from '../res/Texture';
import { Box } from './Box';
import { finger } from './finger';
import { Label } from './Label';
import { Panel } from './Panel';
import { ScrollBar } from './ScrollBar';
import { Slider } from './Slider';

let target: Box;
let bar: ScrollBar;
let told: string[];

beforeEach(() => {
  finger.setUp();
  target = new Box();
  target.setSize(100, 400);
  stage.addChild(target);
  bar = new ScrollBar();
  bar.target = target;
  bar.setRange(0, 1000, 500);
  told = [];
  for (const type of ['start', 'end']) bar.on(type, null, () => told.push(type));
});

// The stage is shared by all tests, so a target or panel left on it could take the next test's
// presses. One test has already destroyed the bar by now, so destroying it twice must do no harm.
afterEach(() => {
  bar.destroy();
  stage.removeChildren();
});

/**
 * Leaves the finger down, so that a test can go on dragging or look at the bar before it releases.
 * A negative step moves the finger up and raises the value.
 */
function dragBy(...steps: number[]) {
  finger.press(50, 200);
  finger.drag(...steps.map((step): [number, number] => [0, step]));
}

/** What a fling of this speed still adds, with a start at 500 and the whole way free. */
function coasted(speed: number, ratio = 0.92): number {
  // The speed shrinks before it is added, so a start at 30 adds 27.6 first. The step that falls
  // below 1 still counts, and even a slow start adds one step.
  let way = 0;
  do way += speed *= ratio;
  while (Math.abs(speed) >= 1);
  return way;
}

test.each<[string, number[], number, string[]]>([
  ['10 pixels are a tap', [4, 6, 0], 500, []],
  ['a wandering tap returns', [8, -12, 4], 500, []],
  ['more is a drag, with the whole offset', [6, 6, 0, 0, 0], 488, ['start', 'end']],
  ['the content follows the finger up', [-20, -5, 0, 0, 0], 525, ['start', 'end']],
  ['a mean below 2 stops at once', [-20, -1.5, -1.5, -1.5], 525, ['start', 'end']],
  ['a fling coasts', [-20, -30, -30, -30], Math.round(610 + coasted(30)), ['start', 'end']],
  ['the mean takes the last three offsets', [-40, -60, 0, 0], Math.round(600 + coasted(20)), ['start', 'end']],
  ['a fast one coasts as 60', [90, 90], 0, ['start', 'end']],
])('drag and release: %s', (_, steps, rest, events) => {
  dragBy(...steps);
  finger.release();
  finger.frames(120);
  expect(bar.value).toBe(rest);
  expect(told).toEqual(events);
});

// The mean of 90 is cut to 60. The release itself adds 60 * 0.92 = 55.2, and the two frames after
// it bring one more step, 55.2 * 0.92 = 50.784.
test('speed is capped at 60 and the first step comes with the release', () => {
  dragBy(-90, -90);
  expect(bar.value).toBe(680);
  finger.release();
  expect(bar.value).toBeCloseTo(680 + 55.2);
  finger.frames(2);
  expect(bar.value).toBeCloseTo(680 + 55.2 + 50.784);
});

// At a scale of 0.5 a drag of 20 is 10 pixels on the screen and still a tap, while 22 makes 11 and
// starts the drag. The value then moves by the unscaled 22, from 500 to 478.
test('the tap distance is measured on the screen', () => {
  finger.setUp(0.5);
  dragBy(20);
  expect(told).toEqual([]);
  finger.drag([0, 2]);
  expect(told).toEqual(['start']);
  expect(bar.value).toBe(478);
  finger.release();
});

// The whole movement of 40 arrives with the release. It must count as an offset, which gives 540,
// and also as speed, which takes the value beyond that.
test('a flick that no frame has seen still scrolls and clicks nothing', () => {
  const click = vi.fn();
  target.on('click', null, click);
  finger.press(50, 200);
  finger.release(0, -40);
  expect(bar.value).toBeGreaterThan(540);
  expect(click).not.toHaveBeenCalled();
});

test('only taps click, also when a drag ends where it began', () => {
  const click = vi.fn();
  const cell = target.addChild(new Box());
  cell.setSize(100, 100);
  cell.on('click', null, click);
  finger.press(50, 50);
  finger.drag([0, 8]);
  finger.release();
  expect(click).toHaveBeenCalledTimes(1);
  finger.press(50, 50);
  // The finger ends where it was pressed, but it has been 20 away. Having once gone past the tap
  // distance is what rules out the click, not the distance at the release.
  finger.drag([0, 20], [0, -20]);
  finger.release();
  expect(click).toHaveBeenCalledTimes(1);
  finger.tap(50, 50);
  expect(click).toHaveBeenCalledTimes(2);
});

test('elastic ends give way less and less, and the content springs back', () => {
  bar.elasticDistance = 100;
  bar.value = 0;
  dragBy(50);
  expect(bar.value).toBe(-50);
  // With 50 of the 100 allowed already used, half of the next 50 gets through, which gives -75.
  // The way back is not damped: 25 towards the range moves the value by a full 25.
  finger.drag([0, 50]);
  expect(bar.value).toBe(-75);
  finger.drag([0, -25]);
  expect(bar.value).toBe(-50);
  finger.release();
  finger.frames(10);
  expect(bar.value).toBeGreaterThan(-50);
  expect(bar.value).toBeLessThan(0);
  // The end event waits until the content is back at 0, so listeners may not take the release for
  // the end of the motion.
  expect(told).toEqual(['start']);
  finger.frames(30);
  expect(bar.value).toBe(0);
  expect(told).toEqual(['start', 'end']);
});

test('a fling runs past an elastic end by the allowance and springs back', () => {
  bar.elasticDistance = 120;
  bar.value = 990;
  let farthest = 0;
  // Records the peak on every change, because by the time the frames have passed the value is back
  // at 1000.
  bar.on('change', null, () => (farthest = Math.max(farthest, bar.value)));
  // The third argument moves the value from 990 to 900. The drag then leads to 960, and a speed of
  // 30 would coast far past 1000 if nothing held it.
  bar.setRange(0, 1000, 900);
  dragBy(-30, -30);
  finger.release();
  finger.frames(100);
  expect(farthest).toBe(1015);
  expect(bar.value).toBe(1000);
});

test('a press catches coasting content, and content past an end still goes back', () => {
  bar.elasticDistance = 100;
  dragBy(-40, -40, -40);
  finger.release();
  finger.frames(3);
  finger.press(50, 200);
  const caught = bar.value;
  finger.frames(5);
  expect(bar.value).toBe(caught);
  finger.release();
  // The press that caught the content did not move, so it adds no second pair of events.
  expect(told).toEqual(['start', 'end']);
  bar.value = 0;
  dragBy(60);
  finger.release();
  finger.frames(3);
  // This tap interrupts the springing back at a point outside the range. Unlike coasting inside
  // the range, that motion must go on after the release, or the content would stay out there.
  finger.tap(50, 200);
  finger.frames(60);
  expect(bar.value).toBe(0);
});

test('new ranges and stopScroll during a drag', () => {
  dragBy(-20);
  // The drag has led to 520, so the new maximum pulls the value back to 510 under the finger.
  bar.setRange(0, 510, bar.value);
  expect(bar.value).toBe(510);
  // stopMotion leaves the drag itself alive, so the next 30 still count. stopScroll ends it, and
  // later movement of the same finger does nothing.
  bar.stopMotion();
  finger.drag([0, 30]);
  expect(bar.value).toBe(480);
  bar.stopScroll();
  finger.drag([0, 30]);
  expect(bar.value).toBe(480);
  expect(target.mouseEnabled).toBeUndefined();
});

test('isStopScrol stops drags but not the wheel', () => {
  bar.isStopScrol = true;
  bar.scrollSize = 30;
  dragBy(-50);
  finger.release();
  expect(bar.value).toBe(500);
  // Two notches at a scrollSize of 30 make 60, and a negative delta raises the value.
  TouchManager.ins.wheel(50, 200, -2);
  expect(bar.value).toBe(560);
});

test('held stepping waits before it repeats and ends with the release anywhere', () => {
  bar.scrollSize = 10;
  // The first step comes at once. Thirty frames later nothing more has happened, and the repeating
  // begins within the next seven; from then on a frame is worth one step of 10.
  bar.onManualMouseDown();
  expect(bar.value).toBe(510);
  finger.frames(30);
  expect(bar.value).toBe(510);
  finger.frames(7);
  const stepped = bar.value;
  expect(stepped).toBeGreaterThan(510);
  finger.frames(1);
  expect(bar.value).toBe(stepped + 10);
  // Sent to the stage and not to a button, since the pointer may have left the button before it is
  // released.
  stage.event('mouseup');
  finger.frames(5);
  expect(bar.value).toBe(stepped + 10);
  // With true the step goes the other way.
  bar.onManualMouseDown(true);
  expect(bar.value).toBe(stepped);
});

test('nothing runs while a bar rests, or after it was destroyed in the middle of a drag', () => {
  dragBy(-40, -40);
  finger.release();
  finger.frames(200);
  // The timer's own text serves as a picture of what is scheduled: if it stays the same, a resting
  // bar has added nothing.
  const idle = timer.toString();
  finger.frames(10);
  expect(timer.toString()).toBe(idle);
  dragBy(-40);
  bar.destroy();
  finger.drag([0, -40]);
  finger.release();
  expect(target.mouseEnabled).toBeUndefined();
  expect(stage.hasListener('mouseup')).toBe(false);
});

test('changeHandler runs when the listeners have moved their content', () => {
  const order: string[] = [];
  bar.on('change', null, () => order.push('event'));
  bar.changeHandler = new Handler(null, (value: number) => order.push(`handler ${value}`));
  bar.value = 7;
  // Setting the same value again and setting NaN must both stay silent, so one event and one
  // handler call are left.
  bar.value = 7;
  bar.value = Number.NaN;
  expect(order).toEqual(['event', 'handler 7']);
});

function panelWith(height: number): Panel {
  const panel = new Panel();
  panel.setSize(200, 300);
  panel.scrollDir = 'vertical';
  const child = panel.addChild(new Box());
  child.setSize(200, height);
  stage.addChild(panel);
  // Without this frame the panel has not yet taken the child's size into its scroll range, which
  // becomes the content height minus 300.
  finger.frames(1);
  return panel;
}

test('a panel follows its content, and drags scroll it', () => {
  const panel = panelWith(800);
  const scroll = panel.vScrollBar!;
  expect(scroll.max).toBe(500);
  panel.scrollTo(0, 450);
  expect(panel.content.scrollRect).toMatchObject({ y: 450, height: 300 });
  (panel.getChildAt(0) as Box).height = 600;
  finger.frames(1);
  // The range shrinks to 600 - 300, and the value of 450 is pulled back to the new end.
  expect(scroll).toMatchObject({ max: 300, value: 300 });
  finger.press(50, 50);
  finger.drag([0, 100]);
  expect(scroll.value).toBe(200);
  finger.release();
  panel.removeChildren();
  finger.frames(1);
  // Removing the children spares the scroll bar: it keeps its parent, yet childCount does not
  // include it.
  expect([scroll.max, panel.childCount, scroll.parent]).toEqual([0, 0, panel]);
  panel.destroy();
  expect(scroll.destroyed).toBe(true);
});

test('a panel takes the content size that its owner states', () => {
  const panel = panelWith(100);
  // The stated 800 wins over the child's real height of 100. The visible part keeps the panel's
  // 300, so 500 are left to scroll.
  panel.realContentHeigth = 800;
  finger.frames(1);
  expect(panel.vScrollBar!.max).toBe(500);
  expect(panel.content.height).toBe(800);
  expect(panel.content.scrollRect!.height).toBe(300);
  panel.realContentHeigth = 0;
  expect(panel.content.height).toBe(0);
  panel.setContentSize(200, 300);
  expect(panel.content.height).toBe(300);
});

test('a panel that scrolls both ways can be dragged again and again', () => {
  const panel = panelWith(800);
  panel.scrollDir = 'both';
  (panel.getChildAt(0) as Box).width = 900;
  finger.frames(1);
  for (const moved of [20, 40]) {
    finger.press(50, 50);
    // The three empty steps bring the mean of the last three offsets to 0. Nothing coasts, and the
    // two drags add exactly 20 each.
    finger.drag([-20, -20], [0, 0], [0, 0], [0, 0]);
    finger.release();
    expect([panel.hScrollBar!.value, panel.vScrollBar!.value]).toEqual([moved, moved]);
  }
});

test('of nested panels only the inner one scrolls, unless it has nothing to scroll', () => {
  const outer = panelWith(800);
  const inner = new Panel();
  inner.setSize(200, 200);
  inner.scrollDir = 'vertical';
  const content = inner.addChild(new Box());
  content.setSize(200, 400);
  outer.addChild(inner);
  finger.frames(1);
  finger.press(50, 50);
  finger.drag([0, -30], [0, -30]);
  finger.release();
  expect([inner.vScrollBar!.value > 0, outer.vScrollBar!.value]).toEqual([true, 0]);
  content.height = 100;
  // Gives the inner panel time to come to rest and to notice that its content of 100 now fits into
  // its 200.
  finger.frames(60);
  finger.press(50, 50);
  finger.drag([0, -30], [0, -30]);
  finger.release();
  expect(outer.vScrollBar!.value).toBeGreaterThan(0);
});

test('a slider picks steps by drag and by a press on its ground', () => {
  const slider = new Slider();
  slider.setSize(120, 20);
  slider.bar.setSize(20, 20);
  slider.setRange(0, 1, 0);
  slider.step = 0.1;
  slider.customLabel = new Label();
  stage.addChild(slider);
  finger.frames(1);
  const events: string[] = [];
  slider.on('change', null, () => events.push(`change ${slider.value}`));
  slider.on('changed', null, () => events.push('changed'));
  finger.press(10, 10);
  // The thumb of 20 has a way of 100 on a ground of 120, so a step of 0.1 is 10 wide. Offsets of
  // 14, 28 and 29 give 0.1, 0.3 and 0.3 again, and the last one tells nothing.
  finger.drag([14, 0], [14, 0], [1, 0]);
  finger.release();
  expect(events).toEqual(['change 0.1', 'change 0.3', 'changed']);
  // In floating point 3 * 0.1 is 0.30000000000000004, so the value has to be rounded before it is
  // shown.
  expect(slider.customLabel.text).toBe('0.3');
  slider.barEnabled = false;
  finger.press(slider.bar.x + 10, 10);
  finger.drag([50, 0]);
  finger.release();
  expect(slider.value).toBe(0.3);
  // At the maximum the thumb starts at 100, which puts its middle at 110.
  finger.tap(110, 10);
  expect(slider.value).toBe(1);
});

test('bar and thumb find their places beside pictures of other sizes', () => {
  const store = (url: string, width: number, height: number) =>
    Loader.cacheRes(url, Texture.create({ width, height } as never, 0, 0, width, height));
  store('test/bar.png', 16, 40);
  store('test/bar$bar.png', 10, 10);
  const panel = new Panel();
  panel.setSize(200, 200);
  panel.scrollDir = 'vertical';
  panel.vScrollBar!.skin = 'test/bar.png';
  stage.addChild(panel);
  finger.frames(1);
  panel.addChild(new Box()).setSize(200, 400);
  finger.frames(2);
  // The bar takes the width of its picture and sits at the right edge: 200 - 16. In the slider,
  // the thumb of 10 is centred on a ground of 16, at 3.
  expect(panel.vScrollBar!.x).toBe(184);
  const slider = new Slider('test/bar.png');
  slider.isVertical = true;
  expect([slider.width, slider.bar.x]).toEqual([16, 3]);
});
