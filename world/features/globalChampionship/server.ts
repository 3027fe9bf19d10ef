/*
 * Runs a cup season in which a player and two rivals fight each other in turn, on a timetable of
 * phases. Nearly everything goes through groupOf, which draws a group when the season is new and
 * decides each fight whose time has come, so that readers find the results up to date. Fights are
 * therefore caught up with on demand: by a message, a request or the check made each second. When
 * the last pairing ends, the prize for the player's place goes out by mail.
 */
import { CUP_FUNCTION, CupStatus, FIGHTS_PER_PAIRING } from 'com/game/globalChampionship/constants';
import * as wire from 'com/zkProtocol/globalChampionship';
import { upTo } from '../../content/declare';
import { DAY } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { DUEL_DUNGEON } from '../battle/content';
import { decide, keptBout, sendRecording } from '../battle/reports';
import { teamOf } from '../battle/teams';
import { rankLetter } from '../contests/content';
import { drawRivals, rivalOf } from '../contests/rivals';
import { sendMail } from '../mail/server';
import { phaseOf } from '../phases/server';
import { looksWithHead } from '../profile/looks';
import { cupPrizes, FIGHT_MS, GROUP } from './content';

/** A player's group in one season. Players are named by their ids, he himself first. */
interface Group {
  /**
   * The timetable's round in which the group was drawn. Once the round differs, groupOf draws a
   * new group.
   */
  season: number;
  players: number[];
  /** In the order of the plans. */
  results: { winner: number; reportId: number }[];
  /**
   * Guards the prize: payPrize returns at once when it is set.
   */
  isPaid: boolean;
}

declare module '../../game/feature' {
  interface PlayerState {
    cup: { group?: Group };
  }
}

/**
 * The key of the timetable below. The calls of phaseOf must use the same one to find its phases.
 */
const MODE = 'cup';
/** Red and blue, by their places in the group. */
const PAIRINGS = [
  [0, 1],
  [1, 2],
  [2, 0],
];
/**
 * The number of plans a client gets, and the upper limit for the results.
 */
const FIGHTS = PAIRINGS.length * FIGHTS_PER_PAIRING;
/**
 * The fights' time is taken off the last phase, so the sum of all phases stays seven days even if
 * the number or the length of fights changes.
 */
const PAIRING_MS = FIGHTS_PER_PAIRING * FIGHT_MS;
/** A week in all, as long as the button's turn. */
const PHASES: [name: string, lasts: number, status: number][] = [
  ['draw', DAY, CupStatus.DISPATCH],
  ['prepare', DAY, CupStatus.PREPARE],
  ['compute', DAY, CupStatus.COMPUTE],
  ['firstPairing', PAIRING_MS, CupStatus.FIGHT],
  ['secondPairing', PAIRING_MS, CupStatus.FIGHT],
  ['lastPairing', PAIRING_MS, CupStatus.FIGHT],
  ['over', 2 * DAY, CupStatus.OVER],
  ['gone', 2 * DAY - FIGHTS * FIGHT_MS, CupStatus.NONE],
];

export default feature({
  functions: [CUP_FUNCTION],
  fresh: () => ({ cup: {} }),
  timetables: {
    [MODE]: {
      phases: PHASES.map(([name, lasts]) => [name, lasts]),
      // The other phases end without any effect here.
      ended: (player, name) => name === 'lastPairing' && payPrize(player),
    },
  },
  tell,
  second(player, { cup }) {
    // When a fight begins, the count runs one ahead of the stored results, and tell catches up
    // through groupOf. The two are then equal until the next fight begins, so clients hear once
    // for each fight and not every second.
    if (statusOf(player) === CupStatus.FIGHT && fightsBegun(player) !== cup.group?.results.length) tell(player);
  },
  measures: { CUP_QUALIFIED: (player) => Number(isDrawn(player)) },
  answers: [
    on(wire.CM_WorldCupGameReqRank, (_, player) => sendRanks(player, need(groupOf(player)))),
    on(wire.CM_WorldCupFindPlayer, (_, player) =>
      player.send(wire.SM_WorldCupFindPlayer, {
        groupId: GROUP,
        players: shown(player, need(groupOf(player)).players),
      }),
    ),
    // As a duel: the championship's own dungeon is the tower's, and ends in its result.
    on(wire.CM_WorldCupGameReqReport, ({ pkIndex }, player) => {
      // Clients count fights from 1, as toGroupVO numbers them. A fight that has not begun has no
      // result yet, so need refuses it, as it does when there is no group.
      const { reportId } = need(groupOf(player)?.results[pkIndex - 1]);
      sendRecording(player, DUEL_DUNGEON, keptBout(player.game, toLong(reportId)), true);
    }),
  ],
});

function statusOf(player: Player): number {
  // The timetable is made from PHASES in the same order, so the index of a phase is also its place
  // here. Element 2 is the status.
  return PHASES[phaseOf(player, MODE).index][2];
}

/** Everybody qualifies, when the draw is over. */
function isDrawn(player: Player): boolean {
  // Compares the numbers of the statuses, so it relies on their order: with a status up to
  // DISPATCH there is no group.
  return statusOf(player) > CupStatus.DISPATCH;
}

function fightsBegun(player: Player): number {
  const passed = player.game.now - phaseOf(player, MODE).startOf('firstPairing');
  // A fight counts from its first moment: 0 ms after the start gives 1, 59,999 ms still 1, and
  // 60,000 ms gives 2. Before the first pairing the sum is zero or less and becomes 0; after the
  // last fight it stays at FIGHTS.
  return Math.max(0, Math.min(FIGHTS, 1 + Math.floor(passed / FIGHT_MS)));
}

/** The present one, with the results of all fights that have begun. */
function groupOf(player: Player): Group | undefined {
  if (!isDrawn(player)) return undefined;
  const { cup } = player.state;
  const season = phaseOf(player, MODE).round;
  // Also true when there is no group at all. The new group replaces the old one with its results
  // and its mark of payment.
  if (cup.group?.season !== season) {
    const players = [player, ...drawRivals(player, 2)].map(({ state }) => state.id);
    cup.group = { season, players, results: [], isPaid: false };
  }
  fightUpTo(player, cup.group, fightsBegun(player));
  return cup.group;
}

/**
 * Fights count from 0 here. The first FIGHTS_PER_PAIRING of them are between places 0 and 1, the
 * next as many between 1 and 2, and the last between 2 and 0.
 */
function sidesOf({ players }: Group, fight: number): number[] {
  return PAIRINGS[Math.floor(fight / FIGHTS_PER_PAIRING)].map((place) => players[place]);
}

function fightUpTo(player: Player, group: Group, count: number) {
  // The number of results is also the index of the next fight. Decided fights are thus never
  // decided again, and a count already reached changes nothing.
  while (group.results.length < count) {
    const [red, blue] = sidesOf(group, group.results.length);
    const { won, reportId } = decide(player.game, teamOf(rivalOf(player, red)), teamOf(rivalOf(player, blue)));
    group.results.push({ winner: won ? red : blue, reportId });
  }
}

function winsOf({ results }: Group, id: number): number {
  return results.filter(({ winner }) => winner === id).length;
}

/**
 * Sorts a copy, because the pairings refer to places in the group's own order. The sort is stable,
 * so equal wins keep that order, and the player, who stands first, comes before rivals with as
 * many wins.
 */
function bestFirst(group: Group): number[] {
  return [...group.players].sort((a, b) => winsOf(group, b) - winsOf(group, a));
}

function payPrize(player: Player) {
  const { id, cup } = player.state;
  // Takes the stored group directly, since groupOf would replace it if the round had changed. A
  // player without a group gets no mail.
  if (!cup.group || cup.group.isPaid) return;
  cup.group.isPaid = true;
  // The player may not have been told of the last fights, so the missing ones are decided before
  // the places are read.
  fightUpTo(player, cup.group, FIGHTS);
  // Counts from 0, to fit cupPrizes; the letter names the place from 1.
  const place = bestFirst(cup.group).indexOf(id);
  sendMail(player, { ...rankLetter, values: [place + 1], rewards: readGoods(cupPrizes[place]) });
}

function tell(player: Player) {
  const { round, startOf } = phaseOf(player, MODE);
  const at = (phase: string) => toLong(startOf(phase));
  const status = statusOf(player);
  // Undefined while no group is drawn. The message then says that he is no gamer, with group 0 and
  // an empty list.
  const group = groupOf(player);
  player.send(wire.SM_WorldCupGameInfo, {
    seasonIndex: round,
    status,
    isGamer: group !== undefined,
    myGroupId: group ? GROUP : 0,
    groupVOs: group ? [toGroupVO(player, group, startOf('firstPairing'))] : [],
    dispatchStartTime: at('draw'),
    prepareStartTime: at('prepare'),
    computeStartTime: at('compute'),
    pkStartTime: at('firstPairing'),
    endTime: at('over'),
    disappearTime: at('gone'),
  });
  // Unasked, because a client asks only once in the life of its page.
  if (group && status === CupStatus.OVER) sendRanks(player, group);
}

function toGroupVO(player: Player, group: Group, firstFight: number): wire.WorldCupGameGroupVO {
  // Serves plans and results alike; a plan has no winner yet and sends 0. Fight 2 becomes pkIndex
  // 3 and runs from two to three minutes after the first fight's start.
  const toFight = (fight: number, winner = 0) => {
    const [redPlayerId, bluePlayerId] = sidesOf(group, fight).map(toLong);
    const start = firstFight + fight * FIGHT_MS;
    return make(wire.WorldCupGamePkVO, {
      pkIndex: fight + 1,
      redPlayerId,
      bluePlayerId,
      winPlayerId: toLong(winner),
      pkTime: toLong(start),
      endTime: toLong(start + FIGHT_MS),
    });
  };
  return make(wire.WorldCupGameGroupVO, {
    groupId: GROUP,
    playerPKInfoVOs: shown(player, group.players),
    plans: upTo(FIGHTS, (pkIndex) => toFight(pkIndex - 1)),
    pkVOs: group.results.map(({ winner }, fight) => toFight(fight, winner)),
  });
}

function sendRanks(player: Player, group: Group) {
  const players = shown(player, bestFirst(group));
  const ranks1 = players.map(({ playerId, serverId }) => {
    const id = playerId.toNumber();
    // Counts only fights with a result, so that fights still to come do not show as losses.
    const fights = group.results.filter((_, fight) => sidesOf(group, fight).includes(id)).length;
    const winTimes = winsOf(group, id);
    return make(wire.WorldCupGamePlayerRankVO, { playerId, serverId, winTimes, loseTimes: fights - winTimes });
  });
  // Keyed by text, because a Map compares objects by identity and would not find an equal id held
  // in another object.
  const playerDatas = new Map(players.map((each) => [each.playerId.toString(), each]));
  player.send(wire.SM_WorldCupGameRankInfo, { ranks1, playerDatas });
  player.send(wire.SM_WorldCupGameAllRank, { players });
}

function shown(reader: Player, ids: readonly number[]): wire.WorldCupGamePlayerPKInfoVO[] {
  return ids.map((id) =>
    make(wire.WorldCupGamePlayerPKInfoVO, { ...looksWithHead(rivalOf(reader, id)), groupId: GROUP }),
  );
}
