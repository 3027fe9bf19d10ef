import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import * as wire from 'com/zkProtocol/team';

/** A `mapId` is a map group: what the team is for. */
export class TeamProtocol extends BaseProtocol {
  searchTeam(battleScore: long, mapId: number) {
    this.request(wire.CM_Search_Team, { battleScore, mapId });
  }
  createTeam(mapId: number) {
    this.request(wire.CM_Create_Team, { mapId });
  }
  updateTeamInfo() {
    this.request(wire.CM_Update_Team_Info);
  }
  applyTeam(teamId: long) {
    this.request(wire.CM_Apply_Team, { teamId });
  }
  quitMember() {
    this.request(wire.CM_Quit_Team);
  }
  getBeInviteList() {
    this.request(wire.CM_Get_Invite);
  }
  agreeBeInvite(teamId: long, isAgree: boolean) {
    this.request(wire.CM_Agree_Invite, { teamId, isAgree });
  }
  answerConfirm(answer: boolean) {
    this.request(wire.CM_Answer_Confirm, { answer });
  }

  // What a leader asks.

  searchInviter(battleScore: long) {
    this.request(wire.CM_Search_Inviter, { battleScore });
  }
  inviteMember(playerId: long) {
    this.request(wire.CM_Invite_Member, { playerId });
  }
  kickMember(playerId: long) {
    this.request(wire.CM_Kick_Member, { playerId });
  }
  dismissTeam() {
    this.request(wire.CM_Dismiss_Team);
  }
  getApplyList() {
    this.request(wire.CM_Get_Apply);
  }
  agreeApply(playerId: long, isAgree: boolean) {
    this.request(wire.CM_Agree_Apply, { playerId, isAgree });
  }
  rejectApplyAll() {
    this.request(wire.CM_Reject_Apply_All_Team);
  }
  setAutoJoinSetting(autoJoin: boolean, battleScore: long) {
    this.request(wire.CM_Auto_Join_Setting, { autoJoin, battleScore });
  }
  startConfirm(mapId: number) {
    this.request(wire.CM_Start_Confirm, { id: mapId });
  }
  /** Hands the lead over. */
  ladderTransfer(targetId: long) {
    this.request(wire.CM_Ladder_Transfer, { targetId });
  }
  changeMapType(mapId: number) {
    this.request(wire.CM_ChangeTeamMap, { mapId });
  }
}
