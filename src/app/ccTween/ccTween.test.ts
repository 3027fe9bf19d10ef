/*
 * Checks the tween chains frame by frame, on a clock that moves only when a test calls `pass`. A
 * long wait is started on both kits before each test, so their loops already turn and the first
 * `pass` of a test counts in full. Afterwards the chains are destroyed and one more frame lets the
 * loops shut down, since lists and pools are static and outlive a test.
 */
import { Browser, Ease, faults, Sprite, stage, Timer, timer } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CCTween, CCTween1 } from '../index';

/**
 * Must not start at 0: a kit takes a last time of 0 to mean that no chain runs.
 */
let now = Date.now();

/** Beside the one that keeps the loop running. */
const chainsRunning = () => CCTween.tweenList.length - 1;

/**
 * Each number is one frame of that many milliseconds: `pass(16, 16)` can end two steps of a chain,
 * `pass(32)` only one.
 */
function pass(...frames: number[]) {
  for (const ms of frames) {
    now += ms;
    timer.update();
  }
}

beforeEach(() => {
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  vi.spyOn(Timer, 'now').mockImplementation(() => now);
  // The loops take a frame to start; this keeps them running.
  for (const kit of [CCTween, CCTween1]) kit.get({}).wait(1e9);
  pass(16, 16);
});

afterEach(() => {
  timer.scale = 1;
  for (const kit of [CCTween, CCTween1]) for (const chain of [...kit.tweenList]) chain.destroy();
  pass(16);
});

describe('a chain', () => {
  it('goes through its steps, at most one a frame, each from where the target is', () => {
    const target = { x: 0, y: 0, visible: true };
    const called = vi.fn();
    CCTween.get(target)
      .to([
        { x: 100, duration: 50 },
        { y: 100, ease: Ease.sineIn, duration: 100 },
      ])
      .call(called, null, 'a')
      .to({ x: 0, duration: 100 })
      .to({ visible: false });
    pass(50);
    // Both records share one step, which lasts as long as the last duration given, 100. So x is
    // halfway at 50, and y is at 100 × (1 − cos 45°) ≈ 29.
    expect([target.x, Math.round(target.y)]).toEqual([50, 29]);
    pass(150);
    // The 100 ms beyond the step's end are dropped, not passed on to the next step.
    expect([target.x, target.y, called.mock.calls]).toEqual([100, 100, [[target, 'a']]]);
    target.x = 60;
    pass(50);
    // A step reads its start values in its first frame, so this one leaves from 60: 60 + (0 − 60)
    // × 0.5 = 30.
    expect(target.x).toBe(30);
    pass(50);
    expect([target.x, target.visible]).toEqual([0, true]);
    pass(1);
    expect([target.visible, chainsRunning()]).toEqual([false, 0]);
  });

  it('runs a function only after a step that takes time, a second one a frame later', () => {
    const heard: string[] = [];
    const note = (name: string) => () => heard.push(name);
    CCTween.get({}).call(note('alone'));
    // `a` joins the wait step, which has no function yet; `b` finds that place taken and gets a
    // step of its own.
    CCTween.get({}).wait(0).call(note('a')).call(note('b'));
    pass(16);
    expect(heard).toEqual(['a']);
    pass(16, 16);
    expect(heard).toEqual(['a', 'b']);
  });

  it('finishes the older chain of its target', () => {
    const target = { x: 0 };
    const called = vi.fn();
    CCTween.get(target).to({ x: 10, duration: 500 }).wait(100).call(called);
    CCTween.get(target).to({ x: 20, duration: 100 });
    expect([target.x, called.mock.calls.length, chainsRunning()]).toEqual([10, 1, 1]);
    pass(50);
    expect(target.x).toBe(15);
  });

  it('replaces also what the functions of the older one start', () => {
    const target = { x: 0 };
    const blink = () => CCTween.get(target).to({ x: 1 }).call(blink);
    blink();
    CCTween.get(target).to({ x: 20, duration: 100 });
    pass(50);
    // Ending the old chain sets x to 1 and runs `blink`, whose new chain is dropped unfinished.
    // Halfway from 1 to 20 is 10.5.
    expect([target.x, chainsRunning()]).toEqual([10.5, 1]);
  });

  it('can be stopped, go on, and be dropped without a word', () => {
    const target = { x: 0 };
    const called = vi.fn();
    const chain = CCTween.get(target).to({ x: 100, duration: 100 }).call(called);
    pass(30);
    expect(CCTween.removeTweens(target)).toBe(chain);
    pass(30);
    expect(target.x).toBe(30);
    chain.resume();
    pass(30);
    // The stopped step kept its 30 ms and its start value, so 30 ms more make 60.
    expect(target.x).toBe(60);
    expect(CCTween.removeTweens(target, true)).toBeNull();
    pass(100);
    expect([target.x, called.mock.calls.length]).toEqual([60, 0]);
  });

  it('takes no more steps once it has ended: they would run for whoever gets it next', () => {
    const [first, next] = [{ x: 0 }, { x: 0 }];
    const chain = CCTween.get(first).to({ x: 10 });
    pass(16);
    chain.to({ x: 20 }).wait(500).call(vi.fn());
    expect(CCTween.get(next).to({ x: 30 })).toBe(chain);
    pass(16);
    expect([first.x, next.x]).toEqual([10, 30]);
  });

  it('can be made without the pool', () => {
    const target = { x: 0 };
    const chain = new CCTween1();
    // Has to come before `to`, which looks for a running chain of the same target.
    chain.target = target;
    chain.to({ x: 10 });
    pass(16);
    expect(target.x).toBe(10);
  });

  it('ends with its node', () => {
    const [lone, gone] = [new Sprite(), stage.addChild(new Sprite())];
    // `lone` ends for want of a parent, which counts only with `autoRemove`; `gone` ends because
    // it is destroyed.
    CCTween.get(lone, true).to({ x: 10, duration: 10 });
    CCTween.get(gone).to({ x: 10, duration: 10 });
    gone.destroy();
    pass(16);
    expect([lone.x, chainsRunning()]).toEqual([0, 0]);
  });
});

it('keeps its speed by the wall clock or follows the main timer', () => {
  const [scaled, real] = [{ x: 0 }, { x: 0 }];
  CCTween.get(scaled).to({ x: 100, duration: 100 });
  CCTween1.get(real).to({ x: 100, duration: 100 });
  timer.scale = 0;
  pass(50, 50);
  expect([scaled.x, real.x]).toEqual([0, 100]);
  timer.scale = 2;
  pass(25);
  expect(scaled.x).toBe(50);
});

it('lets a function drop its chain and start the next one for the same target', () => {
  const target = { x: 0 };
  const again = () => {
    CCTween.removeTweens(target, true);
    CCTween.get(target)
      .to({ x: target.x + 10, duration: 10 })
      .call(again);
  };
  again();
  // A pass goes over a copy of the list, so the chain that `again` starts waits for the next
  // frame: 10, 20, 30.
  pass(16, 16, 16);
  expect([target.x, chainsRunning()]).toEqual([30, 1]);
});

it('goes on after a function that throws', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const [bad, good] = [{ x: 0 }, { x: 0 }];
  CCTween.get(good).to({ x: 1 });
  CCTween.get(bad)
    .wait(0)
    .call(() => {
      throw new Error('no');
    })
    .to({ x: 1 });
  // The first frame throws, the second drops that step without calling it again, the third sets x.
  pass(16, 16, 16);
  expect([good.x, bad.x, report.mock.calls.length]).toEqual([1, 1, 1]);
});
