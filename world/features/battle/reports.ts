import type { long } from 'com/common/connect/utils/long';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { type BattleReportVO, SM_BattleReportLoad } from 'com/zkProtocol/fight';
import type { GameServer } from '../../game/GameServer';
import { toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { REPORT_GONE } from './content';
import { fight, loadRules } from './fight';
import type { Team } from './teams';

declare module '../../game/feature' {
  interface SharedState {
    /** Logs that name a report outlast the reports, so no id is given twice. */
    lastReportId: number;
  }
}

const KEPT_REPORTS = 50;
const SEEDS = 2 ** 31 - 2;
export const USUAL_MAP = 1;

/** A fight that is decided. */
export interface Bout {
  /** By the first team. Running out of rounds is a loss. */
  won: boolean;
  /** As result messages say it: 1 or 2. */
  result: number;
  /** All that the first team has dealt. */
  damage: number;
  /** How many it took. */
  rounds: number;
  /** What a log keeps, for `CM_BattleReport`. */
  reportId: number;
  report: BattleReportVO;
  /** Where a replay shows it. */
  mapId: number;
}

const kept = new WeakMap<GameServer, Bout[]>();

/** Decides a fight that nobody has to watch, and keeps its report for a while. */
export function decide(game: GameServer, own: Team, enemy: Team, mapId = USUAL_MAP): Bout {
  loadRules(game.tables);
  const report = fight(own, enemy, 1 + Math.floor(game.random() * SEEDS));
  const reportId = ++game.shared.lastReportId;
  report.reportId = toLong(reportId);
  const won = report.result === FightResult.WIN;
  const damage = report.brief?.attackerReports.reduce((sum, unit) => sum + unit.damage.toNumber(), 0) ?? 0;
  const rounds = report.logList.at(-1)?.ringIndex ?? 0;
  const bout = { won, rounds, result: won ? FightResult.WIN : FightResult.LOSS, damage, reportId, report, mapId };
  kept.set(game, [...(kept.get(game) ?? []), bout].slice(-KEPT_REPORTS));
  return bout;
}

/** Refuses when the report is kept no longer. */
export function keptBout(game: GameServer, id: long): Bout {
  return need(
    kept.get(game)?.find(({ reportId }) => reportId === id.toNumber()),
    REPORT_GONE,
  );
}

/** The client enters, plays and leaves by itself; nothing is settled. */
export function sendRecording(player: Player, dungeonType: number, { report, mapId }: Bout, isReplay: boolean) {
  player.send(SM_BattleReportLoad, { isReplay, dungeonType, mapId, reportVO: report });
}
