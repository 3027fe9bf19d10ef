/*
 * Plays the trials feature through a whole started game and reads the outcome from the models. The
 * first two tests drive the main panel by its button labels: guards are placed and removed, a
 * trial is fought, a chest is opened and the layer is reset. The last one feeds server messages
 * straight in and checks how they are read.
 */
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { NineExaminationControl } from 'com/game/nineExamination/control/NineExaminationControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { SM_NineExaminationFightResult, SM_NineExaminationInfo } from 'com/zkProtocol/nineexamination';
import { finishFight, leaveResult } from 'screens/battle/testFights';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { TRIALS_FUNCTION } from 'world/features/nineExamination/content';

const isLit = () => ReddotControl.ins.GetValue('NineExaminationRewardBox') > 0;

it('tires the placed guard with a win, whose box opens with points, and starts anew', async () => {
  const game = await play('everything', 'addItem 33 -1000000', { language: 'en' });
  const model = NineExaminationControl.ins.GetModel();
  const tired = () => GuardModel.ins.guardPropsList.filter(({ objectId }) => model.IsTired(objectId)).length;
  // Taps all labels in one go and settles only after the last, so labels passed together must be
  // reachable without waiting for an answer.
  const tap = async (...labels: string[]) => {
    for (const label of labels) onScreen('NineExaminationMainPanel').tap(label);
    await game.settle();
  };
  await game.open(TRIALS_FUNCTION);
  await tap('Guards', 'Place');
  await tap('Place');
  await tap('Remove');
  // Two placements move the current slot on to 3. Removing a guard does not move it back, while
  // the next empty slot returns to 1.
  expect([model.curSlotIndex, model.GetNextEmptySlotIndex()]).toEqual([3, 1]);
  await tap('Trials', 'Challenge');
  expect(await finishFight(game)).toBe('won');
  await leaveResult(game);
  expect([model.IsPass(1), model.IsPass(2), tired(), model.point, isLit()]).toEqual([true, false, 1, 10, true]);

  // Ten points light the box and nine do not. Adding 11 makes 20, the chest takes 10, and the dot
  // stays off with 10 left because no reward remains.
  await game.run('addItem 33 -1');
  expect(isLit()).toBe(false);
  await game.run('addItem 33 11');
  await tap('Chests', 'Open');
  expect([model.point, model.GetRewardNum(1), isLit()]).toEqual([10, 0, false]);
  await tap('Trials', 'Reset');
  // Reset only asks at first: the layer stays 2 until OK is tapped.
  expect(model.layerId).toBe(2);
  await game.tap('OK');
  expect([model.layerId, tired()]).toEqual([1, 0]);
});

it('places two guards one after the other, also on a slow link', async () => {
  const game = await play('everything', { language: 'en' });
  await game.open(TRIALS_FUNCTION);
  onScreen('NineExaminationMainPanel').tap('Guards');
  game.world.game.trouble.delayMs = 400;
  const names = onScreen('NineExaminationMainPanel').rows.map(({ name }) => name);
  // The first tap is not waited for, so the second guard is tapped while that answer is still
  // under way. The 500 ms then outlast the 400 ms delay before the same guard is tapped once more.
  for (const name of [names[0], names[1], names[1]]) {
    onScreen('NineExaminationMainPanel').tap('Place', name);
    if (name === names[1]) await game.pass(500);
  }
  const { battleOnGuardMap } = NineExaminationControl.ins.GetModel();
  expect(new Set([...battleOnGuardMap.values()].map(String)).size).toBe(2);
});

it('counts all missions as passed after the last, and adds the shown reward to a win', async () => {
  const game = await play();
  await game.receive(SM_NineExaminationInfo, { layerId: 0 });
  expect(NineExaminationControl.ins.GetModel().IsPass(9)).toBe(true);
  await game.receive(SM_NineExaminationFightResult, { result: 1, showReward: 31211102 });
  expect(game.screen('FightResultWinPanel')).toMatchObject({ itemInfos: [{ item: { itemModelId: 1, num: 60 } }] });
});
