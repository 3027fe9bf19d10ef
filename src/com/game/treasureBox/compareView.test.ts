import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { TreasureBoxControl } from './control/TreasureBoxControl';

const COMPARE = 'TreasureBoxCompareView';
const MAIL = 30036;

it('makes way for a panel that would lie under it, and comes back after it', async () => {
  const game = await play();
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  await game.open(MAIL);
  expect([game.isOpen('MailPanel'), game.isOpen(COMPARE)]).toEqual([true, false]);
  game.screen('MailPanel').close();
  await game.pass(400);
  expect(game.isOpen(COMPARE)).toBe(true);
});
