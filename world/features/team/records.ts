import { MemberVO, SearchInviterVO, TeamSimpleVO, TeamVO } from 'com/zkProtocol/team';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { scoreOf } from '../growth/server';
import { looksWithHead } from '../profile/looks';
import { playersOf, type Team } from './teams';

// Each record is made for one reader: `ladder` and `apply` are his.

export function toTeamVO(team: Team, { game, state }: Player): TeamVO {
  return make(TeamVO, {
    id: toLong(team.id),
    mapGroupId: team.mapGroup,
    ladder: team.members[0] === state.id,
    autoJoin: Boolean(team.autoJoin),
    autoJoinBattleScore: toLong(team.autoJoin?.score ?? 0),
    members: playersOf(game, team.members).map((member, place) => toMemberVO(member, place === 0)),
  });
}

export function toSimpleVO(team: Team, { game, state }: Player): TeamSimpleVO {
  const members = playersOf(game, team.members);
  return make(TeamSimpleVO, {
    teamId: toLong(team.id),
    name: members[0].state.name,
    size: members.length,
    battleScore: toLong(members.reduce((sum, member) => sum + scoreOf(member), 0)),
    apply: team.applicants.includes(state.id),
    mapGroupId: team.mapGroup,
  });
}

export function toMemberVO(player: Player, isLadder = false): MemberVO {
  return make(MemberVO, { ...looksWithHead(player), isLadder, online: player.isOnline || player.isMadeUp });
}

export function toInviterVO(player: Player, { invited }: Team): SearchInviterVO {
  return make(SearchInviterVO, { ...looksWithHead(player), isInvite: invited.includes(player.state.id) });
}
