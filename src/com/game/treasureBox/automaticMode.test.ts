/*
 * Disturbs the automatic mode with broken links and sleeps, and expects it to be on afterwards,
 * with no notices. Each case gives the request to wait for, the delay of the server in ms and the
 * disturbance.
 */
import type { Message } from 'com/common/connect/structure/Message';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { CM_SellEquip } from 'com/zkProtocol/equip';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { type Play, play, quiet } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { TreasureBoxControl } from './control/TreasureBoxControl';

const LONGEST_SILENCE = 12_000;

/** A phone that sleeps draws no frame. */
async function sleep(game: Play) {
  LoginControl.ins.cutOut();
  // The minute passes in the timers alone, between `cutOut` and `cutIn`.
  vi.advanceTimersByTime(60_000);
  await game.pass(20);
  LoginControl.ins.cutIn();
}

async function sleepOnDeadLink(game: Play) {
  // The silence covers the sleep and the 12 seconds after it, and ends only then, so that the game
  // has to find out about the dead link by itself.
  game.world.game.trouble.isSilent = true;
  await sleep(game);
  await game.pass(LONGEST_SILENCE);
  game.world.game.trouble.isSilent = false;
}

async function breakForASecond(game: Play) {
  await game.cut();
  await game.pass(1000);
  await game.reconnect();
}

it.each<[string, new () => Message, number, (game: Play) => Promise<unknown>]>([
  ['a link that breaks while a box opens', CM_OpenMainBox, 2500, (game) => game.reconnect()],
  ['a link that comes back slowly', CM_SellEquip, 2500, breakForASecond],
  ['a sleep', CM_SellEquip, 400, sleep],
  ['a sleep in which the link has died unnoticed', CM_SellEquip, 400, sleepOnDeadLink],
])('goes on after %s', async (_, Request, delayMs, disturb) => {
  quiet('log', 'warn');
  const game = await play('level 20', 'addItem 10000 500');
  game.world.game.trouble.delayMs = delayMs;
  // Choice 8 is added to a start quality of at least 1, so pieces below quality 9 fail the filter
  // and need no decision from the player.
  ClientSettingId.saveSetting([ClientSettingId.Box_EquipQuality, 8]);
  TreasureBoxControl.ins.startAutoOpenBox();
  // The disturbance starts as soon as the request is out, while the delayed answer is still to
  // come.
  await game.until(() => game.sent(Request).length > 0);
  await disturb(game);
  await game.pass(15_000);
  expect([TreasureBoxControl.ins.isAutoOpen, game.notices]).toEqual([true, []]);
  // One sale could be the disturbed one itself; a second shows that the mode went on.
  expect(game.sent(CM_SellEquip).length).toBeGreaterThan(1);
});
