/*
 * Opens, refreshes and closes the panels of the alliance's mass hunt, and serves as the dispatcher
 * on which its events are raised. It stores no data: handlers change `AllianceMassModel` first and
 * then call the update methods here, or raise an event, so that the screens read the new state.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EventDispatcher, single } from 'engine';
import { MASS_HUNT_FUNCTION } from '../model/codes';

const MAIN = 'sub.alliance.view.AllianceMassMainPanel';
const BOSS = 'sub.alliance.view.AllianceMassBossPanel';
const TEAM_DETAIL = 'sub.alliance.view.AllianceMassTeamDetialPanel';
const TEAM_LIST = 'sub.alliance.view.AllianceMassTeamListPanel';
const AUTO = 'sub.alliance.view.AllianceMassAutoPanel';
/**
 * Stands for no filter by boss; `openTeamListPanel` passes it on when the caller names no type.
 */
const EVERY_BOSS = -1;

export class AllianceMassControl extends EventDispatcher<
  | 'MYTEAM'
  | 'MYTEAM_IN'
  | 'MYTEAM_OUT'
  | 'MYTEAM_CHANGE'
  | 'MYTEAM_FIGHT'
  | 'MYTEAM_FINISH'
  | 'MYTEAM_MAINNUM'
  | 'CHAT_UPDATE'
  | 'UPDATE_ASSEMBLE_INFO'
  | 'UPDATE_FIGH_RESULT'
> {
  static get ins() {
    return single(AllianceMassControl);
  }

  openMainPanel() {
    // The main panel opens only if the function is unlocked for the player.
    if (UIOperUtil.checkOpen(MASS_HUNT_FUNCTION, true)) UIManager.ins.openModuleByName(MAIN);
  }
  updateMainPanel() {
    refresh(MAIN);
  }
  closeMainPanel() {
    UIManager.ins.closeModuleByName(MAIN);
  }

  openBossPanel(data: unknown) {
    // The data reaches the panel through its method `setData`, which is named by a string, so
    // renaming that method means changing this call too.
    UIManager.ins.openModuleByName(BOSS, 'setData', data);
  }
  closeBossPanel() {
    UIManager.ins.closeModuleByName(BOSS);
  }
  openBossPrePanel(data: unknown) {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceMassBossPrePanel', 'setData', data);
  }
  openBossLevelPanel() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceMassBossLevelPanel');
  }

  openTeamDetailPanel(data: unknown = null) {
    UIManager.ins.openModuleByName(TEAM_DETAIL, '', data);
  }
  updateTeamDetailPanel() {
    refresh(TEAM_DETAIL);
  }
  /**
   * The type is handed to the panel as its data; choosing the teams that match is up to the panel.
   */
  openTeamListPanel(bossType = EVERY_BOSS) {
    UIManager.ins.openModuleByName(TEAM_LIST, '', bossType);
  }
  updateTeamListPanel() {
    refresh(TEAM_LIST);
  }

  openAutoPanel() {
    UIManager.ins.openModuleByName(AUTO);
  }
  updateAutoPanel() {
    refresh(AUTO);
  }
  openRecordPanel() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceMassRecordMainView');
  }
}

/**
 * Asks for the screen's `updateView` by name, so each panel refreshed this way has to keep a
 * method of that name.
 */
function refresh(screen: string) {
  UIManager.ins.upModuleData(screen, 'updateView');
}
