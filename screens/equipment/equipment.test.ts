/*
 * Checks that the enhancing screen raises the slot it was opened for, even when several pieces are
 * worn.
 */
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { addPiece } from 'world/features/box/server';

it('raises the slot that it was opened for, and shows the new level', async () => {
  const game = await play('everything', { language: 'en' });
  const { box, equipment } = game.player.state;
  for (let i = 0; i < 5; i++) addPiece(game.player);
  const pieces = box.waiting.splice(0);
  for (const piece of pieces) equipment.worn[piece.slot] = piece;
  // The pieces were put straight into the player's state, and the reload brings them to the
  // client.
  await game.reload();
  const slot = Math.max(...pieces.map((piece) => piece.slot));
  EquipControl.ins.openEquipEnhancePanel(slot);
  const screen = onScreen('EquipEnhancePanel').tap('Enhance');
  await game.settle();
  // Exactly the chosen piece may have moved to +1, with at least one at +0 before it.
  expect(screen.text).toMatch(/\+0 \+1( \+0)*\nEnhance \+1 → \+2/);
});
