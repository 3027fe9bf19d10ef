/*
 * Sends the player's armour requests to the server. The methods return nothing and change no local
 * state; the model changes only when a server message is handled.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { long } from 'com/common/connect/utils/long';
import { CM_FightArmorOneKeyOperate, CM_FightArmorOperate, CM_ReqOtherFightArmorInfo } from 'com/zkProtocol/fightarmor';

export class FightArmorProtocol extends BaseProtocol {
  /** `objectId` names a piece in the bag, where the operation needs one. */
  ReqOperate(operateType: number, suitGroupId: number, holeId: number, objectId: long | 0 | null = 0) {
    // The message needs a long even where no piece is named, so both 0 and null become a long of
    // zero.
    const itemObjectId = objectId || long.fromNumber(0);
    this.request(CM_FightArmorOperate, { operateType, suitGroupId, holeId, itemObjectId });
  }
  ReqOnekeyOperate(oneKeyType: number, suitGroupId: number) {
    this.request(CM_FightArmorOneKeyOperate, { oneKeyType, suitGroupId });
  }
  reqOtherFightArmorInfo(playerId: long, serverId: number) {
    this.request(CM_ReqOtherFightArmorInfo, { playerId, serverId });
  }
}
