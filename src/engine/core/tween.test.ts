/*
 * Drives tweens, sequences, easing curves, the dispatcher and the shared timer on a faked clock.
 * Each test sets up its objects, lets time pass in 10 ms frames and compares positions and
 * callbacks at chosen moments. The timers and the map of running tweens outlive a test, so the
 * hooks reset the clock before each one and clear tweens and scales after it.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Ease } from './Ease';
import { EventDispatcher } from './EventDispatcher';
import { faults } from './fault';
import { Handler } from './Handler';
import { Timer, timer, timerDungoen } from './Timer';
import { Tween } from './Tween';
import { TweenSequence } from './TweenSequence';

let now = 0;

/** Lets wall time pass in frames of 10 ms. */
function pass(ms: number) {
  // The end is fixed before the first frame, and the timer is updated after each move of the
  // clock, so callbacks run at the frame's time.
  for (const end = now + ms; now < end; ) {
    now += 10;
    timer.update();
  }
}

beforeEach(() => {
  now = 1_000_000;
  vi.spyOn(Timer, 'now').mockImplementation(() => now);
  // Brings the shared timer to the reset clock; a tween started before that would take its start
  // from the previous test's time.
  timer.update();
});

afterEach(() => {
  // Copies the keys first, because clearing a target's last tween deletes its entry from the map.
  for (const target of [...Tween.tweenMap.keys()]) Tween.clearAll(target);
  timer.scale = 1;
  timerDungoen.scale = 1;
  vi.restoreAllMocks();
});

describe('tween', () => {
  it('moves numbers, runs update after each step and completes once with exact ends', () => {
    const target = { x: 0.1, y: 5, name: 'a' };
    const heard: string[] = [];
    // Made with new rather than Handler.create, whose records are good for one run, while an
    // update runs after each step.
    const update = new Handler(null, () => heard.push('update'));
    const complete = Handler.create(null, () => heard.push(`complete ${target.x}`));
    // The name is skipped, since its present value is not a number, and y is not among the
    // properties.
    Tween.to(target, { x: 0.3, name: 'b', update }, 100, null, complete);
    pass(60);
    expect(target.x).toBeCloseTo(0.1 + 0.2 * 0.6);
    pass(200);
    // Compared exactly: the last step assigns the end value itself instead of calculating it from
    // the curve.
    expect(target).toEqual({ x: 0.3, y: 5, name: 'a' });
    expect(heard.at(-1)).toBe('complete 0.3');
    expect(heard.filter((what) => what !== 'update')).toHaveLength(1);
    expect(Tween.tweenMap.size).toBe(0);
  });

  it('reads its begin values after the delay, and "from" jumps there', () => {
    const to = { x: 0 };
    const from = { x: 10 };
    Tween.to(to, { x: 100 }, 100, null, null, 200);
    Tween.from(from, { x: 0 }, 100, null, null, 200);
    pass(150);
    // Changed within the delay of 200 ms, so the tween must begin from 50 and not from the 0 it
    // had when created. At 250 ms it is halfway from 50 to 100, at 75. The other has jumped to 0
    // when its delay ended and is halfway back to 10.
    to.x = 50;
    expect(from.x).toBe(10);
    pass(100);
    expect(to.x).toBeCloseTo(75);
    expect(from.x).toBeCloseTo(5);
    pass(100);
    expect([to.x, from.x]).toEqual([100, 10]);
  });

  // Columns are the timer type, the scale of the fight's timer and the wall time expected for a
  // 500 ms tween. At scale 0 the handler never runs, so end keeps its starting value of infinity.
  it.each([
    ['the main timer', 1, 1, 500],
    ['a fight at double speed', 2, 2, 250],
    ['a paused fight', 2, 0, Number.POSITIVE_INFINITY],
  ])('takes its time from %s', (_name, timerType, scale, expected) => {
    timerDungoen.scale = scale;
    const begin = now;
    let end = Number.POSITIVE_INFINITY;
    const complete = Handler.create(null, () => {
      end = now - begin;
    });
    Tween.to({ x: 0 }, { x: 1 }, 500, null, complete, 0, false, true, timerType);
    pass(1000);
    expect(end).toBe(expected);
  });

  // One pause falls inside the delay of 100 ms, the other inside the movement, so both kinds of
  // remaining time are covered.
  it.each([50, 250])('stands still while paused after %s ms and goes on with the rest', (before) => {
    const target = { x: 0 };
    const tween = Tween.to(target, { x: 100 }, 200, null, null, 100)!;
    pass(before);
    tween.pause();
    const held = target.x;
    pass(1000);
    expect(target.x).toBe(held);
    tween.resume();
    // Brings the running time to 290 ms, the pause left out. Less the delay that is 190 of 200 ms,
    // so x is 95.
    pass(290 - before);
    expect(target.x).toBeCloseTo(95);
    pass(20);
    expect(target.x).toBe(100);
  });

  it('can be moved along, started over and completed from outside', () => {
    const target = { x: 0 };
    const done = vi.fn();
    const tween = Tween.to(target, { x: 100 }, 1000, null, Handler.create(null, done), 500)!;
    // Set while the delay is still running: the tween skips the rest of it and starts at 500 of
    // 1000 ms, so 100 ms later x is 60.
    tween.progress = 0.5;
    pass(100);
    expect(target.x).toBeCloseTo(60);
    // Puts the begin value back at once, without a frame, and does not wait for the delay again.
    tween.restart();
    expect(target.x).toBe(0);
    pass(100);
    expect(target.x).toBeCloseTo(10);
    tween.complete();
    expect(target.x).toBe(100);
    // Longer than the whole tween, to show that completing by hand also took it off the timer.
    pass(2000);
    expect(done).toHaveBeenCalledOnce();
  });

  it('cover ends the other tweens of the target, and clearAll finds those left after one has ended', () => {
    const target = { x: 0, y: 0, z: 0 };
    Tween.to(target, { x: 100 }, 1000);
    // Cover is true here, so the x tween ends before its first frame and x stays 0. The z tween
    // below does not cover and leaves y running.
    Tween.to(target, { y: 100 }, 100, null, null, 0, true);
    Tween.to(target, { z: 100 }, 1000);
    pass(200);
    expect([target.x, target.y]).toEqual([0, 100]);
    Tween.clearAll(target);
    const { z } = target;
    pass(1000);
    expect(target.z).toBe(z);
  });

  it('survives callbacks that clear or replace tweens', () => {
    const target = { x: 0 };
    const done = vi.fn();
    const stop = new Handler(null, () => Tween.clearAll(target));
    // With duration 0 the first step already completes. The update handler clears the tween
    // between the end values and the complete handler, so done must stay silent.
    Tween.to(target, { x: 1, update: stop }, 0, null, Handler.create(null, done));
    pass(100);
    expect(done).not.toHaveBeenCalled();
    // Starts a new tween on the same target from within the complete handler. The finished tween
    // is cleared before its handler runs, so it cannot take the new one with it.
    const back = Handler.create(null, () => Tween.to(target, { x: 0 }, 100, null, Handler.create(null, done)));
    Tween.to(target, { x: 9 }, 100, null, back);
    pass(400);
    expect(done).toHaveBeenCalledOnce();
    expect(target.x).toBe(0);
  });

  it('ends silently with a destroyed target, and makes no tween without one', () => {
    const error = quiet();
    const done = vi.fn();
    const target = { x: 0, destroyed: false };
    Tween.to(target, { x: 100 }, 100, null, Handler.create(null, done));
    pass(50);
    // The next step sees the flag and clears the tween, with no end values and no callback.
    target.destroyed = true;
    pass(100);
    expect(target.x).toBeLessThan(100);
    expect(done).not.toHaveBeenCalled();
    expect(Tween.tweenMap.size).toBe(0);
    expect(Tween.to(null, { x: 1 }, 100)).toBe(null);
    expect(error).toHaveBeenCalledWith('Tween:target is null');
  });

  it('runs a one-shot update handler once, and goes on past one that throws', () => {
    quiet();
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    const update = vi.fn(() => {
      throw new Error('broken');
    });
    const target = { x: 0 };
    // Creating the tween logs an error for a one-shot update handler, hence quiet above. The
    // handler is dropped before its only run, so later steps do not call it, and its error is
    // reported without stopping the movement.
    Tween.to(target, { x: 100, update: Handler.create(null, update) }, 100);
    pass(200);
    expect(update).toHaveBeenCalledOnce();
    expect(report).toHaveBeenCalledOnce();
    expect(target.x).toBe(100);
  });
});

it('a sequence runs its steps one after another', () => {
  const target = { x: 0 };
  const done = vi.fn();
  const sequence = new TweenSequence().to(target, { x: 100 }, 100).to(target, { x: 0 }, 200);
  sequence.on('complete', null, done);
  sequence.play();
  pass(100);
  expect(target.x).toBe(100);
  // The second step started in the very frame that ended the first, so it has used 100 of its 200
  // ms and x is 50.
  pass(100);
  expect(target.x).toBeCloseTo(50);
  pass(200);
  expect(target.x).toBe(0);
  expect(done).toHaveBeenCalledOnce();
});

it.each([
  ['sineIn', 0.2929],
  ['cubicOut', 0.875],
  ['cubicInOut', 0.5],
  ['backIn', -0.0877],
  ['backInOut', 0.5],
  ['elasticOut', 1.0156],
  ['bounceOut', 0.7656],
  ['bounceIn', 0.2344],
] as const)('%s goes from 0 to 1 along the standard curve', (name, half) => {
  // Arguments are the elapsed time, the begin value, the change and the duration, so results are
  // shares of the way.
  const at = (t: number) => Ease[name](t, 0, 1, 1);
  expect(at(0)).toBeCloseTo(0);
  // The midpoint tells the curves apart: cubicOut gives 1 - 0.5³ = 0.875. backIn dips below 0 and
  // elasticOut passes 1, so callers must expect values outside the range.
  expect(at(0.5)).toBeCloseTo(half, 3);
  expect(at(1)).toBeCloseTo(1);
});

it('a listener raising its own event makes the outer dispatch skip nobody', () => {
  const heard: string[] = [];
  const source = new EventDispatcher();
  const leaver = () => source.off('a', null, leaver);
  source.on('a', null, leaver);
  // Raises the event again only while nothing has been heard, or it would recurse without end.
  // push returns the new length, 1, which lets the chain go on to the nested event.
  source.on('a', null, () => heard.length === 0 && heard.push('nested') && source.event('a'));
  source.on('a', null, () => heard.push('b'));
  source.on('a', null, () => heard.push('c'));
  source.event('a');
  // The nested dispatch gives the first b and c. The outer one must then still reach both,
  // although a listener before them has left.
  expect(heard).toEqual(['nested', 'b', 'c', 'b', 'c']);
});

it('clearing a scheduled call removes every entry of it', () => {
  const run = vi.fn();
  // The last argument, false, keeps entries of the same function side by side instead of replacing
  // the earlier one.
  timer.once(50, null, run, [1], false);
  timer.once(50, null, run, [2], false);
  timer.once(500, null, run, [3], false);
  pass(100);
  expect(run.mock.calls).toEqual([[1], [2]]);
  timer.once(500, null, run, [4], false);
  // Two entries are waiting here, those with 3 and 4, and this one call must remove both.
  timer.clear(null, run);
  pass(1000);
  expect(run).toHaveBeenCalledTimes(2);
});
