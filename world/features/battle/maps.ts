import type { GameServer } from '../../game/GameServer';
import { need } from '../../game/notices';
import { goodsOfReward } from '../activities/score';
import type { Goods } from '../bag/goods';
import { monsters, type Team } from './teams';

/** The picture and the enemy of a row of MAPRESOURCE, as `challenge` takes them: its monster, so many times. */
export function fightOnMap(game: GameServer, mapId: number, size = 1): { mapId: number; enemy: Team } {
  const { objectId = 0, monsterLevel = 1, roundMapId = mapId } = need(game.tables.row('MAPRESOURCE', mapId));
  return { mapId: roundMapId, enemy: monsters(game, Array(size).fill(objectId), monsterLevel) };
}

/** What a map gives for a win or a sweep. */
export function mapReward(game: GameServer, mapId: number): Goods[] {
  return goodsOfReward(game, game.tables.row('MAPRESOURCE', mapId)?.passRewardShow);
}
