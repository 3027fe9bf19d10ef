import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GoblinReward } from 'com/zkProtocol/goblin';
import { CM_VideoRewardInfos } from 'com/zkProtocol/videoreward';
import { single } from 'engine';

export class VideoRewardProtocol extends BaseProtocol {
  static get ins() {
    return single(VideoRewardProtocol);
  }

  /** Claims the reward of a video button. */
  reqInfo(functionId: number, cost = false) {
    this.request(CM_VideoRewardInfos, { functionId, cost });
  }
  /** Claims a step of the daily gift. */
  reqGoblin(id: number) {
    this.request(CM_GoblinReward, { id });
  }
}
