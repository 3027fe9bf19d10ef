import {
  AllianceApplyVo,
  AllianceListInfoVo,
  AllianceMemberVo,
  SM_AllianceList,
  SM_AllianceMainInfo,
  SM_AlliancePlayerBaseInfo,
  SM_GetApplyList,
} from 'com/zkProtocol/alliance';
import { AllianceCalenderVO, SM_AllianceCalenderInfo } from 'com/zkProtocol/alliancecalendar';
import { DAY, dayStart, SECOND } from '../../game/Clock';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { looksOf } from '../profile/looks';
import {
  type Alliance,
  allianceOf,
  isManager,
  leaderOf,
  memberOf,
  membersOf,
  onlineMembers,
  postOf,
  rankedAlliances,
  strengthOf,
} from './alliances';

/** How an alliance is told to clients. Each record is made for its receiver. */

declare module '../../game/feature' {
  interface Feature {
    /** From when to when its rows of the alliance's calendar run, by their ids. Others run all day. */
    calendar?: Record<number, (player: Player) => [from: number, to: number]>;
    /** What it adds to a member's line in the list. */
    allianceMember?(member: Player): Partial<AllianceMemberVo>;
  }
}

export const listTypes = { whole: 2, changes: 3 };

export function sendMembership(player: Player) {
  const { exits, leftAt } = player.state.alliance;
  const allianceId = toLong(allianceOf(player)?.id ?? 0);
  player.send(SM_AlliancePlayerBaseInfo, { allianceId, exitNum: exits, exitTime: toLong(leftAt) });
}

export function sendMain(player: Player) {
  const { game } = player;
  const alliance = allianceOf(player);
  if (!alliance) return;
  const { experience, needLevel, directJoin, isFightValSort, notice } = alliance;
  player.send(SM_AllianceMainInfo, {
    ...viewOf(game, alliance),
    experienceProcess: experience,
    needLevel,
    directJoin,
    isFightValSort,
    notice,
    joinTime: toLong(memberOf(player)?.joinedAt ?? 0),
    position: postOf(player),
    rank: rankedAlliances(game).indexOf(alliance) + 1,
  });
}

/** Who may not decide on them gets none. */
export function sendApplications(player: Player) {
  const applications = (isManager(player) && allianceOf(player)?.applications) || [];
  const applyList = applications.flatMap(({ id, at }) => {
    const applicant = player.game.players.byId(id);
    return applicant ? make(AllianceApplyVo, { ...looksOf(applicant), applyTime: toLong(at) }) : [];
  });
  player.send(SM_GetApplyList, { applyList });
}

/** After any change of the alliance. */
export function tellMembers(game: GameServer, alliance: Alliance) {
  for (const member of onlineMembers(game, alliance)) {
    sendMain(member);
    sendApplications(member);
  }
}

export function sendList(player: Player, type: number, alliances: readonly Alliance[]) {
  const { game, state } = player;
  const toLine = (alliance: Alliance) =>
    make(AllianceListInfoVo, {
      ...summaryOf(game, alliance),
      leaderName: leaderOf(game, alliance).state.name,
      applyStatus: Number(alliance.applications.some(({ id }) => id === state.id)),
    });
  player.send(SM_AllianceList, { type, allianceList: alliances.map(toLine) });
}

export function sendCalendar(player: Player) {
  const { game } = player;
  const today = dayStart(game.now);
  const calenderList = game.tables.rows('ALLIANCEACTIVITYCALENDARRESOURCE').map(({ id = 0 }) => {
    const [from, to] = game.joined('calendar')[id]?.(player) ?? [today, today + DAY];
    return make(AllianceCalenderVO, { id, showTime: toLong(from), endTime: toLong(to) });
  });
  player.send(SM_AllianceCalenderInfo, { calenderList });
}

/** Under the names that the wire's records use, to be spread into any of them. */
export function summaryOf(game: GameServer, alliance: Alliance) {
  const { id, name, flag, level, members } = alliance;
  const maxMemberNumber = game.tables.row('ASURAMBASISRESOURCE', level)?.member ?? 0;
  return { allianceId: toLong(id), allianceName: name, flag, level, memberNumber: members.length, maxMemberNumber };
}

/** What strangers may see, too. */
export function viewOf(game: GameServer, alliance: Alliance) {
  return {
    ...summaryOf(game, alliance),
    declaration: alliance.declaration,
    totalBattleScore: toLong(strengthOf(game, alliance)),
    allianceMembers: membersOf(game, alliance).map(toMemberVo),
  };
}

function toMemberVo(member: Player): AllianceMemberVo {
  const outLineTime = member.isOnline ? 0 : Math.floor(member.state.alliance.seenAt / SECOND);
  const added = member.game.all('allianceMember').map((add) => add(member));
  return make(AllianceMemberVo, Object.assign({ ...looksOf(member), position: postOf(member), outLineTime }, ...added));
}
