import type { SPINERESOURCE } from 'ResourceSystem/csv';
import type { long } from 'com/common/connect/utils/long';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { UserObj } from 'com/game/model/UserObj';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import { EventDispatcher } from 'engine';

/** Somebody in the room of a field boss, or the boss itself. */
export class BossPlayerVO extends EventDispatcher {
  playerId: long | null = null;
  account = '';
  nickname = '';
  battleScore: long | null = null;
  showVO: NeutralBossPlayerVO['showVO'] = null;
  hpPercent = 0;
  totalDamage: long | null = null;
  fullTired = false;
  allianceId = 0;
  allianceName = '';
  skinCfg: SPINERESOURCE | null = null;
  /** 0 for a player. */
  bossId = 0;
  serverId = 0;
  serverName = '';
  posX = 0;
  posY = 0;

  get isMine(): boolean {
    return UserObj.ins.checkIsMyPlayer(this.playerId);
  }

  /** False only where both are in alliances, and in different ones. */
  get isMineAlliance(): boolean {
    const { hasAlliance, allianceId } = AllianceModel.ins;
    return this.isMine || this.allianceId === 0 || !hasAlliance || this.allianceId === allianceId;
  }
  /** Screens may assign it, but the answer always comes from the ids. */
  set isMineAlliance(_isFriend: boolean) {}
}
