import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_AreaBossFight, CM_GainChapterReward } from 'com/zkProtocol/areaboss';
import { single } from 'engine';

export class WildProtocol extends BaseProtocol {
  static get ins() {
    return single(WildProtocol);
  }

  startChallenge(mapId: number) {
    this.request(CM_AreaBossFight, { mapId });
  }
  chapterReward(id: number) {
    this.request(CM_GainChapterReward, { id });
  }
}
