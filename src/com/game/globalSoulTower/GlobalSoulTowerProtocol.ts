import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_WorldCupTowerChallenge,
  CM_WorldCupTowerGainReward,
  CM_WorldCupTowerOpenPanel,
} from 'com/zkProtocol/globalTower';

export class GlobalSoulTowerProtocol extends BaseProtocol {
  startChallenge(id: number) {
    this.request(CM_WorldCupTowerChallenge, { id });
  }
  gainReward(id: number) {
    this.request(CM_WorldCupTowerGainReward, { id });
  }
  /** Asks for the state. */
  openSoulTowerPanel() {
    this.request(CM_WorldCupTowerOpenPanel);
  }
  /** The server needs no word on this. */
  requestChallengeEnd() {}
}
