/*
 * Hands the two race tower messages to `RaceTowerModel`: the tower info replaces the stored state,
 * while a fight result opens a panel and stores nothing.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_RaceFightResult, SM_RaceTowerInfo } from 'com/zkProtocol/racetower';
import { RaceTowerModel } from './model/RaceTowerModel';

export class SM_RaceTowerInfoHandler extends BaseHandler<SM_RaceTowerInfo> {
  override action() {
    RaceTowerModel.ins.setTowerInfoData(this.message);
  }
}

export class SM_RaceFightResultHandler extends BaseHandler<SM_RaceFightResult> {
  override action() {
    RaceTowerModel.ins.raceFightResult(this.message);
  }
}
