import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { long } from 'com/common/connect/utils/long';
import { KFLadderControl } from 'com/game/kfLadder/control/KFLadderControl';
import { KFLadderProtocol } from 'com/game/kfLadder/protocol/KFLadderProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import type * as wire from 'com/zkProtocol/team';
import { TeamControl } from './control/TeamControl';
import { TeamGroup } from './model/TeamGroup';
import { TeamModel } from './model/TeamModel';

const TEAM_MATCH = 1;

export class SM_TeamHandler extends BaseHandler<wire.SM_Team> {
  override action() {
    const { vo: team } = this.message;
    const control = TeamControl.ins;
    team?.members.sort(strongerFirst);
    control.m_model.setTeamInfo(team ?? null);
    if (!team) return;
    const wasLooking = control.isTeamJoinPanelOpen() || control.isTeamBeInvitePanelOpen();
    control.closeTeamJoinPanel();
    control.closeTeamBeInvitePanel();
    if (wasLooking && !control.isTeamPanelOpen()) control.openTeamPanel(control.m_model.m_curBossMapId);
  }
}

export class SM_Search_TeamHandler extends BaseHandler<wire.SM_Search_Team> {
  override action() {
    TeamModel.ins.setTeamList(this.message.teams);
    if (!TeamControl.ins.isTeamJoinPanelOpen()) TeamControl.ins.openTeamJoinPanel();
  }
}

/** The server says by a notice what there is to say. */
export class SM_Apply_TeamHandler extends BaseHandler<wire.SM_Apply_Team> {
  override action() {}
}

export class SM_Apply_To_LadderHandler extends BaseHandler<wire.SM_Apply_To_Ladder> {
  override action() {
    TeamModel.ins.setHasApply(true);
    TeamModel.ins.setHasApplyTip(this.message.count);
  }
}

export class SM_Get_ApplyHandler extends BaseHandler<wire.SM_Get_Apply> {
  override action() {
    if (!TeamModel.ins.hasTeam) return;
    TeamModel.ins.setApplyList(this.message.applys.sort((a, b) => alliesFirst(b, a)));
    if (!TeamControl.ins.isTeamApplyPanelOpen()) TeamControl.ins.openTeamApplyPanel();
  }
}

export class SM_Search_InviterHandler extends BaseHandler<wire.SM_Search_Inviter> {
  override action() {
    const { search: players } = this.message;
    const isForLadder = TeamModel.ins.m_curBossMapId === TeamGroup.KFLadder_GROUP;
    if (!isForLadder) players.sort((a, b) => alliesFirst(a, b) || strongerFirst(a, b));
    TeamModel.ins.setInviteList(players);
    if (!TeamControl.ins.isTeamInvitePanelOpen()) TeamControl.ins.openTeamInvitePanel();
  }
}

export class SM_Invite_MemberHandler extends BaseHandler<wire.SM_Invite_Member> {
  override action() {
    TeamModel.ins.setInviteItem(this.message.playerId, this.message.success);
  }
}

export class SM_Invite_To_PlayerHandler extends BaseHandler<wire.SM_Invite_To_Player> {
  override action() {
    TeamModel.ins.setHasBeInvite(true);
    TeamModel.ins.setHasBeInviteTip(true);
  }
}

export class SM_Get_InviteHandler extends BaseHandler<wire.SM_Get_Invite> {
  override action() {
    TeamModel.ins.setBeInviteList(this.message.inviteTeams);
    if (!TeamControl.ins.isTeamBeInvitePanelOpen()) TeamControl.ins.openTeamBeInvitePanel();
  }
}

export class SM_Kick_MemberHandler extends BaseHandler<wire.SM_Kick_Member | wire.SM_Quit_Team> {
  override action() {
    if (UserObj.ins.checkIsMyPlayer(this.message.playerId)) leaveTeam();
  }
}

export class SM_Quit_TeamHandler extends SM_Kick_MemberHandler {}

export class SM_Dismiss_TeamHandler extends BaseHandler<wire.SM_Dismiss_Team> {
  override action() {
    leaveTeam();
  }
}

export class SM_ChangeTeamMap_ConfirmHandler extends BaseHandler<wire.SM_ChangeTeamMap> {
  override action() {
    TeamModel.ins.m_curBossMapId = this.message.mapId;
    TeamControl.ins.event('Event_Map_Change');
  }
}

export class SM_Start_ConfirmHandler extends BaseHandler<wire.SM_Start_Confirm> {
  override action() {
    const { id: group, allConfirm, endTime } = this.message;
    const control = TeamControl.ins;
    const isVoid = ToolKit.getServerTimeMS() > endTime.toNumber() || !control.hasTeam;
    if (isVoid || allConfirm) {
      endConfirmation();
      if (!isVoid && group === TeamGroup.KFLadder_GROUP) enterLadder();
    } else {
      control.m_model.setConfirmInfo(this.message);
      if (!control.isTeamConfirmPanelOpen()) control.openTeamConfirmPanel();
    }
  }
}

export class SM_Close_ConfirmHandler extends BaseHandler<wire.SM_Close_Confirm> {
  override action() {
    endConfirmation();
  }
}

function leaveTeam() {
  const control = TeamControl.ins;
  control.closeTeamPanel();
  control.closeTeamInvitePanel();
  control.closeTeamBeInvitePanel();
  control.m_model.setTeamInfo(null);
}

function endConfirmation() {
  TeamControl.ins.closeTeamConfirmPanel();
  TeamModel.ins.setConfirmInfo(null);
}

function enterLadder() {
  TeamControl.ins.closeTeamPanel();
  KFLadderControl.ins.openPanel();
  if (TeamModel.ins.isTeamLeader) KFLadderProtocol.ins.toLadderMatch(TEAM_MATCH);
}

function strongerFirst(a: { battleScore: long }, b: { battleScore: long }): number {
  return long.compare(b.battleScore, a.battleScore);
}

function alliesFirst(a: { allianceId: long }, b: { allianceId: long }): number {
  return Number(a.allianceId.isEmpty()) - Number(b.allianceId.isEmpty());
}
