import {
  App,
  EngineSetup,
  GameLogin,
  Global,
  LangControl,
  miniBridge,
  Params,
  PlatformMiniBase,
  PlatformWechat,
  page,
} from 'app';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { HTMLClipElement } from 'com/common/component/HTMLClipElement';
import { HtmlPlayerElement } from 'com/common/component/HtmlPlayerElement';
import { Connecter } from 'com/common/connect/Connecter';
import { MessagePool } from 'com/common/connect/MessagePool';
import { loadPackages, packageHost } from 'com/f1/ui/modulePackages';
import { AppExtendAssetDownMgr } from 'com/game/assetDown/AppExtendAssetDownMgr';
import { AssetDownMgr } from 'com/game/assetDown/AssetDownMgr';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GameControl } from 'com/game/GameControl';
import { InviteGiftControl } from 'com/game/inviteGift/control/InviteGiftControl';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { LoadingManager } from 'com/game/manager/loader/LoadingManager';
import { MapControl } from 'com/game/map/control/MapControl';
import { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import { NoobGiftControl } from 'com/game/noobGift/control/NoobGiftControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { Lan } from 'com/lan/Lan';
import {
  Browser,
  Engine,
  guard,
  Handler,
  HTMLDivElement,
  HTMLElement,
  LoaderManager,
  LocalStorage,
  loader,
  Sprite,
  stage,
  Text,
  Tween,
  timer,
  URL,
} from 'engine';
import { forgetDeviceTest } from './deviceTest';
import { readFileTable } from './fileTable';
import { Game } from './Game';
import { GameScreen } from './GameScreen';
import { begin, end, stages } from './stages';

const SMALL_MEMORY_KB = 1_048_576;
const COVER_SIZE = 2000;
const COVER_FADE_MS = 500;

/** What the hosting page may define. */
interface StartPage {
  /** Names go through the host's name table in this build. */
  iswxLoginMark?: boolean;
  reportLogin?(): void;
  /** The wrapper of the web app, which covers the start. */
  ZkWebApp?: { instance?: { endLoading?(): void } };
  /** The feature screens. */
  sub?: { Sub?: { init(): void } };
}

const startPage = globalThis as StartPage;

/**
 * Takes the player from the launcher into the game. Connection and files load side by side; three gates wait for what
 * they need, in whatever order it comes: the login, the world and the hand-over.
 */
export class GameStart extends GameScreen {
  /** The launcher still covers the game: nothing may pop up or play. */
  isLoginLoading = true;
  /** How long the stages of the start took, a line each. */
  copymsg = '';
  private _connectOk = false;
  private _preloadOk = false;
  private m_isProloadSceneFinish = false;
  private _isFirstBlack = false;

  constructor() {
    super();
    Game.gameCaller = this;
    URL.customFormat = (path) => Global.getRealLoadUrl(path);
    if (startPage.iswxLoginMark) {
      const host = Browser.onVVMiniGame ? PlatformMiniBase : PlatformWechat;
      Game.isWxMark = true;
      Game.wxGetStr = (name) => host.getWxStr(name);
      Game.wxGetValue = (name) => host.getValue(name);
    }
    const { Language } = Params;
    HTMLDivElement.isGlobalPlat = Game.isHwPlat && ['en', 'vn'].includes(Language);
    HTMLDivElement.Language = Text.Language = Browser.Language = Language;
  }

  init() {
    this.initComponent();
    this.initGame();
    if (Lan.isDeveloperPage()) Lan.initData(() => this.checkLoadFontComplete());
    else this.checkLoadFontComplete();
  }

  private initComponent() {
    HTMLElement.registerTag('htmlplayerelement', HtmlPlayerElement);
    HTMLElement.registerTag('clip', HTMLClipElement);
    CustomUiManager.ins.init();
  }

  private initGame() {
    if (Params.isDebugMode) LocalStorage.init();
    this.initFullScreen();
    SettingControl.ins.initSetting();
    this.initViewPort(Browser.width, Browser.height);
    if (Browser.antiMiniGame) GameLogin.ins.resizeCompleteHandler();
    else this.resizeCompleteHandler();
    stage.bgColor = '#000000';
    Engine.setup();
    FrameworkGlobal.published = Global.published;
    Browser.isSpecialTTF = Params.isHwPlat;
    stage.on('visibilitychange', this, this._onVisibilitychange);
    if (Browser.antiMiniGame) {
      this.listenToHost();
      return;
    }
    stage.on('resize', this, this.resizeHandler);
    this.resizeHandler();
  }

  /** The WeChat, QQ, Alipay and ByteDance hosts have their fonts before the game starts. */
  private checkLoadFontComplete() {
    if (App.isLoadFontComplete || Browser.native) this.loadFontComplete();
    else if (!miniBridge()) {
      const names = Browser.isSpecialTTF ? ['tessary'] : ['FZZhunYuan-M02S', 'FZCuYuan-M03S'];
      const fonts = names.map((name) => LangControl.getImgPath(`img/${name}.ttf`));
      loader.load(fonts, Handler.create(this, this.loadFontComplete, []), null, 'ttf', 4);
    }
  }

  private loadFontComplete() {
    FrameworkGlobal.isIphoneMemLesThanOneG = hasLittleMemory();
    if (!FrameworkGlobal.isIphoneMemLesThanOneG && !Browser.isIOS) forgetDeviceTest();
    EngineSetup.init();
    GlobalData.ins.init();
    App.send('10014');
    this.connectServer();
    this.loadFilesXml();
  }

  private connectServer() {
    if (LocalStorage.getItem('s_printNetMsg') === '1') Connecter.s_printNetMsg = true;
    FrameworkGlobal.messagePool = new MessagePool();
    FrameworkGlobal.mainConnecter = new Connecter();
    begin('USE_SOCKET');
    LoginControl.ins.connectServer();
  }

  private loadFilesXml() {
    begin('USE_FILEXML');
    if (!FrameworkGlobal.published) {
      this.loadFiles();
      return;
    }
    App.send('10010');
    const name = fileTableName(page.filesXML ?? '');
    const loaded = (data?: ArrayBuffer) => {
      if (this.readFileTable(data)) this.loadFiles();
      else this.refuseFileTable(name);
      loader.clearRes(name);
    };
    loader.load(name, Handler.create(null, loaded), null, 'arraybuffer');
  }

  /** False when the table is missing or damaged. */
  private readFileTable(data?: ArrayBuffer): boolean {
    if (!data) return false;
    GameLogin.ins.setLoading(GameLogin.P_FILEXML_OVER, LangControl.getI18(20060));
    try {
      Global.verUrls = readFileTable(data);
    } catch (error) {
      console.error('the file table cannot be read:', error);
      return false;
    }
    App.send('10011');
    return true;
  }

  private refuseFileTable(name: string) {
    App.send('10041');
    App.sendError(Lan.getLan(12685, [name]));
    App.alert2(Lan.getLan(12686), () => LoginControl.ins.refresh());
  }

  private loadFiles() {
    end('USE_FILEXML');
    begin('USE_CFG');
    App.send('10012');
    // The config says where the language's own pictures lie: skins fetched before it would be the Chinese ones.
    const skinsWait = PreloadControl.s_preloadEnterAltas.some(Global.mayHaveNewPath);
    const configLoaded = () => {
      if (skinsWait) this.loadAltasPre();
      this.cfgLoadedAndConnectServer();
    };
    this.loadCfg(Lan.getCfgPath(), Handler.create(null, configLoaded));
    if (!skinsWait) this.loadAltasPre();
  }

  /** A new player waits for no table that he may never need. */
  loadCfg(path: string, complete: Handler) {
    console.log('[MSG]开始加载配置表！');
    CfgManager.preparseAllTableData = !App.isNewUser;
    CfgManager.ins.loadCfg(path, complete);
  }

  private cfgLoadedAndConnectServer() {
    App.send('10013');
    Params.isCfgInited = true;
    console.log('[MSG]配置表加载完毕！');
    end('USE_CFG');
    LoginControl.ins.checkAndLogin();
  }

  private loadAltasPre() {
    begin('USE_PRELOADRES');
    PreloadControl.ins.preloadEnter(Handler.create(this, this.onSkinsLoaded, []));
  }

  private onSkinsLoaded() {
    if (!PreloadControl.ins.hasLoadEnterRes()) {
      App.send('10039');
      LoginControl.ins.refresh(Lan.getLan(13590));
      return;
    }
    this._preloadOk = true;
    App.send('10038');
    end('USE_PRELOADRES');
    this.enterGame();
  }

  /** The server has let the player in. */
  loadField() {
    guard(() => startPage.reportLogin?.());
    console.log('[MSG]SM_LoginSuccess返回！');
    this._connectOk = true;
    this.enterGame();
  }

  /** Builds the world once the player is logged in and the common pictures are there. */
  enterGame() {
    if (!this._connectOk || !this._preloadOk) return;
    begin('USE_PROTOCO');
    if (LocalStorage.getItem('resConfig') === '1') LoaderManager.GameRecordRes = [];
    begin('USE_INITGAME');
    App.send('10025');
    GameControl.ins.initGame();
    end('USE_INITGAME');
    if (startPage.ZkWebApp && !this._isFirstBlack) this.coverWorld();
  }

  /** The world is there: whatever tells of loading goes. */
  removeAds() {
    LoadingManager.ins.gameEntered = true;
    LoadingManager.ins.close();
  }

  /** The player's data has arrived. */
  proloadSceneFinish() {
    this.m_isProloadSceneFinish = true;
    if (Browser.isIOS) for (let pass = 0; pass < 3; pass++) Browser.native?.collectGarbage?.();
    App.send('10020');
    this.preloadGameFinish();
  }

  /** Hands over from the launcher, once all that the player would miss is there. */
  preloadGameFinish() {
    const { isNewUser, isComicOver } = App;
    console.log('preloadGameFinish', isNewUser, isComicOver);
    const isMiniGame = miniBridge() !== null;
    const waitsForScreens = isMiniGame && !isNewUser && !Params.isSubModuleLoaded;
    const waitsForIntro = (isMiniGame || Browser.native !== null || Params.isDebugMode) && !isComicOver;
    if (!this.isLoginLoading || !this.m_isProloadSceneFinish || waitsForScreens || waitsForIntro) return;
    this.isLoginLoading = false;
    guard(() => startPage.ZkWebApp?.instance?.endLoading?.());
    PlayerControl.ins.createRoleDezar();
    if (!GameLogin.ins.m_loginPanel) {
      this.CallLaterAndDo();
      return;
    }
    GameLogin.ins.closeComic();
    App.send('10026');
    GameLogin.ins.endLoading(() => this.CallLaterAndDo());
  }

  /** The last step, a frame after the launcher has gone. */
  private CallLaterAndDo() {
    timer.frameOnce(1, this, this.finishStart);
  }

  private finishStart() {
    if (App.debugTime) this.printStages();
    this.checkCloseBlackSp();
    if (miniBridge() || Browser.native) App.ReqServerList(-1);
    MapControl.ins.checkAndPlaySound();
    this.loadCfgComplete();
    AssetDownMgr.ins.Start();
    AppExtendAssetDownMgr.ins.Start();
    NoobGiftControl.ins.reOpen();
    InviteGiftControl.ins.CheckShareCode();
  }

  /** Stages that this start did without have no time. */
  private printStages() {
    for (const [name, label] of stages) if (App[name] >= 0) this.consoleinfo(App[name], label);
  }

  loadCfgComplete() {
    GameControl.ins.raiseIntoGameMsgHandlers();
  }

  consoleinfo(milliseconds: number, label: string) {
    const line = label + Lan.getLan(13824, [milliseconds]);
    console.log(line);
    this.copymsg += `${line}\n`;
  }

  /** Mini-game hosts bring the feature screens as packages; a returning player gets them before he enters. */
  loadSubModule() {
    const host = miniBridge() && packageHost();
    if (!host) return;
    begin('USE_SUBMODULE');
    loadPackages(host, ['load subpac1k fail', 'load subpack2 fail'], () => {
      startPage.sub?.Sub?.init();
      Params.isSubModuleLoaded = true;
      end('USE_SUBMODULE');
      this.preloadGameFinish();
    });
  }

  /** Under the web app's wrapper the world stays dark until the start is over. */
  private coverWorld() {
    this._isFirstBlack = true;
    const cover = new Sprite();
    cover.graphics.drawRect(0, 0, COVER_SIZE, COVER_SIZE, '#000000');
    forceLayer().blackSp = LayerManager.ins.forceLayer.addChildAt(cover, 0);
  }

  checkCloseBlackSp() {
    const cover = forceLayer().blackSp;
    if (!cover) return;
    forceLayer().blackSp = null;
    Tween.to(cover, { alpha: 0 }, COVER_FADE_MS, null, Handler.create(cover, cover.destroy, []));
  }
}

function forceLayer(): { blackSp?: Sprite | null } {
  return LayerManager.ins.forceLayer as { blackSp?: Sprite | null };
}

/** Such devices keep fewer pictures and go without blur. */
function hasLittleMemory(): boolean {
  if (!Browser.isIOS) return Params.tencent_pf === 'wanba_ts.105';
  const memory = Browser.native?.totalMemory ?? 0;
  return memory > 0 && memory <= SMALL_MEMORY_KB;
}

/** Every kind of compressed pictures has a file table of its own. */
function fileTableName(name: string): string {
  const { isSupportAtlasMix, isSupportPvr, isSupportEtc } = Global;
  if (isSupportAtlasMix && !isSupportPvr && !isSupportEtc) throw new Error(Lan.getLan(12683));
  const kind = isSupportPvr ? '_pvr' : isSupportEtc ? '_etc' : '';
  const dot = name.lastIndexOf('.');
  return `${name.slice(0, dot)}${isSupportAtlasMix ? '_mix' : ''}${kind}${name.slice(dot)}`;
}
