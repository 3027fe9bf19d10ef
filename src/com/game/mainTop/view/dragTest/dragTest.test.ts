import { testScene } from 'com/f1/ui/testScene';
import { Box, Event, Sprite, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import type { DragTest } from './DragTest';
import { DragTestHandler } from './DragTestHandler';

const row = { px: 100, py: 50, mapDezarId: 1 };
const setUp = () => {
  const host = { mapMoveBox: stage.addChild(new Box()) };
  const target = Object.assign(host.mapMoveBox.addChild(new Sprite()).pos(100, 50), { npcCfg: { ...row } as any });
  return { host, target, tool: new DragTestHandler(host) };
};
const move = (x: number, y: number) => {
  vi.spyOn(stage, 'mouseX', 'get').mockReturnValue(x);
  vi.spyOn(stage, 'mouseY', 'get').mockReturnValue(y);
  stage.event('mousemove');
};
const frame = () => {
  testScene.now += 20;
  timer.update();
};

beforeEach(() => {
  testScene.start();
  quiet('log', 'warn', 'error');
  vi.spyOn(DragTestHandler, 'isSwitchedOn', 'get').mockReturnValue(true);
  useTables({ PLAYEREXCHANGERESOURCE: [1, 2].map((id) => ({ id, mapSort: id })) });
});
afterEach(async () => {
  await testScene.pass();
  testScene.end();
  vi.restoreAllMocks();
});

it('drags what it holds, and its row with it', () => {
  const { host, target, tool } = setUp();
  tool.addDrag(target);
  tool.addDrag(target);
  expect(host.mapMoveBox.childCount).toBe(2);
  const handle = host.mapMoveBox.getChildAt(1) as DragTest;
  frame();
  expect([handle.x, handle.y]).toEqual([100, 50]);
  move(10, 10);
  handle.event('rightdown', new Event('rightdown', handle, handle));
  move(1010, 30);
  frame();
  expect([target.x, target.y, target.npcCfg]).toEqual([1100, 70, { px: 76, py: 70, mapDezarId: 2 }]);
  stage.event('rightup');
  move(0, 0);
  frame();
  expect([target.x, handle.x]).toEqual([1100, 1100]);
  tool.removeDrag(target);
  expect(host.mapMoveBox.childCount).toBe(1);
  tool.destroy();
});

it('does nothing for players', () => {
  vi.spyOn(DragTestHandler, 'isSwitchedOn', 'get').mockReturnValue(false);
  const { host, target, tool } = setUp();
  tool.addDrag(target);
  expect(host.mapMoveBox.childCount).toBe(1);
});
