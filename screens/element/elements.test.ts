/*
 * Tests the spirits through both screen and protocol: unlocking, feeding, chapter fights, travels
 * and the dots that point to them. The tests start from a game where everything is open, and those
 * about feeding and fights first unlock one spirit through a shared helper. After a request they
 * let the game settle, or wait until a window appears, before they read the model.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { ElementControl } from 'com/game/element/control/ElementControl';
import { ElementModel } from 'com/game/element/model/ElementModel';
import { ElementProtocol } from 'com/game/element/protocol/ElementProtocol';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { ELEMENTS, ESSENCE, LEAF } from 'world/features/element/content';

/**
 * Besides preparing the game, the helper checks that the unlock window opens and that confirming
 * it leads back to the main view.
 */
async function withLeafSpirit() {
  const game = await play('everything', { language: 'en' });
  await game.open(ELEMENTS);
  await game.tap('Unlock', 'Leaf Spirit');
  expect(game.isOpen('ElementActiveView')).toBe(true);
  await game.tap('OK');
  expect(game.isOpen('ElementMainV')).toBe(true);
  return game;
}

it('announces the experience of a feeding across levels and its new stage, and nothing after a refusal', async () => {
  const game = await withLeafSpirit();
  const tip = vi.spyOn(NoticeControl.ins, 'addToGeneral');
  // One essence is worth 10 experience, so 1 gives 10 and 4 gives 40 along with a new stage. The
  // huge count is refused; the stage window is then still open from the step before.
  for (const count of [1, 4, 99_999]) {
    // The spirit being fed must be noted before the request, as the Feed button does, because the
    // announcement compares against it.
    ElementModel.ins.currGiftElement = ElementModel.ins.getElementVo(LEAF)!;
    ElementProtocol.ins.sendElementAddExp(LEAF, ESSENCE, count);
    await game.settle();
    expect(game.isOpen('ElementLevelSucView')).toBe(count > 1);
  }
  const gains = tip.mock.calls.map(([text]) => text).filter((text) => text.includes('gains'));
  expect(gains).toEqual(['Leaf Spirit gains 10 experience', 'Leaf Spirit gains 40 experience']);
  // The note is cleared even though the last request was refused.
  expect(ElementModel.ins.currGiftElement).toBeNull();
});

it('ends a won and a lost chapter in the list of chapters', async () => {
  const game = await withLeafSpirit();
  const control = ElementControl.ins;
  expect(control.isElementRed(LEAF, true)).toBe(true);
  control.openBossV(LEAF);
  await game.settle();
  for (const [chapter, result] of [
    [0, /Win/],
    [1, /Fail/],
  ] as const) {
    // The chapter number picks the row: the first is won, the second lost.
    onScreen('ElementBossV').tap('Fight', chapter);
    const panel = () => game.opened.find((name) => result.test(name));
    // A fight takes game time, so the test waits for the result window instead of settling once.
    await game.until(() => panel() !== undefined);
    game.screen(panel()!).close();
    // After each fight the list shows a passed chapter followed by one that can be fought, so the
    // loss neither passes nor locks the second.
    await game.until(() => game.isOpen('ElementBossV'));
    expect(onScreen('ElementBossV').text).toMatch(/\(Passed\)\n.*\[Fight\]/);
  }
  // Called with true, the check goes dark once the chapters were tried; without it, the dot stays
  // lit.
  expect([control.isElementRed(LEAF, true), control.isElementRed(LEAF)]).toEqual([false, true]);
});

it('spends energy on travels, and the dot comes back with it', async () => {
  const game = await play('everything');
  const found = vi.fn();
  ElementModel.ins.on('ELEMENT_DRAW_RESULT', null, found);
  // Two long travels bring ten finds each. The single one after them brings none, since the energy
  // is spent.
  for (const isTen of [true, true, false]) ElementProtocol.ins.sendElementDraw(isTen);
  await game.settle();
  expect([found.mock.calls.map(([ids]) => ids.length), ElementControl.ins.checkElementTravelRed()]).toEqual([
    [10, 10],
    false,
  ]);
  await game.run('time +25m');
  expect([ElementModel.ins.getRemainEnergy(), ElementControl.ins.checkElementTravelRed()]).toEqual([2, true]);
});

it('lights the dots of a spirit that can be unlocked when its day begins, though the server is silent', async () => {
  // Starts 15 seconds before midnight at UTC+8, so the later waits carry the clock into the next
  // day.
  const game = await play('everything', { at: '2026-06-10T23:59:45+08:00' });
  const dots = () =>
    [BadgeEnum.ELEMENT_SUB, BadgeEnum.ELEMENT_INNER_SUB].map((id) => BadgeMgr.ins.getStateByBadgeName(id));
  expect(dots()).toEqual([true, true]);
  // Moves every spirit to tomorrow, which must put out the dots that were lit a moment ago.
  for (const row of ElementModel.ins.getElementCfgs()) Object.assign(row, { openDay: TimeLimit.openServerDay + 1 });
  ElementProtocol.ins.sendElementOpenPanel();
  await game.pass(1000);
  expect(dots()).toEqual([false, false]);
  // With the link cut, the dots can come back through the client's own clock alone.
  await game.cut();
  await game.pass(15_000);
  expect(dots()).toEqual([true, true]);
});
