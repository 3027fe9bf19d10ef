/*
 * Carries the life of a team: creating or finding one, joining by application or by invitation,
 * confirming a start, and leaving. Full state travels in TeamVO with its members, whereas search
 * results and invitations use the shorter TeamSimpleVO. Applications and invitations each have a
 * light notice and a separate request that fetches the list behind it. Several changes name just a
 * player, so a reader has to apply them to the team it already holds.
 */
import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { PlayerHeadVO } from './disguise';

// Teams across servers. `ladder` in a name is the leader.

export class MemberVO extends record({
  id: long,
  name: text,
  sex: int,
  battleScore: long,
  isLadder: bool,
  online: bool,
  allianceId: long, // 0 in none
  score: int,
  playerHeadVO: () => PlayerHeadVO,
  stage: int,
}) {}

/**
 * Much like MemberVO, but the id is called playerId here, and online, isLadder and stage are
 * absent, so the two records cannot stand in for each other.
 */
export class SearchInviterVO extends record({
  playerId: long,
  battleScore: long,
  name: text,
  sex: int,
  isInvite: bool,
  allianceId: long,
  score: int,
  playerHeadVO: () => PlayerHeadVO,
}) {}

/**
 * Gives the number of members and not the members themselves; those come with TeamVO.
 */
export class TeamSimpleVO extends record({
  teamId: long,
  name: text,
  size: int, // members
  battleScore: long,
  apply: bool, // the player has asked to join
  millisTime: long,
  mapGroupId: int,
}) {}

export class TeamVO extends record({
  id: long,
  mapGroupId: int, // what the team is for; 19 the ladder of all servers
  ladder: bool,
  autoJoin: bool, // lets in whoever asks
  autoJoinBattleScore: long, // who has at least this score
  members: list(MemberVO),
}) {}

export class CM_Create_Team extends message(-11001, { mapId: int }) {}
export class SM_Team extends message(-11002, { vo: TeamVO }) {}

export class CM_Apply_Team extends message(-11003, { teamId: long }) {}
export class SM_Apply_Team extends message(-11004, { teamId: long, success: bool }) {}

export class CM_Kick_Member extends message(-11005, { playerId: long }) {}
export class SM_Kick_Member extends message(-11006, { playerId: long }) {}

export class CM_Search_Inviter extends message(-11007, { battleScore: long }) {}
export class SM_Search_Inviter extends message(-11008, { search: list(SearchInviterVO) }) {}

export class CM_Invite_Member extends message(-11009, { playerId: long }) {}
export class SM_Invite_Member extends message(-11010, { playerId: long, success: bool }) {}

export class CM_Search_Team extends message(-11011, { battleScore: long, mapId: int }) {}
export class SM_Search_Team extends message(-11012, { teams: list(TeamSimpleVO) }) {}

/**
 * Ids in this file do not follow the order of declaration: this request is -11025 and its
 * counterpart -11013. Check the whole file before giving a new message an id.
 */
export class CM_Dismiss_Team extends message(-11025, {}) {}
export class SM_Dismiss_Team extends message(-11013, {}) {}

export class CM_Quit_Team extends message(-11014, {}) {}
/**
 * Names the player who left, which the request does not, so that a reader can tell whose entry to
 * remove.
 */
export class SM_Quit_Team extends message(-11015, { playerId: long }) {}

/**
 * Tells only how many wait; the applicants themselves come in SM_Get_Apply.
 */
export class SM_Apply_To_Ladder extends message(-11016, {
  count: int, // applications waiting
}) {}

export class CM_Get_Apply extends message(-11017, {}) {}
export class SM_Get_Apply extends message(-11018, { applys: list(MemberVO) }) {}

/**
 * Serves for both answers: isAgree true accepts the applicant, false turns the same one down.
 */
export class CM_Agree_Apply extends message(-11019, { playerId: long, isAgree: bool }) {}
/**
 * Has no fields, so it says nothing about the team; the teams that invite come in SM_Get_Invite.
 */
export class SM_Invite_To_Player extends message(-11020, {}) {}

export class CM_Get_Invite extends message(-11021, {}) {}
export class SM_Get_Invite extends message(-11023, { inviteTeams: list(TeamSimpleVO) }) {}

export class CM_Agree_Invite extends message(-11022, { teamId: long, isAgree: bool }) {}
export class CM_Auto_Join_Setting extends message(-11024, { autoJoin: bool, battleScore: long }) {}
export class CM_Reject_Apply_All_Team extends message(-11026, {}) {}

export class CM_Start_Confirm extends message(-11027, { id: int }) {}

/**
 * Carries the whole list of those who agreed, so a reader can replace its list and need not add to
 * it. allConfirm spares comparing that list with the members.
 */
export class SM_Start_Confirm extends message(-11028, {
  id: int,
  confirms: list(long), // who has agreed
  allConfirm: bool,
  endTime: long,
}) {}

export class CM_Answer_Confirm extends message(-11029, { answer: bool }) {}
export class SM_Close_Confirm extends message(-11030, {}) {}
export class CM_Ladder_Transfer extends message(-11031, { targetId: long }) {}

export class CM_ChangeTeamMap extends message(-11032, { mapId: int }) {}
export class SM_ChangeTeamMap extends message(-11033, { mapId: int }) {}

export class CM_Update_Team_Info extends message(-11034, {}) {}
