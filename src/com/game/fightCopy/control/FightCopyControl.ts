/*
 * Opens, updates and closes the screens of the copies by name. Data go to a screen as one
 * argument, and the type of the copy opened last is the only state kept here. The fight panel is
 * opened, stopped and closed under one shared name, which must stay the same for all three.
 */
import type { MAPRESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import { playWinSound } from 'com/game/fightResult/results';
import type { SM_PassMap } from 'com/zkProtocol/world';
import { single } from 'engine';

const FIGHT_PANEL = 'sub.fightCopy.view.FightBasePanel';

/** What the result screen opens with. */
export interface CopyResult {
  msg: SM_PassMap;
  cfg: MAPRESOURCE;
  oldGrade: number;
}

/** Opens the screens of the blood town and the kill city. */
export class FightCopyControl {
  static get ins() {
    return single(FightCopyControl);
  }

  /** Of the copy that was opened last. */
  MapType = 0;

  openFightCopyEnterPanel(mapType: number) {
    // Stays set after the enter screen is closed, so later code can still ask which kind of copy
    // it was.
    this.MapType = mapType;
    UIManager.ins.openModuleByName('sub.fightCopy.view.FightCopyEnterPanel', '', mapType);
  }

  openFightBasePanel(data: unknown) {
    UIManager.ins.openModuleByName(FIGHT_PANEL, '', data);
  }
  stopFightBasePanelTime() {
    // The panel stays open; it only receives the word "stopTime" as an update.
    UIManager.ins.upModuleData(FIGHT_PANEL, 'stopTime');
  }
  closeFightBasePanel() {
    UIManager.ins.closeModuleByName(FIGHT_PANEL);
  }

  openCopyResultPanel(msg: SM_PassMap, cfg: MAPRESOURCE, oldGrade: number) {
    const result: CopyResult = { msg, cfg, oldGrade };
    playWinSound();
    UIManager.ins.openModuleByName('sub.fightCopy.view.CopyResultPanel', '', result);
  }
  openCopyRewardPanel(data: unknown) {
    UIManager.ins.openModuleByName('sub.fightCopy.view.CopyRewardPanel', '', data);
  }
  openCopySweepPanel(data: unknown) {
    UIManager.ins.openModuleByName('sub.fightCopy.view.CopySweepPanel', '', data);
  }
  openCopySweepRewardPanel(data: unknown) {
    UIManager.ins.openModuleByName('sub.fightCopy.view.CopySweepRewardPanel', '', data);
  }
}
