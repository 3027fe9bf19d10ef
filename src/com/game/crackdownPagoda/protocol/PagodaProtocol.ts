import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_EndlessTowerEndChallenge,
  CM_EndlessTowerGiveUpTrophy,
  CM_EndlessTowerSelectTrophy,
  CM_EndlessTowerStartChallenge,
  CM_EndlessTowerSweep,
} from 'com/zkProtocol/endlesstower';
import { CM_EndlessTowerRank } from 'com/zkProtocol/rank';
import { single } from 'engine';

export class PagodaProtocol extends BaseProtocol {
  static get ins() {
    return single(PagodaProtocol);
  }

  reqEndlessTowerStartChallenge() {
    this.request(CM_EndlessTowerStartChallenge);
  }
  reqEndlessTowerEndChallenge() {
    this.request(CM_EndlessTowerEndChallenge);
  }
  reqEndlessTowerSweep() {
    this.request(CM_EndlessTowerSweep);
  }
  /** Takes an offered trophy, in place of a held one if that is named. */
  reqEndlessTowerSelectTrophy(selectId: number, replaceId: number) {
    this.request(CM_EndlessTowerSelectTrophy, { selectId, replaceId });
  }
  reqEndlessTowerGiveUpTrophy() {
    this.request(CM_EndlessTowerGiveUpTrophy);
  }
  reqEndlessTowerRank() {
    this.request(CM_EndlessTowerRank);
  }
}
