import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { MapControl } from 'com/game/map/control/MapControl';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import { CM_CEnter, CM_CMove, CM_CQuit } from 'com/zkProtocol/maphandle';
import { CM_Heartbeat, CM_LoginLoadMapFinish } from 'com/zkProtocol/player';
import { CM_ChangeMap } from 'com/zkProtocol/world';

/** Entering, leaving and walking on maps. */
export class MapProtocol extends BaseProtocol {
  /** How much faster than the server's the client's reported time runs; for tests. */
  static doubleTime = 0;

  /** One for all beats. */
  private readonly beat = new CM_Heartbeat();
  private firstBeat = Number.NaN;

  enterMap() {
    this.request(CM_LoginLoadMapFinish);
  }
  quipMap() {
    this.request(CM_CQuit, { mapId: MapControl.ins.curMapCfg.id });
  }
  switchServerMap(mapId: number) {
    console.log(`请求进入地图：${mapId}`);
    this.ReqCM_ChangeMap(mapId);
  }
  ReqCM_ChangeMap(mapId: number) {
    this.request(CM_ChangeMap, { mapId });
  }
  switchGameMap(mapId: number, gameType: number) {
    this.request(CM_CEnter, { gameType, mapId, plat: UserObj.ins.serverName });
  }

  heartbeat() {
    const now = ToolKit.getServerTimeMS();
    this.firstBeat ||= now;
    this.beat.clientTime = String(now + (now - this.firstBeat) * MapProtocol.doubleTime || 0);
    this.send(this.beat);
  }

  reqMapMove(currentX: number, currentY: number, targetX: number, targetY: number) {
    this.request(CM_CMove, { currentX, currentY, targetX, targetY });
  }
  reqGameTypeMapMove(currentX: number, currentY: number, targetX: number, targetY: number) {
    this.reqMapMove(currentX, currentY, targetX, targetY);
  }
}
