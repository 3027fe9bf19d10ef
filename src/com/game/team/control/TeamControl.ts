/*
 * Gives the rest of the game one place to open, close and query the team screens, and to listen
 * for team events. Questions about membership and leadership go to TeamModel, requests to
 * TeamProtocol. Opening the main panel is the one step with logic: it stores the map group, then
 * either searches for a team or refreshes the own one. The other screens are opened by name alone,
 * with no check of whether the player has a team.
 */
import { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single } from 'engine';
import { TeamModel } from '../model/TeamModel';
import { TeamProtocol } from './TeamProtocol';

/**
 * The names that may be used with this dispatcher; the class itself raises none of them.
 */
export type TeamEvent =
  | 'Event_Team_Info'
  | 'Event_Team_List'
  | 'Event_Invite_List'
  | 'Event_Apply_Tip'
  | 'Event_Apply_List'
  | 'Event_BeInvite_Tip'
  | 'Event_BeInvite_List'
  | 'Event_Confirm_Info'
  | 'Event_Map_Change';

/**
 * UIManager knows a screen by this string, so opening, closing and asking must use the same one.
 */
const TEAM = 'sub.team.view.TeamPanel';
const JOIN = 'sub.team.view.TeamJoinPanel';
const INVITE = 'sub.team.view.TeamInvitePanel';
const INVITATIONS = 'sub.team.view.TeamBeInvitePanel';
const APPLICATIONS = 'sub.team.view.TeamApplyPanel';
const CONFIRMATION = 'sub.team.view.TeamConfirmPanel';

/** The screens of teams, and their events. */
export class TeamControl extends EventDispatcher<TeamEvent> {
  static get ins() {
    return single(TeamControl);
  }

  static readonly Max_Count = 4;

  readonly m_model = TeamModel.ins;
  readonly m_protocol = new TeamProtocol();

  /**
   * Read from the model at each call, so it follows the team without being updated.
   */
  get hasTeam(): boolean {
    return this.m_model.hasTeam;
  }
  get isTeamLeader(): boolean {
    return this.m_model.isTeamLeader;
  }
  judgeIsLeader(playerId: long): boolean {
    return this.m_model.judgeIsLeader(playerId);
  }

  /** The own team, which changes to that map group. Without one it searches, and the answer shows what it has found. */
  openTeamPanel(group: number) {
    // Compared before the next line overwrites the stored group, or it would never differ.
    const isOtherGroup = this.m_model.m_curBossMapId !== group;
    this.m_model.m_curBossMapId = group;
    if (!this.hasTeam) {
      this.m_protocol.searchTeam(long.fromNumber(0), group);
      return;
    }
    // Going from group 2 to 3 sends the change first and then asks for the team; opening 3 again
    // only asks.
    if (isOtherGroup) this.m_protocol.changeMapType(group);
    this.m_protocol.updateTeamInfo();
    UIManager.ins.openModuleByName(TEAM);
  }
  isTeamPanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(TEAM);
  }
  closeTeamPanel() {
    UIManager.ins.closeModuleByName(TEAM);
  }

  openTeamJoinPanel() {
    UIManager.ins.openModuleByName(JOIN);
  }
  isTeamJoinPanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(JOIN);
  }
  closeTeamJoinPanel() {
    UIManager.ins.closeModuleByName(JOIN);
  }

  openTeamInvitePanel() {
    UIManager.ins.openModuleByName(INVITE);
  }
  isTeamInvitePanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(INVITE);
  }
  closeTeamInvitePanel() {
    UIManager.ins.closeModuleByName(INVITE);
  }

  openTeamBeInvitePanel() {
    UIManager.ins.openModuleByName(INVITATIONS);
  }
  isTeamBeInvitePanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(INVITATIONS);
  }
  closeTeamBeInvitePanel() {
    UIManager.ins.closeModuleByName(INVITATIONS);
  }
  updateTeamBeInvitePanel() {
    UIManager.ins.upModuleData(INVITATIONS, 'refresh');
  }

  openTeamApplyPanel() {
    UIManager.ins.openModuleByName(APPLICATIONS);
  }
  isTeamApplyPanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(APPLICATIONS);
  }
  closeTeamApplyPanel() {
    UIManager.ins.closeModuleByName(APPLICATIONS);
  }
  updateTeamApplyPanel() {
    UIManager.ins.upModuleData(APPLICATIONS, 'refresh');
  }

  openTeamConfirmPanel() {
    UIManager.ins.openModuleByName(CONFIRMATION);
  }
  isTeamConfirmPanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(CONFIRMATION);
  }
  closeTeamConfirmPanel() {
    UIManager.ins.closeModuleByName(CONFIRMATION);
  }
}
