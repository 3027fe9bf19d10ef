/*
 * Tests skeletons and timelines from their file data to the commands they draw. Wall time is a
 * plain variable behind mocked clocks, and `pass` moves it while driving the shared timer, so
 * frames and events come out the same on every run. One small figure at ten frames a second serves
 * the skeleton tests, which makes a frame 100 ms long. File tests put their content straight into
 * the loader's maps and empty them afterwards.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Handler } from '../core/Handler';
import { Timer, timer, timerDungoen } from '../core/Timer';
import type { TextureCommand, TrianglesCommand } from '../display/Graphics';
import { Bitmap } from '../res/Bitmap';
import { Loader } from '../res/Loader';
import { Texture } from '../res/Texture';
import { Animation } from './Animation';
import type { Skeleton } from './Skeleton';
import type { SkeletonData } from './skeletonFile';
import { Templet } from './Templet';

let now = 0;

/** Lets wall time pass in frames of 10 ms. */
function pass(ms: number) {
  // The end is fixed before the first step. A span that is no multiple of 10 is rounded up to the
  // next whole frame.
  for (const end = now + ms; now < end; ) {
    now += 10;
    timer.update();
  }
}

// The clock goes back to the same start for every test, and the update lets the shared timer see
// that start before any time passes.
beforeEach(() => {
  now = 1_000_000;
  vi.spyOn(Timer, 'now').mockImplementation(() => now);
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  timer.update();
});

// Both timers are shared by all tests, so a scale left behind would change the speed of the next
// one.
afterEach(() => {
  timer.scale = 1;
  timerDungoen.scale = 1;
  vi.restoreAllMocks();
});

/**
 * A new sheet for each call, since destroying a template can destroy the sheet with it.
 */
const sheet = () => new Texture(new Bitmap(null, 200, 200));

/** A body on a hip that turns, with a cape bent between the hip and the root. */
const figure: SkeletonData = {
  rate: 10,
  regions: { body: [0, 0, 20, 40], hurt: [20, 0, 20, 40], cape: [0, 40, 100, 100] },
  bones: [{ name: 'root' }, { name: 'hip', parent: 0, x: 0, y: -60 }],
  slots: [
    { name: 'cape', bone: 0, show: 'cape' },
    { name: 'body', bone: 1, show: 'body' },
  ],
  skins: {
    default: {
      body: { body: { region: 'body', y: -20 }, hurt: { region: 'hurt', x: 5, scaleX: 2 } },
      cape: {
        cape: {
          region: 'cape',
          uvs: [0, 0, 1, 0, 0, 1],
          triangles: [0, 1, 2],
          vertices: [
            [[0, 0, 0, 1]],
            [[1, 10, 0, 1]],
            [
              [0, 0, 40, 0.25],
              [1, 0, 0, 0.75],
            ],
          ],
        },
      },
    },
  },
  animations: [
    {
      name: 'idle',
      duration: 1000,
      bones: {
        hip: {
          move: [
            [0, 0, 0],
            [500, 0, 10],
            [1000, 0, 0],
          ],
          rotate: [
            [200, 0],
            [400, 90],
          ],
        },
      },
      slots: {
        body: {
          alpha: [
            [0, 1],
            [1000, 0.5],
          ],
          show: [
            [0, 'body'],
            [600, 'hurt'],
            [800, null],
          ],
        },
      },
      events: [
        [0, 'begin'],
        [500, 'step'],
      ],
    },
    { name: '3', duration: 300 },
  ],
};

describe('skeleton frames', () => {
  const templet = Templet.make(sheet(), figure);
  // Commands follow the slot order: the cape is command 0 and the body, while it shows, command 1.
  const draw = (frame: number) => templet.getFrame(0, frame)!.commands;
  /** Where the centre of the body's picture lies. */
  const centre = (frame: number) => {
    const { texture, matrix, alpha } = draw(frame)[1] as TextureCommand;
    const { a, b, c, d, tx, ty } = matrix!;
    const [x, y] = [texture.width / 2, texture.height / 2];
    // Sends the middle of the picture through the matrix of its command and rounds to two
    // decimals, which hides the tiny errors of sine and cosine.
    return [a * x + c * y + tx, b * x + d * y + ty, alpha].map((value) => Math.round(value * 100) / 100);
  };

  // Frame 3 is 300 ms: the hip has moved by 6 to y −54 and turned by 45 degrees, so the offset of
  // −20 becomes (14.14, −14.14) and the centre lies at (14.14, −68.14). Alpha has gone three
  // tenths of the way from 1 to 0.5, which is 0.85.
  it.each([
    [0, [0, -80, 1]],
    [2, [0, -76, 0.9]],
    // Half turned: the body leans to the right.
    [3, [14.14, -68.14, 0.85]],
    [5, [20, -50, 0.75]],
    // Another picture, without the offset upwards and turned by the bone.
    [6, [0, -47, 0.7]],
  ])('at frame %i the body stands at %j', (frame, expected) => {
    expect(centre(frame)).toEqual(expected);
  });

  it('hides a slot without attachment and holds the last keys', () => {
    // At 800 ms the body's key is null, so only the cape is left.
    expect(draw(8).map((command) => command.kind)).toEqual(['triangles']);
    expect(templet.getFrameIndex(0, 999)).toBe(9);
    // The very end has a frame of its own, so an animation of 1000 ms has the frames 0 to 10.
    expect(templet.getFrameIndex(0, 1000)).toBe(10);
  });

  it('bends a mesh by the weights of its bones', () => {
    const corners = (frame: number) => [...((draw(frame)[0] as TrianglesCommand).vertices as number[])];
    // The last corner mixes two bones: the root puts it at y 40 and the hip at −60, so 40 × 0.25 −
    // 60 × 0.75 gives −35.
    expect(corners(0)).toEqual([0, 0, 10, -60, 0, -35]);
    // At 500 ms the hip stands at −50, which takes the last corner to −27.5; `Math.round` takes
    // halves upwards, hence −27.
    expect(corners(5).map(Math.round)).toEqual([0, 0, 0, -40, 0, -27]);
  });

  it('draws a frame once for all skeletons, until the frames are dropped', () => {
    const [one, two] = [templet.buildArmature(), templet.buildArmature()];
    one.play('idle', true);
    two.play(0, true);
    // One skeleton was started by name and the other by index, yet both hold the very same object.
    expect(two.graphics).toBe(one.graphics);
    templet.ClearGraphicsAni();
    expect(templet.getGrahicsDataWithCache(0, 0)).toBe(undefined);
    templet.setGrahicsDataWithCache(0, 0, one.graphics);
    // Storing a frame does nothing once the frames are dropped, because only `getFrame` makes the
    // list of an animation.
    expect(templet.getGrahicsDataWithCache(0, 0)).toBe(undefined);
  });
});

describe('skeleton play', () => {
  let skeleton: Skeleton;
  let heard: string[];
  beforeEach(() => {
    // Time type 2 ties the skeleton to `timerDungoen`, so its speed can be changed apart from that
    // of the main timer.
    skeleton = Templet.make(sheet(), figure).buildArmature(0, 2);
    heard = [];
    skeleton.on('label', null, (name: string) => heard.push(name));
    for (const type of ['complete', 'stopped']) skeleton.on(type, null, () => heard.push(type));
    skeleton.$setOnStage(true);
  });
  // The skeletons are driven by the shared timer, so each is destroyed before the next test
  // begins.
  afterEach(() => skeleton.destroy());

  it('shows one frame after another, tells labels in every pass and never ends a loop', () => {
    skeleton.play('idle', true);
    pass(550);
    expect(skeleton.index).toBe(5);
    pass(1000);
    // The second "begin" belongs to the second pass. It is told once although the end of one pass
    // and the start of the next meet, because a label exactly at the upper bound waits for the
    // next update.
    expect(heard).toEqual(['begin', 'step', 'complete', 'begin', 'step']);
  });

  it('ends on its last frame, where a listener may start the next play', () => {
    // `once` matters: the second animation stops as well and would otherwise be started again.
    skeleton.once('stopped', null, () => skeleton.play('3', false));
    skeleton.play('idle', false, true, 500);
    pass(520);
    // The 500 ms left of the first animation are over, and the new one is still within its first
    // 100 ms.
    expect(skeleton.index).toBe(0);
    pass(500);
    expect(skeleton.index).toBe(3);
    expect(heard).toEqual(['step', 'complete', 'stopped', 'complete', 'stopped']);
    // Stopping a player that already stands still raises no further event.
    skeleton.stop();
    expect(heard).toHaveLength(5);
  });

  it('follows its timer and its own rate', () => {
    skeleton.setRate(1.5);
    timerDungoen.scale = 2;
    expect(skeleton.player.playbackRateReal).toBe(3);
    skeleton.play('idle', true);
    pass(200);
    // 200 ms at three times the speed are 600 ms, the beginning of frame 6.
    expect(skeleton.index).toBe(6);
    timerDungoen.scale = 0;
    pass(500);
    expect(skeleton.index).toBe(6);
    timerDungoen.scale = 1;
    // The skeleton's own timer runs again here, but a main timer at scale 0 holds it all the same.
    timer.scale = 0;
    pass(500);
    timer.scale = 1;
    expect(skeleton.index).toBe(6);
  });

  it('catches up nothing of the time it was paused or off the stage', () => {
    skeleton.play('idle', true);
    pass(150);
    skeleton.paused();
    pass(200);
    skeleton.resume();
    skeleton.pausedOther();
    // An ordinary resume must not lift the other pause.
    skeleton.resume();
    pass(200);
    skeleton.resumeOther();
    skeleton.$setOnStage(false);
    pass(200);
    skeleton.$setOnStage(true);
    pass(100);
    // Only the first 150 ms and the last 100 ms count, 250 together. All 850 ms would have led to
    // frame 8.
    expect(skeleton.index).toBe(2);
  });

  it('goes on without force, ignores unknown animations and holds a frame set by hand', () => {
    skeleton.play('idle', true);
    pass(300);
    skeleton.play('idle', true, false);
    skeleton.play('nothing', true);
    skeleton.play(7, true);
    // Had any of the three calls restarted or changed the play, the frame would no longer be 3.
    expect(skeleton.index).toBe(3);
    skeleton.index = 8;
    pass(300);
    expect(skeleton.index).toBe(8);
  });

  it('warns when it is updated off the stage', () => {
    const warn = quiet('warn');
    skeleton.$setOnStage(false);
    skeleton._update();
    skeleton._update(true, false);
    // Of the two direct calls only one may warn.
    expect(warn).toHaveBeenCalledOnce();
  });
});

describe('animation files', () => {
  const store = (url: string, data: unknown) => {
    Loader.loadedMap[url] = data;
  };
  const bytes = (text: string) => new TextEncoder().encode(text).buffer;
  // The maps are static, so files of one test would be found by the next.
  afterEach(() => {
    for (const url of Object.keys(Loader.loadedMap)) delete Loader.loadedMap[url];
    for (const url of Object.keys(Loader.atlasMap)) delete Loader.atlasMap[url];
  });

  // Each broken text fails at another point: the parser, the order of the bones (parent 1 is not
  // below index 0) and the slot's bone index (there is no bone 9).
  it.each([
    ['a good file', JSON.stringify(figure), 'complete', 0],
    ['no JSON', '{', 'error', 1],
    ['a bone before its parent', JSON.stringify({ ...figure, bones: [{ name: 'a', parent: 1 }] }), 'error', 1],
    ['a slot without bone', JSON.stringify({ ...figure, slots: [{ name: 'a', bone: 9 }] }), 'error', 1],
  ])('a skeleton from %s is told after the call and reported at most once', (_name, text, outcome, reports) => {
    const report = quiet();
    store('a.sk', bytes(text));
    store('a.png', sheet());
    const heard: string[] = [];
    const templet = new Templet();
    templet.loadAni('a.sk', 3);
    // Listening starts only after `loadAni`, which works because the outcome is told through
    // `callLater`, even when the files are at hand.
    for (const type of ['complete', 'error']) templet.on(type, null, () => heard.push(type));
    pass(30);
    expect(heard).toEqual([outcome]);
    expect(templet.isParsed).toBe(outcome === 'complete');
    expect(report).toHaveBeenCalledTimes(reports);
  });

  it('a destroyed template gives its sheet back and leaves one made in code to its owner', () => {
    const own = sheet();
    store('a.sk', bytes(JSON.stringify(figure)));
    store('a.png', own);
    const loaded = new Templet();
    loaded.loadAni('a.sk');
    pass(10);
    loaded.destroy();
    expect(own.bitmap).toBe(null);
    const given = sheet();
    // A template made in code never records the sheet as its own, so destroying it ends just the
    // regions cut from it.
    Templet.make(given, figure).destroy();
    expect(given.bitmap).not.toBe(null);
  });

  it('a timeline has a drawing for every frame, placed by the centres, and labels', () => {
    Loader.atlasMap['fx/hit.json'] = Object.assign(['fx/hit/glow.png'], { dir: 'fx/hit/' });
    store('fx/hit/glow.png', Texture.create(sheet(), 0, 0, 30, 20, 5, 5, 40, 40));
    store('fx/hit.ani', {
      interval: 40,
      labels: { 1: ['hit'] },
      frames: [[['glow.png', 0, 0]], [['glow.png', 100, 0, 2, 2, 90, 0.5]]],
    });
    const [one, two] = [new Animation(), new Animation()];
    const done = vi.fn();
    one.load('fx/hit.ani', Handler.create(null, done), 'fx/hit.json');
    two.load('fx/hit.ani');
    // With everything in the maps, both loads finish within the call.
    expect(done).toHaveBeenCalledOnce();
    expect([one.count, one.interval, one.labels[1]]).toEqual([2, 40, ['hit']]);
    expect(two.frames).toBe(one.frames);
    const { x, y, width, height } = one.frames[1].getBounds();
    // The picture counts with its full 40 × 40, not the 30 × 20 that is cut out. Scaled by 2 and
    // centred on (100, 0) it covers 60 to 140 and −40 to 40.
    expect([x, y, width, height].map(Math.round)).toEqual([60, -40, 80, 80]);
    Animation.forget('fx/hit.ani');
    two.load('fx/hit.ani');
    expect(two.frames).not.toBe(one.frames);
  });

  it('a broken timeline is empty and reported once', () => {
    const report = quiet();
    Loader.atlasMap['bad.json'] = Object.assign([], { dir: '' });
    store('bad.ani', { frames: 3 });
    const done = vi.fn();
    for (let i = 0; i < 3; i++) new Animation().load('bad.ani', Handler.create(null, done));
    // Every caller gets its answer, though the fault is reported for the first load alone.
    expect(done).toHaveBeenCalledTimes(3);
    expect(report).toHaveBeenCalledOnce();
  });
});
