/*
 * Opens the lode screen with the model's time info cleared and expects the mines in its text all
 * the same.
 */
import { LodeModel } from 'com/game/lode/model/LodeModel';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { MINES_FUNCTION } from 'world/features/lode/content';

it('shows the mines to a player to whom the server has said nothing about them yet', async () => {
  const game = await play('everything', { language: 'en' });
  // Cleared before the screen opens, so the first drawing already meets null.
  LodeModel.ins.lodeTimeInfo = null;
  await game.open(MINES_FUNCTION);
  expect(onScreen('LodeMainPanel').text).toContain('Copper Mine');
});
