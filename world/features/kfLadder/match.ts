import { FightResult } from 'com/game/battleVision/constant/codes';
import { BattleReportLogBundleVO, BattleReportLogVO } from 'com/zkProtocol/fight';
import { ReportRoleVO } from 'com/zkProtocol/i18n';
import { BattleReportTeamModelVO, CrossLadderMatchVO } from 'com/zkProtocol/ladder';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { DUEL_DUNGEON } from '../battle/content';
import { type Bout, decide } from '../battle/reports';
import { teamOf } from '../battle/teams';
import { drawRivals, rivalOf } from '../contests/rivals';
import { standingOf } from '../contests/scores';
import { scoreOf } from '../growth/server';
import { looksOf, looksWithHead } from '../profile/looks';

export const MODE = 'ladder';

/** Who meets whom in a bout, by their places in the teams. */
interface Meeting {
  attacker: number;
  defender: number;
}

export interface Match {
  attackers: readonly Player[];
  defenders: readonly Player[];
  bouts: (Bout & Meeting)[];
  /** By the attackers. */
  result: number;
}

/** A match as it is saved: players by their ids. */
export interface Logged {
  attackers: number[];
  defenders: number[];
  bouts: (Meeting & Pick<Bout, 'reportId' | 'result'>)[];
  result: number;
}

/** Against as many made-up players, who suit the weakest member. A bout's winner stays on until a team is out. */
export function decideMatch(attackers: readonly Player[]): Match {
  const [weakest] = [...attackers].sort((a, b) => scoreOf(a) - scoreOf(b));
  const rivals = drawRivals(weakest, 2 * attackers.length).filter((rival) => !attackers.includes(rival));
  const defenders = rivals.slice(0, attackers.length);
  const bouts: Match['bouts'] = [];
  let [attacker, defender] = [0, 0];
  while (attacker < attackers.length && defender < defenders.length) {
    const bout = decide(weakest.game, teamOf(attackers[attacker]), teamOf(defenders[defender]));
    bouts.push({ ...bout, attacker, defender });
    if (bout.won) defender++;
    else attacker++;
  }
  return { attackers, defenders, bouts, result: attacker < attackers.length ? FightResult.WIN : FightResult.LOSS };
}

/** The two teams as they stand before a bout. */
export function teamsAt({ attackers, defenders, bouts }: Match, bout: number) {
  const toTeam = (team: readonly Player[], fightIndex: number) =>
    make(BattleReportTeamModelVO, {
      teamName: team[0].state.name,
      member: team.map(toMember),
      fightIndex,
      index: bout + 1,
    });
  return { attacker: toTeam(attackers, bouts[bout].attacker), defender: toTeam(defenders, bouts[bout].defender) };
}

/** The fields of the result that all members get alike. */
export function outcomeOf({ attackers, defenders, bouts, result }: Match) {
  const winNumMap = new Map<string, number>();
  for (const { won, attacker, defender } of bouts) {
    const id = String((won ? attackers[attacker] : defenders[defender]).state.id);
    winNumMap.set(id, (winNumMap.get(id) ?? 0) + 1);
  }
  return { result, winNumMap, attacker: attackers.map(toMember), defender: defenders.map(toMember) };
}

export function toLogged({ attackers, defenders, bouts, result }: Match): Logged {
  return {
    attackers: attackers.map(({ state }) => state.id),
    defenders: defenders.map(({ state }) => state.id),
    bouts: bouts.map(({ attacker, defender, reportId, result }) => ({ attacker, defender, reportId, result })),
    result,
  };
}

/** Its bouts are replayed as duels: the ladder's own dungeon would show the teams of the latest match. */
export function toBundle(reader: Player, match: Logged): BattleReportLogBundleVO {
  const toRole = (id: number) => {
    const looks = looksOf(rivalOf(reader, id));
    return make(ReportRoleVO, { ...looks, playerName: looks.name });
  };
  const [attackers, defenders] = [match.attackers.map(toRole), match.defenders.map(toRole)];
  const reportInfoList = match.bouts.map(({ attacker, defender, reportId, result }) =>
    make(BattleReportLogVO, {
      reportId: toLong(reportId),
      attacker: attackers[attacker],
      defender: defenders[defender],
      result,
    }),
  );
  return make(BattleReportLogBundleVO, {
    dungeonType: DUEL_DUNGEON,
    attackers,
    defenders,
    reportInfoList,
    result: match.result,
  });
}

function toMember(player: Player): CrossLadderMatchVO {
  return make(CrossLadderMatchVO, { ...looksWithHead(player), score: standingOf(player, MODE).score });
}
