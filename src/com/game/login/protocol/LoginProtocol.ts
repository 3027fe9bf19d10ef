import { App, LangControl } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import { CM_PhoneMsg } from 'com/zkProtocol/chat';
import {
  CM_CutIn,
  CM_CutOut,
  CM_FirstLoginRefresh,
  CM_Heartbeat,
  CM_Login,
  CM_LoginCreatePlayer,
  CM_LoginLoadMapFinish,
  CM_LoginSelectPlayer,
  CM_Reconnect,
} from 'com/zkProtocol/player';
import { single } from 'engine';
import { loginFields, reconnectFields } from './credentials';
import * as hosts from './hosts';

/** Sends what the login and the life of the connection need. */
export class LoginProtocol extends BaseProtocol {
  static get ins() {
    return single(LoginProtocol);
  }

  isQQBrowser = hosts.isQQBrowser;
  isQQDaTing = hosts.isQQDaTing;
  isQQBSZhongDuan = hosts.isQQBSZhongDuan;
  isWanBaPlatform = hosts.isWanBaPlatform;
  isWanBaFromWeiXin = hosts.isWanBaFromWeiXin;
  isQZApp = hosts.isQZApp;

  /** One for all beats. */
  private readonly beat = new CM_Heartbeat();

  login(account: string) {
    App.send('10033');
    this.request(CM_Login, { ...loginFields(), account });
  }
  selectPlayer(playerId: long) {
    this.request(CM_LoginSelectPlayer, { playerId });
  }
  createRole(name: string, job: number, sex: number) {
    this.request(CM_LoginCreatePlayer, { name, job, sex });
  }
  /** The world stands; the server answers with the player's data. */
  enterMap() {
    this.request(CM_LoginLoadMapFinish);
  }
  cm_PhoneMsg(phoneModel: string, rewinavalue: string) {
    this.request(CM_PhoneMsg, { phoneModel, rewinavalue });
  }
  reqClickWelcome() {
    this.request(CM_FirstLoginRefresh);
  }
  /** The game server has no use for the push service's id. */
  sendClientIdToServer(clientId: string, packageName: string) {
    console.log(`sendClientIdToServer ${clientId} ${packageName}`);
  }

  heartbeat() {
    this.beat.clientTime = String(ToolKit.getServerTimeMS() || 0);
    this.send(this.beat);
  }
  cutOut() {
    this.request(CM_CutOut);
  }
  cutIn() {
    this.request(CM_CutIn);
  }

  /** Proves over a new link who plays here. Without the proof the client has to start anew. */
  ReqReconnect(doNotLogout = 0) {
    const { playerInfo } = UserObj.ins;
    const { reconnectSign, connectFailCode } = LoginControl.ins;
    if (!playerInfo?.personId || !playerInfo.mapId || reconnectSign === null) {
      LoginControl.ins.giveUp(LangControl.getI18(connectFailCode === 10 ? 20038 : 20028));
      return;
    }
    LoginControl.ins.isReconnet = true;
    const { personId: playerId, mapId } = playerInfo;
    this.request(CM_Reconnect, { ...reconnectFields(), playerId, mapId, reconnectSign, doNotLogout });
  }
}
