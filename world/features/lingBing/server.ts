/*
 * Runs a timed trial in which players gain score by damaging a boss and take score from one
 * another by looting. Each player's Trial record in state.ice holds score, damage, cooldowns and a
 * log of raids. Both kinds of fight pass needTurn first, then change the record and send it back
 * through sendInfo, while rankings of players and alliances are worked out from the scores
 * whenever they are asked for. The timetable stages a raid after the first stage, settles after
 * the third and starts a new record once the closed phase is over.
 */
import * as wire from 'com/zkProtocol/lingbing';
import { LingBingAllianceRankInfoVO, LingBingPlayerRankInfoVO } from 'com/zkProtocol/rank';
import { CM_RedPointRemove, SM_RedPointUpdate } from 'com/zkProtocol/redpoint';
import { DAY, MINUTE } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Alliance, allianceOf, membersOf, needAlliance, rankedAlliances } from '../alliance/alliances';
import { readGoods } from '../bag/goods';
import { reward } from '../bag/server';
import { Monster } from '../battle/content';
import { decide } from '../battle/reports';
import { monsters, teamOf } from '../battle/teams';
import { mailPrize } from '../contests/prizes';
import { rivalOf } from '../contests/rivals';
import { isOpen } from '../functions/server';
import { scoreOf } from '../growth/server';
import { phaseOf } from '../phases/server';
import { looksOf } from '../profile/looks';
import { type Place, placeOf, ranking } from '../rank/server';
import { CAMP_FUNCTION, COOLDOWN_MINUTES, ICE_FUNCTION, refusals, STAGE_MINUTES } from './content';

interface Trial {
  /**
   * Rises with damage and loot and falls when others loot the player, while damage only grows
   * within a trial.
   */
  score: number;
  damage: number;
  /**
   * Boss fights and looting have separate cooldowns. The 0 of a new record lets the first turn
   * pass at once.
   */
  foughtAt: number;
  lootedAt: number;
  claimed: number[];
  /**
   * Newest first, with raids by the player and against him in one list. The attack flag tells the
   * two apart.
   */
  raids: { rivalId: number; attack: boolean; attackerWin: boolean; score: number }[];
  /**
   * Set when somebody has raided the player, and cleared when the client removes the red dot.
   */
  hasNews: boolean;
  /** It is over, and he has not seen the settlement. */
  isUnsettled: boolean;
}

declare module '../../game/feature' {
  interface PlayerState {
    ice: Trial;
  }
}

const STAGES = ['stage1', 'stage2', 'stage3'];
const State = { ANNOUNCED: 1, OPEN: 2, CLOSED: 3 };
/**
 * The first two are equal by chance: one is compared with the type of a panel request, the other
 * with a search direction.
 */
const [ALLIANCE_LIST, FORWARD, LOG_DOT] = [2, 2, 1];
const LOOTED_SHARE = 0.1;
const KEPT_RAIDS = 20;

export default feature({
  functions: [ICE_FUNCTION, CAMP_FUNCTION],
  after: ['alliance'],
  fresh: () => ({ ice: newTrial() }),
  // Gives made-up players something to loot and a spread in the ranking: place 4 gets 200 * 5 =
  // 1000.
  madeUp({ state }, place) {
    state.ice.score = 200 * (place + 1);
  },
  timetables: {
    ice: {
      phases: [
        ...STAGES.map((name) => [name, STAGE_MINUTES * MINUTE] as const),
        ['closed', DAY],
        ['announced', 30 * MINUTE],
      ],
      // The record is kept through the closed phase, so that results and the settlement can still
      // be read. A player without score is neither raided nor settled.
      ended(player, name) {
        if (name === 'closed') player.state.ice = newTrial();
        else if (player.state.ice.score > 0) endStage(player, name);
      },
    },
  },
  // The client counts the stages down until it hears that the trial is closed, also when its week has ended.
  isAlwaysTold: true,
  tell(player, { ice }) {
    // Without the function the client hears only that the trial is closed, and gets no record.
    if (!isOpen(player, ICE_FUNCTION)) {
      player.send(wire.SM_LingBingStateChange, { state: State.CLOSED, startTime: toLong(0) });
      return;
    }
    const { name, end, startOf } = phaseOf(player, 'ice');
    // The three stages have no entry here and so fall through to OPEN.
    const state = { announced: State.ANNOUNCED, closed: State.CLOSED }[name] ?? State.OPEN;
    // While the trial is announced, the end of that phase is the moment it starts. Afterwards the
    // start of the first stage is sent, also during the later stages.
    const startTime = toLong(state === State.ANNOUNCED ? end : startOf('stage1'));
    player.send(wire.SM_LingBingStateChange, { state, startTime });
    sendInfo(player);
    if (ice.hasNews) player.send(SM_RedPointUpdate, { type: LOG_DOT });
  },
  answers: [
    on(wire.CM_OpenLingBingPanel, (page, player) =>
      (page.type === ALLIANCE_LIST ? sendAlliances : sendPlayers)(player, page),
    ),
    on(wire.CM_LingBingChallenge, (_, player) => fightBoss(player)),
    on(wire.CM_LingBingLoot, loot),
    on(wire.CM_LingBingFindPlayer, findTarget),
    on(wire.CM_LingBingReward, claim),
    on(wire.CM_LingBingAlterWinReq, (_, player) => sendSettlement(player)),
    on(wire.CM_LingBingAlertSettle, (_, { state }) => (state.ice.isUnsettled = false)),
    on(CM_RedPointRemove, ({ type }, { state }, usual) => (type === LOG_DOT ? (state.ice.hasNews = false) : usual())),
  ],
});

function newTrial(): Trial {
  return { score: 0, damage: 0, foughtAt: 0, lootedAt: 0, claimed: [], raids: [], hasNews: false, isUnsettled: false };
}

/** A rival loots as the second stage begins. */
function endStage(player: Player, name: string) {
  // Passing true makes this raid succeed without a fight, so the player loses a tenth of his score
  // and sees the red dot.
  if (name === 'stage1') raid(player.game.players.madeUp[0], player, true);
  else if (name === 'stage3') {
    // Stays set until the client reports that the settlement was seen, so a player who was away
    // still gets it later.
    player.state.ice.isUnsettled = true;
    mailPrize(player, placeOf(player, places(player)).rank);
  }
}

function sendInfo(player: Player) {
  const { game, state } = player;
  const { score, damage, foughtAt, lootedAt, claimed, raids, isUnsettled } = state.ice;
  // Rewards go by damage and not by score, so being looted never puts one out of reach.
  const reached = game.tables.rows('ICECHALLENGEREWARDRESOURCE').filter((row) => Number(row.damage) <= damage);
  const recordVOS = raids.map(({ rivalId, score, ...outcome }) =>
    make(wire.LingBingBattleRecordVO, {
      ...outcome,
      score: toLong(score),
      enemyPlayerId: toLong(rivalId),
      enemyPlayerName: game.players.byId(rivalId)?.state.name ?? '',
    }),
  );
  // In the reward map 1 means claimed and 0 means reached but unclaimed, while rewards not yet
  // reached are left out. The enemies are the players who raided this one, whether they won or
  // not. The settlement flag is sent inverted: true means there is nothing left to show.
  const lingBingInfoVO = make(wire.LingBingInfoVO, {
    score: toLong(score),
    accDamage: toLong(damage),
    lastChallengeTime: toLong(foughtAt),
    lastLootTime: toLong(lootedAt),
    enemy: raids.filter(({ attack }) => !attack).map(({ rivalId }) => toLong(rivalId)),
    recordVOS,
    alertSettle: !isUnsettled,
    damageRewardMap: new Map(reached.map(({ id = 0 }) => [id, Number(claimed.includes(id))])),
  });
  player.send(wire.SM_OpenLingBingPanel, { lingBingInfoVO });
}

/**
 * The caller passes the time of its own last turn. With a cooldown of one minute, a turn at
 * 12:00:00 allows the next from exactly 12:01:00.
 */
function needTurn(player: Player, lastAt: number) {
  needAlliance(player);
  need(STAGES.includes(phaseOf(player, 'ice').name), refusals.notOpen);
  need(player.game.now >= lastAt + COOLDOWN_MINUTES * MINUTE, refusals.tooSoon);
}

function fightBoss(player: Player) {
  const { game, state } = player;
  needTurn(player, state.ice.foughtAt);
  // The boss is set to the player's own level. Only the damage counts, so a lost fight scores too.
  const { damage } = decide(game, teamOf(player), monsters(game, [Monster.SLIME_KING], state.growth.level));
  state.ice.foughtAt = game.now;
  state.ice.damage += damage;
  state.ice.score += damage;
  player.send(wire.SM_LingBingChallengeResult, { incrScore: toLong(damage), damage: toLong(damage) });
  sendInfo(player);
}

function loot({ id }: wire.CM_LingBingLoot, player: Player) {
  const { game, state } = player;
  const target = rivalOf(player, id);
  needTurn(player, state.ice.lootedAt);
  need(target !== player);
  // Set before the outcome is known, so a lost fight uses up the cooldown as well.
  state.ice.lootedAt = game.now;
  const { won } = decide(game, teamOf(player), teamOf(target));
  const score = raid(player, target, won);
  player.send(wire.SM_LingBingLootResult, {
    win: won,
    targetName: target.state.name,
    myChangeScore: toLong(score),
    targetChangeScore: toLong(-score),
    myScore: toLong(state.ice.score),
  });
  sendInfo(player);
  // The target's score and log have changed too, so an online target is sent its new state at
  // once.
  if (target.isOnline) game.tell(target, 'asked', [ICE_FUNCTION]);
}

/** Gives the score that has changed hands. */
function raid({ state: looter }: Player, { state: victim }: Player, attackerWin: boolean): number {
  // Worked out once, before either record changes, so that what one side gains is exactly what the
  // other loses. From a score of 255 a win takes 25, and a lost attack takes 0.
  const score = attackerWin ? Math.floor(LOOTED_SHARE * victim.ice.score) : 0;
  // Both sides log the same positive amount, and only the attack flag decides whether it is added
  // or taken away.
  const note = (trial: Trial, rivalId: number, attack: boolean) => {
    trial.raids = [{ rivalId, attack, attackerWin, score }, ...trial.raids].slice(0, KEPT_RAIDS);
    trial.score += attack ? score : -score;
  };
  note(looter.ice, victim.id, true);
  note(victim.ice, looter.id, false);
  // The victim gets the red dot even when the attack has failed.
  victim.ice.hasNews = true;
  return score;
}

function claim({ id }: wire.CM_LingBingReward, player: Player) {
  const { damage, claimed } = player.state.ice;
  const row = need(player.game.tables.row('ICECHALLENGEREWARDRESOURCE', id));
  need(Number(row.damage) <= damage && !claimed.includes(id));
  // The array is the one in the player's record, so the push marks the reward there and a repeated
  // request is refused.
  claimed.push(id);
  reward(player, readGoods(row.reward));
  sendInfo(player);
}

function places({ game }: Player): Place[] {
  // Turns a score of 0 into undefined, so that ranking is not given a zero as a score.
  return ranking(game, ({ state }) => state.ice.score || undefined);
}

function toPlayerVo({ player, score, rank }: Place) {
  return make(LingBingPlayerRankInfoVO, { ...looksOf(player), score: toLong(score), rank });
}

function sendPlayers(player: Player, { begin, end }: wire.CM_OpenLingBingPanel) {
  const all = places(player);
  const personalInfo = toPlayerVo(placeOf(player, all));
  // Ranks count from 1 and the end is inclusive: 11 to 20 becomes slice(10, 20).
  const playerRankInfoVOS = all.slice(begin - 1, end).map(toPlayerVo);
  sendInfo(player);
  player.send(wire.SM_PersonalRankPanel, {
    begin,
    end,
    playerRankInfoVOS,
    personalInfo,
    personalRank: personalInfo.rank,
  });
}

/** The nearest place on that side whose player is weaker. Past the last one the search goes on at the other end. */
function findTarget({ index, direction }: wire.CM_LingBingFindPlayer, player: Player) {
  // Weaker goes by the growth score, while the order of the places goes by the score of the trial.
  // The player himself is never weaker than himself, so he cannot be found.
  const weaker = places(player).filter((place) => scoreOf(place.player) < scoreOf(player));
  // Reversed, the first match of a backward search is the nearest one, and the first entry is the
  // last place, where the search goes on.
  if (direction !== FORWARD) weaker.reverse();
  // With weaker players at ranks 3, 7 and 12, forward from 7 finds 12 and backward finds 3.
  // Forward from 12 finds none, so the search wraps to 3.
  const next = weaker.find(({ rank }) => (direction === FORWARD ? rank > index : rank < index));
  const { rank } = need(next ?? weaker.at(0), refusals.nobodyFound);
  // The list runs from the first place to the one found and includes players who are not weaker.
  const playerRankInfoVOS = places(player).slice(0, rank).map(toPlayerVo);
  player.send(wire.SM_LingBingFindPlayer, { begin: 1, end: rank, find: rank, playerRankInfoVOS });
}

function allianceVos(player: Player) {
  const { game } = player;
  const sum = (alliance: Alliance) => membersOf(game, alliance).reduce((all, { state }) => all + state.ice.score, 0);
  const all = rankedAlliances(game, sum).map((each, i) =>
    make(LingBingAllianceRankInfoVO, { id: toLong(each.id), name: each.name, score: toLong(sum(each)), rank: i + 1 }),
  );
  // Stays null for a player without an alliance, and the callers then send rank 0.
  return { all, own: all.find(({ id }) => id.toNumber() === allianceOf(player)?.id) ?? null };
}

function sendAlliances(player: Player, { begin, end }: wire.CM_OpenLingBingPanel) {
  const { all, own } = allianceVos(player);
  const allianceRankInfoVOS = all.slice(begin - 1, end);
  player.send(wire.SM_AllianceRankPanel, {
    begin,
    end,
    allianceRankInfoVOS,
    allianceInfo: own,
    allianceRank: own?.rank ?? 0,
  });
}

function sendSettlement(player: Player) {
  // Asking does not clear the flag. Only the client's later confirmation does, so the settlement
  // can be sent again until then.
  if (!player.state.ice.isUnsettled) return;
  player.send(wire.SM_LingBingSettleAlertWin, {
    selfRank: placeOf(player, places(player)).rank,
    allianceRank: allianceVos(player).own?.rank ?? 0,
    damage: toLong(player.state.ice.damage),
  });
}
