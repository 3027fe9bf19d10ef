import { BagModel } from 'com/game/bag/model/BagModel';
import { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { PlayerShowInfo, SM_ShowPlayerInfo } from 'com/zkProtocol/player';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { make, toLong } from 'world/game/make';
import type { Player } from 'world/game/Player';
import { TestPlayer } from 'world/game/testServer';
import { otherPlayerInfoControl } from './control/otherPlayerInfoControl';
import { otherPlayerInfoModel } from './model/otherPlayerInfoModel';

const SCREEN = 'OtherPlayerInfoMainPanel';
const askFor = ({ state }: Player) => otherPlayerInfoControl.ins.protocol.ReqPlayerInfo(toLong(state.id));

it("shows a player's pieces and attributes, and keeps nothing of him for the next one", async () => {
  const game = await play({ language: 'en' });
  const model = otherPlayerInfoModel.ins;
  const listeners = EquipmentObj.createListenerNum;
  askFor(game.world.game.players.byName('Atlas')!);
  await game.settle();
  expect(Object.keys(model.otherPlayerequipType2EquipmentObj)).toHaveLength(12);
  expect(otherPlayerInfoControl.ins.getAttriute('ATK')).toBeGreaterThan(100);
  expect([EquipmentObj.createListenerNum, model.PlayerInfo?.account || '']).toEqual([listeners, '']);
  expect(onScreen(SCREEN).text).not.toContain('Give');

  await game.receive(SM_ShowPlayerInfo, { playerShowInfo: make(PlayerShowInfo, { nickerName: 'Bare' }) });
  expect([model.getEquipmentObj(1), otherPlayerInfoControl.ins.getAttriute('ATK'), model.getSoulLoopLv(1)]).toEqual([
    null,
    0,
    0,
  ]);
  expect(onScreen(SCREEN).text).toContain('Bare');
});

it('gives a real player one item, which reaches him by mail', async () => {
  const game = await play('everything', { language: 'en' });
  const { player: bob } = new TestPlayer(game.world.game, 'bob');
  const [{ itemModelId, num }] = BagModel.ins.GetNormalBag().GetItemList();
  askFor(bob);
  await game.settle();
  onScreen(SCREEN).tap('Give').tap('Give one');
  await game.settle();
  expect([BagModel.ins.getItemNumByModelId(itemModelId), game.notices]).toEqual([num - 1, [1006307]]);
  expect(bob.state.mail.at(-1)).toMatchObject({ sender: 'ann', rewards: [{ id: itemModelId, count: 1 }] });
});
