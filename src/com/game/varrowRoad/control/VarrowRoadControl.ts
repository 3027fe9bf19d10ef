import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

const DUNGEON_PANEL = 'sub.varrowRoad.VarrowRoadDungeonPanel';

export class VarrowRoadControl {
  static get ins() {
    return single(VarrowRoadControl);
  }

  /** The difficulty in use. */
  curType = 1;

  OpenDungeonPanel() {
    UIManager.ins.openModuleByName(DUNGEON_PANEL);
  }
  CloseDungeonPanel() {
    UIManager.ins.closeModuleByName(DUNGEON_PANEL);
  }
}
