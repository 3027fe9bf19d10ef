/*
 * Follows a promotion from a full level to the success panel, and checks that open tasks hold back
 * the offer. The dot is sampled three times on the way, so the order of the pushes matters.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { play } from 'tests/play';
import { expect, it } from 'vitest';

const isDotted = () => BadgeMgr.ins.getStateByBadgeName(BadgeEnum.MIRACLE_OUTBTN);

it('promotes a player who was lifted past the first stages, once his level is full', async () => {
  const game = await play('everything', { language: 'en' });
  const [before, dots] = [MiracleManualModel.ins.rebirthLv, [isDotted()]];
  await game.run('addExp 99999999');
  await game.pass(1000);
  dots.push(isDotted());
  expect(game.texts()).toContain('Promotion!');
  MiracleManualControl.ins.OpenMiracleManualMainPanel();
  await game.settle();
  await game.tap('Promote');
  await game.pass(1000);
  dots.push(isDotted());
  // The dot must be off at first, on when the level is full and off again after promoting, while
  // the stage rises by exactly one.
  expect([MiracleManualModel.ins.rebirthLv, dots]).toEqual([before + 1, [false, true, false]]);
  expect(game.isOpen('MiracleManualSuccessPanel')).toBe(true);
});

it('offers none after a login with a full level while the tasks of the stage are not done', async () => {
  const game = await play('level 10', 'addExp 99999999', { language: 'en' });
  expect(game.texts()).not.toContain('Promotion!');
});
