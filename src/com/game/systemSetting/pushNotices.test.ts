/*
 * Has one push notice offered and accepted while another is left alone, then reloads the game and
 * expects the difference to have been kept.
 */
import { SettingProtocol } from 'com/game/setting/protocal/SettingProtocol';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { SystemSettingModel } from './model/SystemSettingModel';

it('knows after a reload which push notices the player was offered, and which he takes', async () => {
  const game = await play();
  // A pair for each notice: not asked about yet, and accepted by the player.
  const state = () =>
    [4, 5].map((id) => [SystemSettingModel.ins.pushNotiObj[id], SystemSettingModel.ins.GetWeixinNoticeState(id)]);
  expect(state()).toEqual([
    [true, false],
    [true, false],
  ]);
  SettingProtocol.ins.reqPanelFirstOpen(4);
  SystemSettingModel.ins.SetWeixinNoticeItemSetting(4, 1);
  await game.settle();
  await game.reload();
  expect(state()).toEqual([
    [false, true],
    [true, false],
  ]);
});
