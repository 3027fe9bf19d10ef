import { testScene } from 'com/f1/ui/testScene';
import { Handler } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BatchLoader } from './BatchLoader';

const done = vi.fn();
const batchOf = (timeout = 60_000) => {
  const batch = new BatchLoader();
  batch.setFinishHandle(Handler.create(null, done));
  batch.setTimeout(timeout);
  return batch;
};

beforeEach(() => {
  testScene.start();
  done.mockClear();
  quiet('error', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('finishes once, when the last job has ended', async () => {
  testScene.files['a.txt'] = 'text';
  const got = vi.fn();
  const batch = batchOf();
  const early = batch.loadHandler();
  batch.load('a.txt', Handler.create(null, got));
  batch.load('missing.txt');
  early?.run();
  batch.begin();
  expect(done).not.toHaveBeenCalled();
  await testScene.pass();
  expect([got.mock.calls, done.mock.calls.length]).toEqual([[['text']], 1]);
  expect(batch.loadHandler()).toBeNull();
});

it('finishes at once without jobs, and without those that take too long', async () => {
  batchOf().begin();
  expect(done).toHaveBeenCalledTimes(1);
  const batch = batchOf(1000);
  const late = batch.loadHandler();
  batch.begin();
  await testScene.pass(1001);
  late?.run();
  expect(done).toHaveBeenCalledTimes(2);
});
