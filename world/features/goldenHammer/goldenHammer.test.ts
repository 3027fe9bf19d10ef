/*
 * Plays the hammer's two steps through the client's own models and checks that the rate on the
 * screen agrees with what a sale really brings, also when answers arrive in reverse, and that the
 * text survives a reload.
 */
import { toNumber } from 'com/game/attribute/amounts';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { GoldenHammerModel } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { UserObj } from 'com/game/model/UserObj';
import { play } from 'tests/play';
import { answerInReverse } from 'tests/tools/answerInReverse';
import { expect, it } from 'vitest';
import { toLong } from '../../game/make';
import { addPiece } from '../box/server';
import { count } from '../task/server';

it('lets sales bring more experience with each step, as the screen tells', async () => {
  const game = await play('everything', { language: 'en' });
  const experience = () => toNumber(UserObj.ins.playerInfo.exp);
  const sell = async () => {
    // Each piece is set to the same level, so the gains differ only by the bonus.
    const { id } = Object.assign(addPiece(game.player), { level: 50 });
    const before = experience();
    EquipControl.ins._protocol.sellEquip([toLong(id)]);
    await game.settle();
    return experience() - before;
  };
  const shown = () => EquipControl.ins.panelTop?.txtExtraExpTips.text;

  expect([shown(), await sell()]).toEqual(['', 110]);
  // Twenty boxes meet both goals, 10 and 20, so the loop can take two steps without more deeds.
  count(game.player, 'OPEN_BOX', 20);
  // The server may tell the new rate last.
  answerInReverse(game);
  // A sale brings 110 without a bonus. With 5% that is 115.5, which comes out as 116, and with 10%
  // it is 121.
  for (const [text, gain] of [
    ['Experience +5%', 116],
    ['Experience +10%', 121],
  ] as const) {
    GoldenHammerModel.ins.reqLevelUp();
    await game.settle();
    expect([shown(), await sell()]).toEqual([text, gain]);
  }
  await game.reload();
  expect(shown()).toBe('Experience +10%');
});
