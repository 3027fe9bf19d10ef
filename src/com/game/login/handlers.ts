/*
 * Answers the server's messages about login, reconnecting and the server's clock, one handler for
 * each message. The account's player is selected or created first, and a successful login then
 * starts loading the field. LoginControl is the shared state: handlers leave the reconnect key and
 * the failure code there. After a lost link, the success handler brings features that were waiting
 * for answers back to a known state, while the fail handler marks the client as needing a fresh
 * start.
 */
import { App, forgetServerSwitch, Params } from 'app';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { Game } from 'com/Game';
import { CreateRoleControl } from 'com/game/createRole/control/CreateRoleControl';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { countServerDays } from 'com/game/login/handler/serverDays';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MainSceneModel } from 'com/game/mainTop/model/MainSceneModel';
import { MainRoleHandler } from 'com/game/mainTop/view/mainRole/MainRoleHandler';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { RuneControl } from 'com/game/rune/control/RuneControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { Lan } from 'com/lan/Lan';
import type {
  SM_LoginFail,
  SM_LoginPlayerInfoList,
  SM_LoginSuccess,
  SM_ReconnectFail,
  SM_RefreshPush,
  SM_SystemTime,
  SM_UpdateOpenServerTime,
  SM_UpdateReconnectKey,
} from 'com/zkProtocol/player';

/** Refused because the client has to start anew at once. */
const restartNow = 19;
const firstJob = 1001;
const firstSex = 1;

/** An account without a player gets one unasked. */
export class LoginHandler extends BaseHandler<SM_LoginPlayerInfoList> {
  override action() {
    const { loginPlayerInfo } = this.message;
    // A new account needs no screen for creation: it gets a random name with job 1001 and sex 1.
    if (loginPlayerInfo) LoginProtocol.ins.selectPlayer(loginPlayerInfo.playerId);
    else CreateRoleControl.ins.reqCreateRole(Params.getRandomName(true), firstJob, firstSex);
  }
}

/**
 * The map id is stored before the field is loaded, so that the player's data already names the new
 * map when loading starts.
 */
export class LoginSuccHandler extends BaseHandler<SM_LoginSuccess> {
  override action() {
    UserObj.ins.playerInfo.mapId = this.message.mapId;
    RuneControl.ins.isCall = true;
    LoginControl.ins.onLogin();
    App.send('10018');
    Game.gameCaller?.loadField();
  }
}

/** The player is told when the server closes the link. */
export class LoginFailHandler extends BaseHandler<SM_LoginFail> {
  override action() {
    const { code } = this.message;
    console.error(`login refused: ${code}`);
    App.send('10019');
    // The code is only kept here; no text is shown at this point.
    LoginControl.ins.connectFailCode = code;
    forgetServerSwitch();
  }
}

export class ResHeartBeatHandler extends BaseHandler<SM_SystemTime> {
  override action() {
    LoginControl.ins.resHeartBeat(this.message);
  }
}

export class SM_UpdateReconnectKeyHandler extends BaseHandler<SM_UpdateReconnectKey> {
  override action() {
    // Replaces the key that came with the player's details, so the latest one received counts.
    LoginControl.ins.reconnectSign = this.message.reconnectSign;
  }
}

export class SM_ReconnectSuccessHandler extends BaseHandler {
  override action() {
    const boxes = TreasureBoxControl.ins;
    // Read before the stop, because the restart further down depends on the state from before it.
    const wasOpening = boxes.isAutoOpen;
    boxes.stopAutoOpenBox(false);
    // The answers that the player's character and the rune box wait for may be lost with the old link.
    MainTopControl.ins.chageMainRoleState(MainRoleHandler.state_idle);
    RuneControl.ins.isCall = true;
    LoginControl.ins.onReconnect();
    PlayerControl.ins.onReconnect();
    // Asks for the background again only if the main box exists and its role list has not arrived.
    if (MainTopControl.ins.mainTopBox && !MainSceneModel.ins.roleList) MainTopControl.ins.protocol.cmLoadBackground();
    if (wasOpening) boxes.startAutoOpenBox();
    const bosses = ForestBossControl.ins;
    // Being on the way into a dungeon counts like being inside. The exit comes before the refresh
    // of an open boss window, and both can happen in one reconnect.
    if (bosses.curDungeon || bosses.isEntering) bosses.exitMap();
    if (bosses.isMainOpen()) bosses.reconnect();
  }
}

export class SM_ReconnectFailHandler extends BaseHandler<SM_ReconnectFail> {
  override action() {
    const { errorCode } = this.message;
    console.error(`reconnect refused: ${errorCode}`);
    LoginControl.ins.connectFailCode = errorCode;
    LoginControl.ins.needFresh = true;
    // Every refusal stores its code and sets needFresh, but only 19 gives up immediately with a
    // text. Code 9, for example, returns here with just the two marks set.
    if (errorCode !== restartNow) return;
    LoginControl.ins.giveUp(Lan.getLan(11786));
  }
}

export class SM_RefreshPushHandler extends BaseHandler<SM_RefreshPush> {
  override action() {
    const { content, force } = this.message;
    // The notice is shown in both cases; the refresh waits for the dialog's callback and happens
    // only for a forced push.
    App.alert2(content, () => {
      if (force) App.refresh();
    });
  }
}

export class SM_UpdateOpenServerTime_Handler extends BaseHandler<SM_UpdateOpenServerTime> {
  override action() {
    // Uses the same count as the login, so a changed opening time moves day one to the midnight
    // before the new opening.
    countServerDays(this.message.openServerTime);
  }
}
