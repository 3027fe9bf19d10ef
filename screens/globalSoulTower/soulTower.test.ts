/*
 * Plays the tower through a simulated game and checks the model's arithmetic for next layer and
 * reward. The first test drives the screens by their button texts; the second feeds in server
 * messages directly.
 */
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { GlobalSoulTowerControl } from 'com/game/globalSoulTower/GlobalSoulTowerControl';
import { GlobalSoulTowerModel } from 'com/game/globalSoulTower/GlobalSoulTowerModel';
import { SM_WorldCupTowerInfo } from 'com/zkProtocol/globalTower';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { NOT_QUALIFIED } from 'world/features/globalSoulTower/content';

it('refuses who has not qualified; for the others the result names the layer just fought', async () => {
  const game = await play('everything', 'event 31270', { language: 'en' });
  const [control, model] = [GlobalSoulTowerControl.ins, GlobalSoulTowerModel.ins];
  control.protocol.openSoulTowerPanel();
  // Calls the protocol without the panel, so the refusal is shown not to depend on a disabled
  // button.
  control.protocol.startChallenge(1);
  await game.settle();
  control.openPanel();
  await game.settle();
  expect([game.isOpen('GlobalSoulTowerPanel'), model.checkTowerRed()]).toEqual([false, true]);
  expect(game.notices).toContain(NOT_QUALIFIED);

  // Starting at 4, a win reaches layer 5, where the first reward falls due; hence the dot is off
  // before the fight and on after it.
  game.player.state.soulTower.layer = 4;
  await game.run('phase cup 0');
  await game.open(31270);
  await game.tap('Soul Tower');
  expect(model.checkTowerRed()).toBe(false);
  await game.tap('Challenge');
  await game.until(() => model.info?.layer === 5);
  expect(onScreen('GlobalSoulTowerResultPanel').text).toBe('Victory\nLayer 5\n[OK]');
  await game.tap('OK');
  expect([DungeonControl.ins.curDungeon, model.checkTowerRed()]).toEqual([null, true]);
  await game.tap('Claim');
  // With 5 claimed, the next reward is at 10, out of reach from layer 5.
  expect(model.nextReward).toEqual([10, false]);
});

it('knows the next layer and reward, and sums the rewards below a row', async () => {
  const game = await play();
  const model = GlobalSoulTowerModel.ins;
  const state = () => [model.nextId, model.isMax, ...model.nextReward];
  expect(state()).toEqual([0, false, 0, false]);
  await game.receive(SM_WorldCupTowerInfo, { layer: 7 });
  expect(state()).toEqual([8, false, 5, true]);
  await game.receive(SM_WorldCupTowerInfo, { layer: 12, rewarded: [5, 10] });
  // Layer 12 lies past the top: nextId stays at 10, and with 5 and 10 both claimed no reward is
  // left.
  expect(state()).toEqual([10, true, 0, false]);
  expect([10, 11].map((rows) => model.getTotalRewardNum(rows).map(({ num }) => num))).toEqual([[150], [450]]);
});
