import { Browser, EventDispatcher, type HttpRequest, LocalStorage, Sprite, single, stage, timer } from 'engine';
import { App } from './App';
import { BasePanel, designSize } from './BasePanel';
import { ComicView } from './ComicView';
import { ConchSDK } from './ConchSDK';
import { CreateRoleSelectDezarView } from './CreateRoleSelectDezarView';
import { miniBridge } from './hosts';
import { LangControl } from './LangControl';
import { showAgreement } from './login/agreements';
import { Params } from './Params';
import { page, pageAddress } from './page';
import { QueueLoader } from './QueueLoader';
import { isOpenFoldable } from './shell/notch';
import { freeLauncherFiles } from './start/freeLauncher';
import { initLauncher } from './start/initLauncher';
import { introFiles, loadInTurn } from './start/preload';
import { ageNotice, foreignAgeNotice } from './texts/legal';
import { ZkGameClubPanel } from './ZkGameClubPanel';
import { ZkLoginInputName } from './ZkLoginInputName';
import { ZkLoginMessageBox } from './ZkLoginMessageBox';
import { ZkLoginPanel } from './ZkLoginPanel';
import { ZkNoticePanel } from './ZkNoticePanel';
import { ZkOfficialWechatPanel } from './ZkOfficialWechatPanel';
import { ZkSearchServerPanel } from './ZkSearchServerPanel';
import { ZkSelectServerPanel } from './ZkSelectServerPanel';

/** Frames that a resized window gets to settle. */
const RESIZE_FRAMES = 8;
/** Guide servers, from and to, whose new players see the comic. */
const COMIC_SERVERS = [
  [90001, 90003],
  [10005, 10010],
];

/** A tap on the server field asks again when the last request is this old. */
const ASK_AGAIN_MS = 30_000;

/** Text id. */
const AGE_TITLE = 40024;

/** The launcher's root: owns its panels and opens them. Raises "select_dezar" with the martial soul on show. */
export class GameLogin extends EventDispatcher {
  static readonly s_width = designSize.width;
  static readonly s_height = designSize.height;
  static readonly s_minWidth = designSize.minWidth;
  /** A background of the page around the launcher, taken away at the end. */
  static BgImg: Sprite | null = null;
  /** The agreements come over https when the page did. */
  static useHttps = pageAddress().startsWith('https:');
  /** Fetch the user agreement and the privacy policy. */
  static _httpRequest: HttpRequest | null = null;
  static _httpRequest2: HttpRequest | null = null;

  /** How far the start has come at its milestones, in percent. */
  static readonly P_INIT_SDK = 2;
  static readonly P_INIT_SDK_OVER = 15;
  static readonly P_IMPORT_SERVER = 16;
  static readonly P_IMPORT_SERVER_OVER = 20;
  static readonly P_LOGIN_CHECK = 21;
  static readonly P_LOGIN_CHECK_OVER = 29;
  static readonly P_VERJS = 30;
  static readonly P_VERJS_OVER = 35;
  static readonly P_FILEXML = 36;
  static readonly P_FILEXML_OVER = 45;
  static readonly P_CFG = 46;
  static readonly P_CFG_OVER = 90;
  static readonly P_RES = 100;
  static readonly P_RES_OVER = 100;

  static get ins(): GameLogin {
    return single(GameLogin);
  }

  /** The panels, each made when it is first needed. The game tests the first to know whether the launcher is still up. */
  m_loginPanel: ZkLoginPanel | null = null;
  m_inputNamePanel: ZkLoginInputName | null = null;
  m_selectServerPanel: ZkSelectServerPanel | null = null;
  searchServerPanel: ZkSearchServerPanel | null = null;
  /** Shows notices, the age notice and the agreements. */
  m_noticePanel: ZkNoticePanel | null = null;
  m_messageBoxPanel: ZkLoginMessageBox | null = null;
  m_officialWechatPanel: ZkOfficialWechatPanel | null = null;
  m_gameClubPanel: ZkGameClubPanel | null = null;
  comicView: ComicView | null = null;
  selectDezarView: CreateRoleSelectDezarView | null = null;

  /** Starts entering the game; runs when the martial souls are shown. */
  _startHd: (() => void) | null = null;
  /** The martial soul chosen in the intro; null once the game has passed it on. */
  dezarId: number | null = 0;
  /** When a server panel asked for roles and servers; 0 once they are there. */
  private serversAskedAt = 0;

  /** What the panels are shown on, until the game takes over. */
  get m_loginRoot(): Sprite | null {
    return BasePanel.root;
  }
  set m_loginRoot(root: Sprite | null) {
    BasePanel.root = root;
  }

  /** Starts the launcher. */
  init(background: Sprite | null = null) {
    initLauncher(background);
  }

  initLoginRoot() {
    const root = new Sprite();
    root.setSize(designSize.width, designSize.height);
    this.m_loginRoot = stage.addChild(root);
    const fitSoon = () => timer.frameOnce(RESIZE_FRAMES, this, this.resizeCompleteHandler);
    if (Browser.native) globalThis.addEventListener('resize', fitSoon);
    else globalThis.onresize = fitSoon;
    page.refresh = () => globalThis.location.reload();
    this.resizeCompleteHandler();
    stage.on('resize', this, this.resizeCompleteHandler);
  }

  /** Fits the root to the height of the screen; its width tells the panels how much of them can be seen. */
  resizeCompleteHandler() {
    const root = this.m_loginRoot;
    if (!root) return;
    const { width, height } = stage.scaleMode === 'noscale' ? Browser : stage;
    const scale = height / designSize.height;
    root.scale(scale, scale);
    root.pos((width - designSize.width * scale) / 2, 0);
    root.setSize(Math.min(width / scale, designSize.width), designSize.height);
    for (const panel of this.panels) panel.resize();
  }

  setTop() {
    const root = this.m_loginRoot;
    if (root?.parent) root.parent.setChildIndex(root, root.parent.childCount - 1);
  }

  /** Opened foldables are turned as the launcher wants them. */
  deviceInfo2Set() {
    if (!Browser.native) return;
    console.log(`---phonemodel: ${Params.phoneModel}`);
    if (isOpenFoldable(0.83)) Browser.native.setOrientation(0);
  }

  /** The panels that can be seen. */
  get openPanels(): BasePanel[] {
    return this.panels.filter(({ visible }) => visible);
  }

  private get panels(): BasePanel[] {
    const root = this.m_loginRoot;
    const children = Array.from({ length: root?.childCount ?? 0 }, (_, i) => root?.getChildAt(i));
    return children.filter((child) => child instanceof BasePanel);
  }

  setAppVersionCode() {
    this.m_loginPanel?.updateVerCodeInfo();
  }
  /** Shows how far the start has come, in percent, and what it does. */
  setLoading(progress: number, text?: string) {
    this.m_loginPanel?.setLoading(progress, text);
  }
  startFateTween() {
    this.m_loginPanel?.startFateTween();
  }
  updateLogo() {
    this.m_loginPanel?.updateLogo();
  }
  updateFont() {
    this.m_loginPanel?.updateFont();
  }
  updateServerName() {
    this.m_loginPanel?.updateServerName();
  }
  langChangeHandler() {
    this.m_loginPanel?.refreshImgAndLab();
  }

  openLoginPanel() {
    if (!this.m_loginRoot) {
      console.error('外网这里报空，不知道原因');
      App.refresh('openLoginPanel err');
      return;
    }
    this.m_loginPanel = new ZkLoginPanel();
    this.m_loginPanel.setState('State_None');
    this.show(this.m_loginPanel);
  }

  /** The developers' account form. */
  showInput(account: string, password: string, onOk: (account: string, password: string) => void) {
    if (!this.m_loginRoot) return;
    this.m_inputNamePanel ??= new ZkLoginInputName();
    const form = this.m_inputNamePanel;
    form.strUsername = account;
    form.strPassword = password;
    form.onOk = onOk;
    this.show(form);
  }

  showSelectServer() {
    this.openWithServers(App.QualityUser, () => {
      this.m_selectServerPanel ??= new ZkSelectServerPanel();
      return this.m_selectServerPanel;
    });
  }

  ShowSearchServer() {
    this.openWithServers(-1, () => {
      this.searchServerPanel ??= new ZkSearchServerPanel();
      return this.searchServerPanel;
    });
  }

  /** Asks for roles and servers first, so that the panel shows the present ones. */
  private openWithServers(qualityUser: number, panel: () => BasePanel) {
    const isOpening = this.m_selectServerPanel?.visible || this.searchServerPanel?.visible;
    const askedAt = Browser.now();
    if (!App.CanOpenSer || !this.canChooseServer || isOpening || askedAt - this.serversAskedAt < ASK_AGAIN_MS) return;
    this.serversAskedAt = askedAt;
    const isAwaited = () => this.canChooseServer && this.serversAskedAt === askedAt;
    const queue = new QueueLoader();
    queue.add((done) => App.ReqRoleInfo(done, isAwaited));
    queue.add((done) => App.ReqServerList(qualityUser, done, isAwaited));
    queue.setFinishHandle(() => {
      if (!isAwaited()) return;
      this.serversAskedAt = 0;
      this.show(panel());
    });
    queue.begin();
  }

  private get canChooseServer(): boolean {
    return !App.isEntering && this.m_loginRoot !== null;
  }

  /** The player enters the server that he has. A panel may still wait for its pictures. */
  closeServerChoice() {
    this.m_selectServerPanel?.close();
    this.searchServerPanel?.close();
  }

  showNotice() {
    if (Params.isDebugMode || Params.isAuditing || !this.m_loginRoot) return;
    App.CanEnter = false;
    this.m_noticePanel ??= new ZkNoticePanel();
    const panel = this.m_noticePanel;
    panel.setData(LangControl.getI18(30078), null);
    if (panel.isOpen) panel.showNotice();
    else panel.once('EVENT_OPEN', panel, panel.showNotice);
    this.show(panel);
  }

  /** Lays the notice out again, after a font has arrived. */
  updateNotice() {
    this.m_noticePanel?.update();
    this.updateFont();
  }

  /** Shows a long text in the notice panel, in place of what it may show already. */
  showText(title: string, text: string) {
    if (!this.m_loginRoot) return;
    this.m_noticePanel ??= new ZkNoticePanel();
    const panel = this.m_noticePanel;
    panel.setData(title, text);
    if (panel.isOpen) panel.setContent(text);
    this.show(panel);
  }

  ShowOfficialWechat() {
    if (Params.isAuditing || !this.m_loginRoot) return;
    App.CanEnter = false;
    this.m_officialWechatPanel ??= new ZkOfficialWechatPanel();
    this.show(this.m_officialWechatPanel);
  }

  ShowGameClub() {
    if (Params.isAuditing || !this.m_loginRoot) return;
    App.CanEnter = false;
    this.m_gameClubPanel ??= new ZkGameClubPanel();
    this.show(this.m_gameClubPanel);
  }

  showAge() {
    if (Browser.native) ConchSDK.showRightAge();
    else if (!Params.isAuditing) {
      this.showText(LangControl.getI18(AGE_TITLE), Params.Language.startsWith('zh') ? ageNotice : foreignAgeNotice);
    }
  }

  showPrivacyPolicy() {
    showAgreement('privacyPolicy');
  }
  showUserPro() {
    showAgreement('userProtocol');
  }

  showMessageBox(
    content: string,
    title?: string | null,
    onOk?: (() => void) | null,
    okText?: string | null,
    onCancel?: (() => void) | null,
    cancelText?: string | null,
    showClose = true,
    needScroll = false,
  ) {
    if (!this.m_loginRoot) return;
    this.m_messageBoxPanel ??= new ZkLoginMessageBox();
    const box = this.m_loginRoot.addChild(this.m_messageBoxPanel);
    box.showMessageBox(content, title, onOk, okText, onCancel, cancelText, showClose, needScroll);
  }

  /** Forgets what has been downloaded in the background; mini-game hosts delete their cached files. */
  clearMiniGameFile(showCountdown = true, restart = true) {
    for (const key of ['assetDownComplete50', 'assetDownComplete', 'isnewuser']) LocalStorage.setItem(key, '0');
    miniBridge()?.clearAllFile(showCountdown, restart);
  }

  /** The intro of a new player; `start` runs when the martial souls are shown, `comicOver` when one is chosen. */
  showComic(comicOver: () => void, start: () => void) {
    announceRole();
    App.USE_COMIC = Date.now();
    this._startHd = start;
    loadInTurn(introFiles, () => {
      if (this.canShowComic()) this.showComicView(() => this.showSelectDezar(comicOver));
      else this.showSelectDezar(comicOver);
    });
  }

  canShowComic(): boolean {
    return Browser.isAndroid && COMIC_SERVERS.some(([from, to]) => App.serverid >= from && App.serverid <= to);
  }

  showComicView(done: () => void) {
    if (!this.m_loginRoot) return;
    this.comicView = ComicView.ins();
    this.comicView.completeFun = done;
    this.show(this.comicView);
  }

  /** Entering the game begins while the player chooses. */
  showSelectDezar(comicOver: () => void) {
    this._startHd?.();
    this._startHd = null;
    if (!this.m_loginRoot) return;
    this.selectDezarView = CreateRoleSelectDezarView.ins();
    this.selectDezarView.completeFun = comicOver;
    this.show(this.selectDezarView);
  }

  closeComic() {
    this.selectDezarView?.close();
  }

  /** Fades the launcher out and frees it. */
  endLoading(done: () => void) {
    const panel = this.m_loginPanel;
    if (!panel || panel.state === 'State_endding') return;
    App.USE_ENDLOADING = Date.now();
    GameLogin.BgImg?.removeSelf();
    GameLogin.BgImg = null;
    // A cache that lost its list has lost the files that were downloaded in the background.
    if (miniBridge()?.isCacheListRead === false) LocalStorage.setItem('assetDownComplete50', '0');
    panel.endLoading(() => this.finish(done));
  }

  private finish(done: () => void) {
    for (const panel of this.panels) panel.close();
    this.m_loginRoot?.destroy();
    this.m_loginRoot = null;
    this.m_loginPanel = this.m_inputNamePanel = this.m_selectServerPanel = this.searchServerPanel = null;
    this.m_noticePanel = this.m_messageBoxPanel = this.m_officialWechatPanel = this.m_gameClubPanel = null;
    this.comicView = this.selectDezarView = null;
    stage.off('resize', this, this.resizeCompleteHandler);
    freeLauncherFiles();
    App.USE_ENDLOADING = Date.now() - App.USE_ENDLOADING;
    App.USE_ALL = Date.now() - App.USE_ALL;
    done();
    App.send('10044');
  }

  /** Opens a panel on top of the others. */
  private show(panel: BasePanel) {
    this.m_loginRoot?.addChild(panel);
    panel.open();
  }
}

interface RoleSdk {
  preCreateRole?(role: { dsid: number; dsname: string; acttime: number }, answered: () => void): void;
}

/** Tells the SDK of some mini-game hosts that a role is about to be made. */
function announceRole() {
  const { ALISDK, VLSDK } = globalThis as unknown as Record<string, RoleSdk | undefined>;
  const isOnVLSDK = Browser.onQQMiniGame || Browser.ttMiniGame;
  const sdk = Browser.onAlipayMiniGame ? ALISDK : isOnVLSDK ? VLSDK : undefined;
  const { serverId = Params.SERVER, name } = App.selectedServer ?? {};
  const role = { dsid: serverId, dsname: name ?? '', acttime: Math.floor(Date.now() / 1000) };
  sdk?.preCreateRole?.(role, () => {});
}
