/*
 * Drives particle emitters on the stage by a fake clock and counts their particles as children,
 * then checks values read from text. `Browser.now` is replaced before each test, so time moves on
 * only through `pass`, which steps the clock and the timer together.
 */
import { Browser, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AppParticleShow } from './AppParticleShow';
import { AppRangeValueNumber, AppTimelifeValue } from './particleValues';

/**
 * Not reset between tests, so the clock never runs backwards.
 */
let now = 1_000_000;

function pass(ms: number) {
  // Steps are whole: `pass(15)` would move the clock by 20.
  for (let passed = 0; passed < ms; passed += 10) {
    now += 10;
    timer.update();
  }
}

/**
 * Equal ends leave nothing to chance, so exact counts can be expected.
 */
const range = (begin: number, end = begin) => ({ begin, end });

beforeEach(() => {
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  timer.update();
});
afterEach(() => {
  stage.removeChildren();
  vi.restoreAllMocks();
});

it('shoots at the start, then in time, never more than may live', () => {
  const emitter = stage.addChild(new AppParticleShow());
  const cfg = {
    firstRoundCount: 2,
    intervalOfRound: 100,
    numOfRound: range(1),
    lifeTime: range(1000),
    maxParticles: 4,
  };
  emitter.play(cfg);
  expect(emitter.childCount).toBe(2);
  pass(20);
  expect(emitter.childCount).toBe(3);
  pass(100);
  expect(emitter.childCount).toBe(4);
  // Only 620 ms have passed by now and a life lasts 1000, so the limit holds the count at 4.
  pass(500);
  expect(emitter.childCount).toBe(4);
  emitter.play({ ...cfg, maxRound: 1, lifeTime: range(0) });
  pass(20);
  expect(emitter.childCount).toBe(1);
  pass(300);
  expect([emitter.childCount, emitter.isPlaying]).toEqual([0, true]);
  emitter.removeSelf();
  pass(10);
  expect(emitter.isPlaying).toBe(false);
});

it('shoots for the way that it has moved, and moves its particles down and right', () => {
  const emitter = stage.addChild(new AppParticleShow());
  const moveSpeed = { start: range(0.1), timelife: range(0) };
  const moveDir = { start: range(90), timelife: range(0) };
  emitter.play({
    intervalOfRound: 0,
    distanceOfRound: 10,
    numOfRound: range(1),
    lifeTime: range(9999),
    moveSpeed,
    moveDir,
  });
  emitter.x = 10;
  pass(20);
  expect(emitter.childCount).toBe(0);
  emitter.x = 21;
  pass(110);
  expect(emitter.childCount).toBe(1);
  const { x, y } = emitter.$drawOrder[0];
  expect([Math.round(x), Math.round(y)]).toEqual([11, 0]);
  emitter.destroy();
});

it('reads values from texts, and keeps them when a text is none', () => {
  const error = quiet();
  const value = new AppTimelifeValue();
  value.parseByString('1,2|3,4');
  // The first text has one part and the second three; both are refused before either range is
  // touched.
  for (const text of ['1,2', '5,x|6,7|8,9']) value.parseByString(text);
  value.start.parseByString('a,b');
  expect([`${value}`, error.mock.calls.length]).toEqual(['1,2|3,4', 3]);
  const wave = Object.assign(new AppRangeValueNumber(), range(0, 100));
  // A quarter of the way gives 25; one wave peaks there, sin(π/2) = 1, and adds its height of 10.
  expect([wave.getRangeValue(0.25, 0, 1), wave.getRangeValue(0.25, 10, 1)]).toEqual([25, 35]);
});
