/*
 * Serves as the single entry point for the alliance's screens and requests. Screen methods build a
 * module name from one of two path prefixes and give it to UIManager, while request methods pass
 * their arguments to the protocol unchanged and return nothing. Answers therefore don't come back
 * through these calls. Since the class is also an event dispatcher, other code can listen on its
 * one instance.
 */
import type { long } from 'com/common/connect/utils/long';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import type { SM_CreateAllianceFail } from 'com/zkProtocol/alliance';
import type { SM_Chat } from 'com/zkProtocol/chat';
import type { SM_AllianceCompetitionRewardPanel } from 'com/zkProtocol/competition';
import { EventDispatcher, single } from 'engine';
import type { AllianceEventName } from '../event/AllianceEvent';
import { AllianceModel } from '../model/AllianceModel';
import { AllianceProtocol } from '../protocol/AllianceProtocol';

/**
 * Module names are plain text put together from these prefixes, so the type checker does not
 * notice a misspelt or renamed screen.
 */
const VIEW = 'sub.alliance.view';
const COMPETITION = 'sub.alliancegvg';

/** They close when the player leaves the alliance. */
const membersScreens = `AllianceInfoPanel AllianceManagementPanel AllianceMainPanel AllianceApplyPlayerListPanel
  AllianceNoticeChangePanel AllianceTaskNewPanel AllianceShopPanel AllianceAssistPanel AllianceRankPanel
  AllianceChangeNamePanel AllianceDynamicPanel AlliancePostChangePanel AllianceRankInfoPanel AllianceFlagPanel
  AllianceFuncPanel AllianceActListPanel AllianceTaskPanel AllianceTaskRefreshPanel AllianceSettingPanel
  JewelleryTowerPanel`.split(/\s+/);

/**
 * These three helpers fetch the manager at each call and keep it as the receiver of the method.
 * The types are taken from UIManager, so the arguments stay checked against its own signatures.
 */
const open: UIManager['openModuleByName'] = (...args) => UIManager.ins.openModuleByName(...args);
const update: UIManager['upModuleData'] = (...args) => UIManager.ins.upModuleData(...args);
const close = (name: string) => UIManager.ins.closeModuleByName(name);

/** Opens the screens of the alliance and its competition, passes their requests on, and raises all their events. */
export class AllianceControl extends EventDispatcher<AllianceEventName> {
  static get ins() {
    return single(AllianceControl);
  }

  /**
   * Public, so callers can also send requests that have no method of their own here, such as the
   * list that openAllianceFuncPanel asks for.
   */
  readonly protocol = new AllianceProtocol();

  /** The own alliance, or those that can be joined. */
  openAllianceFuncPanel() {
    // Each branch asks for its data and opens the screen at once, without waiting for the answer.
    // The screen has to manage until the data is there.
    if (AllianceModel.ins.hasAlliance) {
      this.getAllianceMainInfo();
      open(`${VIEW}.AllianceFuncPanel`);
    } else {
      this.protocol.reqAllianceLastList();
      open(`${VIEW}.AllianceApplyMainPanel`);
    }
  }
  /** Shows the newest line of the chat on the home screen. */
  setFuncPanelChatContent(line: SM_Chat, extra = '') {
    update(`${VIEW}.AllianceFuncPanel`, 'setMainTopChatContent', line, extra);
  }
  updateAllianceMainPanel(data?: unknown) {
    update(`${VIEW}.AllianceApplyMainPanel`, 'refresh', data);
  }
  closeAllianceApplyPanel() {
    close(`${VIEW}.AllianceApplyMainPanel`);
  }
  openCreatePanel() {
    open(`${VIEW}.AllianceCreatePanel`);
  }
  closeCreatePanel() {
    close(`${VIEW}.AllianceCreatePanel`);
  }
  onCreateAllianceFail(failure: SM_CreateAllianceFail) {
    // Goes through open and not update, with the name of a method and its argument, so the failure
    // is passed along with the request to show the screen.
    open(`${VIEW}.AllianceCreatePanel`, 'onCreateAllianceFail', failure);
  }
  openAllianceDetailPanel(data: unknown) {
    // The caller supplies the data; nothing is requested from the server here.
    open(`${VIEW}.AllianceDetailPanel`, 'setData', data);
  }
  openSettingPanel() {
    open(`${VIEW}.AllianceSettingPanel`);
  }
  openAllianceApplyPlayerListPanel() {
    open(`${VIEW}.AllianceApplyPlayerListPanel`);
  }
  refreshAllianceApplyPlayerListPanel() {
    update(`${VIEW}.AllianceApplyPlayerListPanel`, 'refresh');
  }
  openAllianceTaskPanel() {
    open(`${VIEW}.AllianceTaskPanel`);
  }
  refreshAllianceTaskPanel() {
    update(`${VIEW}.AllianceTaskPanel`, 'refresh');
  }
  openTaskRefreshPanel() {
    open(`${VIEW}.AllianceTaskRefreshPanel`);
  }
  openActListPanel() {
    open(`${VIEW}.AllianceActListPanel`);
  }

  afterEnterAlliance() {
    // Closes both ways into an alliance, creating one and applying to one, whichever the player
    // used. It does not open the alliance's own screen.
    this.closeCreatePanel();
    this.closeAllianceApplyPanel();
  }
  afterExitAlliance() {
    // Passing null hands the model no assist infos, so this is done along with the screens that
    // belong to the old alliance.
    AllianceModel.ins.parseAllianceAssistInfos(null);
    // The list is split at any whitespace, so its line breaks separate names just as spaces do.
    // Each name gets the alliance prefix, so a screen from the competition's folder can't be added
    // to the list as it stands.
    for (const name of membersScreens) close(`${VIEW}.${name}`);
  }

  openAllianceGvgMainPanel() {
    // The methods for the competition's screens only open them. Their data has separate requests
    // further down, for example reqAllianceCompetitionGroupPanel for the group screen, so opening
    // one from here does not load anything by itself.
    open(`${COMPETITION}.AllianceGvgMainPanel`);
  }
  openAllianceGvgGroupPanel() {
    open(`${COMPETITION}.AllianceGvgGroupPanel`);
  }
  openAllianceGvgFightPanel() {
    open(`${COMPETITION}.AllianceGvgFightPanel`);
  }
  openAllianceGvgLogPanel() {
    open(`${COMPETITION}.AllianceGvgLogPanel`);
  }
  openAllianceGvgManualPanel() {
    open(`${COMPETITION}.AllianceGvgManualPanel`);
  }
  openAllianceGvgRoundPanel() {
    open(`${COMPETITION}.AllianceGvgRoundPanel`);
  }
  openAllianceGvgSchedulePanel() {
    open(`${COMPETITION}.AllianceGvgSchedulePanel`);
  }
  openAllianceGvgSelPathPanel() {
    open(`${COMPETITION}.AllianceGvgSelPathPanel`);
  }
  openAllianceGvgTeamSetPanel() {
    open(`${COMPETITION}.AllianceGvgTeamSetPanel`);
  }
  openFightGvgFightLogPanel() {
    open(`${COMPETITION}.FightGvgFightLogPanel`);
  }
  openAllianceGvgTeamRankPanel(flag = true) {
    // The flag goes in the third place, where openAllianceDetailPanel passes its data. It is true
    // when the caller leaves it out.
    open(`${COMPETITION}.AllianceGvgTeamRankPanel`, '', flag);
  }
  getAllianceGvgMianPanel(): BaseBox | null {
    // Can be null, so callers use optional access. A screen that exists may still be closed, which
    // is why they also test isOpen.
    return UIManager.ins.getModuleByName(`${COMPETITION}.AllianceGvgMainPanel`);
  }
  /** The result of a round. Like that of the whole competition, it shows only over the competition's screen. */
  openFightGvgResultPanel() {
    // Leaves before both steps, so without the competition's screen the fight screen is not closed
    // either. Otherwise the result opens first and the fight screen closes after it.
    if (!this.getAllianceGvgMianPanel()?.isOpen) return;
    open(`${COMPETITION}.FightGvgResultPanel`);
    close(`${COMPETITION}.AllianceGvgFightPanel`);
  }
  openFightGvgGameResultPanel(reward: SM_AllianceCompetitionRewardPanel) {
    // Unlike the result of a round, this leaves the fight screen alone. Without the competition's
    // screen the reward message is dropped here and not kept for later.
    if (this.getAllianceGvgMianPanel()?.isOpen) open(`${COMPETITION}.FightGvgGameResultPanel`, '', reward);
  }

  getAllianceMainInfo() {
    this.protocol.getAllianceMainInfo();
  }
  createAlliance(allianceName: string, flag: number, directJoin?: boolean, notice?: string, declaration?: string) {
    // Optional values that are left out go on as undefined; no defaults are filled in here.
    this.protocol.createAlliance(allianceName, flag, directJoin, notice, declaration);
  }
  searchAlliance(searchKey: string) {
    this.protocol.searchAlliance(searchKey);
  }
  applyAlliance(allianceIds: long[]) {
    // Takes a list, so applying to one alliance means a list with one id.
    this.protocol.applyAlliance(allianceIds);
  }
  alterJoinSetting(needLevel: number, directJoin: boolean, isFightValSort: boolean) {
    this.protocol.alterJoinSetting(needLevel, directJoin, isFightValSort);
  }
  getApplyList() {
    this.protocol.getApplyList();
  }
  handleApply(playerIds: long[], isAccepted: boolean) {
    // One decision holds for all the ids in the list. Accepting some players and refusing others
    // takes two calls.
    this.protocol.handleApply(playerIds, isAccepted);
  }
  changeNotice(notice: string, type: number) {
    this.protocol.changeNotice(notice, type);
  }
  transferLeader(targetId: long) {
    this.protocol.transferLeader(targetId);
  }
  kickOutMember(targetId: long) {
    this.protocol.kickOutMember(targetId);
  }
  exitAlliance() {
    // Only sends the request. The screens stay open until afterExitAlliance is called, which is a
    // separate step.
    this.protocol.exitAlliance();
  }

  reqAllianceCompetitionInfo() {
    // The requests from here on concern the competition. None of them opens a screen, so a caller
    // that wants both has to make two calls.
    this.protocol.reqAllianceCompetitionInfo();
  }
  reqAllianceCompetitionEnrollPanel() {
    this.protocol.reqAllianceCompetitionEnrollPanel();
  }
  reqAllianceCompetitionEnroll(route: number) {
    this.protocol.reqAllianceCompetitionEnroll(route);
  }
  reqAllianceCompetitionArrangePanel() {
    this.protocol.reqAllianceCompetitionArrangePanel();
  }
  reqAllianceCompetitionArrange(arrangePlayerId: long, arrangeRoute: number) {
    // Arranges one player on one route per call, so a whole line-up takes a call for each player.
    this.protocol.reqAllianceCompetitionArrange(arrangePlayerId, arrangeRoute);
  }
  reqAllianceCompetitionMatchPanel() {
    this.protocol.reqAllianceCompetitionMatchPanel();
  }
  reqAllianceCompetitionFightPanel() {
    this.protocol.reqAllianceCompetitionFightPanel();
  }
  reqAllianceCompetitionGroupPanel() {
    this.protocol.reqAllianceCompetitionGroupPanel();
  }
  reqAllianceCompetitionSchedulePanel() {
    this.protocol.reqAllianceCompetitionSchedulePanel();
  }
  reqAllianceCompetitionLogPanel() {
    this.protocol.reqAllianceCompetitionLogPanel();
  }
  reqAllianceGVGRank(begin: number, end: number) {
    // Both bounds are passed on as given, with no check of their order or range.
    this.protocol.reqAllianceGVGRank(begin, end);
  }
}
