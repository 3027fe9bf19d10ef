import { LocalStorage } from 'engine';
import { App } from './App';
import { EngineSetup } from './EngineSetup';
import { LangControl } from './LangControl';
import { ZkLoginInputNameUI } from './layouts/ZkLoginInputNameUI';
import { pageAddress } from './page';

/** Begins the account name that opens the server fields; hour and minute follow. */
const CODE_PREFIX = 'sv';

/** The developers' account form. On their pages it can name a server as well. */
export class ZkLoginInputName extends ZkLoginInputNameUI {
  declare strUsername: string;
  declare strPassword: string;
  declare onOk: ((account: string, password: string) => void) | null;

  protected override $initFields() {
    super.$initFields();
    this.strUsername = '';
    this.strPassword = '';
    this.onOk = null;
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/zk_login.json')];
  }

  protected override needAutoResize(): boolean {
    return true;
  }

  /** The server fields are shown. */
  get m_showServer(): boolean {
    return this.boxServer.visible;
  }

  protected override onFirstOpen() {
    this.isnewuserTxt.text = '0';
    this.btnOk.on('click', this, this.confirm);
    this.username.on('enter', this, this.confirm);
  }

  protected override onOpen() {
    this.username.text = this.strUsername;
    this.password.text = this.strPassword;
  }

  private confirm() {
    if (this.TryCustomServerInput()) {
      this.username.text = this.strUsername;
      return;
    }
    if (this.m_showServer) this.takeServer();
    this.close();
    App.USE_ALL = Date.now();
    App.CanOpenSer = true;
    App.isSelectNewSer = ['1', '2'].includes(this.isnewuserTxt.text);
    this.onOk?.(this.username.text, this.password.text);
  }

  /** Opens the server fields when the page or the account typed asks for them. */
  TryCustomServerInput(): boolean {
    const isDeveloperPage = /appindex(?!\.html)/.test(pageAddress());
    const now = new Date();
    const isAskedFor = this.username.text === `${CODE_PREFIX}${now.getHours()}${now.getMinutes()}`;
    if (!isDeveloperPage || this.m_showServer || !(isAskedFor || EngineSetup.isTrunk)) return false;
    this.boxServer.visible = true;
    for (const [key, field, name] of this.serverFields) field.text = LocalStorage.getItem(key) || name;
    return true;
  }

  private get serverFields() {
    return [
      ['ipInput', this.m_ipInput, 'ip'],
      ['portInput', this.m_portInput, 'port'],
      ['serverIdInput', this.m_serverIdInput, 'serverId'],
      ['nameIdInput', this.m_nameIdInput, 'name'],
    ] as const;
  }

  /** Keeps the typed server for the next time and has the start use it. */
  private takeServer() {
    for (const [key, field] of this.serverFields) LocalStorage.setItem(key, field.text);
    App.CUSTOM_SERVER_USED = true;
    App.CUSTOM_SERVER_IP = this.m_ipInput.text;
    App.CUSTOM_SERVER_PORT = Number.parseInt(this.m_portInput.text, 10);
    App.CUSTOM_SERVER_ID = Number.parseInt(this.m_serverIdInput.text, 10);
    App.CUSTOM_SERVER_NAME = this.m_nameIdInput.text;
  }
}
