import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { CM_DualStart } from 'com/zkProtocol/duel';

export class DuelProtocol extends BaseProtocol {
  /** Challenges a player; without a server id, one of the own server. */
  ReqDuel(target: long, serverId = 0) {
    this.request(CM_DualStart, { serverId: serverId > 0 ? serverId : UserObj.ins.serverId, target });
  }
}
