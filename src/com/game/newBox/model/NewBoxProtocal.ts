import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_MainBoxIncrStage,
  CM_MainBoxLevelUp,
  CM_MainBoxSettingAttr,
  CM_MainBoxSpeedUp,
} from 'com/zkProtocol/mainbox';

/** Raises the treasure box, for the screens that show it. */
export class NewBoxProtocal extends BaseProtocol {
  reqMainBoxIncrStage() {
    this.request(CM_MainBoxIncrStage);
  }
  /** Starts the level-up, which takes its time. */
  reqMainBoxLevelUp() {
    this.request(CM_MainBoxLevelUp);
  }
  /** Shortens it with so many items. */
  reqMainBoxSpeedUp(consumeNum: number) {
    this.request(CM_MainBoxSpeedUp, { consumeNum });
  }
  reqMainBoxSettingAttr(attrTypes: number[]) {
    this.request(CM_MainBoxSettingAttr, { attrTypes });
  }
}
