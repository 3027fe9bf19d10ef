import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { SimpleRoleModel } from 'com/game/simplerole/model/SimpleRoleModel';
import * as wire from 'com/zkProtocol/globalChampionship';

export class GlobalChampionShipProtocol extends BaseProtocol {
  reqPk(targetPlayerId: long, targetPlat: string, targetServerId: number) {
    this.request(wire.CM_WorldCupGamePk, { targetPlat, targetPlayerId, targetServerId });
  }
  reqLook(targetPlayerId: long, targetPlat: string, targetServerId: number) {
    SimpleRoleModel.ins.needOpenST = false;
    this.request(wire.CM_WorldCupGamePlayerInfo, { targetPlat, targetServerId, targetPlayerId });
  }
  /** The answer holds the rankings of all groups. */
  reqGroupRankInfo(_groupId: number) {
    this.request(wire.CM_WorldCupGameReqRank);
  }
  reqGroupPkReport(groupId: number, pkIndex: number) {
    this.request(wire.CM_WorldCupGameReqReport, { groupId, pkIndex });
  }
  lookupGroupInfo(playerId: long) {
    this.request(wire.CM_WorldCupFindPlayer, { playerId });
  }
}
