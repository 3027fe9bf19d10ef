import { testScene } from 'com/f1/ui/testScene';
import { ResClearManager } from 'com/game/f1/manager/ResClearManager';
import { Handler, Loader, Pool, Sprite, stage, timer, timerDungoen } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { VMCView } from './VMCView';

const { run } = testScene;
const URL = 'art/res/other/zk/hit.json';
const SIGN = 'com.game.f1.vmc.VMCView';

function addFile(inter: number[], { actions = ['90'], scale = 1 } = {}, url = URL) {
  const names = actions.flatMap((action) => inter.map((_, i) => `${action}_${i}.png`));
  const frames = names.map((name, i) => [name, { frame: { x: i, y: 0, w: 1, h: 1 } }]);
  const offset = Object.fromEntries(actions.map((action, a) => [action, inter.map((_, i) => [a * 100 + i, -50])]));
  testScene.files[url] = { frames: Object.fromEntries(frames), cfgs: { inter, offset, scale } };
  testScene.files[url.replace('.json', '.png')] = [100, 10];
}

/** A view on the stage that has shown its first frame for no time yet. */
async function play(options: { timerType?: number; repeat?: boolean; action?: string; direction?: number } = {}) {
  const { timerType = 1, repeat = true, action = '', direction = 90 } = options;
  const view = VMCView.createVMC(timerType);
  stage.addChild(view);
  view.updatePose(URL, direction, null, repeat, false, false, action);
  view.play();
  await testScene.pass();
  run(30);
  return view;
}

beforeEach(() => {
  testScene.start();
  Pool.clearBySign(SIGN);
  quiet('warn');
});
afterEach(() => {
  timer.scale = timerDungoen.scale = 1;
  timer.clearAll(ResClearManager.ins);
  testScene.end();
  vi.restoreAllMocks();
});

describe('frames', () => {
  it.each([
    { gap: 250, frame: 2, later: 60 },
    { gap: 1200, frame: 1, later: 110 },
    { gap: 100, frame: 0, later: 10 },
  ])('follow the wall clock: $gap ms later', async ({ gap, frame, later }) => {
    addFile([100, 100, 100, 100, 100]);
    const view = await play();
    expect(view.poseProgress).toBe(0);
    testScene.now += gap;
    timer.update();
    expect(view.poseProgress).toBe(frame);
    run(later);
    expect(view.poseProgress).toBe(frame + 1);
  });

  it.each([
    { timerType: 1, main: 2, fight: 1, frame: 4 },
    { timerType: 1, main: 1, fight: 0, frame: 2 },
    { timerType: 1, main: 0, fight: 1, frame: 0 },
    { timerType: 2, main: 1, fight: 4, frame: 8 },
    { timerType: 2, main: 1, fight: 0, frame: 0 },
  ])('pause and hurry with their timer: $timerType at speeds $main and $fight', async (row) => {
    addFile(Array(12).fill(100));
    const view = await play(row);
    timer.scale = row.main;
    timerDungoen.scale = row.fight;
    // The frame shown keeps the time that it began with.
    run(100);
    const { poseProgress } = view;
    run(200);
    expect(view.poseProgress - poseProgress).toBe(row.frame);
  });

  it('hold chosen moments longer, and skip the pause when told to', async () => {
    addFile([100, 100, 100, 100]);
    const view = await play();
    view.setPauseFrame([{ delay: 120, time: 300 }]);
    run(500);
    expect(view.poseProgress).toBe(1);
    run(10);
    expect(view.poseProgress).toBe(2);
    view.updatePose(URL, 90, null, true, false, false, '', false, null, false, null, true);
    view.play();
    timer.scale = 0;
    run(150);
    expect(view.poseProgress).toBe(1);
  });

  it.each([
    { action: '', direction: 90, scaleX: 2, x: 0 },
    { action: '', direction: -90, scaleX: -2, x: 0 },
    { action: 'atk_90', direction: 45, scaleX: 2, x: 100 },
    { action: 'unknown', direction: 0, scaleX: -2, x: 100 },
  ])('belong to action $action in direction $direction', async ({ action, direction, scaleX, x }) => {
    addFile([100, 100], { actions: ['90', 'atk_45'], scale: 2 });
    const view = await play({ action, direction });
    view.move(10, 4);
    view.paint();
    expect([view.scaleX, view.vmcHeight, view.count]).toEqual([scaleX, 100, 2]);
    if (action !== 'unknown') expect([view.lastTexX, view.lastTexY]).toEqual([x + 10 / scaleX, -48]);
  });

  it('show those of the view that it is appended to', async () => {
    addFile([50, 50, 50]);
    const [host, guest] = [await play(), await play()];
    host.replay();
    host.appendView(guest);
    run(100);
    expect([host.poseProgress, guest.poseProgress, guest.isSon]).toEqual([1, 1, true]);
    host.recover();
    run(60);
    expect([guest.poseProgress, guest.isSon]).toEqual([2, false]);
  });
});

describe('the end of a play', () => {
  it('is told once, after the last frame, and sends the view to the pool', async () => {
    addFile([100, 100, 100]);
    const heard: string[] = [];
    const view = VMCView.createVMC();
    stage.addChild(view);
    view.on('complete', null, () => heard.push('event'));
    view.actCompleteCallBack = Handler.create(null, () => heard.push('callback'));
    view.updatePose(URL, 90, null, false, true, true);
    await testScene.pass();
    run(330);
    expect(heard).toEqual([]);
    run(10);
    expect(heard).toEqual(['event', 'callback']);
    expect([view.parent, view.url, VMCView.createVMC()]).toEqual([null, null, view]);
  });

  it('leaves a view alone that a listener has given another play', async () => {
    addFile([100]);
    const view = await play({ repeat: false });
    view.once('complete', null, () => view.updatePose(URL, 90, null, true, true, true));
    run(400);
    expect([view.isPlaying, view.parent]).toEqual([true, stage]);
  });

  it('comes for a hidden view, too, which loads nothing', () => {
    const heard = vi.fn();
    const view = VMCView.createVMC();
    view.hided = true;
    view.on('complete', null, heard);
    view.updatePose(URL);
    run(90);
    expect(heard).not.toHaveBeenCalled();
    run(20);
    expect(heard).toHaveBeenCalledOnce();
    expect(testScene.asked).toEqual([]);
    view.updatePose(URL, 90, Handler.create(view, view.recover));
    expect([view.url, VMCView.createVMC()]).toEqual([null, view]);
    view.on('complete', null, heard);
    run(200);
    expect(heard).toHaveBeenCalledOnce();
  });

  it('is not waited for with parts of a figure before the player is known, but they show', async () => {
    addFile([100]);
    await play();
    const ready = vi.fn();
    const part = VMCView.createVMC();
    part.isRolePart = true;
    part.updatePose(URL, 90, Handler.create(null, ready), true);
    expect(ready).toHaveBeenCalledOnce();
    part.play();
    await testScene.pass();
    expect([part.count, part.isPlaying, ready.mock.calls.length]).toEqual([1, true, 1]);
  });
});

describe('files', () => {
  it('stay for a minute after their last user', async () => {
    addFile([100]);
    const [first, second] = [await play(), await play()];
    expect(testScene.asked).toHaveLength(2);
    first.recover();
    run(70_000, 10_000);
    expect(Loader.getRes(URL)).toBeDefined();
    second.recover();
    run(50_000, 10_000);
    expect(Loader.getRes(URL)).toBeDefined();
    run(20_000, 10_000);
    expect([Loader.getRes(URL), Loader.getAtlas(URL)]).toEqual([undefined, undefined]);
  });

  it('come again when they were freed while a view shows them', async () => {
    addFile([100, 100, 100]);
    const view = await play();
    run(110);
    ResClearManager.ins.clearAll();
    run(100);
    expect(view.isPlaying).toBe(false);
    await testScene.pass();
    run(30);
    expect([view.isPlaying, view.poseProgress, view.texture?.bitmap?.disposed]).toEqual([true, 0, false]);
  });

  it('that cannot be had show nothing, and the view can play others', async () => {
    const view = await play();
    run(200);
    expect([view.isPlaying, view.count]).toEqual([false, 0]);
    addFile([100], {}, 'other.json');
    view.updatePose('other.json', 90, null, true);
    await testScene.pass();
    expect([view.isPlaying, view.count]).toEqual([true, 1]);
  });
});

it('goes back to the pool with a parent that is destroyed, or after it has left the stage', async () => {
  addFile([100]);
  const parent = stage.addChild(new Sprite());
  const [first, second] = [await play(), await play()];
  parent.addChild(first);
  parent.destroy();
  expect([first.destroyed, first.url]).toEqual([false, null]);
  second.setUndisplayRecover(true, null);
  second.removeSelf();
  stage.addChild(second);
  run(10);
  expect(second.url).toBe(URL);
  second.removeSelf();
  run(10);
  expect([second.url, Pool.getPoolBySign(SIGN).length]).toEqual([null, 2]);
  second.recover();
  expect(Pool.getPoolBySign(SIGN)).toHaveLength(2);
});
