/*
 * Plays small made-up timelines on a simulated clock and compares the frames drawn, the events and
 * the end handler with what is expected. addFiles puts a timeline and its atlas into the test
 * scene, load starts a view on them, and watch moves the clock and reads back the frame numbers.
 * The files must be added before load, since the view asks for them there.
 */
import { late } from 'com/f1/late';
import { testScene } from 'com/f1/ui/testScene';
import { ResClearManager } from 'com/game/f1/manager/ResClearManager';
import { Handler, Loader, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { KovaAnimationView } from './KovaAnimationView';

const URL = 'art/res/kovaFx/burst.ani';
const ATLAS = 'art/res/kovaFx/burst.json';
const FRAME = 100;
let views: KovaAnimationView[] = [];

function addFiles(frames: number, labels: Record<number, string[]> = {}) {
  testScene.files[ATLAS] = { frames: { 'a.png': { frame: { x: 0, y: 0, w: 1, h: 1 } } } };
  testScene.files['art/res/kovaFx/burst.png'] = [10, 10];
  // Frame i draws the picture at x = i, so the position drawn tells which frame is showing.
  const draws = Array.from({ length: frames }, (_, i) => [['a.png', i, 0]]);
  testScene.files[URL] = { interval: FRAME, labels, frames: draws };
}

/** The frames that a view shows one after another, each once it has been there for its time. */
function watch(view: KovaAnimationView, steps: number): number[] {
  const shown: number[] = [];
  for (let i = 0; i < steps; i++) {
    // One millisecond over the frame time, so that each update is past the next change.
    testScene.now += FRAME + 1;
    timer.update();
    const [draw] = view.graphics.commands;
    // The 0.5 makes up for half of the picture's width of 1, which turns the position back into
    // the frame number. A view that has left the stage adds nothing, so the list ends with the
    // animation.
    if (view.parent && draw?.kind === 'texture') shown.push(draw.matrix!.tx + 0.5);
  }
  return shown;
}

async function load(loops: number, settings: Partial<KovaAnimationView> = {}, done: Handler | null = null) {
  const view = KovaAnimationView.createAnimationView();
  views.push(view);
  stage.addChild(view);
  view.updatePose(URL, loops, false, done);
  // Settings go on after updatePose and before play, so they hold from the first frame.
  Object.assign(view, settings);
  view.play();
  await testScene.pass();
  return view;
}

beforeEach(() => {
  late.KovaAnimationView = KovaAnimationView;
  testScene.start();
  KovaAnimationView.clearCacheBykey(URL);
  quiet('warn');
});
afterEach(() => {
  for (const view of views) view.recover();
  views = [];
  // Drops the manager's pending timers, so that no freeing from one test runs in the next.
  timer.clearAll(ResClearManager.ins);
  testScene.end();
  vi.restoreAllMocks();
});

// Two passes in mode 0 start over at frame 0, while in mode 2 the second pass runs backwards and
// the turning frame shows once. With 0 loops it never ends, and the list stops only because 8
// steps are watched.
it.each([
  { loops: 2, wrapMode: 0, shown: [0, 1, 2, 0, 1, 2] },
  { loops: 2, wrapMode: 2, shown: [0, 1, 2, 1, 0] },
  { loops: 0, wrapMode: 2, shown: [0, 1, 2, 1, 0, 1, 2, 1, 0] },
])('plays $loops passes in mode $wrapMode', async ({ loops, wrapMode, shown }) => {
  addFiles(3);
  const done = vi.fn();
  const view = await load(loops, { wrapMode }, Handler.create(null, done));
  // The first step is not compared; the 0 written in stands for it.
  const watchAll = () => {
    watch(view, 1);
    return [0, ...watch(view, 8)];
  };
  expect(watchAll()).toEqual(shown);
  expect([done.mock.calls.length, view.parent]).toEqual(loops ? [1, null] : [0, stage]);
  stage.addChild(view);
  view.play();
  expect(watchAll()).toEqual(shown);
});

// With [2, 4, 3, false], frames 2 to 4 play three times before 5 ends the pass. With [1, 3, 1,
// true], the view turns at 3 and runs back to 0, so 4 and 5 are not shown.
it.each<{ loop: [number, number, number, boolean]; shown: number[] }>([
  { loop: [2, 4, 3, false], shown: [0, 1, 2, 3, 4, 2, 3, 4, 2, 3, 4, 5] },
  { loop: [1, 3, 1, true], shown: [0, 1, 2, 3, 2, 1, 0] },
])('repeats a stretch: $loop', async ({ loop, shown }) => {
  addFiles(6);
  const view = await load(1);
  view.setLoopFrames(...loop);
  watch(view, 1);
  expect([0, ...watch(view, 12)]).toEqual(shown);
});

it('tells the labels of each frame that it shows, and one end after a long gap', async () => {
  addFiles(3, { 1: ['hit', 'sound'] });
  const heard: unknown[] = [];
  const view = await load(2);
  for (const type of ['startPlay', 'label', 'complete']) {
    view.on(type, null, (...data: unknown[]) => heard.push([type, ...data]));
  }
  watch(view, 3);
  // The gap is longer than both passes together (2 × 3 × 100 ms), so one update must still tell
  // the second pass's labels and then a single end.
  testScene.now += 900;
  timer.update();
  const labels = [
    ['label', 'hit'],
    ['label', 'sound'],
  ];
  expect(heard).toEqual([...labels, ...labels, ['complete']]);
});

it('goes on at the same frame when its files were freed and have come again', async () => {
  addFiles(6);
  const view = await load(1);
  watch(view, 3);
  ResClearManager.ins.clearAll();
  // Four steps without files would run past frame 5 if they counted, yet the next frame drawn is
  // 4.
  watch(view, 4);
  await testScene.pass();
  expect(watch(view, 1)).toEqual([4]);
  expect(Loader.getRes(URL)).toBeDefined();
});

it.each([URL, ATLAS])('ends at once without %s', async (missing) => {
  addFiles(3);
  delete testScene.files[missing];
  const done = vi.fn();
  // An endless view has no end of its own, so the one call of done comes from the failed load.
  const view = await load(0, {}, Handler.create(null, done));
  watch(view, 2);
  expect([done.mock.calls.length, view.parent]).toEqual([1, null]);
  expect(testScene.asked.filter((url) => url === missing)).toHaveLength(1);
});

it('frees both files half a minute after its last use', async () => {
  addFiles(3);
  const view = await load(0);
  view.recover();
  // The second recover must not pool the view twice, or the two calls below would both get it.
  view.recover();
  expect(KovaAnimationView.createAnimationView()).toBe(view);
  expect(KovaAnimationView.createAnimationView()).not.toBe(view);
  // Five passes of 10 seconds make 50, well past the half minute.
  for (let i = 0; i < 5; i++) await testScene.pass(10_000);
  expect([Loader.getRes(URL), Loader.getRes(ATLAS)]).toEqual([undefined, undefined]);
});
