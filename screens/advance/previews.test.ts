/*
 * Follows one preview from its first dot to its claimed reward, then repeats the claim under a
 * connection that loses the answer. The page, the menu's red dot and the bag are checked together.
 */
import { AdvanceNoticeControl } from 'com/game/advance/control/AdvanceNoticeControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { play } from 'tests/play';
import { expect, it } from 'vitest';

const [PREVIEWS, ALLIANCE_PREVIEW, DIAMONDS] = [30067, 1, 1];
const isDotted = () => GameMenuModel.ins.getIsRed(PREVIEWS);

it('announces functions, and rewards the player once when one has opened', async () => {
  const game = await play('level 7', { language: 'en' });
  // Gathers the dot at three moments: level 7, level 8 and after the claim. Expected are false,
  // true, false.
  const dots = [isDotted()];
  await game.run('level 8');
  dots.push(isDotted());
  const before = BagModel.ins.getItemNumByModelId(DIAMONDS);
  await game.open(PREVIEWS);
  await game.tap('Claim');
  dots.push(isDotted());
  // Sends a second claim past the page, which no longer offers the button. The gain must still be
  // 100, not 200.
  AdvanceNoticeControl.ins.sendGainAdvanceNoticeReward(ALLIANCE_PREVIEW);
  await game.settle();
  expect([dots, BagModel.ins.getItemNumByModelId(DIAMONDS) - before]).toEqual([[false, true, false], 100]);
});

it('shows a reward as claimed though the answer was lost with the link', async () => {
  const game = await play('level 8', { language: 'en' });
  await game.open(PREVIEWS);
  // Holds the answer back for a second, so that the link is replaced before it arrives. The delay
  // is removed before reconnecting.
  game.world.game.trouble.delayMs = 1000;
  await game.tap('Claim');
  game.world.game.trouble.delayMs = 0;
  await game.reconnect();
  expect(game.texts()).toContain('Claimed');
  // texts() is a list, so this looks for an entry that equals "Claim"; "Claimed" doesn't count as
  // a match.
  expect(game.texts()).not.toContain('Claim');
});
