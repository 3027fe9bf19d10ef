/*
 * Shows who leads each ranking listed in the table and lets players like those entries. A like is
 * kept in two places: the player's own list, which bars a second like and is emptied at midnight,
 * and a count shared by the game, which stays. The board is sent again after each like.
 */
import {
  BestLastRankVo,
  BestRankVo,
  CM_BestRankInfo,
  CM_BestRankLike,
  CM_ReqBestLastRankInfo,
  SM_BestLastRankInfo,
  SM_BestRankInfo,
} from 'com/zkProtocol/bestrank';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { looksOf } from '../profile/looks';
import { rankingOfType } from '../rank/server';
import { LIKES_A_DAY } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The entries liked today. */
    likedBest: number[];
  }
  interface SharedState {
    /** By entry. */
    bestLikes: Record<number, number>;
  }
}

const SEASON = 3;

export default feature({
  functions: [31295],
  fresh: () => ({ likedBest: [] }),
  shared: () => ({ bestLikes: {} }),
  tell: sendBoard,
  midnight: (_, state) => (state.likedBest = []),
  answers: [
    on(CM_BestRankInfo, (_, player) => sendBoard(player)),
    on(CM_BestRankLike, like),
    on(CM_ReqBestLastRankInfo, ({ configId }, player) => {
      // With SEASON at 3 this is slice(-2), so the last two made-up players appear as the holders
      // of seasons 1 and 2.
      const holders = player.game.players.madeUp.slice(1 - SEASON);
      const lastRankVos = holders.map((holder, i) => make(BestLastRankVo, { ...looksOf(holder), season: i + 1 }));
      player.send(SM_BestLastRankInfo, { configId, lastRankVos });
    }),
  ],
});

function like({ configId }: CM_BestRankLike, player: Player) {
  const { game, state } = player;
  // An unknown entry is refused here, before it could get a count in the shared record.
  need(game.tables.row('BESTRANKRESOURCE', configId));
  need(!state.likedBest.includes(configId) && state.likedBest.length < game.tables.value(LIKES_A_DAY));
  state.likedBest.push(configId);
  game.shared.bestLikes[configId] = (game.shared.bestLikes[configId] ?? 0) + 1;
  sendBoard(player);
}

function sendBoard(player: Player) {
  const { game } = player;
  const bestRankVos = game.tables.rows('BESTRANKRESOURCE').flatMap(({ id: configId = 0, rankType = 0 }) => {
    const [best] = rankingOfType(game, rankType);
    const likeCount = game.shared.bestLikes[configId] ?? 0;
    // A ranking that nobody leads is left out of the answer.
    return best ? [make(BestRankVo, { ...looksOf(best.player), configId, likeCount, season: SEASON })] : [];
  });
  player.send(SM_BestRankInfo, { bestRankVos, clickRanks: player.state.likedBest });
}
