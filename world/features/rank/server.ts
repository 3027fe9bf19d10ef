import { CM_PlayerRank, PlayerRankVo, SM_PlayerRank } from 'com/zkProtocol/rank';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { scoreOf } from '../growth/server';
import { looksOf } from '../profile/looks';
import { RANK_FUNCTION } from './content';

/** Of a real or a made-up player; who has none is not ranked. */
export type Score = (player: Player) => number | undefined;

export interface Place {
  player: Player;
  score: number;
  /** From 1; 0 is not ranked. */
  rank: number;
}

declare module '../../game/feature' {
  interface Feature {
    /** Its rankings by rank type. A type that nobody names goes by battle score. */
    ranks?: Record<number, Score>;
  }
}

export default feature({ functions: [RANK_FUNCTION], answers: [on(CM_PlayerRank, sendPage)] });

/** All players, real and made-up, the highest score first. */
export function ranking({ players }: GameServer, scoreOf: Score): Place[] {
  return players.all
    .flatMap((player) => {
      const score = scoreOf(player);
      return score === undefined ? [] : [{ player, score }];
    })
    .sort((a, b) => b.score - a.score)
    .map((place, index) => ({ ...place, rank: index + 1 }));
}

export function rankingOfType(game: GameServer, rankType: number): Place[] {
  return ranking(game, game.joined('ranks')[rankType] ?? scoreOf);
}

export function placeOf(player: Player, places: readonly Place[]): Place {
  return places.find((place) => place.player === player) ?? { player, score: 0, rank: 0 };
}

export function toRankVo({ player, score, rank }: Place): PlayerRankVo {
  return make(PlayerRankVo, { ...looksOf(player), value: toLong(score), rank });
}

function sendPage({ rankType, begin, end }: CM_PlayerRank, player: Player) {
  const places = rankingOfType(player.game, rankType);
  const rankList = places.filter(({ rank }) => rank >= begin && rank <= end).map(toRankVo);
  player.send(SM_PlayerRank, { rankType, begin, end, rankList, ownerRank: toRankVo(placeOf(player, places)) });
}
