/*
 * Sends the peak match's requests to the server. The methods pair their arguments with a message
 * class from `herogroup` and hand both to the inherited `request`; they return nothing and keep no
 * state, so a caller learns no result from them.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_HeroGroupAchieveReward,
  CM_HeroGroupChallenge,
  CM_HeroGroupLog,
  CM_HeroGroupPanel,
  CM_HeroGroupQuickChallenge,
  CM_HeroGroupRank,
  CM_HeroGroupRefresh,
} from 'com/zkProtocol/herogroup';

export class PeakMatchProtocol extends BaseProtocol {
  ReqMainInfo() {
    this.request(CM_HeroGroupPanel);
  }
  /**
   * The bounds go out as given, with no check of their order or range.
   */
  ReqRank(begin: number, end: number) {
    this.request(CM_HeroGroupRank, { begin, end });
  }
  ReqChallenge(challengePos: number, targetServerId: number, targetPlayerId: long) {
    this.request(CM_HeroGroupChallenge, { challengePos, targetServerId, targetPlayerId });
  }
  ReqQuickChallenge(challengePos: number, multi: boolean) {
    this.request(CM_HeroGroupQuickChallenge, { challengePos, multi });
  }
  ReqRefresh() {
    this.request(CM_HeroGroupRefresh);
  }
  ReqLog() {
    this.request(CM_HeroGroupLog);
  }
  ReqAchieveReward(id: number) {
    this.request(CM_HeroGroupAchieveReward, { id });
  }
}
