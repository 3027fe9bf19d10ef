import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_GoblinInfo } from 'com/zkProtocol/goblin';
import { VideoRewardModel } from './model/VideoRewardModel';

export class SM_GoblinInfoHandler extends BaseHandler<SM_GoblinInfo> {
  override action() {
    VideoRewardModel.ins.updateGoblin(this.message);
  }
}
