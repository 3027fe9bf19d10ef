import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { Event } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { TreasureBoxControl } from './control/TreasureBoxControl';
import type { TreasureBoxCompareView } from './view/TreasureBoxCompareView';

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

it('takes no piece for refused whose answer was lost with the link', async () => {
  const game = await play();
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  const { btnEquip, btnSell } = game.screen<TreasureBoxCompareView>(COMPARE).view2;
  game.world.game.trouble.isSilent = true;
  btnEquip.event('click', new Event('click'));
  await game.pass(100);
  game.world.game.trouble.isSilent = false;
  await game.reconnect();
  await game.pass(1000);
  expect([game.isOpen(COMPARE), btnSell.visible]).toEqual([true, false]);
});

it('stays away from a character that walks, and comes back when it has arrived', async () => {
  const game = await play('level 20', 'addItem 10000 500', { language: 'en' });
  TreasureBoxControl.ins.startAutoOpenBox();
  await game.until(() => game.isOpen(COMPARE));
  game.screen(COMPARE).close();
  await game.pass(1000);
  MainTopControl.ins.move(1200);
  await game.tap('Confirm');
  await game.pass(1000);
  expect(game.isOpen(COMPARE)).toBe(false);
  await game.pass(4000);
  expect(game.isOpen(COMPARE)).toBe(true);
});
