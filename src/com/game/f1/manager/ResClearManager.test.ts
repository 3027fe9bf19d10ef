import { testScene } from 'com/f1/ui/testScene';
import { loader } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type IResUser, ResClearManager } from './ResClearManager';

const userOf = (resUrl: string, resClearTime = 60_000): IResUser => ({ resUrl, resClearTime });
let freed: string[];

beforeEach(() => {
  testScene.start();
  freed = [];
  vi.spyOn(loader, 'clearRes').mockImplementation((url) => void freed.push(url));
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('frees a file some time after its last player let it go', async () => {
  const { ins } = ResClearManager;
  const [long, short, uncounted] = [userOf('a'), userOf('a', ResClearManager.SKILL), userOf('b', ResClearManager.NONE)];
  for (const user of [long, short, uncounted]) ins.useRes(user);
  ins.unuseRes(long, 'a');
  ins.unuseRes(uncounted, 'b');
  await testScene.pass(90_000);
  expect(freed).toEqual([]);
  ins.unuseRes(short, 'a');
  await testScene.pass(20_000);
  ins.useRes(long);
  await testScene.pass(40_000);
  expect(freed).toEqual([]);
  // Taking another file lets go of the first.
  ins.useRes(long, 'c');
  await testScene.pass(71_000);
  expect(freed).toEqual(['a']);
});

it('frees eight files at a time, and leaves out protected ones for good', async () => {
  const { ins } = ResClearManager;
  ins.dontClear('battle', 'f1.');
  ins.dontClear('scene', 'f1.');
  ins.dontClear('scene', null);
  for (let i = 0; i < 12; i++) {
    const user = userOf(`f${i}.json`, 1000);
    ins.useRes(user);
    ins.unuseRes(user, user.resUrl);
  }
  await testScene.pass(10_001);
  expect(freed).toHaveLength(7);
  await testScene.pass(10_001);
  ins.dontClear('battle', null);
  await testScene.pass(10_001);
  expect([freed.length, freed.includes('f1.json')]).toEqual([11, false]);
});

it('frees everything at once when memory runs out', () => {
  const { ins } = ResClearManager;
  const [playing, stopped] = [userOf('a'), userOf('b')];
  ins.useRes(playing);
  ins.useRes(stopped);
  ins.unuseRes(stopped, 'b');
  ins.dontClear('battle', 'a');
  ins.clearAll();
  expect(freed).toEqual(['b']);
  ins.useRes(playing);
  ins.clearAll2();
  expect([freed, ins.isDontClear('a')]).toEqual([['b', 'a'], false]);
});
