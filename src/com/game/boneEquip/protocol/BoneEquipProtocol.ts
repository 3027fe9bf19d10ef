import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_BoneOneKeyReset, CM_BoneOneKeyUpLevel, CM_BoneReset, CM_BoneUp } from 'com/zkProtocol/bone';
import { single } from 'engine';

/** `guardIndex` is a battle position. */
export class BoneEquipProtocol extends BaseProtocol {
  static get ins() {
    return single(BoneEquipProtocol);
  }

  /** `upType` is one of `BoneUpType`. */
  reqUp(guardIndex: number, upType: number, boneId: number) {
    this.request(CM_BoneUp, { guardIndex, upType, boneId });
  }
  reqReset(guardIndex: number, resetType: number, boneId: number) {
    this.request(CM_BoneReset, { guardIndex, resetType, boneId });
  }
  reqBoneOneKeyUpLevel(guardIndex: number) {
    this.request(CM_BoneOneKeyUpLevel, { guardIndex });
  }
  reqBoneOneResetLevel(guardIndex: number) {
    this.request(CM_BoneOneKeyReset, { guardIndex });
  }
}
