/*
 * Sets up the champion arena and its copy as two TwinArena instances and connects each to its own
 * client messages, tickets and ranking. The request handlers mostly pass straight on to the
 * instance. What exists for the champion arena alone, such as the list of kings, the career entry
 * and the stage measures, is worked out here from the shared standings.
 */
import { ArenaFunction, COPY_COIN } from 'com/game/arenaNew/constants';
import { RankType } from 'com/game/rank/constant/RankType';
import * as first from 'com/zkProtocol/arenaNew';
import * as second from 'com/zkProtocol/newarenacopy';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { MODE as RANKED } from '../arena/content';
import { coin } from '../bag/server';
import { renewOffer } from '../contests/rivals';
import { bestStageIn, scoreIn, stageIn, tableOf } from '../contests/scores';
import { asTickets } from '../contests/tickets';
import { isOpen } from '../functions/server';
import { looksOf } from '../profile/looks';
import { TwinArena } from './TwinArena';

/**
 * The list of kings shows at most this many places.
 */
const KINGS = 10;

/**
 * The mode is the key to this arena's standings, offers and tickets, so changing it would cut
 * players off from what is stored under it.
 */
const champion = new TwinArena(
  'arena',
  {
    Targets: first.SM_FreshArenaTarget,
    Rank: first.SM_OpenArenaRank,
    Records: first.SM_ArenaRecords,
    Result: first.SM_ArenaChallengeResult,
    Stage: first.SM_ChangeArenaLevel,
  },
  { itemModelId: coin, num: 200 },
);
/**
 * The second protocol's classes fit the same Messages shape, so the rules need no branch for the
 * copy. Its prize is the mirror currency instead of coins.
 */
const copy = new TwinArena(
  'copy',
  {
    Targets: second.SM_FreshArenaTarget_Copy,
    Rank: second.SM_OpenArenaRank_Copy,
    Records: second.SM_ArenaRecords_Copy,
    Result: second.SM_ArenaChallengeResult_Copy,
    Stage: second.SM_ChangeArenaLevel_Copy,
  },
  { itemModelId: COPY_COIN, num: 10 },
);
/**
 * Used both as a career value and as a measure, so the two cannot drift apart.
 */
const bestStage = (player: Player) => bestStageIn(player, champion.mode);

export default feature({
  functions: Object.values(ArenaFunction),
  tell(player, _, occasion) {
    // On entry both offers are renewed before anything is sent, even for an arena that is not open
    // to the player yet. On other occasions the present offer stays.
    if (occasion === 'entry') for (const { mode } of [champion, copy]) renewOffer(player, mode);
    if (isOpen(player, ArenaFunction.CHAMPION)) champion.tell(player);
    if (isOpen(player, ArenaFunction.COPY)) copy.tell(player);
  },
  answers: [
    on(first.CM_OpenArenaRank, (_, player) => {
      // This request gets two answers: the position in the arena, then the player's own rank from
      // the whole table.
      champion.sendRank(player);
      player.send(first.SM_MyArenaRank, { myRank: tableOf(player, champion.mode).own.rank });
    }),
    on(first.CM_FreshArenaTarget, (_, player) => champion.refresh(player)),
    on(first.CM_ArenaChallenge, (request, player) => champion.fight(request, player)),
    on(first.CM_BuyArenaTicket, ({ num }, player) => champion.buyTickets(player, num)),
    on(first.CM_ArenaRecords, (_, player) => champion.sendRecords(player)),
    on(first.CM_OpenArenaKingRank, (_, player) => sendKings(player)),
    on(second.CM_OpenArenaRank_Copy, (_, player) => copy.sendRank(player)),
    on(second.CM_FreshArenaTarget_Copy, (_, player) => copy.refresh(player)),
    on(second.CM_ArenaChallenge_Copy, (request, player) => copy.fight(request, player)),
    on(second.CM_BuyArenaTicket_Copy, ({ num }, player) => copy.buyTickets(player, num)),
    on(second.CM_ArenaRecords_Copy, (_, player) => copy.sendRecords(player)),
  ],
  receives: {
    ARENA_TICKET: asTickets(champion.mode, ArenaFunction.CHAMPION),
    COPY_TICKET: asTickets(copy.mode, ArenaFunction.COPY),
  },
  ranks: { [RankType.ARENA_NEW]: scoreIn(champion.mode), [RankType.COPY_ARENA_NEW]: scoreIn(copy.mode) },
  career: { 1: bestStage },
  measures: {
    // The present stage, which can differ from the best one that ARENA_BEST_LEVEL reports.
    ARENA_LEVEL: (player) => stageIn(player, champion.mode),
    ARENA_BEST_LEVEL: bestStage,
    // The way to the task leads to the screen of all arenas, so each of them counts.
    ARENA_HISTORY_WIN: ({ state: { standings } }) =>
      [champion.mode, copy.mode, RANKED].reduce((wins, mode) => wins + (standings[mode]?.wins ?? 0), 0),
  },
});

function sendKings(player: Player) {
  // `own` is the player's own place in the table, so `myRank` is right even for someone outside
  // the first ten.
  const { places, own } = tableOf(player, champion.mode);
  // The stage in the message is that of the first king, who leads the table.
  const kings = places.slice(0, KINGS);
  player.send(first.SM_OpenArenaKingRank, {
    levelId: stageIn(kings[0].player, champion.mode),
    rankInfoVOS: kings.map((king) =>
      make(first.ArenaRankPlayerInfoVO, { ...looksOf(king.player), score: toLong(king.score) }),
    ),
    myRank: own.rank,
  });
}
