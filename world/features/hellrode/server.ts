/*
 * Runs the wave challenge: a fight is against the wave after the last one passed, and winning it
 * moves the player on by one. A won wave pays its own reward at once, while the prizes for certain
 * waves wait until the player collects them. The state keeps only the number of waves passed and
 * the ids of collected prizes. What is waiting, what was received and who is ranked are worked out
 * from that and the tables each time.
 */
import { TideReward } from 'com/game/hellrode/constants';
import { RankType } from 'com/game/rank/constant/RankType';
import {
  CM_BeastTideChallenge,
  CM_BeastTideRank,
  CM_BeastTideReceiveReward,
  SM_BeastTideChallengeResult,
  SM_BeastTideInfo,
  SM_BeastTideRank,
  SM_BeastTideServerReward,
} from 'com/zkProtocol/beasttide';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { give, reward, shownInfos } from '../bag/server';
import { challenge } from '../battle/challenge';
import { monsters } from '../battle/teams';
import { ranking, toRankVo } from '../rank/server';
import { count } from '../task/server';
import { TIDE_DUNGEON, TIDE_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** Layers passed, and the rewards of both kinds that are collected. */
    beastTide: { passed: number; collected: number[] };
  }
}

const passedBy = ({ state }: Player) => state.beastTide.passed;

export default feature({
  functions: [TIDE_FUNCTION],
  fresh: () => ({ beastTide: { passed: 0, collected: [] } }),
  tell: sendInfo,
  answers: [
    on(CM_BeastTideChallenge, (_, player) => fight(player)),
    on(CM_BeastTideReceiveReward, collect),
    on(CM_BeastTideRank, sendRanking),
  ],
  // Place 10, for example, gives 2 waves passed. Places below 4 give 0, which the rank below turns
  // into undefined.
  madeUp({ state }, place) {
    state.beastTide.passed = Math.floor(place / 4);
  },
  ranks: { [RankType.HELL_RODE_RANK]: (player) => passedBy(player) || undefined },
});

/**
 * The wave comes from the state and not from the request, so none can be skipped. After wave 10
 * there is no next row, and need refuses the fight.
 */
function fight(player: Player) {
  const { game, state } = player;
  const layer = state.beastTide.passed + 1;
  const row = need(game.tables.row('BEASTTIDECHALLENGERESOURCE', layer));
  // The number of monsters grows by one every second wave: waves 1 and 2 bring one, wave 5 brings
  // three, all of the same kind and level.
  challenge(player, {
    dungeonType: TIDE_DUNGEON,
    mapId: row.roundMapId,
    enemy: monsters(game, Array(Math.ceil(layer / 2)).fill(row.objectId), row.monsterLevel!),
    // The wave is counted before sendInfo, which reads the new state. A lost fight gives no goods
    // but still counts for tasks and still gets its result.
    settle({ won, result }) {
      const goods = won ? goodsOfReward(game, row.reward) : [];
      if (won) state.beastTide.passed = layer;
      give(player, goods);
      count(player, 'BEAST_TIDE');
      sendInfo(player);
      // With the prizes in the content this holds for waves 2 and 6.
      const isForAll = rewardsOf(player, TideReward.SERVER).some(({ condition }) => condition === layer);
      if (won && isForAll) player.send(SM_BeastTideServerReward);
      player.send(SM_BeastTideChallengeResult, { result, rewardItems: shownInfos(goods) });
    },
  });
}

/**
 * The row is looked up among the waiting prizes, so an id that is unknown, not yet earned or
 * already collected is refused in one step.
 */
function collect({ rewardType, rewardId }: CM_BeastTideReceiveReward, player: Player) {
  const row = need(waiting(player, rewardType).find(({ id }) => id === rewardId));
  player.state.beastTide.collected.push(rewardId);
  reward(player, goodsOfReward(player.game, row.reward));
  sendInfo(player);
}

function rewardsOf({ game }: Player, type: number) {
  return game.tables.rows('BEASTTIDEREWARDRESOURCE').filter((row) => row.type === type);
}

/**
 * With 4 waves passed and nothing collected, the personal prizes for waves 1 and 4 are waiting and
 * the one for wave 7 is not.
 */
function waiting(player: Player, type: number) {
  const { passed, collected } = player.state.beastTide;
  return rewardsOf(player, type).filter(({ id = 0, condition = 0 }) => condition <= passed && !collected.includes(id));
}

function sendInfo(player: Player) {
  const { passed, collected } = player.state.beastTide;
  // Both kinds share one list of collected ids, so each id is looked up in the rows of a type to
  // split them again. This needs ids that are unique across both kinds.
  const received = (type: number) => collected.filter((id) => rewardsOf(player, type).some((row) => row.id === id));
  player.send(SM_BeastTideInfo, {
    layerId: passed + 1,
    reward: waiting(player, TideReward.SERVER).length > 0,
    receivedPersonalRewardList: received(TideReward.PERSONAL),
    receivedServerRewardList: received(TideReward.SERVER),
  });
}

/** All who have passed the layer. */
function sendRanking({ layer }: CM_BeastTideRank, player: Player) {
  // The score is the number of waves passed, so a player with 5 is listed for layers 1 to 5 and
  // not for 6.
  const places = ranking(player.game, passedBy).filter(({ score }) => score >= layer);
  player.send(SM_BeastTideRank, { layer, rankList: places.map(toRankVo) });
}
