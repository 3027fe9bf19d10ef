/*
 * Sends the server the request for the reward of one treasure, named by its id; the model is not
 * changed here.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_TerritoryTreasureReward } from 'com/zkProtocol/territorytreasure';
import { single } from 'engine';

export class TreasurebowlProtocol extends BaseProtocol {
  static get ins() {
    return single(TreasurebowlProtocol);
  }

  sendTerritoryTreasureReward(id: number) {
    this.request(CM_TerritoryTreasureReward, { id });
  }
}
