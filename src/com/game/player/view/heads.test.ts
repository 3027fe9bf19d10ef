/*
 * Checks that a `RoleHeadItem` ends up with the player's own picture, or with the usual head when
 * that picture can't be loaded. The two files differ in width, so the width tells which one shows.
 */
import { testScene } from 'com/f1/ui/testScene';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RoleHeadItem } from './RoleHeadItem';

const USUAL = 'skins/skins_head.png';

beforeEach(() => {
  testScene.start();
  quiet('log', 'warn', 'error');
  // An empty head from the table makes `updateInfo` turn to the player's own address.
  vi.spyOn(DisguiseControl, 'ins', 'get').mockReturnValue({ getHeadById: () => '', getHeadBgById: () => '' } as never);
  Object.assign(testScene.files, { [USUAL]: [70, 70], 'own.png': [50, 50] });
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it.each([
  ['own.png', 50],
  ['gone.png', 70],
])("shows the player's own picture %s, or the usual head in place of one that has gone", async (address, width) => {
  const head = new RoleHeadItem();
  head.updateInfo(null, 0, address, 1);
  // Lets the scene's time pass in steps, so that loading and the fallback can finish.
  for (let i = 0; i < 20; i++) await testScene.pass(1000);
  expect(head.ui_icon.source?.width).toBe(width);
});
