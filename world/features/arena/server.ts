/*
 * Runs the arena: a player gets an offer of rivals, spends a ticket to fight one and gains or
 * loses score, which decides the rank. Scores, offers, tickets and seasons are kept by the shared
 * contest modules under this arena's mode; the state here adds just the bought tickets and the
 * rewards that wait. When a phase ends, the rank is noted as due, and the player claims the prize
 * later.
 */
import { DAN_FUNCTION } from 'com/game/arena/constant/ArenaConst';
import {
  ArenaMatchInfoVO,
  ArenaPkLogVO,
  ArenaRankInfoVO,
  ChallengeVO,
  CM_ArenaBuyTime,
  CM_ChallengeRefresh,
  CM_MatchAndPkTarget,
  CM_OpenChallengeList,
  CM_ReqChallengedLog,
  CM_RewArenaRank,
  SM_ArenaBuyTime,
  SM_ArenaDetailInfo,
  SM_ArenaPKResult,
  SM_ChallengeTarget,
  SM_ResChallengedLog,
} from 'com/zkProtocol/arena';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { currencies, items } from '../bag/goods';
import { addItem, coin, pay, reward } from '../bag/server';
import { challenge } from '../battle/challenge';
import { teamOf } from '../battle/teams';
import { ARENA_DUNGEON } from '../contests/content';
import { prizeOf } from '../contests/prizes';
import { offeredRival, offerIn, renewOffer, rivalOf } from '../contests/rivals';
import { recordOf, resetScore, scoreFight, standingOf, tableOf } from '../contests/scores';
import { seasonEnd, TWO_DAYS } from '../contests/seasons';
import { addTickets, spendTickets, ticketsIn } from '../contests/tickets';
import { phaseOf } from '../phases/server';
import { looksOf } from '../profile/looks';
import { MODE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** `due` has the rank for which a reward of each kind waits. */
    dan: { bought: number; due: Record<number, number> };
  }
}

/**
 * These are both the keys of `due` and the types a client names when it claims.
 */
const [DAILY, SEASON] = [1, 2];
const TICKET_PRICE = [items(currencies.Gold, 20)];
const COINS_OF_WIN = 200;

export default feature({
  functions: [DAN_FUNCTION],
  fresh: () => ({ dan: { bought: 0, due: {} } }),
  tell: sendDetail,
  timetables: { [MODE]: { phases: TWO_DAYS, ended } },
  // Waiting rewards are left alone here, so a prize not claimed today is still there after the
  // morning.
  morning(_, { dan }) {
    dan.bought = 0;
  },
  answers: [
    on(CM_OpenChallengeList, (_, player) => sendOffer(player)),
    on(CM_ChallengeRefresh, (_, player) => {
      renewOffer(player, MODE);
      sendOffer(player);
    }),
    on(CM_MatchAndPkTarget, fight),
    on(CM_ArenaBuyTime, buyTicket),
    on(CM_RewArenaRank, claim),
    on(CM_ReqChallengedLog, sendDefences),
  ],
});

/**
 * The daily rank is noted at the end of each phase and replaces one still unclaimed. On the last
 * day the season's rank is noted as well, and the scores are reset only after that, since a reset
 * first would lose the rank the prize depends on.
 */
function ended(player: Player, phase: string) {
  const { due } = player.state.dan;
  due[DAILY] = tableOf(player, MODE).own.rank;
  if (phase !== 'lastDay') return;
  due[SEASON] = due[DAILY];
  resetScore(player, MODE);
}

/**
 * A reward is shown as claimable when its key exists, whatever the rank, so claiming has to delete
 * the key rather than set it to 0.
 */
function sendDetail(player: Player) {
  const { bought, due } = player.state.dan;
  const { places, own } = tableOf(player, MODE);
  player.send(SM_ArenaDetailInfo, {
    selfArenaMatchInfoVO: matchInfo(player),
    selfRank: own.rank,
    dailyRefTime: toLong(phaseOf(player, MODE).end),
    seasonRefTime: toLong(seasonEnd(player, MODE)),
    buyTime: bought,
    availableUseTime: ticketsIn(player, MODE),
    canDailyRew: DAILY in due,
    canSeasonRew: SEASON in due,
    historyWin: standingOf(player, MODE).wins,
    rankList: places.map(({ player, score, rank }) => make(ArenaRankInfoVO, { ...looksOf(player), score, rank })),
  });
}

/**
 * The scores shown are the rivals' present ones, looked up on sending.
 */
function sendOffer(player: Player) {
  const toVO = (rival: Player) => make(ChallengeVO, { ...looksOf(rival), score: standingOf(rival, MODE).score });
  player.send(SM_ChallengeTarget, { challenges: offerIn(player, MODE).map(toVO) });
}

function fight({ target }: CM_MatchAndPkTarget, player: Player) {
  // The target is looked up among the rivals offered to this player, so the fight goes through the
  // offer and not straight to an arbitrary player.
  const rival = offeredRival(player, MODE, target);
  challenge(player, {
    dungeonType: ARENA_DUNGEON,
    enemy: teamOf(rival),
    // Payment and settlement are handed over as callbacks, so the ticket is spent and the score
    // changed when the battle code calls them, not here.
    pay: () => spendTickets(player, MODE),
    settle({ won, result }) {
      // Has to be read before the fight is scored, as scoring can move the player in the table.
      // The change sent is old minus new, so climbing from 8 to 5 gives 3 and falling gives a
      // negative number.
      const oldRank = tableOf(player, MODE).own.rank;
      const { change, rivalChange } = scoreFight(player, rival, MODE, won);
      const { rank, score } = tableOf(player, MODE).own;
      if (won) addItem(player, coin, COINS_OF_WIN);
      // The offer is replaced after a defeat as well as after a win.
      renewOffer(player, MODE);
      player.send(SM_ArenaPKResult, {
        pkResult: result,
        selfArenaMatchInfoVO: matchInfo(player),
        targetArenaMatchInfoVO: matchInfo(rival),
        score,
        rank,
        rankChange: oldRank - rank,
        historyWin: standingOf(player, MODE).wins,
        items: new Map(won ? [[coin, COINS_OF_WIN]] : []),
        attackerScoreChange: change,
        defenderScoreChange: rivalChange,
      });
      // Sent after the result, so the overview on the client shows the new score, rank and ticket
      // count.
      sendDetail(player);
    },
  });
}

/**
 * Payment comes first, so an error thrown there adds no ticket. The count is raised before it is
 * read, so the reply already includes this purchase.
 */
function buyTicket(_: CM_ArenaBuyTime, player: Player) {
  pay(player, TICKET_PRICE);
  addTickets(player, MODE, 1);
  player.send(SM_ArenaBuyTime, { buyTime: ++player.state.dan.bought, availableUseTime: ticketsIn(player, MODE) });
}

/**
 * A type with no waiting reward is refused. The entry is deleted before the payout, so one ended
 * phase pays once. Daily and season prizes are both looked up by rank alone.
 */
function claim({ type }: CM_RewArenaRank, player: Player) {
  const { due } = player.state.dan;
  const rank = need(due[type]);
  delete due[type];
  reward(player, prizeOf(rank));
  sendDetail(player);
}

/**
 * Shows just the fights in which the player was attacked. The rival's looks are those of today,
 * while the score change is the one recorded with the fight.
 */
function sendDefences(_: CM_ReqChallengedLog, player: Player) {
  const defences = standingOf(player, MODE).log.filter(({ isDefence }) => isDefence);
  const pkLogs = defences.map((fight) => {
    const looks = looksOf(rivalOf(player, fight.rivalId));
    return make(ArenaPkLogVO, { ...looks, ...recordOf(fight), nickerName: looks.name, changeScore: fight.change });
  });
  player.send(SM_ResChallengedLog, { pkLogs });
}

/**
 * Serves for the player and for the rival alike, so both sides of a result are described from
 * their current standing.
 */
function matchInfo(player: Player): ArenaMatchInfoVO {
  const { score, wins, losses } = standingOf(player, MODE);
  return make(ArenaMatchInfoVO, { ...looksOf(player), score, winNum: wins, failNum: losses });
}
