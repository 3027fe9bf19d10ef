import { type Play, play } from 'tests/play';
import { ForestBossControl } from './control/ForestBossControl';
import { ForestBossCfgObj } from './model/ForestBossCfgObj';

/** Outside the hours of double loot. */
export const MORNING = '2026-06-10T09:00:00+08:00';

/** A strong player on the map of line 1, with the loading view gone. */
export async function onField(...commands: string[]): Promise<Play> {
  const game = await play('everything', ...commands, { language: 'en', at: MORNING });
  ForestBossControl.ins.enterMoveMap();
  await game.pass(1700);
  game.sent();
  return game;
}

export async function enterRoom(game: Play, roomId = 1) {
  const room = ForestBossCfgObj.ins.getForestBossMapById(roomId);
  if (room) ForestBossControl.ins.enterMap(room);
  await game.settle();
}
