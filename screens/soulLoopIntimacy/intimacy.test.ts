import { UIManager } from 'com/f1/ui/UIManager';
import { SoulLoopIntimacyCfg } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyCfg';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { SoulLoopIntimacyRed } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyRed';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { charms } from 'world/features/soulLoopIntimacy/content';

it('lights a slot when its charm comes, and raises that slot alone', async () => {
  const game = await play({ language: 'en' });
  const model = SoulLoopIntimacyModel.ins;
  const dots = () => [1, 2, 3].map((slot) => SoulLoopIntimacyRed.ins.hasRedByIndex(slot));
  const events = new Set<string>();
  for (const name of ['UPDATE_INFO', 'UPDATE_INFO2', 'UPDATE_RED1', 'UPDATE_RED2'] as const)
    model.on(name, null, () => events.add(name));
  await game.run(`addItem ${charms[2]} 3`);
  expect([dots(), [...events]]).toEqual([[false, true, false], ['UPDATE_RED2']]);
  UIManager.ins.openModuleByName('sub.soulLoopIntimacy.SoulLoopIntimacyView', '', [2]);
  await game.settle();
  for (const _ of [1, 2]) await game.tap('Raise');
  expect([dots(), [...events]]).toEqual([
    [false, false, false],
    ['UPDATE_RED2', 'UPDATE_INFO2'],
  ]);
  expect(model.getEffUrlByIndex(2, model.getLvByType(2))).toBe('art/res/other/zk/ring_3.json');
  const lines = SoulLoopIntimacyCfg.ins.getAttrStr(2, 2)!.split('<br>');
  expect(lines.map((line) => line.includes('#5EF553'))).toEqual([true, true, false, false, false]);
});
