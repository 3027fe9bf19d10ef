import type { GameServer } from '../../game/GameServer';
import type { Player } from '../../game/Player';

/** Players are named by their ids. */
export interface Team {
  id: number;
  mapGroup: number;
  /** The first one leads. */
  members: number[];
  applicants: number[];
  invited: number[];
  /** Applicants of at least this battle score are let in at once. */
  autoJoin?: { score: number };
  /** While the members are asked whether to start. */
  start?: { mapGroup: number; agreed: number[]; endTime: number };
}

declare module '../../game/feature' {
  interface SharedState {
    teams: { list: Team[]; lastId: number };
  }
  interface Feature {
    /** All members have agreed to start in a map group. The leader is the first; his client asks for the match next. */
    teamStarts?(members: readonly Player[], mapGroup: number): void;
  }
}

export const PLACES = 3;

export function ownTeam({ game, state }: Player): Team | undefined {
  return game.shared.teams.list.find(({ members }) => members.includes(state.id));
}

export function playersOf({ players }: GameServer, ids: readonly number[]): Player[] {
  return ids.flatMap((id) => players.byId(id) ?? []);
}
