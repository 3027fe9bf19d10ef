/*
 * Runs the tug war contest, in which a player's teams meet a rival's teams one by one until a side
 * has two wins. Requests are checked first, then change state, and the messages go out last, so
 * that the client is told the new state. The tug state holds just formations and used refreshes;
 * tickets, offers, scores and the season are reached through the contest helpers under the key
 * MODE. A fight hands callbacks to challenge: the one that decides the bouts fills two lists which
 * the ones for announcing and settling read, so it has to run before them.
 */
import { FightResult } from 'com/game/battleVision/constant/codes';
import { RankType } from 'com/game/rank/constant/RankType';
import { FormationType, TUG_FUNCTION } from 'com/game/tugWar/constant/TugWarConst';
import { SimplePlayerShowVo } from 'com/zkProtocol/newarena';
import { ItemTipMesg, TugOfWarMemberVO, TugOfWarTargetVO, TugOfWarTeamVO } from 'com/zkProtocol/packet';
import {
  CM_FreshTugOfWarTarget,
  CM_TugOfWarArrange,
  CM_TugOfWarArrangeInfo,
  CM_TugOfWarChallenge,
  CM_TugOfWarRecords,
  SM_ChangeTugOfWarLevel,
  SM_FreshTugOfWarTarget,
  SM_OpenTugOfWarRank,
  SM_TugOfWarArrangeInfo,
  SM_TugOfWarChallengeResult,
  SM_TugOfWarRecords,
  SM_TugOfWarTeam,
  TugOfWarRecordVO,
} from 'com/zkProtocol/tugofwar';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { currencies } from '../bag/goods';
import { addItem } from '../bag/server';
import { challenge } from '../battle/challenge';
import { type Bout, decide } from '../battle/reports';
import { sendCareer } from '../career/server';
import { offeredRival, offerIn, renewOffer, rivalOf } from '../contests/rivals';
import {
  bestStageIn,
  positionIn,
  recordOf,
  scoreFight,
  scoreIn,
  shownIn,
  stageIn,
  standingOf,
} from '../contests/scores';
import { needSeason } from '../contests/seasons';
import { asTickets, nextRefill, spendTickets, ticketsIn } from '../contests/tickets';
import { phaseOf } from '../phases/server';
import { looksOf } from '../profile/looks';
import { NO_REFRESH, TOO_FEW_TEAMS, TUG_DUNGEON } from './content';
import {
  type Formation,
  powerOf,
  readFormation,
  rivalSquads,
  type Squad,
  squadsOf,
  toArrangeMap,
  toTeam,
} from './formations';

/**
 * Merged into the shared PlayerState, which types player.state.tug. The value itself comes from
 * fresh below, so the two must keep the same shape.
 */
declare module '../../game/feature' {
  interface PlayerState {
    /** Formations by type, and the refreshes used today. */
    tug: { formations: Record<number, Formation>; refreshes: number };
  }
}

const MODE = 'tug';
/**
 * Decides both which formations are sent at the start and which types arrange accepts.
 */
const TYPES: number[] = Object.values(FormationType);
/**
 * Counts for losses as well as wins, and is also the number of non-empty teams a player must
 * bring.
 */
const WINS_NEEDED = 2;
const DAILY_REFRESHES = 5;
const PRIZE = { itemModelId: currencies.CHALLENGE_COIN, num: 20 };

export default feature({
  functions: [TUG_FUNCTION],
  after: ['guard'],
  // Builds new objects at each call, so that two players never share one formations record.
  fresh: () => ({ tug: { formations: {}, refreshes: 0 } }),
  tell(player) {
    sendStanding(player);
    for (const type of TYPES) sendFormation(player, type);
    sendRecords(player);
  },
  morning(_, { tug }) {
    // Formations outlast the day; just the refresh counter starts over.
    tug.refreshes = 0;
  },
  answers: [
    on(CM_TugOfWarRecords, (_, player) => sendRecords(player)),
    on(CM_TugOfWarArrangeInfo, ({ type }, player) => sendFormation(player, type)),
    on(CM_TugOfWarArrange, arrange),
    on(CM_FreshTugOfWarTarget, refresh),
    on(CM_TugOfWarChallenge, fight),
  ],
  receives: { TUG_TICKET: asTickets(MODE, TUG_FUNCTION) },
  ranks: { [RankType.TUG_WAR_RANK]: scoreIn(MODE) },
  career: { 2: (player) => bestStageIn(player, MODE) },
  measures: { TUG_OF_WAR_LEVEL: (player) => stageIn(player, MODE) },
});

function sendStanding(player: Player) {
  // A rival is shown with the squads from rivalSquads, the same source that fight uses, so the
  // preview and the fight draw on one rule.
  const toTarget = (rival: Player) =>
    make(TugOfWarTargetVO, { showVo: shown(rival), arrangeMap: toArrangeMap(rival, rivalSquads(rival)) });
  player.send(SM_OpenTugOfWarRank, positionIn(player, MODE));
  // freshCount is what remains of the day's refreshes: after 2 of 5 it is 3. It does not fall
  // below zero, because refresh refuses once 5 are used.
  player.send(SM_FreshTugOfWarTarget, {
    targetList: offerIn(player, MODE).map(toTarget),
    useCount: ticketsIn(player, MODE),
    seasonRefreshTime: toLong(phaseOf(player, MODE).startOf('closed')),
    freshCount: DAILY_REFRESHES - player.state.tug.refreshes,
    nextAddFreshTime: toLong(nextRefill(player)),
    historyWin: standingOf(player, MODE).wins,
  });
}

function sendFormation(player: Player, type: number) {
  // A type that was not arranged yet has no entry, so squadsOf receives undefined for it.
  const arrangeMap = toArrangeMap(player, squadsOf(player, player.state.tug.formations[type]));
  player.send(SM_TugOfWarArrangeInfo, { type, arrangeMap });
}

function sendRecords(player: Player) {
  // The log keeps the rival's id, so the rival's picture is looked up again at each sending and is
  // not stored with the fight.
  const records = standingOf(player, MODE).log.map((fight) =>
    make(TugOfWarRecordVO, { ...recordOf(fight), targetShowVo: shown(rivalOf(player, fight.rivalId)) }),
  );
  player.send(SM_TugOfWarRecords, { records });
}

function arrange({ type, arrangeMap }: CM_TugOfWarArrange, player: Player) {
  needSeason(player, MODE);
  // Without this check a request could store a formation under any number it likes.
  need(TYPES.includes(type));
  // The formation is read before the assignment, so if reading throws, the earlier formation
  // stays.
  player.state.tug.formations[type] = readFormation(player, arrangeMap);
  sendFormation(player, type);
}

function refresh(_: CM_FreshTugOfWarTarget, player: Player) {
  needSeason(player, MODE);
  // The fifth refresh passes with the counter at 4; the sixth finds 5 and is refused before
  // anything changes.
  need(player.state.tug.refreshes < DAILY_REFRESHES, NO_REFRESH);
  player.state.tug.refreshes++;
  // The offer has to be renewed before the standing is sent, or the client would get the old
  // targets with the new count.
  renewOffer(player, MODE);
  sendStanding(player);
}

/** Team meets team until one side has two wins. An empty team loses unfought. */
function fight({ playerId }: CM_TugOfWarChallenge, player: Player) {
  needSeason(player, MODE);
  // The rival is looked up through the player's offer and not by the bare id.
  const rival = offeredRival(player, MODE, playerId);
  const own = squadsOf(player, player.state.tug.formations[FormationType.ATTACK]);
  const enemy = rivalSquads(rival);
  // With fewer than two teams that can fight, two wins are out of reach, so the challenge is
  // refused before challenge is called.
  need(own.filter(({ size }) => size > 0).length >= WINS_NEEDED, TOO_FEW_TEAMS);
  // Has an entry for each team that had its turn, with an empty team as a loss, while the list
  // below holds just the bouts that took place. Their indices can therefore differ.
  const outcomes: boolean[] = [];
  const fought: { team: number; bout: Bout }[] = [];
  // Asks the same of either side: true counts the player's wins, false the rival's.
  const hasEnough = (outcome: boolean) => outcomes.filter((won) => won === outcome).length >= WINS_NEEDED;
  challenge(player, {
    dungeonType: TUG_DUNGEON,
    // Payment is passed as a callback, so a refusal by the checks above leaves the tickets
    // untouched.
    pay: () => spendTickets(player, MODE),
    bouts() {
      // Ends after three teams at the latest, since one of two sides must have two of three
      // results. Win, loss, win stops with team at 3; win, win stops at 2 and leaves the third
      // team unused.
      for (let team = 0; !hasEnough(true) && !hasEnough(false); team++) {
        // An empty own team gives false here and decide is not called at all.
        const bout = own[team].size > 0 && decide(player.game, toTeam(player, own[team]), toTeam(rival, enemy[team]));
        if (bout) fought.push({ team, bout });
        // An unfought team counts as lost. If the middle one of three teams is empty and the first
        // wins, the results are true, false and then that of the third, while fought holds teams 0
        // and 2.
        outcomes.push(bout !== false && bout.won);
      }
      return fought.map(({ bout }) => bout);
    },
    announce(index) {
      // The index counts bouts, not teams. In the case of an empty middle team, index 1 leads to
      // team 2, and the client is told 3.
      const { team } = fought[index];
      // Stops short of the current team, so that the message does not give away the bout about to
      // be shown.
      const before = outcomes.slice(0, team);
      const attacker = toSide(player, own[team], before);
      // The defender's results are the attacker's turned round, as a bout has no draw here.
      const defender = toSide(
        rival,
        enemy[team],
        before.map((won) => !won),
      );
      player.send(SM_TugOfWarTeam, { index: team + 1, attacker, defender });
    },
    settle: () => settle(player, rival, hasEnough(true)),
  });
}

function settle(player: Player, rival: Player, win: boolean) {
  // Scoring comes first, because the messages below report the changed scores and compare the
  // stage before and after.
  const { change, rivalChange, oldStage, stage } = scoreFight(player, rival, MODE, win);
  if (win) addItem(player, PRIZE.itemModelId, PRIZE.num);
  // A settled fight uses up the offer, whether won or lost; sendStanding below then carries the
  // new one.
  renewOffer(player, MODE);
  player.send(SM_TugOfWarChallengeResult, {
    win,
    myChangeScore: change,
    targetChangeScore: rivalChange,
    playerShowVo: shown(player),
    target: shown(rival),
    tipMesgs: win ? [make(ItemTipMesg, PRIZE)] : [],
  });
  sendStanding(player);
  // Sent for a rise and a fall alike, but not when the stage stays the same.
  if (stage !== oldStage) player.send(SM_ChangeTugOfWarLevel, { oldLevel: oldStage, nowLevel: stage });
  sendCareer(player);
}

function toSide(player: Player, squad: Squad, outcomes: readonly boolean[]): TugOfWarTeamVO {
  const { playerId, serverId, name } = looksOf(player);
  // One member stands for the whole squad and carries its total power.
  const member = { playerId, serverId, playerName: name, battleScore: toLong(powerOf(player, squad)) };
  // With earlier results true and false, fightIndex is 3 and resultList is WIN, LOSS.
  return make(TugOfWarTeamVO, {
    memberList: [make(TugOfWarMemberVO, member)],
    fightIndex: outcomes.length + 1,
    resultList: outcomes.map((won) => (won ? FightResult.WIN : FightResult.LOSS)),
  });
}

function shown(player: Player): SimplePlayerShowVo {
  return make(SimplePlayerShowVo, shownIn(player, MODE));
}
