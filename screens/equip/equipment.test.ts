/*
 * Checks the enhancing and awakening screens through what they show and through the player's fight
 * power. `EquipControl` opens the first screen of each test, `onScreen` reads it, and taps go
 * through the game as a player's would. Two tests move pieces from `box.waiting` to
 * `equipment.worn` directly in the player's state, so the client has to be brought up to date
 * afterwards, by a reload or by `tell`.
 */
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { UserObj } from 'com/game/model/UserObj';
import { tapOn } from 'screens/arena/testSteps';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { enhanceStone, extraStone } from 'world/features/bag/content';
import { coin } from 'world/features/bag/server';
import { addPiece } from 'world/features/box/server';

it('raises the slot that it was opened for, and shows the new level', async () => {
  const game = await play('everything', { language: 'en' });
  const { box, equipment } = game.player.state;
  for (let i = 0; i < 5; i++) addPiece(game.player);
  // `splice(0)` empties the waiting list and returns its pieces.
  const pieces = box.waiting.splice(0);
  // Worn pieces are keyed by slot, so of two pieces for one slot the later stays.
  for (const piece of pieces) equipment.worn[piece.slot] = piece;
  await game.reload();
  const slot = Math.max(...pieces.map((piece) => piece.slot));
  EquipControl.ins.openEquipEnhancePanel(slot);
  const screen = onScreen('EquipEnhancePanel').tap('Enhance');
  await game.settle();
  // The raised piece must follow at least one that is still at +0. With three pieces the text
  // reads "+0 +0 +1", then "Enhance +1 → +2".
  expect(screen.text).toMatch(/\+0 \+1( \+0)*\nEnhance \+1 → \+2/);
});

it('leads from a worn piece to the awakening and the extra power of its slot, which make the player stronger', async () => {
  const game = await play('everything', { language: 'en' });
  const strength = () => UserObj.ins.playerInfo.fightPower.toNumber();
  const raise = async (screen: string, label: string, text: string) => {
    // Read before the tap, because the comparison below demands a real increase.
    const before = strength();
    await tapOn(game, screen, label);
    expect(onScreen(screen).text).toContain(text);
    expect(strength()).toBeGreaterThan(before);
  };
  EquipControl.ins.openEquipTipsPanel(EquipModel.ins.getEquipmentObj(1)!, true);
  await game.tap('Awaken');
  expect(onScreen('EquipAwakePanel').text).not.toContain('%');
  // Not done with `raise`, as unlocking gives no level and so no strength to compare.
  await tapOn(game, 'EquipAwakePanel', 'Unlock');
  await raise('EquipAwakePanel', 'Awaken', '+1 → +2');
  // This button leads on to the enhancing screen, where the next two steps take place.
  await tapOn(game, 'EquipAwakePanel', 'Enhance');
  await raise('EquipEnhancePanel', 'Extra Power', 'Extra Power +1 → +2');
  await raise('EquipEnhancePanel', 'Add to All', 'Extra Power +2 → +3');
});

it('shows the first piece as soon as it is worn, and offers to raise all when the materials suffice for one', async () => {
  const game = await play(`addItem ${coin} 1000`, { language: 'en' });
  const { box, equipment } = game.player.state;
  // Opened while nothing is worn, so the screen has no slot to choose until the piece arrives.
  EquipControl.ins.openEquipEnhancePanel();
  await game.settle();
  addPiece(game.player);
  for (const piece of box.waiting.splice(0)) equipment.worn[piece.slot] = piece;
  game.world.game.tell(game.player, 'asked');
  await game.pass(200);
  const screen = onScreen('EquipEnhancePanel');
  expect(screen.text).toContain('Enhance +0 → +1');
  // The last line holds the two buttons: square brackets mark one that can be tapped, round ones a
  // disabled one.
  const seen = [screen.text.split('\n').at(-1)];
  for (const stone of [enhanceStone, extraStone]) {
    await game.run(`addItem ${stone} 5`);
    await game.pass(200);
    seen.push(screen.text.split('\n').at(-1));
  }
  expect(seen).toEqual(['(Enhance All) (Add to All)', '[Enhance All] (Add to All)', '[Enhance All] [Add to All]']);
});
