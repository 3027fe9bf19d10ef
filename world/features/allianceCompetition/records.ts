import {
  AllianceCompetitionFightVO,
  AllianceCompetitionLogVO,
  AllianceCompetitionPlayerFightVO,
  AllianceCompetitionPlayerVO,
  AllianceCompetitionRouteFightResultVO,
  AllianceCompetitionRouteFightVO,
  AllianceCompetitionRouteSimpleVO,
  AllianceCompetitionRouteVO,
  AllianceCompetitionScheduleVO,
  AllianceCompetitionScheduleVOList,
  AllianceCompetitionTeamSimpleVO,
  AllianceCompetitionTeamStatVO,
} from 'com/zkProtocol/competition';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Alliance, opponentOf, strengthOf } from '../alliance/alliances';
import { summaryOf } from '../alliance/records';
import { scoreOf } from '../growth/server';
import { looksOf } from '../profile/looks';
import { entryOf, experienceOf, type Fight, Phase, phaseStart, playersOn, ROUTES, tally } from './league';

/** The season as clients are told it. The own alliance is always the attacker. */

const resultOf = (won: boolean) => (won ? 1 : 2);
const byRoute = <T>(describe: (route: number) => T) => new Map(ROUTES.map((route) => [route, describe(route)]));

export function standingOf(game: GameServer, alliance: Alliance) {
  const exp = experienceOf(game, alliance);
  const { stage = 1, level = 1 } =
    game.tables.rows('ALLIANCECOMPETITIONSTAGERESOURCE').findLast((row) => (row.exp ?? 0) <= exp) ?? {};
  return { stage, level, exp };
}

export function teamOf(game: GameServer, alliance: Alliance) {
  const { allianceId, allianceName, flag } = summaryOf(game, alliance);
  const battleScore = toLong(strengthOf(game, alliance));
  return make(AllianceCompetitionTeamSimpleVO, {
    allianceId,
    allianceName,
    flag,
    battleScore,
    ...standingOf(game, alliance),
  });
}

export function teamsOf(game: GameServer, alliance: Alliance) {
  return { attackerTeam: teamOf(game, alliance), defenderTeam: teamOf(game, opponentOf(game, alliance)) };
}

export function routeSums(game: GameServer, alliance: Alliance) {
  return byRoute((route) => {
    const players = playersOn(game, alliance, route);
    return make(AllianceCompetitionRouteSimpleVO, {
      route,
      playerCount: players.length,
      totalBattleScore: strength(players),
    });
  });
}

export function routeLists(game: GameServer, alliance: Alliance) {
  return byRoute((route) => {
    const players = playersOn(game, alliance, route);
    return make(AllianceCompetitionRouteVO, {
      route,
      playerList: players.map(toPlayerVo),
      battleScore: strength(players),
    });
  });
}

export function routeFights(game: GameServer, alliance: Alliance) {
  return byRoute((route) => {
    const fightList = fightsOn(game, alliance, route).map((fight) => toFightVo(game, fight));
    return make(AllianceCompetitionRouteFightVO, {
      attackerCount: fightList.length,
      defenderCount: fightList.length,
      fightList,
    });
  });
}

export function toFightVo(game: GameServer, { index, ownId, enemyId, won }: Fight) {
  const side = (id: number, stands: boolean) =>
    make(AllianceCompetitionPlayerFightVO, {
      index,
      playerVO: toPlayerVo(need(game.players.byId(id))),
      maxFightCount: 1,
      fightCount: 1,
      oldHpPercent: 100,
      newHpPercent: stands ? 100 : 0,
    });
  return make(AllianceCompetitionFightVO, {
    index,
    attackerFight: side(ownId, won),
    defenderFight: side(enemyId, !won),
    result: resultOf(won),
  });
}

export function scoresOf(game: GameServer, alliance: Alliance) {
  const { fights } = entryOf(game, alliance);
  const { wins, losses, won } = tally(fights);
  return { attackerScore: wins, defenderScore: losses, result: fights.length > 0 ? resultOf(won) : 0 };
}

export function routeResults(game: GameServer, alliance: Alliance) {
  return byRoute((route) => {
    const { wins, losses } = tally(fightsOn(game, alliance, route));
    const totals = { attackerTotalNum: wins + losses, defenderTotalNum: wins + losses };
    return make(AllianceCompetitionRouteFightResultVO, {
      route,
      ...totals,
      attackerLessNum: wins,
      defenderLessNum: losses,
    });
  });
}

export function groupOf(game: GameServer, alliance: Alliance) {
  const { attackerTeam, defenderTeam } = teamsOf(game, alliance);
  const { attackerScore, defenderScore } = scoresOf(game, alliance);
  return [
    make(AllianceCompetitionTeamStatVO, { ...attackerTeam, gameScore: attackerScore, killNum: attackerScore }),
    make(AllianceCompetitionTeamStatVO, { ...defenderTeam, gameScore: defenderScore, killNum: defenderScore }),
  ].sort((a, b) => b.gameScore - a.gameScore);
}

export function scheduleOf(game: GameServer, alliance: Alliance) {
  const { attackerTeam: attacker, defenderTeam: defender } = teamsOf(game, alliance);
  const scheduleList = [make(AllianceCompetitionScheduleVO, { attacker, defender, ...scoresOf(game, alliance) })];
  return new Map([
    [1, make(AllianceCompetitionScheduleVOList, { time: toLong(phaseStart(game, Phase.FIGHTING)), scheduleList })],
  ]);
}

export function logOf(game: GameServer, alliance: Alliance) {
  const nameOf = (id: number) => game.players.byId(id)?.state.name;
  return entryOf(game, alliance).fights.map(({ ownId, enemyId, won, at }) =>
    make(AllianceCompetitionLogVO, {
      type: resultOf(won),
      value1: nameOf(ownId),
      value2: nameOf(enemyId),
      createTime: toLong(at),
    }),
  );
}

function fightsOn(game: GameServer, alliance: Alliance, route: number): Fight[] {
  return entryOf(game, alliance).fights.filter((fight) => fight.route === route);
}

function strength(players: readonly Player[]) {
  return toLong(players.reduce((sum, player) => sum + scoreOf(player), 0));
}

function toPlayerVo(player: Player) {
  return make(AllianceCompetitionPlayerVO, { ...looksOf(player), playerName: player.state.name });
}
