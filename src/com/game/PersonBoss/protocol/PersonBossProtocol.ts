/*
 * Sends the four requests of the boss feature through the inherited request. The methods return
 * nothing: details and rewards come back as messages of their own, which the handlers put into
 * PersonBossModel.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_PersonalBossChallenge,
  CM_PersonalBossDetail,
  CM_PersonalBossEnd,
  CM_PersonalBossSweep,
} from 'com/zkProtocol/personalboss';

export class PersonBossProtocol extends BaseProtocol {
  reqPersonalBossChallenge() {
    this.request(CM_PersonalBossChallenge);
  }
  reqPersonalBossEnd(reportId: long) {
    this.request(CM_PersonalBossEnd, { reportId });
  }
  reqPersonalBossDetail() {
    this.request(CM_PersonalBossDetail);
  }
  reqPersonalBossSweep(mapId: number) {
    this.request(CM_PersonalBossSweep, { mapId });
  }
}
