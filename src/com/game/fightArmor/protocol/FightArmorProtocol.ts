import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_ReqOtherFightArmorInfo } from 'com/zkProtocol/fightarmor';

export class FightArmorProtocol extends BaseProtocol {
  reqOtherFightArmorInfo(playerId: long, serverId: number) {
    this.request(CM_ReqOtherFightArmorInfo, { playerId, serverId });
  }
}
