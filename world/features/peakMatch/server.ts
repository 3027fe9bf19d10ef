/*
 * Runs a contest in which each player climbs a ladder of his own, filled with made-up players and
 * robots. Ranks are not stored but read from positions in `peak.ladder`, and a won fight swaps two
 * of its entries. Fights and sweeps spend tickets and pay coins, while a refresh changes which
 * opponents are offered. At the end of a phase `ended` mails the prize, and after the last day it
 * lays out a new ladder.
 */
import { FightResult } from 'com/game/battleVision/constant/codes';
import { ACHIEVEMENT, BEST_RANK_RECORD, PEAK_FUNCTION } from 'com/game/peakMatch/constant/codes';
import {
  CM_HeroGroupAchieveReward,
  CM_HeroGroupChallenge,
  CM_HeroGroupLog,
  CM_HeroGroupPanel,
  CM_HeroGroupQuickChallenge,
  CM_HeroGroupRank,
  CM_HeroGroupRefresh,
  CrossHeroPlayerInfoVo,
  HeroChallengeLogVO,
  HeroGroupRobot,
  SM_HeroGroupAchieveReward,
  SM_HeroGroupBattleResult,
  SM_HeroGroupLog,
  SM_HeroGroupNewSeason,
  SM_HeroGroupNoticeChange,
  SM_HeroGroupPanel,
  SM_HeroGroupQuickChallenge,
  SM_HeroGroupRank,
  SM_HeroGroupSimpleInfo,
} from 'com/zkProtocol/herogroup';
import { ItemInfo } from 'com/zkProtocol/item';
import { SimplePlayerShowVo } from 'com/zkProtocol/newarena';
import { upTo } from '../../content/rows';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { currencies, items, readGoods } from '../bag/goods';
import { give, pay, reward, shownItems } from '../bag/server';
import { challenge } from '../battle/challenge';
import { Monster } from '../battle/content';
import { monsters, type Team, teamOf } from '../battle/teams';
import { sendCareer } from '../career/server';
import { ARENA_DUNGEON } from '../contests/content';
import { mailPrize } from '../contests/prizes';
import { seasonEnd, TWO_DAYS } from '../contests/seasons';
import { asTickets, nextRefill, spendTickets, ticketsIn } from '../contests/tickets';
import { phaseOf } from '../phases/server';
import { looksOf } from '../profile/looks';
import { PLACES, Setting } from './content';

/** Holders go by the rank at which they start a season: the player is the last, and every other one is a robot. */
type Holder = number;

/**
 * A line of the log. Both ranks are those from before the fight, and the opponent is kept as a
 * holder, so his looks are fetched anew whenever the log is sent.
 */
interface Entry {
  holder: Holder;
  isAttack: boolean;
  result: number;
  rank: number;
  targetRank: number;
}

declare module '../../game/feature' {
  interface PlayerState {
    /** Each player has a ladder of his own, from the first rank down. */
    peak: { ladder: Holder[]; best: number; achieved: number[]; refreshes: number; log: Entry[] };
  }
}

const MODE = 'hero';
/**
 * The last starting rank is the player's own number. Being even, it would pass for a robot if
 * `personOf` did not test it first.
 */
const SELF: Holder = PLACES;
const ROBOT = Monster.GREEN_SLIME;
/**
 * Must agree with value 203711.
 */
const TOP_RANKS = [1, 2, 3];
const KEPT_FIGHTS = 20;
const COINS_OF_WIN = 10;

/**
 * Index 0 is rank 1, so the holder of a rank is at `ladder[rank - 1]`. Fights write into the
 * array, so each player and each season needs a new one.
 */
const newLadder = () => upTo(PLACES, (rank) => rank);
/**
 * Gives a new log its first entry, a fight that was not played: holder 1 against the player on the
 * last place.
 */
const firstDefence = (): Entry => ({
  holder: 1,
  isAttack: false,
  result: FightResult.LOSS,
  rank: PLACES,
  targetRank: 1,
});

export default feature({
  functions: [PEAK_FUNCTION],
  fresh: () => ({ peak: { ladder: newLadder(), best: PLACES, achieved: [], refreshes: 0, log: [firstDefence()] } }),
  tell(player) {
    sendPanel(player);
    sendLog(player);
  },
  timetables: { [MODE]: { phases: TWO_DAYS, ended } },
  // This also brings the opponents on offer back to the nearest ones.
  morning(_, { peak }) {
    peak.refreshes = 0;
  },
  answers: [
    on(CM_HeroGroupPanel, (_, player) => sendPanel(player)),
    on(CM_HeroGroupLog, (_, player) => sendLog(player)),
    on(CM_HeroGroupRank, sendRanks),
    on(CM_HeroGroupRefresh, refresh),
    on(CM_HeroGroupChallenge, fight),
    on(CM_HeroGroupQuickChallenge, sweep),
    on(CM_HeroGroupAchieveReward, claim),
  ],
  receives: { PEAK_ENERGY: asTickets(MODE, PEAK_FUNCTION) },
  career: { [BEST_RANK_RECORD]: ({ state }) => state.peak.best },
});

/**
 * The prize is mailed before the ladder is renewed, because the new one puts the player back on
 * rank 30, which earns nothing. `best` and `achieved` outlast the season.
 */
function ended(player: Player, phase: string) {
  if (rankOf(player) < PLACES) mailPrize(player, rankOf(player));
  if (phase !== 'lastDay') return;
  player.state.peak.ladder = newLadder();
  player.send(SM_HeroGroupNewSeason);
}

function sendPanel(player: Player) {
  player.send(SM_HeroGroupPanel, {
    ...stock(player),
    topPlayerVos: byRank(player, TOP_RANKS),
    challengePlayerVos: byRank(player, ranksInReach(player)),
    achieveRewards: player.state.peak.achieved,
    myRank: rankOf(player),
    dayEndTime: toLong(phaseOf(player, MODE).end),
    weekEndTime: toLong(seasonEnd(player, MODE)),
  });
}

function sendLog(player: Player) {
  // The holder number is taken out of the entry and replaced by what the client can show.
  const challengeLogVOS = player.state.peak.log.map(({ holder, ...entry }) => {
    const { isNpc, playerId, simplePlayerShowVo, robot } = toInfo(player, holder);
    return make(HeroChallengeLogVO, { ...entry, isNpc, targetPlayerId: playerId, simplePlayerShowVo, robot });
  });
  player.send(SM_HeroGroupLog, { challengeLogVOS });
}

function sendRanks({ begin, end }: CM_HeroGroupRank, player: Player) {
  // Picks from the existing ranks, so a request for 25 to 40 yields 25 to 30.
  const ranks = upTo(PLACES, (rank) => rank).filter((rank) => rank >= begin && rank <= end);
  player.send(SM_HeroGroupRank, { begin, end, rankMap: byRank(player, ranks), myRank: rankOf(player) });
}

function refresh(_: CM_HeroGroupRefresh, player: Player) {
  const [itemId, count] = player.game.tables.value(Setting.refreshPrice);
  // Checked before the payment, so a refresh beyond the daily number costs nothing.
  need(stock(player).refreshCount > 0);
  pay(player, [items(itemId, count)]);
  player.state.peak.refreshes++;
  sendPanel(player);
}

function fight({ challengePos, targetPlayerId }: CM_HeroGroupChallenge, player: Player) {
  const { peak } = player.state;
  // Undefined for a place off the ladder; such a place is not offered either, so `toInfo` is not
  // reached with it.
  const holder = peak.ladder[challengePos - 1];
  const isOffered = [...TOP_RANKS, ...ranksInReach(player)].includes(challengePos) && holder !== SELF;
  // The client names the place and the opponent it saw there. If the ladder has changed since, the
  // two no longer match and the player is told instead of meeting someone else.
  if (!isOffered || !toInfo(player, holder).playerId.equal(targetPlayerId))
    return player.send(SM_HeroGroupNoticeChange);
  challenge(player, {
    dungeonType: ARENA_DUNGEON,
    enemy: teamAt(player, challengePos),
    pay: () => spendTickets(player, MODE),
    settle({ won, result }) {
      // Both ranks are looked up again, since the ladder may have been renewed during the battle.
      const [rank, targetRank] = [rankOf(player), peak.ladder.indexOf(holder) + 1];
      // From rank 30, a win over rank 27 puts the player on 27 and the loser on 30, and those
      // between keep their places. A win over someone lower moves nobody.
      if (won && targetRank < rank) [peak.ladder[rank - 1], peak.ladder[targetRank - 1]] = [holder, SELF];
      // Must follow the swap, or the rank just won would be missed.
      peak.best = Math.min(peak.best, rankOf(player));
      // Keeps the newest 20 fights; the oldest drop out at the front.
      peak.log = [...peak.log, { holder, isAttack: true, result, rank, targetRank }].slice(-KEPT_FIGHTS);
      const rewardItems = won ? payWins(player, 1) : [];
      const targetPlayerInfoVo = toInfo(player, holder);
      player.send(SM_HeroGroupBattleResult, { result, rewardItems, myRank: rankOf(player), targetPlayerInfoVo });
      sendCareer(player);
      sendPanel(player);
    },
  });
}

/** Whoever stands lower is beaten without a fight. */
function sweep({ challengePos, multi }: CM_HeroGroupQuickChallenge, player: Player) {
  const holder = player.state.peak.ladder[challengePos - 1];
  // Refuses a place off the ladder, the player's own and those above him, so on the last place
  // there is nobody to sweep.
  if (!holder || challengePos <= rankOf(player)) return player.send(SM_HeroGroupQuickChallenge, { success: false });
  // With `multi` one request stands for 3 wins: 3 tickets for 30 coins.
  const quickTime = multi ? Number(player.game.tables.value(Setting.quickTimes)) : 1;
  spendTickets(player, MODE, quickTime);
  const rewardItems = payWins(player, quickTime);
  player.send(SM_HeroGroupQuickChallenge, {
    success: true,
    challengePlayerInfo: toInfo(player, holder),
    rewardItems,
    quickTime,
  });
  // A sweep moves nobody, so the stock is enough and the panel need not be sent.
  player.send(SM_HeroGroupSimpleInfo, stock(player));
}

function claim({ id }: CM_HeroGroupAchieveReward, player: Player) {
  const { tables } = player.game;
  const { achieved, best } = player.state.peak;
  const { type, rank = [], reward: prize = 0 } = need(tables.row('PEAKRANKREWARDRESOURCE', id));
  // The best rank counts, not the present one: the goal [1, 15] is met by a best of 12 but not of
  // 16. Daily rows are refused by their type, and a row without ranks gives 0, which no rank
  // meets.
  need(type === ACHIEVEMENT && best <= (rank.at(-1) ?? 0) && !achieved.includes(id));
  // This is the array in the state itself, so the push records the claim and a second one is
  // refused.
  achieved.push(id);
  reward(player, readGoods(tables.row('REWARDRESOURCE', prize)?.rewardDefs));
  player.send(SM_HeroGroupAchieveReward, { achieveRewards: achieved });
}

/**
 * Gives the coins and returns them in the form that the result messages show.
 */
function payWins(player: Player, wins: number): ItemInfo[] {
  const goods = [items(currencies.CHALLENGE_COIN, wins * COINS_OF_WIN)];
  give(player, goods);
  return [...shownItems(goods).values()].map((item) => ItemInfo.of(item));
}

function stock(player: Player) {
  return {
    energy: ticketsIn(player, MODE),
    refreshCount: player.game.tables.value(Setting.refreshes) - player.state.peak.refreshes,
    nextAddEnergyTime: toLong(nextRefill(player)),
  };
}

/**
 * Fights only swap entries, so the player is on the ladder at all times and the result is 1 to 30.
 */
function rankOf({ state }: Player): number {
  return state.peak.ladder.indexOf(SELF) + 1;
}

/** Three above and one below; each refresh reaches further up. */
function ranksInReach(player: Player): number[] {
  // From rank 20 the offer is 17, 18, 19 and 21, and after one refresh 14, 16, 18 and 21. Places
  // off the ladder fall away, so rank 2 is offered only 1 and 3.
  const [rank, stride] = [rankOf(player), 1 + player.state.peak.refreshes];
  return [rank - 3 * stride, rank - 2 * stride, rank - stride, rank + 1].filter(
    (other) => other >= 1 && other <= PLACES,
  );
}

/**
 * Expects ranks from 1 to 30; its callers pass no others.
 */
function byRank(player: Player, ranks: readonly number[]): Map<number, CrossHeroPlayerInfoVo> {
  return new Map(ranks.map((rank) => [rank, toInfo(player, player.state.peak.ladder[rank - 1])]));
}

/** None for a robot. */
function personOf(player: Player, holder: Holder): Player | undefined {
  if (holder === SELF) return player;
  // Odd holders take made-up players from the end: holder 29 gets index 0 and holder 1 gets index
  // 28. Where the list is too short, the holder counts as a robot.
  return holder % 2 === 1 ? player.game.players.madeUp[PLACES - 1 - holder] : undefined;
}

function toInfo(player: Player, holder: Holder): CrossHeroPlayerInfoVo {
  const person = personOf(player, holder);
  if (person) {
    const looks = looksOf(person);
    return make(CrossHeroPlayerInfoVo, { playerId: looks.id, simplePlayerShowVo: make(SimplePlayerShowVo, looks) });
  }
  const robot = make(HeroGroupRobot, { roleName: `Robo-${holder}`, objectId: ROBOT });
  // A robot has its holder number as player id, which `fight` compares with the id sent by the
  // client.
  return make(CrossHeroPlayerInfoVo, { isNpc: true, playerId: toLong(holder), robot });
}

function teamAt(player: Player, rank: number): Team {
  const { game, state } = player;
  const person = personOf(player, state.peak.ladder[rank - 1]);
  // A robot is as strong as the place it stands on, not as its holder number: once beaten down to
  // rank 30, it fights at level 1. A made-up player brings his own team to any place.
  return person ? teamOf(person) : monsters(game, [ROBOT], game.tables.row('PEAKROBOTRESOURCE', rank)?.levelId ?? 1);
}
