import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { CM_BanChat } from 'com/zkProtocol/innerplayer';
import { CM_ShowPlayerInfo, CM_ShowRobotPlayerInfo } from 'com/zkProtocol/player';
import { single } from 'engine';

export class otherPlayerInfoProtocal extends BaseProtocol {
  static get ins() {
    return single(otherPlayerInfoProtocal);
  }

  /** Asks for a player's details; without a server, on the own one. */
  ReqPlayerInfo(playerId: long, serverId = 0) {
    this.request(CM_ShowPlayerInfo, { serverId: serverId > 0 ? serverId : UserObj.ins.serverId, playerId });
  }
  ReqRobotInfo(robotId: long, type = 0) {
    this.request(CM_ShowRobotPlayerInfo, { robotId, type });
  }
  /** Bans a player from the chat; for the maker's staff. */
  sendShutup(playerId: long, serverId = 0) {
    this.request(CM_BanChat, { playerId, serverId });
  }
}
