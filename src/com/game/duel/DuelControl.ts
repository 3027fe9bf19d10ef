import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { otherPlayerInfoProtocal } from 'com/game/otherPlayerInfo/protocal/otherPlayerInfoProtocal';
import type { DuelVO } from 'com/zkProtocol/duel';
import { single } from 'engine';
import { DuelModel } from './DuelModel';
import { DuelProtocol } from './DuelProtocol';

/** A friendly fight against another player. */
export class DuelControl {
  static get ins() {
    return single(DuelControl);
  }

  private readonly model = new DuelModel();
  private readonly protocol = new DuelProtocol();

  GetModel(): DuelModel {
    return this.model;
  }

  ReqDuel(playerId: long, serverId = 0) {
    this.protocol.ReqDuel(playerId, serverId);
  }
  OpenDuelResult() {
    UIManager.ins.openModuleByName('sub.fightResult.DuelFightResultPanel');
  }
  /** Asks for the opponent's details. */
  CheckDuelTarget({ isRobot, playerId, serverId }: DuelVO) {
    if (isRobot) otherPlayerInfoProtocal.ins.ReqRobotInfo(playerId, serverId);
    else otherPlayerInfoProtocal.ins.ReqPlayerInfo(playerId, serverId);
  }
}
