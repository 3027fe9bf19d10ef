/*
 * Server messages end here: each handler passes the content of its message to the one
 * VideoRewardModel, which replaces what it held and then tells its listeners.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_GoblinInfo } from 'com/zkProtocol/goblin';
import type { SM_VideoRewardInfos } from 'com/zkProtocol/videoreward';
import { VideoRewardModel } from './model/VideoRewardModel';

export class SM_GoblinInfoHandler extends BaseHandler<SM_GoblinInfo> {
  override action() {
    VideoRewardModel.ins.updateGoblin(this.message);
  }
}

export class SM_VideoRewardInfosHandler extends BaseHandler<SM_VideoRewardInfos> {
  override action() {
    VideoRewardModel.ins.updateInfo(this.message.funId2info);
  }
}
