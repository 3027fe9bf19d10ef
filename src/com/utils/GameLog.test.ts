import { ChatControl } from 'com/game/chat/control/ChatControl';
import { Sprite, stage, type Text } from 'engine';
import { afterEach, expect, it, vi } from 'vitest';
import { GameLog } from './GameLog';

afterEach(() => {
  GameLog.isOpenGameLog = false;
  vi.restoreAllMocks();
});

it('writes to the console, or to the panel while that is open', () => {
  const [log, error] = [vi.spyOn(console, 'log'), vi.spyOn(console, 'error')];
  for (const sink of [log, error]) sink.mockImplementation(() => {});
  const panel = vi.spyOn(ChatControl.ins, 'addForceGameLog').mockReturnValue(undefined);
  for (const isOpen of [false, true]) {
    GameLog.isOpenGameLog = isOpen;
    GameLog.log(`line ${isOpen}`);
    GameLog.error(`fault ${isOpen}`);
  }
  expect([log, error, panel].map(({ mock }) => mock.calls.flat())).toEqual([
    ['line false'],
    ['fault false'],
    ['line true', 'fault true'],
  ]);
});

it('shows the latest sixteen lines on top of everything', () => {
  GameLog.traceToScreen('line 1');
  const label = stage.getChildAt(0) as Text;
  stage.addChild(new Sprite());
  for (let i = 2; i <= 20; i++) GameLog.traceToScreen(`line ${i}`);
  expect(stage.getChildIndex(label)).toBe(1);
  expect(label.text).toBe(Array.from({ length: 16 }, (_, i) => `line ${20 - i}\n`).join(''));
  GameLog.clearScreen();
  expect(label.text).toContain('line 20');
  GameLog.traceToScreen('new');
  expect(label.text).toBe('new\n');
});
