/*
 * Plays whole games up to the view that compares a new piece with the worn one. The tests cover
 * how it gives way to panels and walking, how it gets over lost answers, and what it shows of
 * score and attributes. They open a box and wait for the view first, as it comes only with the
 * server's answer.
 */
import { takesTap } from 'com/game/guide/control/reach';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { EquipmentExcellentData } from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import { CM_Heartbeat } from 'com/zkProtocol/player';
import { Event } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { make, toLong } from 'world/game/make';
import { TreasureBoxControl } from './control/TreasureBoxControl';
import type { TreasureBoxCompareView } from './view/TreasureBoxCompareView';

const COMPARE = 'TreasureBoxCompareView';
const MAIL = 30036;
const CRITICAL_HITS = 202;

it('makes way for a panel that would lie under it, and comes back after it', async () => {
  const game = await play();
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  await game.open(MAIL);
  expect([game.isOpen('MailPanel'), game.isOpen(COMPARE)]).toEqual([true, false]);
  game.screen('MailPanel').close();
  // The view comes back by itself, a moment after the panel has closed.
  await game.pass(400);
  expect(game.isOpen(COMPARE)).toBe(true);
});

it('takes no piece for refused whose answer was lost with the link', async () => {
  const game = await play();
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  const { btnEquip, btnSell } = game.screen<TreasureBoxCompareView>(COMPARE).view2;
  // The click still goes out, but its answer is lost.
  game.world.game.trouble.isSilent = true;
  btnEquip.event('click', new Event('click'));
  await game.pass(100);
  // Ended before the new link is made, or that one would be silent too.
  game.world.game.trouble.isSilent = false;
  await game.reconnect();
  await game.pass(1000);
  // The view is still there, and the sell button has not appeared as it would for a refused piece.
  expect([game.isOpen(COMPARE), btnSell.visible]).toEqual([true, false]);
});

it('can be used again after a lost answer, also while heartbeats take long', async () => {
  const game = await play('level 20');
  const { trouble } = game.world.game;
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  // Looks the view up at each click, so the second one does not rely on the view of the first.
  const equip = () => game.screen<TreasureBoxCompareView>(COMPARE).view2.btnEquip.event('click', new Event('click'));
  trouble.delayMs = 1000;
  // Called for its effect alone: heartbeats sent earlier must not end the wait below.
  game.sent(CM_Heartbeat);
  // The next ones are on their way whenever the wait could end.
  await game.until(() => game.sent(CM_Heartbeat).length > 0);
  trouble.isSilent = true;
  equip();
  await game.pass(100);
  // The link itself is never cut here, so the view has to become usable again without a reconnect.
  trouble.isSilent = false;
  await game.pass(7000);
  equip();
  // Leaves room for the answer, which takes a second.
  await game.pass(2000);
  expect(game.isOpen(COMPARE)).toBe(false);
});

it('stays away from a character that walks, and comes back when it has arrived', async () => {
  // The language is fixed because the test taps a button by its English text.
  const game = await play('level 20', 'addItem 10000 500', { language: 'en' });
  TreasureBoxControl.ins.startAutoOpenBox();
  await game.until(() => game.isOpen(COMPARE));
  game.screen(COMPARE).close();
  await game.pass(1000);
  MainTopControl.ins.move(1200);
  await game.tap('Confirm');
  await game.pass(1000);
  // One second after the confirmation the character is still on its way; four more bring it to its
  // goal.
  expect(game.isOpen(COMPARE)).toBe(false);
  await game.pass(4000);
  expect(game.isOpen(COMPARE)).toBe(true);
});

it('lets the tutorial point at the score of a new piece also beside a worn one', async () => {
  const game = await play('everything');
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  const { view1, view2 } = game.screen<TreasureBoxCompareView>(COMPARE);
  // `view1` on the stage proves that a worn piece is shown, which is the case in question.
  expect([view1.isOnStage, takesTap(view2.txtBattleScore1)]).toEqual([true, true]);
});

it('points up or down only at attributes whose difference can be read', async () => {
  const game = await play();
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => game.isOpen(COMPARE));
  const { view2 } = game.screen<TreasureBoxCompareView>(COMPARE);
  const piece = (rate: number) => {
    const excellentData = make(EquipmentExcellentData, { attributes: new Map([[CRITICAL_HITS, toLong(rate)]]) });
    // Copies the piece on show, so that the compared pieces differ in nothing but this rate.
    return make(Equipment, { ...view2.equipment, excellentData });
  };
  // Rates are hundredths of a percent and are cut to one decimal. The worn 73 reads 0.7%, and so
  // does 78, which gets no arrow though it is higher; 81 reads 0.8% and points up, 69 reads 0.6%
  // and points down.
  const marks = [78, 81, 69].map((rate) => {
    view2.updateEquipment(piece(rate), piece(73));
    const { txtAttrValue, imgUp, imgDown } = view2.exAttr0;
    return [txtAttrValue.text, imgUp.visible, imgDown.visible];
  });
  expect(marks).toEqual([
    ['0.7%', false, false],
    ['0.8%', true, false],
    ['0.6%', false, true],
  ]);
});
