import { SLOTS, TEAMS } from 'com/game/tugWar/constant/TugWarConst';
import { TugOfWarArrangeVO, type TugOfWarClientArrangeVO, TugOfWarGuardVO } from 'com/zkProtocol/packet';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { type Team, teamOf } from '../battle/teams';
import { battleScore } from '../growth/attributes';
import { kinds } from '../guard/content';
import { attributesOfGuard, guardById, type OwnedGuard } from '../guard/guards';
import { toFighter } from '../guard/team';

/** Guards' ids by team and slot, both from 0. An empty slot has 0. */
export type Formation = number[][];
/** The guards of one team, by slot from 1. */
export type Squad = Map<number, OwnedGuard>;

/** So many levels of a made-up player bring each of his teams one more guard, and all guards one more level. */
const LEVELS_PER_GUARD = 25;

/** Keeps the guards that the player owns, each once. */
export function readFormation(player: Player, sent: Map<number, TugOfWarClientArrangeVO>): Formation {
  const placed = new Set<number>();
  const idAt = (team: number, slot: number) => {
    const id = guardById(player, sent.get(team)?.guardIdMap.get(slot) ?? null)?.id;
    if (!id || placed.has(id)) return 0;
    placed.add(id);
    return id;
  };
  return TEAMS.map((team) => SLOTS.map((slot) => idAt(team, slot)));
}

/** Guards that have left since count as empty slots. */
export function squadsOf(player: Player, formation: Formation = []): Squad[] {
  return TEAMS.map((team) => {
    const guards = SLOTS.map((slot) => guardById(player, formation[team - 1]?.[slot - 1] ?? 0));
    return new Map(guards.flatMap((guard, i) => (guard ? [[i + 1, guard]] : [])));
  });
}

/** Made-up players borrow their guards. */
export function rivalSquads({ state }: Player): Squad[] {
  const level = Math.ceil(state.growth.level / LEVELS_PER_GUARD);
  const guard = (id: number): OwnedGuard => {
    return { id, kind: kinds[(state.id + id) % kinds.length].id, level, star: 0, breaks: 0, position: 0 };
  };
  return TEAMS.map((team) => new Map(SLOTS.slice(0, level).map((slot) => [slot, guard(team * SLOTS.length + slot)])));
}

export function powerOf(player: Player, squad: Squad): number {
  const scoreOf = (guard: OwnedGuard) => battleScore(player.game.tables, attributesOfGuard(player, guard), guard.level);
  return [...squad.values()].reduce((sum, guard) => sum + scoreOf(guard), 0);
}

export function toArrangeMap(player: Player, squads: readonly Squad[]): Map<number, TugOfWarArrangeVO> {
  const toVO = ({ id, kind, level, star }: OwnedGuard) =>
    make(TugOfWarGuardVO, { guardOnlyId: toLong(id), guardId: kind, guardLv: level, guardStar: star });
  return new Map(
    squads.map((squad, i) => {
      const guardMap = new Map([...squad].map(([slot, guard]) => [slot, toVO(guard)]));
      return [i + 1, make(TugOfWarArrangeVO, { guardMap, battleScore: toLong(powerOf(player, squad)) })];
    }),
  );
}

/** Guards fight alone here, under their player's name. */
export function toTeam(player: Player, squad: Squad): Team {
  return { player: teamOf(player).player, fighters: [...squad].map(([slot, guard]) => toFighter(player, guard, slot)) };
}
