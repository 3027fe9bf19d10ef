import { Browser } from 'engine';
import { App } from '../App';
import { GameLogin } from '../GameLogin';
import { Global } from '../Global';
import { miniBridge } from '../hosts';
import { LangControl } from '../LangControl';
import { hasOwnAgreements, isServerOpen } from '../login/newUser';
import { storedServerSwitch } from '../login/serverSwitch';
import { Params } from '../Params';
import { PlatformConch } from '../PlatformConch';
import { PlatformDebug } from '../PlatformDebug';
import { PlatformMiniBase } from '../PlatformMiniBase';
import { page } from '../page';
import { QueueLoader, type QueueStep } from '../QueueLoader';
import type { ServerVO } from '../server/ServerVO';

/** The road from the open page to the login panel. */
export function startLogin() {
  loginLogPrint('1 startLogin');
  App.USE_LOGIN = App.USE_ALL = Date.now();
  if (Params.Language === 'zh') App.useHttps = true;
  if (Browser.native && !Global.published) App.useHttps = false;
  if (Params.isDebugMode) Params.isTest = true;
  page.loginDataFromHX = [];
  App.openCmd();
  App.send('10001');
  const queue = new QueueLoader();
  queue.setFinishHandle(App.finishLogin);
  for (const step of loginSteps()) queue.add(step);
  queue.begin();
}

/** Prepare the host's login, log in, find the server. */
function loginSteps(): QueueStep[] {
  if (Params.isDebugMode) {
    const host = PlatformDebug.ins;
    return [
      (next) => host.queueSdkInit(next),
      (next) => host.queueSdkLogin(next),
      (next) => host.queueImportServer(next),
    ];
  }
  const host = hostWithLogin();
  if (!host) throw new Error(LangControl.getI18(20003));
  return [(next) => host.queueSdkInit(next), (next) => host.queueSdkLogin(next), App.importServer];
}

function hostWithLogin() {
  if (Browser.native) return PlatformConch.ins;
  return Browser.isMiniBase ? PlatformMiniBase.inst : miniBridge();
}

export function finishLogin() {
  loginLogPrint('2 finishLogin');
  PlatformMiniBase.dataReport({
    pid: Params.PID,
    gid: Params.gid,
    uid: Params.userAccount,
    openid: App.openid,
    event_name: 'enter_game',
  });
  // On a closed server nothing goes on by itself: the player can read why and pick another one.
  const goesOn = App.isNewUser && isServerOpen();
  GameLogin.ins.m_loginPanel?.setState(goesOn ? 'State_loading' : 'State_enter');
  App.tryEnterGame();
  App.USE_LOGIN2 = Date.now() - App.USE_LOGIN2;
}

/** Enters the game, through the intro for a new player; a returning one has to press Enter. */
export function tryEnterGame(byClick = false) {
  loginLogPrint('3 tryEnterGame');
  if (App.isEntering || !isServerOpen()) return;
  if (!Params.isDebugMode && !App.importServerData && !App.selectedServer) return;
  const isNew = App.isNewUser || (byClick && App.isNewUser2);
  const hasSwitched = storedServerSwitch() !== null;
  if (!isNew && !hasSwitched && !(byClick && App.CanEnter)) return;
  App.isEntering = true;
  GameLogin.ins.closeServerChoice();
  if (isNew) {
    loginLogPrint('3.1 showComic');
    App.isComicOver = false;
    GameLogin.ins.showComic(App.ComicOver, App.startEnterGame);
  } else {
    loginLogPrint(hasSwitched ? '3.2 select_server' : '3.3 click');
    App.startEnterGame();
  }
}

/** The martial soul is chosen. */
export function ComicOver() {
  App.isComicOver = true;
  page.com?.Game?.gameCaller?.preloadGameFinish();
}

/** Makes it the server that the player will enter. */
export function setSelectServer(server: ServerVO) {
  App.selectedServer = server;
  // For a new player both begin with the choice of his hero.
  if (!App.isNewUser) {
    miniBridge()?.preloadSubpack2();
    miniBridge()?.loadFont();
  }
  GameLogin.ins.updateServerName();
}

export function setSelectServerAndShowEnter(server: ServerVO) {
  App.setSelectServer(server);
  if (App.isNewUser) return;
  if (!storedServerSwitch() && !hasOwnAgreements()) GameLogin.ins.showNotice();
}

/** A console line for a stage of the start. */
export function loginLogPrint(text: string) {
  console.log(`login log : ${text}`);
}
