/*
 * Builds the two race tower requests and sends them through one shared instance. The limit on
 * purchases is applied earlier, in `RaceTowerModel.onAddHandler`.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_BuyRaceTowerSweepTime, CM_ChallengeRaceTower } from 'com/zkProtocol/racetower';
import { single } from 'engine';

export class RaceTowerProtocol extends BaseProtocol {
  static get ins() {
    return single(RaceTowerProtocol);
  }

  /**
   * `buyNum` is 0 when left out, so a purchase has to pass its count.
   */
  reqBuyRaceTowerSweepTime(race: number, buyNum = 0) {
    this.request(CM_BuyRaceTowerSweepTime, { race, buyNum });
  }
  /** `guardMap` names the guard on each position by its object id. */
  reqChallengeRaceTower(race: number, level: number, guardMap: Map<number, long>) {
    this.request(CM_ChallengeRaceTower, { race, level, guardMap });
  }
}
