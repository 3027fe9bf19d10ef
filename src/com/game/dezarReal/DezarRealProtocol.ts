import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_HunheCompose,
  CM_HunheDecompose,
  CM_HunheTakeOff,
  CM_HunheTakeOn,
  CM_HunheUpLevel,
} from 'com/zkProtocol/hunhe';
import { single } from 'engine';

/** `guardIndex` is a battle position. Lists are copied, as a request may wait while the screen's choice changes. */
export class DezarRealProtocol extends BaseProtocol {
  static get ins() {
    return single(DezarRealProtocol);
  }

  reqTakeOn(guardIndex: number, hunheHoleId: number, hunheObjId: long) {
    this.request(CM_HunheTakeOn, { guardIndex, hunheHoleId, hunheObjId });
  }
  reqTakeOff(guardIndex: number, hunheHoleId: number) {
    this.request(CM_HunheTakeOff, { guardIndex, hunheHoleId });
  }
  reqLevel(guardIndex: number, hunheHoldId: number) {
    this.request(CM_HunheUpLevel, { guardIndex, hunheHoldId });
  }
  /** Upgrades the core in a hole. */
  reqCompose(guardIndex: number, hunheHoleId: number, materials: readonly long[]) {
    this.request(CM_HunheCompose, { guardIndex, hunheHoleId, hunheObjIdList: [...materials] });
  }
  /** Dissolves cores. */
  reqDeCompose(cores: readonly long[]) {
    this.request(CM_HunheDecompose, { hunheObjIdList: [...cores] });
  }
}
