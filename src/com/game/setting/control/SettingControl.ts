/*
 * Opens the screens of the settings, stores picture quality and frame rate on the device, and
 * leads the player to another server. Until initSetting has run, the two switches hold their field
 * defaults and not the stored choice. A change of server has two stages: openSelectServerPanel
 * loads new data through a queue and opens the list, then panelSelectServer records the choice and
 * restarts the client. Two listeners from the constructor turn the red mark of the side bar reward
 * on and off.
 */
import { sortRows } from 'ResourceSystem/data/rows';
import {
  App,
  ConchSDK,
  keepServerSwitch,
  LangControl,
  miniBridge,
  Params,
  PlatformTT,
  QueueLoader,
  type ServerRecord,
  ServerVO,
  TrackParamsApp,
  ZkLoginPanel,
} from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { gameBus } from 'com/game/common/data/gameBus';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_DouYinSideReward } from 'com/zkProtocol/douyinside';
import { Browser, EventDispatcher, LocalStorage, single, stage } from 'engine';
import { isStrongHost, loginAtSdk } from './hosts';

const MARTIAL_SOULS = 30101;
const SIDEBAR_REWARD = 31308;
const [unknownServer, changingServer] = [1426800062, 13821];
const [userAgreement, privacyPolicy, ageNotice] = [141280066, 141280067, 141280085];

/** Opens the screens of the settings, and keeps the switches of this device. */
export class SettingControl extends EventDispatcher {
  static get ins() {
    return single(SettingControl);
  }

  readonly isHighQualityKey = 'SettingControl_isHighQuality1';
  readonly isHighFrameKey = 'SettingControl_isHighFrame1';
  isHighQuality = false;
  isHighFrame = true;
  /** The latest request for the choice of a server; null once that has opened. */
  private serverQueue: QueueLoader | null = null;

  constructor() {
    super();
    PlatformTT.ins.on('Scene_Info', this, this.onSceneInfo);
    gameBus.on('BUTTON_CLOSE', this, this.onFunctionClosed);
  }

  /** Takes picture quality and frame rate as the player has chosen them, else as his device allows. */
  initSetting() {
    // A stored '0' is a non-empty string, so it counts as a choice and wins over a strong device.
    // The setter writes the result back, so a value taken from the device is read as a stored
    // choice at the next start.
    const stored = LocalStorage.getItem(this.isHighQualityKey);
    this.setIsHighQuality(stored ? stored === '1' : isStrongHost());
    this.setIsHighFrame(LocalStorage.getItemBoolean(this.isHighFrameKey, true));
  }
  setIsHighQuality(isHigh: boolean) {
    this.isHighQuality = isHigh;
    LocalStorage.setItemBoolean(this.isHighQualityKey, isHigh);
    // Full resolution also needs a mini-game bridge. On a plain page the choice is stored and
    // isHighQuality follows it, but the stage stays at the lower resolution.
    stage.highResolution = isHigh && miniBridge() !== null;
  }
  setIsHighFrame(isHigh: boolean) {
    this.isHighFrame = isHigh;
    LocalStorage.setItemBoolean(this.isHighFrameKey, isHigh);
  }

  openSettingMainPanel() {
    open('sub.setting.view.SettingMainPanel');
  }
  openNoticePanel() {
    open('sub.setting.view.NoticePanel');
  }
  openLangPanel() {
    open('sub.setting.view.LoginSelectLang');
  }
  openChangeNamePanel() {
    open('sub.setting.view.ChangeNamePanel');
  }
  openCDkeyPanel() {
    open('sub.setting.view.CDkeyPanel');
  }
  OpenRemindPanel() {
    open('sub.setting.view.RemindPanel');
  }
  openGameCirclePanel() {
    open('sub.setting.view.GameCirclePanel');
  }
  openTTRewardPanel() {
    open('sub.setting.view.TTRewardPanel');
  }
  openOfficialAccountPanel() {
    open('sub.setting.view.OfficialAccountPanel');
  }
  openUserAgreementPanel() {
    // In the native app this and the privacy policy make the same SDK call; elsewhere each shows a
    // JSON file of its own.
    if (Browser.native) ConchSDK.showUAgreement();
    else openText(userAgreement, agreementPath('userProtocol'));
  }
  openPrivacyPolicyPanel() {
    if (Browser.native) ConchSDK.showUAgreement();
    else openText(privacyPolicy, agreementPath('privacyPolicy'));
  }
  openAgeTipsPanel() {
    openText(ageNotice, 'img/ageTips.json');
  }

  openSettingDezarPanel() {
    if (UIOperUtil.checkOpen(MARTIAL_SOULS, true)) open('sub.setting.view.SettingDezarPanel');
  }
  openSettingDezarPreviewPanel(ids: readonly number[], extra?: unknown) {
    // Both values travel in one array, because open spreads its further arguments: the screen gets
    // [ids, extra] as a single argument.
    open('sub.setting.view.SettingDezarPreviewPanel', [ids, extra]);
  }
  openSettingDezarPreviewPanel2(extra?: unknown) {
    const rows = sortRows(SettingCfgObj.ins.getPlayerExchangeCfg(), ({ sort }) => sort);
    this.openSettingDezarPreviewPanel(
      rows.map(({ id }) => id),
      extra,
    );
  }

  /** Logs in anew and asks for the present servers first. Several taps open one list, the first that comes. */
  openSelectServerPanel() {
    const bridge = miniBridge();
    const queue = new QueueLoader();
    this.serverQueue = queue;
    // Lets a step ask whether its request still matters. A later tap puts another queue into
    // serverQueue and an opened list clears it; both make this false for the older queue.
    const isAwaited = () => queue === this.serverQueue;
    // The order matters: the host's login comes first, then the renewed login, the roles and the
    // servers. A plain page has neither a bridge nor a native runtime and starts with the roles.
    if (bridge) queue.add((next) => bridge.sdkLogin(next));
    if (bridge || Browser.native) queue.add((next) => this.GetImportServerData(next, isAwaited));
    queue.add((next) => App.ReqRoleInfo(next, isAwaited));
    queue.add((next) => App.ReqServerList(App.QualityUser, next, isAwaited));
    queue.setFinishHandle(() => {
      // Asks whether some tap is still waiting, not whether this queue is the latest, so the first
      // queue to finish serves all. After taps A and B, A finishes, opens the list and clears the
      // field; B then finds null and opens nothing. With isAwaited here, A would be ignored and
      // the player would wait for B.
      if (this.serverQueue) open('sub.setting.view.SelectServerPanel');
      this.serverQueue = null;
    });
    queue.begin();
  }
  GetImportServerData(next: () => void, isAwaited?: () => boolean) {
    App.renewLogin(next, isAwaited);
  }
  /** Starts the client anew, on another server. */
  panelSelectServer(server: ServerRecord) {
    // The choice has to be recorded before one of the three branches below restarts the client.
    keepServerSwitch(server);
    App.selectedServer = ServerVO.GenerateFromServerData(server);
    if (Params.isDebugMode) App.enterInWeb();
    else if (miniBridge()) LoginControl.ins.refresh(Lan.getLan(changingServer));
    else {
      // The event is sent before the refresh, while the client is still running.
      TrackParamsApp.trackEvent('roleLogout');
      App.refresh();
    }
  }
  SDKLogin(next: () => void) {
    loginAtSdk(next);
  }

  /** From the launcher's list; a server that is not there is called by its number. */
  getServerNameByServerId(id: number): string {
    return App.GetServerInfo(id)?.name ?? Lan.getLan(unknownServer, [id]);
  }

  Send_DouYinSideReward() {
    LoginProtocol.ins.send(new CM_DouYinSideReward());
  }
  /** Coming from the host's side bar earns a reward. */
  private onSceneInfo() {
    // When red is false the mark is left as it is, not cleared; clearing happens when the function
    // closes.
    if (PlatformTT.ins.red) GameMenuControl.ins.setRed(SIDEBAR_REWARD, 1);
  }
  private onFunctionClosed(functionId: number) {
    if (functionId === SIDEBAR_REWARD) GameMenuControl.ins.setRed(SIDEBAR_REWARD, 0);
  }
}

function open(screen: string, ...args: unknown[]) {
  UIManager.ins.openModuleByName(screen, '', ...args);
}
function openText(title: number, jsonUrl: string) {
  const content = { title: Lan.getLan(title), jsonUrl };
  UIManager.ins.openModuleByName('sub.setting.view.UserAgreementPanel', 'setData', content);
}
/** Some channels have agreements of their own. */
function agreementPath(name: string): string {
  // A gid without an entry gets no suffix, so 'privacyPolicy' gives img/privacyPolicy.json; an
  // entry 'x' would give img/privacyPolicyx.json.
  return LangControl.getImgPath(`img/${name}${ZkLoginPanel.userProGIdDic[Params.gid] ?? ''}.json`);
}
