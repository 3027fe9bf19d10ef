import { testScene } from 'com/f1/ui/testScene';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { Handler } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LoadingControl } from './LoadingControl';
import { LoadingEffectBase } from './LoadingEffectBase';

const loading = () => LoadingControl.ins;
const called = (call: () => void) => Handler.create(null, call);

beforeEach(() => {
  testScene.start();
  Object.assign(globalThis, { sub: {} });
  quiet('error', 'log', 'warn');
});
afterEach(() => {
  testScene.end();
  Reflect.deleteProperty(globalThis, 'sub');
  vi.restoreAllMocks();
});

it('shows the way into a dungeon longer the first time, or as long as it is told', async () => {
  const closed = vi.fn();
  const times: number[] = [];
  for (const time of [-1, -1, 600]) {
    loading().OpenMainDugeonProView(1, null, true, called(closed), time);
    const start = testScene.now;
    while (loading().MainDungeonView?.isOpen) await testScene.pass(100);
    times.push(testScene.now - start);
  }
  expect([times, closed.mock.calls.length]).toEqual([[1500, 300, 600], 3]);
});

it('keeps a dungeon screen that does not close itself until the next one, or until it is told', async () => {
  const steps: string[] = [];
  const step = (name: string) => called(() => steps.push(name));
  loading().OpenMainDugeonProView(1, step('first'), false, step('first closed'));
  await testScene.pass(16);
  await testScene.pass(734);
  expect(loading().MainDungeonView?.txtProcess.text).toBe('50%');
  await testScene.pass(5000);
  expect(loading().MainDungeonView?.txtProcess.text).toBe('100%');
  loading().OpenMainDugeonProView(0, step('second'), false, step('second closed'));
  loading().closeDungeonLoadingView();
  loading().closeDungeonLoadingView();
  expect(steps).toEqual(['first', 'first closed', 'second', 'second closed']);
});

it('tells how far a map is while its screen shows', () => {
  const shown = vi.fn();
  loading().openLoadingView2(called(shown));
  const view = loading()._loadingView2;
  view?.updateProgress(1.7);
  // biome-ignore format: a table
  expect([shown.mock.calls.length, view?.parent, view?.txtProcess.text]).toEqual([
    1, LayerManager.ins.loadingLayer, '100%',
  ]);
  loading().closeLoadingView2();
  view?.updateProgress(0.2);
  expect([view?.parent, view?.txtProcess.text]).toEqual([null, '100%']);
});

it('has nothing to end without an effect', () => {
  const ended = vi.fn();
  loading().open(1);
  loading().close(called(ended));
  expect([loading().isPlaying, ended.mock.calls.length]).toEqual([false, 0]);
  expect(console.error).toHaveBeenCalledWith('逻辑问题,当前没有loading效果,但是却要求有回调');
});

it('moves the progress of an effect smoothly to its end, and then completes it', async () => {
  const progress: number[] = [];
  class Effect extends LoadingEffectBase {
    protected override onProgress(value: number) {
      progress.push(value);
    }
  }
  const [complete, opened] = [vi.fn(), vi.fn()];
  const effect = new Effect();
  loading().m_curLoading = effect;
  effect.begin(called(complete), 200, 1000, null, called(opened));
  effect.onOpenView();
  for (let time = 0; time < 2000 && loading().isPlaying; time += 16) await testScene.pass(16);
  expect([opened.mock.calls.length, complete.mock.calls.length, loading().isPlaying]).toEqual([1, 0, false]);
  expect(progress).toEqual([...progress].sort((a, b) => a - b));
  await testScene.pass(201);
  expect(complete).toHaveBeenCalledTimes(1);
  const { length } = progress;
  await testScene.pass(100);
  expect(progress).toHaveLength(length);
});
