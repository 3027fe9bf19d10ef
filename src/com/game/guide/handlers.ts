import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import type { SM_BeginnerGuideInfo } from 'com/zkProtocol/beginnerguide';

/** The steps of the tutorial that the player has done. */
export class SM_BeginnerGuideInfoHandler extends BaseHandler<SM_BeginnerGuideInfo> {
  override action() {
    const { finishIds } = this.message;
    GuideModel.ins.finishIds = [...finishIds];
    GuideModel.ins.serverFinishIds = [...finishIds];
  }
}
