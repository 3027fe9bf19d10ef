import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import {
  CM_ArenaBuyTime,
  CM_ChallengeRefresh,
  CM_MatchAndPkTarget,
  CM_OpenChallengeList,
  CM_ReqChallengedLog,
  CM_RewArenaRank,
} from 'com/zkProtocol/arena';
import { single } from 'engine';
import { DAN_FUNCTION } from '../constant/ArenaConst';

export class ArenaProtocol extends BaseProtocol {
  static get ins() {
    return single(ArenaProtocol);
  }

  /** Whether the last challenge was a revenge; only the screens care. */
  isRevenge = false;

  reqGetDanDetailInfo() {
    MainTopControl.ins.reqFunction([DAN_FUNCTION]);
  }
  regMatchAndPkTarget(target: long, isRobot: boolean, isRevenge = false) {
    this.isRevenge = isRevenge;
    this.request(CM_MatchAndPkTarget, { target, isRobot });
  }
  /** Claims the daily or the season's rank reward. */
  reqRewArenaRank(type: number) {
    this.request(CM_RewArenaRank, { type });
  }
  reqBuyCount() {
    this.request(CM_ArenaBuyTime);
  }
  reqChallengedLog() {
    this.request(CM_ReqChallengedLog);
  }
  reqChallengeRefresh() {
    this.request(CM_ChallengeRefresh);
  }
  reqOpenChallengeList() {
    this.request(CM_OpenChallengeList);
  }
}
