import { RankType } from 'com/game/rank/constant/RankType';
import { RewardState, RoadType } from 'com/game/varrowRoad/constant/names';
import {
  CM_AreaBossFight,
  CM_GainChapterReward,
  SM_AreaBossFightResult,
  SM_AreaUnlockInfos,
} from 'com/zkProtocol/areaboss';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { give, reward, shownInfos } from '../bag/server';
import { challenge } from '../battle/challenge';
import { fightOnMap, mapReward } from '../battle/maps';
import { isOpen } from '../functions/server';
import { count } from '../task/server';
import { dungeonOfRoad, HARD_ROAD_FUNCTION, ROAD_ENDS, ROAD_FUNCTION, ROAD_RANK_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** Maps of both roads, and chapter rewards. */
    road: { passed: number[]; claimed: number[] };
  }
}

const roads = [RoadType.NORMAL, RoadType.HARD];

export default feature({
  functions: [ROAD_FUNCTION, HARD_ROAD_FUNCTION, ROAD_RANK_FUNCTION],
  fresh: () => ({ road: { passed: [], claimed: [] } }),
  tell(player) {
    for (const type of roads) sendRoad(player, type);
  },
  answers: [on(CM_AreaBossFight, fight), on(CM_GainChapterReward, claim)],
  measures: { ROAD: ({ state }) => state.road.passed.length },
  ranks: {
    [RankType.WILD_NORMAL_RANK]: (player) => passedOn(player, RoadType.NORMAL).at(-1),
    [RankType.WILD_HARD_RANK]: (player) => passedOn(player, RoadType.HARD).at(-1),
  },
  madeUp(player, place) {
    const maps = roads.flatMap((type) => mapsOf(player, type));
    player.state.road.passed = maps.slice(0, Math.ceil(place / 3));
  },
});

function fight({ mapId }: CM_AreaBossFight, player: Player) {
  const { game, state } = player;
  const type = need(game.tables.row('SOULROADRESOURCE', mapId)?.difficulty);
  need(isOpen(player, type === RoadType.HARD ? HARD_ROAD_FUNCTION : ROAD_FUNCTION));
  need(mapId === currentMap(player, type));
  need(!state.road.passed.includes(mapId), ROAD_ENDS);
  challenge(player, {
    dungeonType: dungeonOfRoad[type],
    ...fightOnMap(game, mapId, type === RoadType.HARD ? 3 : 1),
    settle({ won, result }) {
      const goods = won ? mapReward(game, mapId) : [];
      if (won) {
        state.road.passed.push(mapId);
        count(player, 'ROAD_WIN');
      }
      give(player, goods);
      sendRoad(player, type);
      player.send(SM_AreaBossFightResult, { mapId, result, rewardItems: shownInfos(goods) });
    },
  });
}

function claim({ id }: CM_GainChapterReward, player: Player) {
  const row = need(player.game.tables.row('CHAPTERREWARDRESOURCE', id));
  need(rewardState(player, id) === RewardState.CLAIMABLE);
  player.state.road.claimed.push(id);
  reward(player, readGoods(row.reward));
  sendRoad(player, row.hard!);
}

function sendRoad(player: Player, type: number) {
  const rewards = player.game.tables.rows('CHAPTERREWARDRESOURCE').filter(({ hard }) => hard === type);
  player.send(SM_AreaUnlockInfos, {
    type,
    currMapId: currentMap(player, type),
    chapterRewardMap: new Map(rewards.map(({ id }) => [id!, rewardState(player, id!)])),
    passMapIds: passedOn(player, type),
  });
}

function rewardState({ game, state }: Player, id: number): number {
  if (state.road.claimed.includes(id)) return RewardState.TAKEN;
  const { unlockMap = 0 } = game.tables.row('CHAPTERREWARDRESOURCE', id)!;
  return state.road.passed.includes(unlockMap) ? RewardState.CLAIMABLE : RewardState.FAR;
}

function mapsOf({ game }: Player, type: number): number[] {
  return game.tables.rows('SOULROADRESOURCE').flatMap(({ id, difficulty }) => (difficulty === type ? id! : []));
}

function passedOn(player: Player, type: number): number[] {
  return mapsOf(player, type).filter((id) => player.state.road.passed.includes(id));
}

/** The last one stays current when it is passed. */
function currentMap(player: Player, type: number): number {
  const maps = mapsOf(player, type);
  return maps.find((id) => !player.state.road.passed.includes(id)) ?? maps.at(-1)!;
}
