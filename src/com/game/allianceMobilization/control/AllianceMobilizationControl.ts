/*
 * Opens and closes the mobilisation's screens by their module names through `UIManager`. Only the
 * main screen is opened behind a check; the others open without one. `AllianceMobilizationModel`
 * closes the whole set when new dates say that the event is not running.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';
import { AllianceMobilizationProtocol } from '../model/AllianceMobilizationProtocol';
import { MOBILIZATION_FUNCTION } from '../model/codes';

/** In the order in which they close. */
const screens = {
  main: 'sub.allianceMobilization.AllianceMobilizationMainPanel',
  milestones: 'sub.allianceMobilization.AllianceMobiMileStonePanel',
  ranks: 'sub.allianceMobilization.AllianceMobiRankPanel',
  warOrder: 'sub.allianceMobilization.AllianceMobiWarorderPanel',
  rankRewards: 'sub.allianceMobilization.AllianceRankRewardPanel',
  log: 'sub.allianceMobilization.AllianceMobiMIleLogPanel',
};

export class AllianceMobilizationControl {
  static get ins() {
    return single(AllianceMobilizationControl);
  }

  /** Only the server knows why it is closed to a player who meets its conditions. */
  openAllianceMobilizationPanel() {
    // There are three outcomes: open the screen when the function is open, ask the server for the
    // reason when only the second check passes, and do nothing otherwise.
    if (UIOperUtil.checkOpen(MOBILIZATION_FUNCTION)) UIManager.ins.openModuleByName(screens.main);
    else if (UIOperUtil.isBtnOpenKeyPass(MOBILIZATION_FUNCTION)) {
      AllianceMobilizationProtocol.ins.reqAllianceMobilizationReason();
    }
  }
  closeAllianceMobilizationPanel() {
    // String keys are listed in the order of their declaration, so moving an entry of `screens`
    // changes the order of closing.
    for (const screen of Object.values(screens)) UIManager.ins.closeModuleByName(screen);
  }
  /** With the alliance's screens that lead to it, for a jump to where a task is done. */
  closeMainPanel() {
    UIManager.ins.closeModuleByName(screens.main);
    UIManager.ins.closeModuleByName('sub.alliance.view.AllianceFuncPanel');
    UIManager.ins.closeModuleByName('sub.alliance.view.AllianceActListPanel');
  }

  openAllianceMobiMileStonePanel() {
    UIManager.ins.openModuleByName(screens.milestones);
  }
  openAllianceMobiRankPanel() {
    UIManager.ins.openModuleByName(screens.ranks);
  }
  openAllianceMobiWarorderPanel() {
    UIManager.ins.openModuleByName(screens.warOrder);
  }
  openAllianceMobiMIleLogPanel() {
    UIManager.ins.openModuleByName(screens.log);
  }
  openAllianceMobiRankRewardPanel(kind = 0, list: readonly unknown[] = [], text = '') {
    // The screen gets its data as one array, so the order kind, list, text is part of the contract
    // with it.
    UIManager.ins.openModuleByName(screens.rankRewards, '', [kind, list, text]);
  }
}
