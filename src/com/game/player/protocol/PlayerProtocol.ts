/*
 * Sends the requests about the player himself: his name, picture, level and martial soul. The
 * methods only pack their arguments and pass them to the inherited `request`. Nothing changes
 * locally at this point; `handlers.ts` stores what the server sends back.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_SelectDeZar } from 'com/zkProtocol/dezar';
import { CM_LoadPlayer, CM_PlayerBreakLevel, CM_PlayerLevelup, CM_Rename } from 'com/zkProtocol/player';
import { CM_HeadAuditRecord, CM_UpdateHeadAndName } from 'com/zkProtocol/wxheadandname';

export class PlayerProtocol extends BaseProtocol {
  rename(playerId: long, name: string) {
    this.request(CM_Rename, { playerId, name });
  }
  reqLoadPlayer() {
    this.request(CM_LoadPlayer);
  }
  /**
   * `count` is passed on unchecked.
   */
  reqPlayerLevelup(count: number) {
    this.request(CM_PlayerLevelup, { count });
  }
  reqPlayerBreakLevel() {
    this.request(CM_PlayerBreakLevel);
  }
  /**
   * The arguments are matched by name, so their order in the message doesn't matter.
   */
  reqUpdateHeadAndName(nickName: string, headUrl: string) {
    this.request(CM_UpdateHeadAndName, { headUrl, nickName });
  }
  cmHeadAuditRecord(imgId: string, imgUrl: string, state: number) {
    this.request(CM_HeadAuditRecord, { imgId, imgUrl, state });
  }
  /** Asks for a martial soul; `SM_DeZarInfo` answers. */
  tocSelectDeZar(type: number) {
    this.request(CM_SelectDeZar, { type });
  }
}
