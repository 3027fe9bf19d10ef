import { Browser, stage, TextInput } from 'engine';
import { App } from '../App';
import { ConchSDK } from '../ConchSDK';
import { GameLogin } from '../GameLogin';
import { LangControl } from '../LangControl';
import { keepSwitchRecord } from '../login/switchRecord';
import { TrackParamsApp } from '../multiZone/TrackParamsApp';
import { Params } from '../Params';
import { PlatformConch } from '../PlatformConch';
import { page } from '../page';

const SCREENSHOT = 'halvexTemp.jpg';

/** Hears all that the shell may tell before it says which app this is. */
export function listenToShell() {
  ConchSDK.captureScreenListen(takeScreenshot);
  ConchSDK.pushSwitchAccount((_command, login) => {
    keepSwitchRecord(login);
    leaveAccount();
  });
  ConchSDK.logoutSwitchAccount(leaveAccount);
  ConchSDK.rightAgeImgUrl((_command, { url }) => {
    if (!url) return;
    App.rightAgeUrl = url;
    GameLogin.ins.updateLogo();
  });
  ConchSDK.androidRealHeight((_command, { realHeightSize, notchStatus }) => {
    if (realHeightSize) Object.assign(App, { androidRealHeight: realHeightSize, androidNotchStatus: notchStatus });
  });
  ConchSDK.sdkLoginClose((_command, { isClose }) => onLoginWindow(Boolean(isClose)));
  ConchSDK.pushBackToGameLogin(() => App.refresh());
  ConchSDK.pushShowExitDailog(() => ConchSDK.sdkcall('showExitDailog', {}, null));
  ConchSDK.pushPause(() => {
    // The keyboard would cover the game when the player comes back.
    if (Browser.isMobile && TextInput.editing) TextInput.editing.focus = false;
    show(false);
  });
  ConchSDK.pushResume(() => show(true));
}

/** Hears the rest, once the shell has said which app this is. */
export function listenToApp() {
  ConchSDK.pushGetuiClientId(takePushClient);
  ConchSDK.sendAppPlume((_command, { myImei }) => {
    App.appPlumeMyImei = myImei;
  });
  ConchSDK.gameOffline(() => {
    keepSwitchRecord(PlatformConch.ins.login);
    App.refresh();
  });
}

function takeScreenshot() {
  const { native } = Browser;
  native?.takeScreenshot((picture, width, height) => {
    ConchSDK.captureScreenFinish(native.savePicture(SCREENSHOT, picture, width, height));
  });
}

function leaveAccount() {
  TrackParamsApp.trackEvent('roleLogout');
  App.refresh();
}

/** Whoever closes the login window needs a button to open it again. */
function onLoginWindow(isClosed: boolean) {
  App.isSdkClosed = isClosed;
  if (isClosed && !App.sdkLogined) GameLogin.ins.m_loginPanel?.setState('State_enter');
}

/** Remembers the phone's id at the push service; the game hears of it when it is already there. */
function takePushClient(_command: string, answer: { clientid: string } | false) {
  if (!answer) return App.alert2(LangControl.getI18(40047));
  Params.clientid = answer.clientid;
  if (!Params.canSendClientid) return;
  page.com?.game?.login.protocol.LoginProtocol.ins.sendClientIdToServer(answer.clientid, Params.appPackageName ?? '');
}

function show(isVisible: boolean) {
  stage.pageVisible = isVisible;
  stage.event('visibilitychange');
}
