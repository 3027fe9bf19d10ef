import type { Handler } from 'engine';
import { expect, it, vi } from 'vitest';
import { KeptScreen } from './KeptScreen';
import { ModuleUtil } from './ModuleUtil';

it('keeps the first instance, also when two requests have waited for the script', () => {
  const load = vi.spyOn(ModuleUtil.ins, 'loadJsByClass').mockImplementation(() => {});
  const screen = new KeptScreen('sub.treasure.SearchTreasure');
  screen.close();
  screen.open(1);
  screen.open(2);
  const made = load.mock.calls.map(([, arrived]) => {
    const open = vi.fn();
    (arrived as Handler).runWith([{ open }]);
    return open;
  });
  screen.open(3);
  expect(made.map((open) => open.mock.calls.flat())).toEqual([[1, 2, 3], []]);
});
