import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_SevenMonstersChallenge } from 'com/zkProtocol/kelderchellenge';
import { CM_SevenDesireChallenge } from 'com/zkProtocol/sevendesire';
import { single } from 'engine';
import { BossActivity } from './BossActivity';
import { KelderChallengeControl } from './KelderChallengeControl';

export class KelderChallengeProtocol extends BaseProtocol {
  static get ins() {
    return single(KelderChallengeProtocol);
  }

  toChallenge(bossId: number) {
    KelderChallengeControl.ins.model.bossId = bossId;
    this.request(CM_SevenMonstersChallenge, { bossId });
  }
  toChallengeByActId(bossId: number, activityId: number) {
    if (activityId === BossActivity.SEVEN_MONSTERS) this.toChallenge(bossId);
    else if (activityId === BossActivity.SEVEN_DESIRES) {
      KelderChallengeControl.ins.model.bossId = bossId;
      this.request(CM_SevenDesireChallenge, { bossId });
    }
  }
}
