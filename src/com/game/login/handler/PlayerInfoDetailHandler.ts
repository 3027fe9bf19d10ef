/*
 * Carries one login from the server's player message to a running game. The message first fills
 * the account and the models, then host, SDK and shell are told who plays, and last the game is
 * entered and the device reported. The order matters, because the reports read the player back
 * from UserObj instead of the message. Everything but the first-entry report is repeated at each
 * login.
 */
import { App, forgetServerSwitch } from 'app';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { backKeyController } from 'com/f1/ui/backKey';
import { Game } from 'com/Game';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { GameControl } from 'com/game/GameControl';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { end } from 'com/stages';
import { ToolKit } from 'com/utils/ToolKit';
import type { SM_LoginPlayerDetailInfo } from 'com/zkProtocol/player';
import { Browser, guard, Stage, stage } from 'engine';
import { reportDevice } from './deviceReport';
import { reportFirstEntry, reportToShell } from './entryReports';
import { countServerDays } from './serverDays';

const firstSkin = 3;
const fullFrameRate = 60;
/** How long the full rate lasts after the last touch. */
const fullRateMs = 30_000;

/** Turns logging in into playing, at every login. */
export class PlayerInfoDetailHandler extends BaseHandler<SM_LoginPlayerDetailInfo> {
  override action() {
    const { message } = this;
    VMCView.hasRoleData = true;
    this.fillAccount();
    GameControl.ins.initPlayer(message);
    PlayerModel.ins.setDezar(message.dezarType);
    // A skin of 0, or none, falls back to skin 3.
    DisguiseControl.ins.model.setCurId(message.currSkin || firstSkin);
    // The flag is static and turns true at the first login, before the report starts, so a later
    // login on the same page skips it even if the report failed. The report needs the id and level
    // in playerInfo, which fillAccount does not set, so it has to stay behind initPlayer.
    if (!UserObj.isFirst) {
      UserObj.isFirst = true;
      reportFirstEntry();
    }
    BagModel.ins.GetNormalBag().InitData(message.itemInfos);
    guard(() => backKeyController()?.registerKeyBoard?.());
    ChatModel.clearAllChannelMsgList();
    countServerDays(message.openServerTime);
    TimeLimit.loginTime = ToolKit.getServerTimeMS();
    LoginControl.ins.reconnectSign = message.reconnectSign;
    SystemSettingModel.ins.InitSetting();
    reportToShell();
    App.send('10034');
    end('USE_PROTOCO');
    GameControl.ins.enterInitGame();
    setFrameRate();
    // Holds only while the login's loading is still showing; a login without it skips this.
    if (Game.gameCaller?.isLoginLoading) Game.gameCaller.proloadSceneFinish();
    this.cmDeviceInfo();
    // LoginFailHandler makes the same call, so a server switch is forgotten whether the login
    // succeeds or is refused.
    forgetServerSwitch();
  }

  private fillAccount() {
    const { message } = this;
    const user = UserObj.ins;
    user.createAccountTime = message.createAccountTime;
    user.serverName = message.serverName;
    user.orgServerName = message.orgServerName;
    user.serverId = message.serverId;
    user.orgServerId = message.orgServerId;
    user.mergeStatus = message.mergeStatus;
    user.headUrl = message.headUrl;
    user.countId = message.account;
    // A message without details leaves job 0 instead of throwing.
    user.jobId = message.detailInfo?.job ?? 0;
    user.accRechargeGold = message.accRechargeGold.toNumber();
  }

  cmDeviceInfo() {
    reportDevice();
  }
}

/**
 * The native runtime is asked for 60 frames and the stage is left alone; other hosts get the
 * stage's own mode and the 30 seconds.
 */
function setFrameRate() {
  if (Browser.native) {
    guard(() => Browser.native?.setFrameRate?.(fullFrameRate));
    return;
  }
  stage.frameRate = 'fast';
  Stage.FRAME_MOUSE_THREDHOLD = fullRateMs;
}
