/*
 * Runs a weekly team ladder against made-up opponents. A started team is remembered under its
 * leader, whose request then makes findMatch check the members, charge an attempt each and, after
 * a short wait, decide the whole match at once. Each real member gets that same match through
 * show, as a fight played bout by bout or, if away or busy, as a mere score entry. Score rewards,
 * bought attempts and the match log live in state.ladder, while the status of a running match is
 * only in memory. The timetable closes a season with records and prizes, and clears the score
 * before the next.
 */
import { FightResult } from 'com/game/battleVision/constant/codes';
import { LADDER_FUNCTION, LadderStatus } from 'com/game/kfLadder/constant/codes';
import { RankType } from 'com/game/rank/constant/RankType';
import { TeamGroup } from 'com/game/team/model/TeamGroup';
import * as wire from 'com/zkProtocol/ladder';
import { diamonds } from '../../content/declare';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { challenge, isInDungeon, nextBout } from '../battle/challenge';
import { NO_TRIES } from '../contests/content';
import { mailPrize } from '../contests/prizes';
import { rivalOf } from '../contests/rivals';
import { resetScore, scoreFight, scoreIn, stageAt, stageIn, standingOf, tableOf } from '../contests/scores';
import { isInSeason, needSeason, WEEKLY } from '../contests/seasons';
import { isOpen } from '../functions/server';
import { phaseOf } from '../phases/server';
import { looksOf } from '../profile/looks';
import { ATTEMPT_PRICES, FREE_ATTEMPTS, LADDER_DUNGEON, NOT_READY } from './content';
import { decideMatch, type Logged, type Match, MODE, outcomeOf, teamsAt, toBundle, toLogged } from './match';

/** A line of a ranking. */
interface Scored {
  id: number;
  score: number;
}

declare module '../../game/feature' {
  interface PlayerState {
    ladder: {
      /** Today's attempts. */
      used: number;
      bought: number;
      /** This season's score rewards. */
      claimed: number[];
      /**
       * Oldest first, with players stored by id, so a log shows their present looks when it is
       * read.
       */
      matches: Logged[];
      /**
       * One entry per finished season. The end is the start of the phase that was current when the
       * season was closed.
       */
      seasons: { season: number; score: number; rank: number; end: number }[];
      /**
       * A copy of the whole ranking, taken at the end of the season, because the live scores are
       * reset before the next one.
       */
      lastRanking: Scored[];
    };
  }
}

const SEASON_FUNCTION = 31210;
const MATCHING_MS = 3 * SECOND;
const KEPT_MATCHES = 10;

/** Of those who are not idle. It is not saved: no match outlasts the server. */
const statuses = new WeakMap<Player, number>();
/** Teams that have agreed to start, by their leader. */
const agreed = new WeakMap<Player, readonly Player[]>();

export default feature({
  functions: [LADDER_FUNCTION, SEASON_FUNCTION],
  fresh: () => ({ ladder: { used: 0, bought: 0, claimed: [], matches: [], seasons: [], lastRanking: [] } }),
  timetables: {
    [MODE]: { phases: WEEKLY, ended: (player, name) => (name === 'open' ? endSeason : beginSeason)(player) },
  },
  tell,
  // With bought back at 0, the day's first extra attempt costs the lowest price again.
  morning(_, { ladder }) {
    ladder.used = ladder.bought = 0;
  },
  // Relies on the leader being the first member, since findMatch looks the team up by the player
  // who asks. Teams started for other map groups are ignored.
  teamStarts(members, mapGroup) {
    if (mapGroup === TeamGroup.KFLadder_GROUP) agreed.set(members[0], members);
  },
  ranks: { [RankType.KF_LADDER]: scoreIn(MODE) },
  answers: [
    on(wire.CM_CrossLadderMatch, (_, leader) => findMatch(leader)),
    on(wire.CM_CrossLadderBattleReport, (_, player) => isFighting(player) && nextBout(player)),
    on(wire.CM_CrossLadderDrawReward, claim),
    on(wire.CM_CrossLadderBuyTime, (_, player) => buyAttempt(player)),
    on(wire.CM_GetCrossLadderRankInfo, (_, player) => sendRank(player)),
    on(wire.CM_CrossLaddeWholeRank, (page, player) =>
      player.send(wire.SM_CrossLaddeWholeRank, pageOf(player, rankingNow(player), page)),
    ),
    on(wire.CM_CrossLadderLastSeasonRank, (page, player) =>
      player.send(wire.SM_CrossLadderLastSeasonRank, pageOf(player, player.state.ladder.lastRanking, page)),
    ),
    on(wire.CM_CrossLadderSeasonRank, (_, player) => sendSeasons(player)),
    on(wire.CM_CrossLadderReportLog, (_, player) => {
      const bundleVOList = player.state.ladder.matches.map((match) => toBundle(player, match));
      player.send(wire.SM_CrossLadderReportLog, { bundleVOList });
    }),
  ],
});

function isFighting(player: Player): boolean {
  return statuses.get(player) === LadderStatus.FIGHTING;
}

/** Says nothing during a match, where each record would make the client ask for another bout. */
function tell(player: Player) {
  if (!isFighting(player)) sendRecord(player);
}

function setStatus(player: Player, status: number) {
  // Idle is stored as no entry at all, so statuses.has is enough to tell that a player is matching
  // or fighting.
  if (status === LadderStatus.IDLE) statuses.delete(player);
  else statuses.set(player, status);
  sendRecord(player);
}

function sendRecord(player: Player) {
  const { used, bought, claimed, seasons } = player.state.ladder;
  const { start, end, startOf } = phaseOf(player, MODE);
  // During a season the client gets the start and end of the running phase. Otherwise the opening
  // time is the end of the current phase, and the closing time is 0.
  const isRunning = isInSeason(player, MODE);
  player.send(wire.SM_CrossLadderInfo, {
    score: standingOf(player, MODE).score,
    stage: stageIn(player, MODE),
    hasDrawReward: claimed,
    useTime: used,
    buyTime: bought,
    status: statuses.get(player) ?? LadderStatus.IDLE,
    // Despite their names, clients take these two for ends.
    seasonStartTime: toLong(startOf('closed')),
    lastSeasonStartTime: toLong(seasons.at(-1)?.end ?? 0),
    openTime: toLong(isRunning ? start : end),
    closeTime: toLong(isRunning ? end : 0),
  });
}

function findMatch(leader: Player) {
  const team = need(agreed.get(leader), NOT_READY);
  // An agreement is good for one request. It is dropped before the checks below, so after a
  // refusal the team has to start again.
  agreed.delete(leader);
  needSeason(leader, MODE);
  // Made-up members fight along, but have no attempts to spend and nothing to be shown.
  const members = team.filter(({ isMadeUp }) => !isMadeUp);
  // Checks all members before the next loop charges any, so that one member who is not ready costs
  // nobody an attempt. With 3 free attempts and 1 bought, a used count of 3 still passes and 4 is
  // refused.
  for (const member of members) {
    const { used, bought } = member.state.ladder;
    need(isOpen(member, LADDER_FUNCTION) && !statuses.has(member), NOT_READY);
    need(used < FREE_ATTEMPTS + bought, NO_TRIES);
  }
  for (const member of members) {
    member.state.ladder.used++;
    setStatus(member, LadderStatus.MATCHING);
  }
  // The match is decided once and shared, so all members see the same bouts and the same result.
  leader.game.clock.after(MATCHING_MS, () => {
    const match = decideMatch(team);
    for (const member of members) show(member, match);
  });
}

/** Who has gone away meanwhile, or into another fight, gets only the score. */
function show(player: Player, match: Match) {
  if (!player.isOnline || isInDungeon(player)) {
    enter(player, match);
    return setStatus(player, LadderStatus.IDLE);
  }
  // The bouts are already decided, and this only plays them back. The score is entered in settle,
  // once the fight is over, so the player does not learn the result early.
  challenge(player, {
    dungeonType: LADDER_DUNGEON,
    isAskedFor: true,
    bouts: () => match.bouts,
    announce: (bout) => player.send(wire.SM_BattleReportTeamModel, teamsAt(match, bout)),
    settle() {
      // Calling enter here, before the rank is read below, makes that rank include this match.
      const info = make(wire.FightPanelInfo, { ...enter(player, match), ...outcomeOf(match) });
      player.send(wire.SM_CrossLadderFightResult, { info, rank: tableOf(player, MODE).own.rank });
      setStatus(player, LadderStatus.IDLE);
      sendRank(player);
    },
  });
  // Comes after the challenge is set up, because the record it sends makes the client ask for a
  // bout, and such a request is answered only while the status is FIGHTING.
  setStatus(player, LadderStatus.FIGHTING);
}

/** Into the player's score and log. */
function enter(player: Player, match: Match) {
  const { ladder } = player.state;
  // Has to be read before scoreFight changes it, as the result shows the score before and after.
  const preScore = standingOf(player, MODE).score;
  // The first defender stands for the whole opposing team when the change of score is worked out.
  const { change, oldStage, stage } = scoreFight(player, match.defenders[0], MODE, match.result === FightResult.WIN);
  // Appends and keeps the last ten, so the oldest match drops out first.
  ladder.matches = [...ladder.matches, toLogged(match)].slice(-KEPT_MATCHES);
  return { preScore, newScore: preScore + change, preStage: oldStage, newStage: stage };
}

function claim({ id }: wire.CM_CrossLadderDrawReward, player: Player) {
  const { game, state } = player;
  const { scoreLimit = 0, rewardDefs = 0 } = need(game.tables.row('LADDERPOINTSRESOURCE', id));
  // A reward can be claimed once a season, and only while the present score reaches its limit.
  need(standingOf(player, MODE).score >= scoreLimit && !state.ladder.claimed.includes(id));
  state.ladder.claimed.push(id);
  reward(player, goodsOfReward(game, rewardDefs));
  // Sends nothing during a match. The claim then shows in the record that follows when the status
  // returns to idle.
  tell(player);
}

function buyAttempt(player: Player) {
  const { ladder } = player.state;
  needSeason(player, MODE);
  // The number already bought picks the price: 50 for the first, 100 for the second. For a third
  // there is no entry, so need refuses before anything is paid.
  pay(player, readGoods([diamonds(need(ATTEMPT_PRICES.at(ladder.bought)))]));
  ladder.bought++;
  tell(player);
}

/** There is only one server, so both ranks are the same. */
function sendRank(player: Player) {
  const { rank } = tableOf(player, MODE).own;
  player.send(wire.SM_CrossLadderRankInfo, { localRank: rank, wholeRank: rank });
}

function rankingNow(player: Player): Scored[] {
  return tableOf(player, MODE).places.map(({ player: { state }, score }) => ({ id: state.id, score }));
}

/**
 * Serves the live ranking and last season's alike. Both bounds are ranks counted from 1 and
 * inclusive, so 11 to 20 gives up to ten rows.
 */
function pageOf(
  player: Player,
  ranking: readonly Scored[],
  { startIndex, endIndex }: { startIndex: number; endIndex: number },
) {
  // The rank comes from the place in the full ranking, so rows must be made before the page is cut
  // out.
  const toRow = ({ id, score }: Scored, i: number) =>
    make(wire.CrossLadderRankInfoVO, { ...looksOf(rivalOf(player, id)), score, stage: stageAt(score), rank: i + 1 });
  // Who is not in the ranking has index -1, which becomes rank 0 and score 0.
  const own = ranking.findIndex(({ id }) => id === player.state.id);
  const rankInfo = ranking.map(toRow).filter(({ rank }) => rank >= startIndex && rank <= endIndex);
  return { startIndex, rankInfo, selfRank: own + 1, score: ranking[own]?.score ?? 0 };
}

function sendSeasons(player: Player) {
  const records = player.state.ladder.seasons.map(({ season, rank, score }) =>
    make(wire.CrossLadderSeasonRankVO, { season, rank, score, stage: stageAt(score) }),
  );
  const seasonRank = new Map(records.map((record) => [record.season, record]));
  player.send(wire.SM_CrossLadderSeasonRank, { season: phaseOf(player, MODE).round, seasonRank });
}

/**
 * Needs the old scores, so it must run before beginSeason resets them.
 */
function endSeason(player: Player) {
  const { ladder } = player.state;
  // If season 4 has ended and the ladder is still closed, round is 4. If season 5 is already open,
  // round is 5 and 1 is taken off.
  const { round, start } = phaseOf(player, MODE);
  const { score, rank } = tableOf(player, MODE).own;
  // After an absence the next season may be running already.
  ladder.seasons.push({ season: isInSeason(player, MODE) ? round - 1 : round, score, rank, end: start });
  ladder.lastRanking = rankingNow(player);
  // The log is emptied at the start of a season, so an entry proves that the player took part in
  // this one.
  if (ladder.matches.length > 0) mailPrize(player, rank);
}

/**
 * Runs when a phase other than the open one ends. Past seasons and the last ranking stay.
 */
function beginSeason(player: Player) {
  resetScore(player, MODE);
  player.state.ladder.claimed = [];
  player.state.ladder.matches = [];
}
