/*
 * Runs the start on a developer page as a chain of steps, each calling next when it is done. The
 * login step must come before the server data step, which reads the stored account name and the
 * password kept on the instance. The server data step also needs a selected server, and gathers
 * everything into App.loginDetailData.
 */
import { Browser, EventDispatcher, LocalStorage, single } from 'engine';
import { App } from './App';
import { GameLogin } from './GameLogin';
import { Params } from './Params';
import { page } from './page';
import { ServerVO } from './server/ServerVO';
import { settings } from './settings';

const ACCOUNT_KEY = 'ZkLoginInputName_username';
const PASSWORD_KEY = 'ZkLoginInputName_password';
const LETTERS = 'abcdefghijklmnopqrstuvwxyz0123456789';

/** The developer pages' steps of the start: an account form, the page's own servers and a sign that the page makes. */
export class PlatformDebug extends EventDispatcher {
  static get ins(): PlatformDebug {
    return single(PlatformDebug);
  }

  /**
   * Lives in memory only, so the form's password is empty again after a page reload.
   */
  private password = '';

  queueSdkInit(next: () => void) {
    Params.sdkInit = true;
    Params.initSystemLanguage();
    GameLogin.ins.openLoginPanel();
    // Turns a start time into a duration: started at 1000 and now 1250 gives 250. A second run
    // would spoil the value.
    App.USE_LOGIN = Date.now() - App.USE_LOGIN;
    next();
  }

  queueSdkLogin(next: () => void) {
    const start = Date.now();
    // Earlier versions kept the password here in the clear.
    LocalStorage.removeItem(PASSWORD_KEY);
    // A random name is only a suggestion; it is stored once the form is answered.
    const account = LocalStorage.getItem(ACCOUNT_KEY) || randomAccount();
    GameLogin.ins.showInput(account, this.password, (typedAccount, typedPassword) => {
      LocalStorage.setItem(ACCOUNT_KEY, typedAccount);
      this.password = typedPassword;
      App.token = App.sign = null;
      Params.gid = Params.PID = '';
      App.serverid = 1;
      next();
    });
    App.USE_LOGIN1 = Date.now() - start;
  }

  /** Selects the first server of the page, or the one typed on the account form. */
  queueImportServer(next: () => void) {
    GameLogin.ins.setAppVersionCode();
    App.USE_LOGIN2 = Date.now();
    // An empty object stands in when the page lists no server.
    const server = ServerVO.GenerateFromServerData(page.tempServer?.servers[0] ?? {});
    // Overwrites the address fields only; the rest stays as generated from the first server.
    if (App.CUSTOM_SERVER_USED) {
      server.ip = null;
      server.domain = App.CUSTOM_SERVER_IP;
      server.port = App.CUSTOM_SERVER_PORT;
      server.serverId = Number(App.CUSTOM_SERVER_ID);
      server.name = App.CUSTOM_SERVER_NAME;
    }
    App.setSelectServerAndShowEnter(server);
    next();
  }

  queueServerData(next: () => void) {
    App.loginLogPrint('4.1 queueServerData');
    const { domain, port, serverId } = App.selectedServer as ServerVO;
    const username = LocalStorage.getItem(ACCOUNT_KEY) ?? '';
    const [gid, PID] = ['local', 'Morvik'];
    const details = {
      cdn: '',
      verjs: settings.versionFile,
      username,
      ip: domain,
      port,
      op: 'Morvik',
      referer: 'Morvik',
    };
    Object.assign(Params, { gid, PID, IP: domain, PORT: port });
    // The start goes on from this callback alone, since time and sign arrive with it.
    page.HtmlGameLoader?.getSign(gid, PID, serverId, username, this.password, (time, sign) => {
      App.loginDetailData = { ...details, server: serverId, serverId, gid, PID, time, sign };
      if (!Browser.native) App.loadList[0].useRandom = true;
      GameLogin.ins.m_loginPanel?.setState('State_loading');
      App.USE_ENTER = Date.now() - App.USE_ENTER;
      next();
    });
  }
}

/**
 * Four picks from 36 characters, repeats allowed; a random 0.5 gives index 18, the letter s.
 */
function randomAccount(): string {
  return Array.from({ length: 4 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('');
}
