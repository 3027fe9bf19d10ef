/*
 * Drives the shared stage by hand, one loop call per frame, to check when it runs timers, when it
 * draws and how it lies on the screen. Time stands still unless a test adds to `now`, which the
 * spied Browser.now returns. Updates are counted as the difference in the timer's frame counter,
 * and draws as calls of a stub renderer put into ports. The second group checks fitScreen on plain
 * numbers first, then through the stage's own size and point methods. Stage, timer, ports and
 * Browser outlive a test, so the hooks set back what tests change.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { forgetSingles } from '../core/single';
import { Timer, timer } from '../core/Timer';
import { Browser } from '../host/Browser';
import { ports, type Renderer } from '../render/port';
import { Render } from './Render';
import { Sprite } from './Sprite';
import { Stage, stage } from './Stage';
import { fitScreen, type ScaleMode } from './screenFit';
import { TouchManager } from './TouchManager';

let now = 0;

beforeEach(() => {
  forgetSingles();
  now = 1_000_000;
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  stage.frameRate = 'fast';
  stage.pageVisible = true;
});

// These three are plain assignments, which restoreAllMocks does not undo.
afterEach(() => {
  vi.restoreAllMocks();
  ports.renderer = null;
  Browser.native = null;
  Stage.s_debug = false;
});

/** How many of these frames ran the timers. */
function updatesIn(frames: number): number {
  const before = timer.ingorePauseCurrFrame;
  for (let i = 0; i < frames; i++) stage.loop();
  return timer.ingorePauseCurrFrame - before;
}

describe('the frame loop', () => {
  it('halves its rate when slow, or when the pointer has rested', () => {
    expect(updatesIn(10)).toBe(10);
    stage.frameRate = 'slow';
    expect(updatesIn(10)).toBe(5);
    stage.frameRate = 'mouse';
    TouchManager.ins.move(1, 1);
    expect(updatesIn(10)).toBe(10);
    // A rest of exactly the threshold already counts as resting, so the rate halves here.
    now += Stage.FRAME_MOUSE_THREDHOLD;
    expect(updatesIn(10)).toBe(5);
  });

  it('runs every frame in the phone app, whose shell is told when to slow down', () => {
    const setIdleThreshold = vi.fn();
    Browser.native = { setIdleThreshold } as never;
    stage.frameRate = 'mouse';
    TouchManager.ins.move(1, 1);
    now += Stage.FRAME_MOUSE_THREDHOLD;
    expect([updatesIn(10), setIdleThreshold.mock.calls]).toEqual([10, [[2000]]]);
  });

  it('draws only when something changed, and while hidden every fifth time', () => {
    const render = vi.fn((changed: readonly Sprite[]) => {
      // The stub resets $dirty, so that a sprite moved in a later frame can count as changed
      // again.
      for (const sprite of changed) sprite.$dirty = 0;
    });
    ports.renderer = { render, resize() {} } as unknown as Renderer;
    const sprite = stage.addChild(new Sprite());
    updatesIn(3);
    expect(render).toHaveBeenCalledOnce();
    stage.frameRate = 'slow';
    stage.pageVisible = false;
    sprite.on('changed', null, () => {});
    let moves = 0;
    timer.frameLoop(1, sprite, () => sprite.pos(++moves, 0));
    // While hidden, all ten frames run the timers although the rate is 'slow'. The callback moves
    // the sprite in each of them, so only the rule of every fifth frame holds drawing back: two
    // draws, and the one from before makes three.
    expect(updatesIn(10)).toBe(10);
    expect(render).toHaveBeenCalledTimes(3);
    timer.clearAll(sprite);
  });

  it('goes on from an interval while the page is hidden', () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const before = timer.ingorePauseCurrFrame;
    stage.pageVisible = false;
    Render._onVisibilitychange();
    // The repeated call must not start a second interval. One tick every 16 ms gives 10 updates in
    // 160 ms, two intervals would give 20, and the 160 ms after the page shows again add none.
    Render._onVisibilitychange();
    vi.advanceTimersByTime(160);
    stage.pageVisible = true;
    Render._onVisibilitychange();
    vi.advanceTimersByTime(160);
    vi.useRealTimers();
    expect(timer.ingorePauseCurrFrame - before).toBe(10);
  });

  it('keeps the newest costs, and tells of a slow timer pass with its counters', () => {
    const log = quiet('info');
    Stage.s_debug = true;
    timer.callLater(stage, () => {
      now += 30;
    });
    stage.loop();
    expect(log).toHaveBeenCalledOnce();
    expect(log.mock.calls[0][0]).toMatch(
      /^stage timer cost too long:30 s_totalTimerCount:\d+ s_timerCount:\d+ s_laterCount:1 s_isClearHandlers:(true|false)$/,
    );
    Timer.s_stop = true;
    // With the loop above that makes 300 frames, yet each list of costs stops at 121 entries.
    updatesIn(299);
    Timer.s_stop = false;
    for (const costs of [Stage.s_debugMouseCost, Stage.s_debugTimerCost, Stage.s_debugRenderCost]) {
      expect(costs).toHaveLength(121);
    }
  });
});

describe('the stage on the screen', () => {
  // In 'fixed-height' the scale is 1536 / 1024 = 1.5, and 2048 / 1.5 rounds to 1365. In the first
  // 'game' case the height is the tighter side: 1080 / 1024 makes 768 units 810 pixels wide, which
  // leaves (1920 - 810) / 2 = 555 on the left.
  const cases: [ScaleMode, design: [number, number], screen: [number, number], expected: object][] = [
    ['noscale', [576, 1024], [1000, 500], { width: 1000, height: 500, canvasWidth: 1000, scale: 1 }],
    ['fixed-height', [576, 1024], [2048, 1536], { width: 1365, height: 1024, canvasWidth: 2048, scale: 1.5 }],
    ['game', [768, 1024], [1920, 1080], { width: 768, canvasWidth: 768, canvasHeight: 1024, left: 555, top: 0 }],
    ['game', [576, 1280], [1080, 2400], { width: 576, height: 1280, left: 0, top: 0, shownWidth: 1080 }],
  ];

  it.each(cases)('%s, %j on %j', (mode, [width, height], [screenWidth, screenHeight], expected) => {
    const fit = fitScreen(mode, { width, height }, { width: screenWidth, height: screenHeight }, 'center', 'middle');
    expect(fit).toMatchObject(expected);
  });

  it('changes its canvas in the next frame', () => {
    stage.scaleMode = 'game';
    stage.setSize(300, 400);
    stage.loop();
    stage.setSize(600, 800);
    expect([stage.width, stage.canvasWidth]).toEqual([600, 300]);
    stage.loop();
    expect(stage.canvasWidth).toBe(600);
  });

  it('finds its points on the page and back', () => {
    Object.assign(stage, { scaleMode: 'game', horizontalAlign: 'center', verticalAlign: 'middle' });
    stage.setScreen(1000, 500);
    stage.setSize(500, 500);
    vi.spyOn(Browser, 'pixelRatio', 'get').mockReturnValue(2);
    // The square stage is centred 250 device pixels from the left, which is 125 page pixels at a
    // ratio of 2. Back again, (500 + 250) / 2 = 375.
    const point = stage.fromPage(125, 0);
    expect([point.x, point.y]).toEqual([0, 0]);
    const page = stage.toPage(500, 500);
    expect([page.x, page.y]).toEqual([375, 250]);
  });
});
