import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_PersonalBossDetail } from 'com/zkProtocol/personalboss';

export class PersonBossProtocol extends BaseProtocol {
  reqPersonalBossDetail() {
    this.request(CM_PersonalBossDetail);
  }
}
