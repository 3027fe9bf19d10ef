/*
 * Plays the elite monsters from activation to awakening and follows the red dots at each step. A
 * shared helper opens the main board and returns a tap that settles the game, so each assertion
 * sees the server's answer. Other tests skip the screen and send requests or messages directly, to
 * check refusals, slow answers and answers that come too early. The last one pins the numbers of
 * costs, attributes and skill texts.
 */
import { EliteMonsterController } from 'com/game/elitemonster/control/EliteMonsterController';
import { EliteMonsterProtocol } from 'com/game/elitemonster/handler/EliteMonsterProtocol';
import { EliteMonsterCfgObj } from 'com/game/elitemonster/model/EliteMonsterCfgObj';
import { EliteMonsterModel } from 'com/game/elitemonster/model/EliteMonsterModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { EliteMonsterVO, SM_EliteMonsterLevelUp } from 'com/zkProtocol/elitemonster';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { ELITE_TICKET, eliteId, pieceOf } from 'world/features/elitemonster/content';
import { scoreOf } from 'world/features/growth/server';
import { make } from 'world/game/make';

const leaves = ['ELITE_INFO', 'ELITE_SUIT', 'ELITE_STATION', 'ELITE_SPECIAL'] as const;
/**
 * Filtering keeps the order of leaves, so expected lists follow that order and not the order in
 * which the dots were lit.
 */
const lit = () => leaves.filter((leaf) => ReddotControl.ins.GetValue(ReddotConst[leaf]));

/**
 * The commands run after level 14 is set. The returned tap acts on the main board; other windows
 * need game.tap.
 */
async function openElites(...commands: string[]) {
  const game = await play('level 14', ...commands, { language: 'en' });
  EliteMonsterController.ins.openMainView();
  await game.settle();
  const tap = async (label: string, row?: string) => {
    onScreen('ElitemonsterMainBottomPanel').tap(label, row);
    await game.settle();
  };
  return { game, tap, model: EliteMonsterModel.ins };
}

it('activates, levels and places elites and raises their suit, while the dots follow', async () => {
  const { game, tap, model } = await openElites();
  const score = scoreOf(game.player);
  expect(lit()).toEqual(['ELITE_INFO']);
  // Before any activation the list holds plain ids, in display order and not by number.
  expect(model.getEliteMonsterList()).toEqual([2, 1, 5, 6, 4, 3].map(eliteId));
  await tap('Activate', 'Mossback');
  expect(lit()).toEqual(['ELITE_INFO', 'ELITE_STATION']);
  expect(scoreOf(game.player)).toBeGreaterThan(score);
  await tap('Squads');
  await tap('Place');
  expect([model.getSquadId(eliteId(1)), lit()]).toEqual([1, ['ELITE_INFO']]);
  await tap('Remove');
  // Squad 0 means not placed. The station dot stays dark after the removal, although the slot is
  // free again.
  expect([model.getSquadId(eliteId(1)), lit()]).toEqual([0, ['ELITE_INFO']]);

  await tap('Elites');
  await tap('Activate', 'Tidefang');
  // These steps put out the info dot and fulfil the suit, while the newly activated elite lights
  // the station.
  for (let i = 0; i < 4; i++) await tap('Level up');
  expect(lit()).toEqual(['ELITE_SUIT', 'ELITE_STATION']);
  await tap('Suits');
  await tap('Level up');
  await tap('Squads');
  await tap('Squad 2');
  await tap('Place', 'Tidefang');
  // The reload has to bring back the second squad as the active one, with its elite in slot 0, and
  // the raised suit.
  await game.reload();
  expect(EliteMonsterModel.ins.getSlots()).toEqual(new Map([[0, eliteId(2)]]));
  expect(EliteMonsterModel.ins.getSuitLevel(1)).toBe(1);
});

it('places two elites one after the other, also on a slow link', async () => {
  const { game, tap, model } = await openElites();
  await tap('Activate', 'Mossback');
  await tap('Activate', 'Tidefang');
  await tap('Squads');
  // Slows the link from here on, so that the second placing is tapped while the first is still
  // unanswered.
  game.world.game.trouble.delayMs = 400;
  await tap('Place', 'Mossback');
  // Has no effect, because the board drops a placing while another is open. The same tap works
  // after the delay and fills the next slot.
  await tap('Place', 'Tidefang');
  await game.pass(400);
  await tap('Place', 'Tidefang');
  await game.pass(400);
  expect([...model.getSlots().values()]).toEqual([eliteId(1), eliteId(2)]);
});

it('is refused what the player lacks, and nothing changes', async () => {
  const { game } = await openElites();
  // A deep copy is needed, since the live state could change in place and would then equal itself.
  const before = structuredClone(game.player.state.elites);
  const protocol = EliteMonsterProtocol.ins;
  // Five requests the player cannot afford or is not entitled to: an elite, a placing, a squad, a
  // suit and the special effect. Each should bring a notice.
  protocol.sendCM_EliteMonsterLevelUp(eliteId(3));
  protocol.sendCM_EliteMonsterTakeIn(1, new Map([[0, eliteId(1)]]));
  protocol.sendCM_EliteMonsterSwitchSquad(3);
  protocol.sendCM_EliteMonsterSuiteLevelUp(1);
  protocol.sendCM_EliteSpecialEffectActivate();
  await game.settle();
  expect(game.notices.length).toBeGreaterThanOrEqual(5);
  expect(game.player.state.elites).toEqual(before);
});

it('awakens at exactly the summed level of the finest elites', async () => {
  const { game, tap, model } = await openElites(`addItem ${pieceOf(eliteId(5))} 50`);
  const awakened = vi.fn();
  model.on('SUCCESS_AWAKE_SPECIAL', null, awakened);
  await tap('Activate', 'Mossback');
  await tap('Activate', 'Sunmane');
  // The row's name carries its level, so each tap has to name the level reached by the one before.
  // The three taps lead from 1 to 4.
  for (const level of [1, 2, 3]) await tap('Level up', `Sunmane Lv.${level}`);
  expect(lit()).not.toContain('ELITE_SPECIAL');
  // The step from 4 to 5 lights the dot, which pins the threshold from both sides.
  await tap('Level up', 'Sunmane Lv.4');
  expect(lit()).toContain('ELITE_SPECIAL');
  await tap('Awaken');
  await tap('Unlock');
  // Loading the state again must not announce the awakening a second time.
  await game.reconnect();
  expect([model.getCurSpecialId(), awakened.mock.calls.length]).toEqual([1, 1]);
  expect(lit()).not.toContain('ELITE_SPECIAL');
});

it('draws pieces, and keeps the draw lit only while there is a ticket or a reminder', async () => {
  const { game, tap, model } = await openElites();
  const isLit = () => ReddotControl.ins.GetValue(ReddotConst.ELITE_CALL) > 0;
  expect(isLit()).toBe(true);
  // Opening the draw puts out the daily reminder without using a ticket; a ticket in the bag
  // lights the dot again.
  await tap('Call elites');
  expect(isLit()).toBe(false);
  await game.run(`addItem ${ELITE_TICKET} 1`);
  expect(isLit()).toBe(true);
  await game.tap('Free');
  expect(model.isLotteryReward).toBe(true);
});

it('reads ladders, attributes and skill texts, and ignores answers before the state', async () => {
  const game = await play();
  const [model, table, id] = [EliteMonsterModel.ins, EliteMonsterCfgObj.ins, eliteId(1)];
  // An answer before the full state is dropped: no elite is counted, no dot is lit, and the number
  // of slots stays at its default of 1.
  await game.receive(SM_EliteMonsterLevelUp, { monsterVO: make(EliteMonsterVO, { id, level: 1 }) });
  expect([model.getEliteMonsterCount(), model.getValidSquadSlotNum(), lit()]).toEqual([0, 1, []]);
  // The price depends on the current level and jumps at certain levels: 10 at 0 and 4, 20 at 5 and
  // 40 at 10.
  expect([0, 4, 5, 10].map((level) => table.getConsume(id, level)?.num)).toEqual([10, 10, 20, 40]);
  expect([0, 1, 10].map((level) => table.getSkillLevel(id, level))).toEqual([0, 1, 2]);
  expect(model.readAttrs(id, 7).map(({ value }) => value)).toEqual([24, 240, 6, 3, 30]);
  // Level 12 gives a factor of 2, so 1.5 becomes 3 and 5.0 becomes 10. The N form uses the next
  // factor, 3, and gives 4.5.
  expect(model.getAddInSkillByLevel('{es-1.5} {es-1.5-N} {es-0-L} {es-5.0}', 12)).toBe('3 4.5 3 10');
  // Level 15 gives a factor of 3. The plain product of 0.1 and 3 is not exactly 0.3 in floating
  // point, so the text has to be rounded. An unclosed placeholder is left as it is.
  expect(model.getAddInSkillByLevel('{es-0.1}% {es-2', 15)).toBe('0.3% {es-2');
  // Without a level the factor is 0.
  expect(model.getAddInSkillByLevel('{es-0.25}')).toBe('0');
});
