import { Browser, Handler, type Image, type Label, LocalStorage, Sprite, stage, Tween, timer } from 'engine';
import { App } from './App';
import { ConchSDK } from './ConchSDK';
import { GameLogin } from './GameLogin';
import { bridges, callHost, miniBridge } from './hosts';
import { LangControl } from './LangControl';
import { stateSign } from './layouts/parts';
import { ZkLoginPanelUI } from './layouts/ZkLoginPanelUI';
import { hasOwnAgreements, isServerOpen } from './login/newUser';
import type { HostTouchEvent } from './mini/hostApi';
import { Params } from './Params';
import { PlatformConch } from './PlatformConch';
import { introFiles, loadFonts, loadInTurn } from './start/preload';
import { channelLines } from './texts/legal';

export type LoginState = 'State_None' | 'State_loading' | 'State_enter' | 'State_endding';

const TIP_IDS = [40152, 40153, 40154, 40155, 40156, 40157, 40158, 40159];
const TIP_MS = 2000;
const BAR_MS = 3000;
const FULL_BAR_MS = 1000;
/** The light's centre lies this far behind the tip of the bar. */
const LIGHT_LAG = 7;
const END_PAUSE_MS = 200;
const FADE_MS = 300;
const BUTTON_STEP = 80;
/** The widest parts of the middle, and the free space they keep on both sides of a narrow screen. */
const MIDDLE = { width: 478, margin: 24 };
/** Middle of the side buttons, from the left edge of the screen: near enough to leave room for the logo on phones. */
const COLUMN_X = 56;

/** The launcher's first screen: the chosen server with the Enter button, or the progress of the start. */
export class ZkLoginPanel extends ZkLoginPanelUI {
  /** Channel → suffix of the files that hold its own agreements. */
  static userProGIdDic: Record<string, string> = { 1020226: '_qq' };

  declare state: LoginState;
  /** The last progress reported, in percent, its text and its time. */
  declare curProgress: number;
  declare loadingString: string;
  declare begingLoadingTime: number;
  declare labelTips: string[];
  /** An acceptance of other terms than these counts as none. */
  declare privacyVer: string;
  /** Seconds until the maintenance ends. */
  declare maintainCountDown: number;
  declare private onHostTouch: (event: HostTouchEvent) => void;

  protected override $initFields() {
    super.$initFields();
    this.state = 'State_None';
    this.curProgress = 0;
    this.loadingString = '';
    this.begingLoadingTime = 0;
    this.labelTips = TIP_IDS.map((id) => LangControl.getI18(id));
    this.privacyVer = '2';
    this.maintainCountDown = 0;
    this.onHostTouch = (event) => this.touchEnd(event);
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/zk_login.json')];
  }

  protected override onFirstOpen() {
    this.btnRightAge.visible = !Browser.native;
    this.blackImg1.visible = this.blackImg2.visible = this.boxTip.visible = Params.isChinaPlat;
    if (Browser.onAlipayMiniGame) {
      showAtFullSize(this.txtSelectServer, 20);
      showAtFullSize(this.p2Label, 16);
    }
    this.loginbg.skin = this.backdrop.skin = Params.isChinaPlat ? 'img/bg3.jpg' : LangControl.getImgPath('img/bg.jpg');
    this.bindClicks();
  }

  private bindClicks() {
    const root = GameLogin.ins;
    const clicks: [Sprite, () => void][] = [
      [this.btnSelectServer, () => root.showSelectServer()],
      [this.btnSearch, () => root.ShowSearchServer()],
      [this.btnEnter, this.enter],
      [this.avBtn, () => root.showNotice()],
      [this.btnNotice, () => root.showNotice()],
      [this.btnRightAge, () => root.showAge()],
      [this.clearCacheBtn, () => root.clearMiniGameFile(true, false)],
      // The ByteDance host opens its conversation only from a touch event of its own.
      [this.tellbtn, () => Browser.ttMiniGame || askForHelp()],
      [this.btnService, askForHelp],
      [this.btnUAgreement, () => ConchSDK.showUAgreement()],
      [this.check_img, this.checkHandler],
      [this.txt_img2, () => root.showPrivacyPolicy()],
      [this.txt_img4, () => root.showUserPro()],
      [this.btnWechat, () => root.ShowOfficialWechat()],
      [this.btnGameClub, () => root.ShowGameClub()],
    ];
    for (const [control, action] of clicks) control.on('click', this, action);
  }

  protected override onOpen() {
    if (Browser.ttMiniGame) bridges.PlatformTT.ins.initOnTouchEnd(this.onHostTouch);
    // Before the state: the server box reads the player's real answer.
    Params.isSelectPrivacy = true;
    this.refreshImgAndLab();
    this.setState(this.state);
    this.setImgProgress(this.p2, this.p2Light, 0);
    this.refreshState();
    this.updateServerName();
    this.p2Label.text = this.loadingString;
    loadInTurn([...introFiles, 'img/tai3.png', 'img/settingDezarIcon3.png']);
    loadFonts();
    this.progress3.visible = false;
    this.startLabelTip();
    this.updateVerCodeInfo();
  }

  protected override onClose() {
    if (Browser.ttMiniGame) bridges.PlatformTT.ins.offTouchEnd(this.onHostTouch);
    timer.clear(this, this.startLabelTip);
    timer.clear(this, this.UpdateMaintenanceCountDown);
    Tween.clearAll(this.p21);
  }

  protected override onResize(left: number, right: number, _top: number, bottom: number) {
    for (const button of [this.btnRightAge, ...this.column]) button.x = left + COLUMN_X;
    this.appVerTxt.pos(right - 10, bottom - 20);
    const scale = Math.min(1, (right - left - 2 * MIDDLE.margin) / MIDDLE.width);
    this.boxEnter.scale(scale, scale);
    this.boxMaintenance.scale(scale, scale);
  }

  /** Shows what belongs to a state; before the panel is built it is only remembered. */
  setState(state: LoginState) {
    this.state = state;
    if (!this.isLoadAltas) return;
    if (state === 'State_endding') this.setImgProgress(this.p2, this.p2Light, 1);
    else {
      this.boxEnter.visible = state === 'State_loading';
      this.boxEnterServer.visible = state === 'State_enter';
    }
    if (state === 'State_loading') this.showLoading();
    if (state === 'State_enter') this.refreshSelectServer();
    this.resize();
  }

  showLoading() {
    this.progress2.visible = true;
    this.onUpdate();
  }

  /** How far the start has come, in percent. The text waits for the next opening: the label shows tips. */
  setLoading(progress: number, text?: string) {
    if (text) this.loadingString = text;
    this.begingLoadingTime = timer.currTimer;
    this.curProgress = progress;
    this.onUpdate();
  }

  onUpdate() {
    if (this.state !== 'State_loading' || !this.isLoadAltas) return;
    this.begingLoadingTime ||= timer.currTimer;
    this.setImgProgress(this.p2, this.p2Light, this.curProgress / 100);
  }

  /** Lets the bar run from where it stands to a share of its length, uncovered from the left, the light at its tip. */
  setImgProgress(bar: Image, light: Image, ratio: number) {
    const { width } = bar;
    const share = Math.min(ratio, 1);
    const mask = bar.mask ?? coverOf(bar);
    if (share === 0) {
      mask.x = -width;
      light.x = -LIGHT_LAG;
    }
    const time = share === 1 ? FULL_BAR_MS : BAR_MS;
    Tween.to(mask, { x: (share - 1) * width }, time, null, null, 0, true);
    Tween.to(light, { x: share * width - LIGHT_LAG }, time, null, null, 0, true);
  }

  /** Fills the second bar over and over, until the panel closes. */
  startFateTween() {
    if (!this.isLoadAltas || !this.visible) return;
    this.progress3.visible = true;
    this.p21.scaleX = 0;
    const again = Handler.create(this, this.startFateTween);
    Tween.to(this.p21, { scaleX: 1 }, 300 + 300 * Math.random(), null, again, 0, true);
  }

  startLabelTip() {
    this.p2Label.text = this.labelTips[Math.floor(Math.random() * this.labelTips.length)];
    timer.once(TIP_MS, this, this.startLabelTip);
  }

  /** Pictures and texts of the player's language. */
  refreshImgAndLab() {
    if (!this.isLoadAltas) return;
    this.updateLogo();
    if (!App.selectedServer) this.txtSelectServer.text = LangControl.getI18(30081);
  }

  /** Texts follow a font that arrives by themselves. */
  updateFont() {}

  updateLogo() {
    if (!this.isLoadAltas) return;
    this.showButtons();
    setSkins([
      [this.btnGameClub, 'img/btn_gamecircle.png'],
      [this.btnWechat, 'img/btn_wechat.png'],
      [this.btnNotice, 'img/btn_notice.png'],
      [this.btnService, 'img/btn_service.png'],
      [this.clearCacheBtn, 'img/setting_skins_iconn_2.png'],
      [this.avBtn, 'zk_login/setting_skins_iconn_1.png'],
      [this.tellbtn, 'zk_login/setting_skins_iconn_4.png'],
      [this.btnSearch, 'zk_login/setting_skins_iconn_3.png'],
      [this.btnEnter, 'zk_login/skins_comp_btn_2.png'],
    ]);
    if (this.logo.visible) {
      this.logo.skin = Params.isChinaPlat ? 'img/imgLogo3.png' : LangControl.getImgPath('img/imgLogo.png');
    }
    if (Browser.native && App.rightAgeUrl && !this.btnRightAge.visible) {
      this.btnRightAge.visible = true;
      this.ageMark.visible = false;
      this.btnRightAge.skin = App.rightAgeUrl;
    }
  }

  /** Each host and edition has its own buttons, and none that could do nothing there; the shown ones close up. */
  private showButtons() {
    const isPublic = !Params.isAuditing;
    const { isDebugMode } = Params;
    const isWeChat = isPublic && Browser.onMiniGame && !Browser.onQQMiniGame;
    this.logo.visible = isPublic && !App.isNewUser;
    this.clearCacheBtn.visible = miniBridge() !== null;
    this.avBtn.visible = this.btnNotice.visible = isPublic && !isDebugMode;
    this.tellbtn.visible = isWeChat || Browser.ttMiniGame;
    this.btnService.visible = isWeChat;
    this.btnGameClub.visible = this.btnWechat.visible = isWeChat || isDebugMode;
    this.btnUAgreement.visible = isPublic && Browser.native !== null && Params.isChinaPlat;

    const row = [this.btnGameClub, this.btnWechat, this.btnNotice, this.btnService].filter(({ visible }) => visible);
    const step = this.boxMaintenance.width / (1 + row.length);
    row.forEach((button, i) => {
      button.x = (i + 1) * step;
    });
    const { y: top } = this.clearCacheBtn;
    const column = this.column.filter(({ visible }) => visible);
    column.forEach((button, i) => {
      button.y = top + i * BUTTON_STEP;
    });
  }

  private get column(): Sprite[] {
    return [this.clearCacheBtn, this.avBtn, this.tellbtn, this.btnSearch, this.btnUAgreement];
  }

  updateServerName() {
    if (!this.isLoadAltas || !App.selectedServer) return;
    this.txtSelectServer.text = App.selectedServer.name ?? '';
    this.UpdateMaintenaceOpenTime();
    this.refreshState();
  }

  refreshState() {
    this.imgState.skin = `zk_login/setting_skins_serverState${stateSign(App.server_state)}.png`;
  }

  updateVerCodeInfo() {
    if (this.isLoadAltas) this.appVerTxt.text = Browser.native && App.appVer ? `ver:${App.appVer}` : '';
  }

  /** Counts down while the chosen server is under maintenance. */
  UpdateMaintenaceOpenTime() {
    timer.clear(this, this.UpdateMaintenanceCountDown);
    this.readCountDown();
    this.boxMaintenance.visible = this.maintainCountDown > 0;
    if (!this.boxMaintenance.visible) return;
    setSkins([
      [this.bg3, 'img/loginWinbg1.png'],
      [this.bg4, 'img/loginWin1.png'],
      [this.icon1, 'img/imgTime1.png'],
    ]);
    timer.loop(1000, this, this.UpdateMaintenanceCountDown);
    this.UpdateMaintenanceCountDown();
  }

  UpdateMaintenanceCountDown() {
    this.readCountDown();
    if (this.maintainCountDown > 0) {
      this.title3.text = LangControl.getI18(40160);
      this.txtTip3.text = LangControl.getI18(40161);
      this.txtCountDown.text = this.TimerFormat(this.maintainCountDown);
    } else {
      timer.clear(this, this.UpdateMaintenanceCountDown);
      this.boxMaintenance.visible = false;
      // Whether the server really is open again the login check will tell.
      if (App.server_state === 3) App.server_state = 0;
      this.refreshState();
    }
  }

  private readCountDown() {
    const end = App.selectedServer?.maintainFinishTime ?? Number.NaN;
    this.maintainCountDown = Math.floor((end - Browser.now()) / 1000) || 0;
  }

  /** Hours, minutes and seconds with their units; parts that are zero are left out. */
  TimerFormat(seconds: number): string {
    const parts = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), Math.floor(seconds % 60)];
    return parts.map((part, i) => (part === 0 ? '' : part + LangControl.getI18(30082 + i))).join('');
  }

  /** Prepares the server box: some channels want the player's consent first. */
  refreshSelectServer() {
    this.checkBox.visible = hasOwnAgreements();
    if (this.checkBox.visible) {
      setSkins([
        [this.check_img, 'img/checkbox_1.png'],
        [this.check_img1, 'img/checkbox_2.png'],
        [this.txt_img1, 'img/login_tip1.png'],
        [this.txt_img2, 'img/login_tip2.png'],
        [this.txt_img3, 'img/login_tip3.png'],
        [this.txt_img4, 'img/login_tip4.png'],
      ]);
    }
    const stored = LocalStorage.getItem(this.consentKey);
    Params.isSelectPrivacy = this.check_img1.visible = Params.isWx() || stored === this.privacyVer;
    this.btnEnter.y = this.checkBox.visible ? 20 : 50;
    this.btnSelectServer.y = this.checkBox.visible ? -30 : 0;
    if (Browser.onQQMiniGame && !stored) this.showCheckPanel();
  }

  private get consentKey(): string {
    return `privacyStatu_${Params.PID}_${Params.account}`;
  }

  /** Gives the consent, or takes it back. */
  checkHandler() {
    Params.isSelectPrivacy = this.check_img1.visible = !Params.isSelectPrivacy;
    LocalStorage.setItem(this.consentKey, Params.isSelectPrivacy ? this.privacyVer : '0');
  }

  showCheckPanel() {
    const [content, title, ok, cancel] = [Browser.onQQMiniGame ? 40035 : 40016, 40019, 40018, 40017].map((id) =>
      LangControl.getI18(id),
    );
    const [agree, decline] = [() => this.checkHandler(), () => this.closeCheckHandler()];
    GameLogin.ins.showMessageBox(content, title, agree, ok, decline, cancel, false, true);
  }

  closeCheckHandler() {
    const [content, title, ok, cancel] = [40020, 40023, 40021, 40022].map((id) => LangControl.getI18(id));
    const [back, quit] = [() => this.showCheckPanel(), () => this.doExitQQMiniGame()];
    GameLogin.ins.showMessageBox(content, title, back, ok, quit, cancel, false);
  }

  doExitQQMiniGame() {
    if (Browser.onQQMiniGame) callHost('exitMiniProgram', {});
  }

  private enter() {
    if (Browser.native) this.sdkLogin();
    const refusal = this.refusal;
    if (refusal) App.alert2(LangControl.getI18(refusal));
    else App.tryEnterGame(true);
  }

  /** Id of the text that says why the player cannot enter; 0: nothing is in the way. */
  private get refusal(): number {
    if (this.checkBox.visible && !this.check_img1.visible) return 40014;
    if (isServerOpen()) return 0;
    return { 3: 40037, 7: 20037 }[App.server_state] ?? 20010;
  }

  /** The phone app's login once more, when the player has not got through it. */
  sdkLogin() {
    const { sdkLoginHandler } = PlatformConch.ins;
    if (App.sdkLogined || !sdkLoginHandler) return;
    const isAndroidApp = Browser.native !== null && Browser.isAndroid;
    const isClosedOnIOS = Browser.native !== null && Browser.isIOS && App.isSdkClosed;
    if (isClosedOnIOS) App.isSdkClosed = false;
    if (Params.isHuaWei() || Params.isYingYongBao() || isAndroidApp || isClosedOnIOS) {
      PlatformConch.ins.queueSdkLogin(sdkLoginHandler);
    }
  }

  /** A touch of the ByteDance host that ends on the help button. */
  touchEnd({ changedTouches: [touch] }: HostTouchEvent) {
    const { x, y } = stage.fromPage(touch.clientX, touch.clientY);
    const isCovered = GameLogin.ins.openPanels.some((panel) => panel !== this);
    if (!isCovered && this.tellbtn.containsPoint(x, y)) bridges.PlatformTT.ins.showConversation();
  }

  /** Fills the bar and fades the panel out; only the first call counts. */
  endLoading(done: () => void) {
    if (this.state === 'State_endding') return;
    this.setState('State_endding');
    timer.once(END_PAUSE_MS, this, this.fadeOut, [done]);
  }

  private fadeOut(done: () => void) {
    Tween.to(this, { alpha: 0 }, FADE_MS, null, Handler.create(null, done), 10, true);
    if (!this.isLoadAltas) return;
    Tween.to(this.p2.mask, { x: 0 }, FADE_MS, null, null, 0, true);
    Tween.to(this.p2Light, { x: this.p2.width - LIGHT_LAG }, FADE_MS, null, null, 0, true);
  }

  get isWxHp(): boolean {
    return Params.gamePlat === Params.plat_zh;
  }

  /** The channel's lines of legal text. */
  get wxHpMsg(): string[] | null {
    const ids = channelLines[Params.gid] ?? (this.isWxHp ? channelLines.main : null);
    return ids && ids.map((id) => LangControl.getI18(id));
  }
}

function setSkins(skins: [{ skin: string | null }, string][]) {
  for (const [picture, path] of skins) picture.skin = LangControl.getImgPath(path);
}

/** The customer service of the WeChat host. */
function askForHelp() {
  callHost('openCustomerServiceConversation', { sessionFrom: 'osvek' });
}

/** The mask that uncovers a bar as it moves to the right. */
function coverOf(bar: Image): Sprite {
  const mask = new Sprite();
  mask.graphics.drawRect(0, 0, bar.width, bar.height, '#ffffff');
  bar.mask = mask;
  return mask;
}

/** Layouts draw small writing at double size and show it at half; one host shows that blurred. */
function showAtFullSize(label: Label, fontSize: number) {
  label.width *= label.scaleX;
  label.height *= label.scaleY;
  label.scale(1, 1);
  label.fontSize = fontSize;
}
