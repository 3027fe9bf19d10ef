import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_BeginnerGuideFinish } from 'com/zkProtocol/beginnerguide';
import { single } from 'engine';

export class GuideProtocol extends BaseProtocol {
  static get instance() {
    return single(GuideProtocol);
  }

  /** Tells the server that a step is done. */
  reqSaveGuideIndex(id: number) {
    this.request(CM_BeginnerGuideFinish, { id });
  }
}
