import { UIManager } from 'com/f1/ui/UIManager';
import { SoulLoopIntimacyCfg } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyCfg';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { SoulLoopIntimacyRed } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyRed';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { charms } from 'world/features/soulLoopIntimacy/content';

it('lights each slot that a new charm can pay for', async () => {
  const game = await play();
  const [first, second] = [1, 2].map((slot) => SoulLoopIntimacyCfg.ins.getCfgByTypeAndLv(slot, 1)!);
  first.consume = second.consume;
  const lit: number[] = [];
  for (const slot of [1, 2, 3]) {
    const look = () => SoulLoopIntimacyRed.ins.hasRedByIndex(slot) && lit.push(slot);
    SoulLoopIntimacyModel.ins.on(SoulLoopIntimacyModel.getRedEvenName(slot), null, look);
  }
  await game.run(`addItem ${charms[2]} 3`);
  expect(lit).toEqual([1, 2]);
});

it('raises a slot alone', async () => {
  const game = await play({ language: 'en' });
  const model = SoulLoopIntimacyModel.ins;
  const dots = () => [1, 2, 3].map((slot) => SoulLoopIntimacyRed.ins.hasRedByIndex(slot));
  const events = new Set<string>();
  await game.run(`addItem ${charms[2]} 3`);
  expect(dots()).toEqual([false, true, false]);
  for (const name of ['UPDATE_INFO', 'UPDATE_INFO1', 'UPDATE_INFO2'] as const)
    model.on(name, null, () => events.add(name));
  UIManager.ins.openModuleByName('sub.soulLoopIntimacy.SoulLoopIntimacyView', '', [2]);
  await game.settle();
  for (const _ of [1, 2]) await game.tap('Raise');
  expect([dots(), [...events]]).toEqual([[false, false, false], ['UPDATE_INFO2']]);
  expect(model.getEffUrlByIndex(2, model.getLvByType(2))).toBe('art/res/other/zk/ring_3.json');
  const lines = SoulLoopIntimacyCfg.ins.getAttrStr(2, 2)!.split('<br>');
  expect(lines.map((line) => line.includes('#5EF553'))).toEqual([true, true, false, false, false]);
});
