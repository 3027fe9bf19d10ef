import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import type { SM_RedPointInfo, SM_RedPointUpdate } from 'com/zkProtocol/redpoint';

const iceChallengeLog = 1;

export class SM_RedPointInfoHandler extends BaseHandler<SM_RedPointInfo> {
  override action() {
    if (this.message.pointList.includes(iceChallengeLog)) LingBingModel.ins.recordRed = true;
  }
}

export class SM_RedPointUpdateHandler extends BaseHandler<SM_RedPointUpdate> {
  override action() {
    if (this.message.type === iceChallengeLog) LingBingModel.ins.recordRed = true;
  }
}
