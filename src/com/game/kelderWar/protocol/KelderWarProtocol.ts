import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_AllianceWarInspire,
  CM_CityChallenge,
  CM_ViewBattle,
  CM_ViewChallengeRecord,
  CM_ViewRank,
} from 'com/zkProtocol/alliancecountrywar';

export class KelderWarProtocol extends BaseProtocol {
  reqInspire() {
    this.request(CM_AllianceWarInspire);
  }
  /** By its layout. */
  reqCityChallenge(cityId: number) {
    this.request(CM_CityChallenge, { cityId });
  }
  /** Of a battle report. */
  reqViewBattle(id: long) {
    this.request(CM_ViewBattle, { id });
  }
  reqViewChallengeRecorder() {
    this.request(CM_ViewChallengeRecord);
  }
  reqViewRankPanel(type: number, queryAll = 1) {
    this.request(CM_ViewRank, { type, queryAll });
  }
}
