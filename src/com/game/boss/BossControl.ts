import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';
import { BossInfoData } from './BossInfoData';
import { BossModel } from './BossModel';

const PANEL = 'sub.boss.view.BossInfoPanel';

/** Opens the screen that tells about the current boss. */
export class BossControl {
  static get ins() {
    return single(BossControl);
  }

  get isPanelOpen(): boolean {
    return UIManager.ins.getModuleIsOpen(PANEL);
  }
  get bossPanel(): BaseBox | null {
    return UIManager.ins.getModuleByName(PANEL);
  }

  open() {
    const info = new BossInfoData();
    info.bossId = BossModel.ins.bossId;
    UIManager.ins.openModuleByName(PANEL, 'bossInfo', info);
  }
  close() {
    UIManager.ins.closeModuleByName(PANEL);
  }
}
