/*
 * Lets players who have qualified for the cup climb a tower layer by layer and collect rewards on
 * the way. A won fight raises the stored layer, and that one number decides both which layer may
 * be challenged next and which rewards are within reach. Each change ends with sending the tower's
 * whole state.
 */
import { CUP_FUNCTION } from 'com/game/globalChampionship/constants';
import {
  CM_WorldCupTowerChallenge,
  CM_WorldCupTowerGainReward,
  CM_WorldCupTowerOpenPanel,
  SM_WorldCupTowerInfo,
} from 'com/zkProtocol/globalTower';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { reward } from '../bag/server';
import { challenge } from '../battle/challenge';
import { monsters } from '../battle/teams';
import { progressOf } from '../task/server';
import { NOT_QUALIFIED, SOUL_DUNGEON } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The highest layer passed, and the rows whose reward is collected. */
    soulTower: { layer: number; rewarded: number[] };
  }
}

export default feature({
  functions: [CUP_FUNCTION],
  fresh: () => ({ soulTower: { layer: 0, rewarded: [] } }),
  tell: sendInfo,
  answers: [
    on(CM_WorldCupTowerOpenPanel, (_, player) => sendInfo(player)),
    on(CM_WorldCupTowerChallenge, fight),
    on(CM_WorldCupTowerGainReward, collect),
  ],
});

function fight({ id }: CM_WorldCupTowerChallenge, player: Player) {
  const { game, state } = player;
  const { num = 0, showObjectId = 0 } = need(game.tables.row('WORLDCUPTOWERRESOURCE', id));
  // The measure comes from the championship, which gives 1 once its draw is over and 0 otherwise.
  need(progressOf(player, 'CUP_QUALIFIED') > 0, NOT_QUALIFIED);
  // Only the next layer may be fought: after layer 4 that is 5, so none can be repeated or
  // skipped.
  need(num === state.soulTower.layer + 1);
  // The last number given to monsters grows with the square of the layer, from 1 through 9 at
  // layer 3 to 100 at layer 10.
  challenge(player, {
    dungeonType: SOUL_DUNGEON,
    mapId: num,
    enemy: monsters(game, [showObjectId], num ** 2),
    // A lost fight leaves the layer as it was, but the client is told in either case.
    settle({ won }) {
      if (won) state.soulTower.layer = num;
      sendInfo(player);
    },
  });
}

function collect({ id }: CM_WorldCupTowerGainReward, player: Player) {
  const { layer, rewarded } = player.state.soulTower;
  const { num = 0, rewardId } = need(player.game.tables.row('WORLDCUPTOWERRESOURCE', id));
  // Refuses layers without a reward, whose id is 0, layers not yet passed and rows already
  // collected.
  need(rewardId && num <= layer && !rewarded.includes(id));
  rewarded.push(id);
  reward(player, goodsOfReward(player.game, rewardId));
  sendInfo(player);
}

function sendInfo(player: Player) {
  player.send(SM_WorldCupTowerInfo, player.state.soulTower);
}
