import { UIManager } from 'com/f1/ui/UIManager';
import { RoadType } from 'com/game/varrowRoad/constant/names';
import { VarrowRoadControl } from 'com/game/varrowRoad/control/VarrowRoadControl';
import { single } from 'engine';

export class SoulRoadControl {
  /** Set by the developer console for the screens. */
  static SOUL_ROAD_DEBUG = false;

  static get ins() {
    return single(SoulRoadControl);
  }

  /** Tab 0 is the normal road, 1 the hard one. */
  openMainPanel(tab = 0) {
    UIManager.ins.openModuleByName('sub.soulRoad.SoulRoadPanel', '', [tab]);
  }
  openChallengePanel(type: number = RoadType.NORMAL) {
    VarrowRoadControl.ins.curType = type;
    UIManager.ins.openModuleByName('sub.soulRoad.SoulRoadChallengePanel');
  }
}
