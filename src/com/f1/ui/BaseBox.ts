import { Params } from 'app';
import { late } from 'com/f1/late';
import { gameBus } from 'com/game/common/data/gameBus';
import { BoxEvent } from 'com/game/f1/events/BoxEvent';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import type { CurrencyBarItem } from 'com/game/mainTop/view/CurrencyBarItem';
import type { UIAnisCfg } from 'com/game/uiAni/cfg/UIAnisCfg';
import {
  ClassUtils,
  type Event,
  guard,
  Handler,
  type Node,
  Point,
  type Sprite,
  TouchManager,
  Tween,
  timer,
  View,
  type ViewDescription,
} from 'engine';
import { BaseBoxCommonUiHelper } from './BaseBoxCommonUiHelper';
import { backKeyController } from './backKey';
import { PanelAnimations } from './PanelAnimations';
import { PanelFiles } from './PanelFiles';
import { PanelPlace } from './PanelPlace';
import { hideName, showName, showViewNames } from './panelNames';
import { calcPath, calcRoot, getChildByPath } from './panelPaths';
import * as skins from './panelSkins';
import { UIClearManager } from './UIClearManager';
import { UILoaderManager } from './UILoaderManager';

/** From this kind on panels lie in the middle of the screen. */
const FIRST_CENTRED_KIND = 300;
const OPEN_TIME = 150;
/** Close type of the panel's own buttons and the back key. */
const BY_PLAYER = 2;

type PanelState = 'State_Close' | 'State_LoadingView' | 'State_Open';

/** File name without folder, or a whole path with its place. */
type TitlePicture = [picture?: string, x?: number, y?: number];

/**
 * Base of every panel. A panel is made once and opened and closed many times: the first opening loads its atlases and
 * builds its view, a later one only loads atlases that were released meanwhile. An error in a hook of the screen ends
 * that hook only, so that the panel can still be seen, closed and opened again.
 */
export class BaseBox extends View {
  /** The layout; layout classes give their own. */
  static uiView: ViewDescription | null = null;
  /** Openings so far. */
  static s_openCounter = 0;
  /** Panels on the way to their first opening. */
  static s_loadingCounter = 0;
  /** Opened panels that do not show yet, because something of them is still to come. */
  static readonly $coming = new Set<BaseBox>();
  /** A panel builds its view at this moment. */
  static s_isCreatingView = false;
  /** Developers see the class names of panels. */
  static isShowUI = false;

  static openCounter(): number {
    return BaseBox.s_openCounter;
  }
  static hasLoading(): boolean {
    return BaseBox.s_loadingCounter > 0;
  }

  declare isNeedBackPressedClose: boolean;
  /** Lies above all other panels. */
  declare inCueLayer: boolean;
  /** Hides the frame of the main screen while it is open. */
  declare needHideTop: boolean;
  declare maskAlpha: number;
  /** Hides the busy parts of the main screen while it is open. */
  declare maskHideRole: boolean;
  declare isShowBlur: boolean;
  /** A click on the mask closes it. */
  declare isCanClose: boolean;
  declare state: PanelState;
  declare closeBtnPos: Point;
  declare BAR_W: number;
  declare BAR_H: number;
  /** Never counts as the top panel. */
  declare isNoTop: boolean;
  /** The name under which the module cache keeps it. */
  declare clsName: string;
  declare EnUiInfo: any;
  /** Opens for the first time only when its atlases are there. */
  declare needLoadAtlas: boolean;
  /** Music while it is open; 0: none. */
  declare panelSoundId: number;
  /** It grows from this scale when it opens. */
  declare startScale: number;
  /** The function whose tab strip it shows; 0: none. */
  declare funcId: number;
  /** Runs once with the panel when it has opened. */
  declare openEndHandler: Handler | null;
  declare isFirstScale: boolean;
  declare currencyBar: CurrencyBarItem | null;
  declare isUseTitle: boolean;
  declare _isFirstLoad: boolean;

  declare private $layerKind: number;
  declare private $isNeedMask: boolean;
  declare private $givenAlpha: number;
  declare private $title: string;
  declare private $zktitle: string;
  declare private $titlePic: TitlePicture;
  declare private $openParam: any;
  declare private $layoutFile: string;
  /** The layout, from its arrival to the first opening. */
  declare private $description: ViewDescription | null;
  declare private $closeTime: number;
  /** Its atlases were released, and have not come back since. */
  declare private $isReloadDue: boolean;
  declare private $isTipShown: boolean;
  declare private $panelFiles: PanelFiles;
  declare private $panelPlace: PanelPlace;
  declare private $panelAnimations: PanelAnimations;

  protected override $initFields() {
    super.$initFields();
    this.isNeedBackPressedClose = true;
    this.inCueLayer = false;
    this.needHideTop = false;
    this.maskAlpha = 0.7;
    this.maskHideRole = true;
    this.isShowBlur = false;
    this.isCanClose = true;
    this.state = 'State_Close';
    this.closeBtnPos = new Point(25, -15);
    this.BAR_W = 96;
    this.BAR_H = 90;
    this.isNoTop = false;
    this.clsName = '';
    this.EnUiInfo = null;
    this.needLoadAtlas = false;
    this.panelSoundId = 0;
    this.startScale = 0.7;
    this.funcId = 0;
    this.openEndHandler = null;
    this.isFirstScale = false;
    this.currencyBar = null;
    this.isUseTitle = true;
    this._isFirstLoad = true;
    this.$layerKind = FIRST_CENTRED_KIND;
    this.$isNeedMask = true;
    this.$givenAlpha = 0;
    this.$title = '';
    this.$zktitle = '';
    this.$titlePic = [];
    this.$openParam = null;
    this.$layoutFile = '';
    this.$description = null;
    this.$closeTime = 0;
    this.$isReloadDue = false;
    this.$isTipShown = false;
    this.$panelFiles = new PanelFiles((atlases, isAwaited) => this.loadAtlasEnd(atlases, isAwaited));
    this.$panelPlace = new PanelPlace(this);
    this.$panelAnimations = new PanelAnimations(this);
  }

  protected override initialize() {
    super.initialize();
    if (Params.isDebugMode) console.log(`${this.debugName} 界面打开`);
  }

  /** Hooks of panels. */
  onFirstLoad() {}
  /** Its atlases came back after they had been released. */
  onReload() {}
  onOpen() {}
  onClose() {}
  onTop() {}
  onClickBack() {}
  /** 0: closed by the program; 2: by its own buttons or the back key. */
  onCloseFromType(_type: number) {}
  /** Targets and settings of its animations, when the layout's own will not do. */
  onGetAniGroups(_panel: Sprite, _event: any): any {
    return null;
  }
  onPlayOneAni(_target: Sprite, _event: any) {}
  /** Names of its own for parts that the tutorial points at. */
  getChildByPathEx(_path: string): Node | null {
    return null;
  }

  /** Opens the panel; one that is open closes first, one that loads only takes the new parameter. */
  open(param: any = null) {
    if (Params.isDebugMode) console.log(`open: ${this.debugName}`);
    this.$openParam = param;
    if (BaseBox.$coming.has(this)) return;
    if (this.isOpen) {
      this.close();
      if (this.isOpen) {
        console.error('逻辑错误，关闭过程又打开了一次界面:', this.debugName);
        return;
      }
    }
    BaseBox.s_openCounter++;
    BaseBox.$coming.add(this);
    if (this._isFirstLoad) {
      this.load();
      return;
    }
    this.$isReloadDue ||= UIClearManager.ins.isClearRes(this);
    UIClearManager.ins.useRes(this);
    if (this.$isReloadDue) {
      this.reload();
      return;
    }
    // An atlas that could not be had may come now. The panel need not wait for it.
    if (this.$panelFiles.isOneMissing) this.$panelFiles.load(false);
    this.openEnd();
  }

  /** First step of the first opening: gets the layout. */
  load() {
    if (!this._isFirstLoad || !this.isClose) {
      console.error('逻辑错误，重复加载了界面资源');
      return;
    }
    this.state = 'State_LoadingView';
    BaseBox.s_loadingCounter++;
    const { uiView } = this.constructor as typeof BaseBox;
    if (uiView || !this.$layoutFile) this.loadAtlas('', uiView);
    else UILoaderManager.ins.load(this.$layoutFile, null, Handler.create(this, this.loadAtlas));
  }

  /** Second step, with the layout: gets the atlases. */
  loadAtlas(file: string, description: ViewDescription | null = null) {
    BaseBox.s_loadingCounter--;
    // Closed meanwhile, or the late answer to an opening before that.
    if (!this.isLoading || this.$panelFiles.areAwaited) return;
    if (this.$layoutFile && !description) {
      console.error('加载界面ui文件失败:', file);
      UILoaderManager.ins.deleteResFinish(file);
      this.close();
      return;
    }
    if (description) this.uiAnisCfg = (description.zk_UIAni as UIAnisCfg | undefined) ?? null;
    this.calcRes(description);
    UIClearManager.ins.useRes(this);
    BaseBox.s_loadingCounter++;
    const atlases = this.useAltass();
    if (Params.isDebugMode) for (const atlas of atlases) console.log(this.debugName, '依赖的图集:', atlas);
    if (atlases.length === 0 || !this.needLoadAtlas) this.loadEnd();
    if (atlases.length > 0) this.$panelFiles.load(this.isLoading);
  }

  /** Last step: builds the view and opens. */
  loadEnd() {
    BaseBox.s_loadingCounter--;
    if (!this._isFirstLoad) {
      console.error('逻辑错误，重复加载了界面资源');
      return;
    }
    this.closeWaitingTip();
    this._isFirstLoad = false;
    this.$buildView();
    this.mouseThrough = true;
    this.setMouseEnabled();
    if (this.layerKind >= FIRST_CENTRED_KIND) {
      this.centerX = 0;
      this.centerY = 0;
    }
    this.title = this.$title;
    this.closeButton?.on('click', this, this._closeHandler);
    this.returnButton?.on('click', this, this._closeHandler);
    guard(() => this.onFirstLoad());
    // It may have closed itself.
    if (!this.isLoading) return;
    this.openEnd();
    this._updateTipsbutton();
  }

  /** Gets the atlases that were released since the panel closed. */
  reload() {
    if (this._isFirstLoad || !this.isClose) {
      console.error('逻辑错误，reload资源的时候状态不正常:', this.debugName);
      return;
    }
    if (this.useAltass().length > 0) this.$panelFiles.load(true);
    else this.reloadEnd();
  }

  reloadEnd() {
    this.closeWaitingTip();
    this.$isReloadDue = false;
    BaseBox.resetSkin(this);
    guard(() => this.onReload());
    // It may have closed itself.
    if (BaseBox.$coming.has(this)) this.openEnd();
  }

  /** Shows the panel, wherever the way here led through. */
  openEnd() {
    if (this.isOpen) {
      console.error('逻辑错误，重复打开了界面:', this.debugName);
      return;
    }
    this.state = 'State_Open';
    BaseBox.$coming.delete(this);
    this.$panelPlace.hideTop();
    if (BaseBox.isShowUI) this.showUIName(true);
    this.zktitle = this.$zktitle;
    const { openEndHandler } = this;
    this.openEndHandler = null;
    openEndHandler?.runWith([this]);
    this.$panelPlace.join();
    if (!this.isOpen) return;
    guard(() => this.onOpen());
    if (!this.isOpen) return;
    this.$tellOpened();
  }

  /** Lets it grow to its full size. */
  startTween(scale: number) {
    Tween.clearAll(this);
    this.scale(scale, scale);
    Tween.to(this, { scaleX: 1, scaleY: 1 }, OPEN_TIME);
  }

  close(type = 0) {
    this.closeWaitingTip();
    if (this.isNeedBackPressedClose) backKeyController()?.removeCloseFunction(this);
    if (this.isOpen) this.$closeShown(type);
    else if (BaseBox.$coming.has(this)) this.$cancelOpening();
  }

  /** For panels without a mask that listen to the clicks of the stage: one beside the panel closes it. */
  onStageClickForNoMask(event: Event) {
    const parent: Node | null = event.target?.parent ?? null;
    if (parent && this.contains(parent)) return;
    event.stopPropagation();
    this.close();
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    const clearer = UIClearManager.ins;
    if (!this.isClose || clearer.isUsing(this)) {
      console.error('没有关闭界面就销毁了，是不是逻辑问题?', this.debugName);
      this.close();
    } else if (!clearer.isClearRes(this)) console.log('界面被主动销毁了，立即回收资源.', this.debugName);
    if (!clearer.isClearRes(this)) clearer.clearAtlass(true);
    late.BadgeMgr?.ins.uniBadgeCom(this);
    super.destroy(destroyChildren);
  }

  get isOpen(): boolean {
    return this.state === 'State_Open';
  }
  get isClose(): boolean {
    return this.state === 'State_Close';
  }
  get isLoading(): boolean {
    return this.state === 'State_LoadingView';
  }
  /** It was opened and not closed since: it is open, or will be when its files have come. */
  get $isWanted(): boolean {
    return this.isOpen || BaseBox.$coming.has(this);
  }
  get isTop(): boolean {
    const top = FrameworkGlobal.popmanager.curBox;
    return this.parent !== null && this.visible && this.isOpen && (!top || top === this);
  }
  get openParam(): any {
    return this.$openParam;
  }
  /** Time of the frame timer; 0 before the first closing. */
  lastCloseTime(): number {
    return this.$closeTime;
  }
  get debugName(): string {
    return ClassUtils.nameOf(this) || this.constructor.name;
  }
  get popTween(): number {
    return 0;
  }
  get needLoadFilesOnOpen(): boolean {
    return false;
  }
  get isOpenTweening(): boolean {
    return false;
  }
  get resObject(): any {
    return null;
  }

  /** Decides what lies above what; above 200 a layer holds one open panel of a kind. */
  get layerKind(): number {
    return this.$layerKind;
  }
  set layerKind(value: number) {
    this.$layerKind = value;
    if (value === 100 || value === 101) this.isNeedBackPressedClose = false;
    this.maskAlpha = this.$isNeedMask || this.needHideTop ? 0.7 : 0;
  }

  get isNeedMask(): boolean {
    return this.$isNeedMask;
  }
  set isNeedMask(value: boolean) {
    this.$isNeedMask = value;
    if (!value && !this.needHideTop) this.maskAlpha = 0;
  }

  set maskType(value: 'Mask_Type_First_Panel' | 'Mask_Type_Second_Panel') {
    if (value === 'Mask_Type_First_Panel') {
      this.isNeedMask = true;
      this.needHideTop = true;
    } else if (value === 'Mask_Type_Second_Panel') {
      this.isNeedMask = true;
      this.isBlur = true;
    } else console.error('未知得遮罩类型:', value);
  }

  /** Whether it blurs what lies below. Screens that do so override it; to set it here changes nothing. */
  get isBlur(): boolean {
    return false;
  }
  set isBlur(_value: boolean) {}

  /** The value last set, 0 before. */
  override get alpha(): number {
    return this.$givenAlpha;
  }
  override set alpha(value: number) {
    super.alpha = value;
    this.$givenAlpha = value;
  }

  get title(): string {
    return this.$title;
  }
  set title(value: string) {
    this.$title = value;
    BaseBoxCommonUiHelper.setTitle(this, value);
    BaseBoxCommonUiHelper.setAlertTitle(this, value);
  }

  /** Name of the title picture. */
  get zktitle(): string {
    return this.$zktitle;
  }
  set zktitle(value: string) {
    this.$zktitle = value;
    if (this.isOpen && this.isUseTitle) BaseBoxCommonUiHelper.zkSetTitle(this, value);
  }

  get titlePic(): TitlePicture {
    return this.$titlePic;
  }
  set titlePic(value: TitlePicture) {
    this.$titlePic = value;
    const [picture, x, y] = value;
    BaseBoxCommonUiHelper.setTitlePic(this, picture, x, y);
  }

  get closeButton(): Sprite | null {
    return BaseBoxCommonUiHelper.getCloseButton(this);
  }
  get returnButton(): Sprite | null {
    return BaseBoxCommonUiHelper.getReturnButton(this);
  }

  get uiAnisCfg(): UIAnisCfg {
    return this.$panelAnimations.cfg;
  }
  set uiAnisCfg(value: UIAnisCfg | null) {
    this.$panelAnimations.cfg = value;
  }

  /** Names the layout file; its view is built when the panel first opens. */
  override loadUI(file: string) {
    this.$layoutFile = file;
    const description = View.descriptions[file];
    if (description) this.createView(description);
  }

  /** Layout classes build themselves while they are made; a panel waits for its first opening. */
  override createView(description: ViewDescription) {
    if (!this._isFirstLoad) super.createView(description);
  }

  /** Finds the atlases and single pictures of the layout, and keeps it for the first opening. */
  calcRes(description: ViewDescription | null) {
    this.$description = description;
    if (description && '$constTabel1' in globalThis) ClassUtils.mangleView(description);
    this.$panelFiles.find(description, this.resAltas ?? []);
  }
  uiViewDoAll(description: ViewDescription, visit: (node: ViewDescription) => void) {
    skins.visitLayout(description, visit);
  }
  /** Atlases that the panel needs besides those of its layout. */
  get resAltas(): readonly string[] | null {
    return null;
  }
  useAltass(): readonly string[] {
    return this.$panelFiles.atlases;
  }
  useImgs(): readonly string[] {
    return this.$panelFiles.pictures;
  }
  /** Counts an atlas that the panel loads by itself. */
  addUseAltass(url: string) {
    const { atlases } = this.$panelFiles;
    if (atlases.includes(url)) return;
    atlases.push(url);
    UIClearManager.ins.updateAltasCounter(url);
  }

  showWaitingTip() {
    if (this.isLoading || this.$isTipShown) return;
    this.$isTipShown = true;
    late.LoginControl?.ins.showTip(late.Lan?.getLan(10003) ?? '');
  }
  closeWaitingTip() {
    if (!this.$isTipShown) return;
    this.$isTipShown = false;
    late.LoginControl?.ins.closeTip();
  }

  /** The window's background takes clicks; those beside it reach the mask. */
  setMouseEnabled() {
    const frame = this.getChildAt(0) as Sprite | null;
    if (frame) frame.mouseThrough = true;
    const background = frame?.getChildAt(0) as Sprite | null | undefined;
    if (background) background.mouseEnabled = true;
  }

  /** Has a button show the help text of a notice. */
  listenTip(button: Sprite, noticeId: number, width = 500) {
    button.visible = true;
    button.on('click', this, this._onTipOpen, [noticeId, width]);
  }
  private _onTipOpen(noticeId: number, width: number) {
    const text = late.ServerNoticeCfgObj?.ins.getCfgById(noticeId)?.value ?? '';
    late.HelpCtrl?.ins.showDescPanel(text, late.Lan?.getLan(10008) ?? '', '#FFFFFF', 8, width);
  }

  /** Shows a row of currencies. */
  setCurrency(ids: readonly number[], parent: Node = this, x = 26, y = 42, activityId = 0) {
    this.currencyBar ??= late.CurrencyBarItem?.create() ?? null;
    const { currencyBar } = this;
    if (!currencyBar) return;
    parent.addChild(currencyBar);
    currencyBar.pos(x, y);
    currencyBar.setData(ids, activityId);
  }
  hidetCurrency() {
    if (this.currencyBar) this.currencyBar.visible = false;
  }
  getCurrencyBar(): CurrencyBarItem | null {
    return this.currencyBar;
  }

  /** Shows a numbered red dot on a part of the panel. */
  addBadge(id: number, component: Sprite, x = 0, y = 0) {
    late.BadgeMgr?.ins.regBadgeCom(id, component, this, x, y);
  }

  /** Resizes the panel and what is placed relative to it. */
  setWH(width: number, height: number) {
    this.setSize(width, height);
    this.event('resize');
  }

  showUIName(isShown: boolean) {
    if (isShown) {
      showName(this);
      this.showViewName(this);
    } else hideName(this);
  }
  showViewName(node: Node) {
    showViewNames(node);
  }

  /** Applies every skin below the node again, after its pictures came or came back. */
  static resetSkin(node: Node) {
    skins.resetSkin(node);
  }
  /** Visits the node and everything below it, parents before children. */
  static doAll(node: Node, visit: (node: Node) => void) {
    skins.doAll(node, visit);
  }
  /** Visits the nodes that show a single picture which can be freed with the panels that show it. */
  static doAllImgs(node: Node, visit: (node: Node, url: string) => void) {
    skins.doAllSkins(node, (part, skin) => {
      if (skins.isImg(skin)) visit(part, skin);
    });
  }
  static isImg(url: string): boolean {
    return skins.isImg(url);
  }

  /** The panel of the pop-up stack that holds the node. */
  static calcRoot(node: Node | null): BaseBox | null {
    return calcRoot(node);
  }
  /** Child indexes from that panel down to the node: "0/3/1". */
  static calcPath(node: Node | null): string {
    return calcPath(node);
  }
  /** The node at such a path, or the root's variable for "var=name". */
  static getChildByPath(root: Node | null, path: string): any {
    return getChildByPath(root, path);
  }

  /** The atlases came, or cannot be had. */
  private loadAtlasEnd(atlases: readonly string[], isAwaited: boolean) {
    if (isAwaited) {
      if (this._isFirstLoad) this.loadEnd();
      else this.reloadEnd();
    } else if (this.destroyed || (this.isClose && UIClearManager.ins.isClearRes(this))) {
      UIClearManager.ins.dropUnused(atlases);
    } else if (!this._isFirstLoad) BaseBox.resetSkin(this);
  }

  private $buildView() {
    const { $description: description } = this;
    if (!description) return;
    this.$description = null;
    BaseBox.s_isCreatingView = true;
    try {
      this.createView(description);
    } finally {
      BaseBox.s_isCreatingView = false;
    }
  }

  private $tellOpened() {
    for (const node of [this, FrameworkGlobal.popmanager.popMask]) TouchManager.ins.noteOpening(node);
    this.$panelAnimations.playOpening();
    this.event('box_show', new BoxEvent('box_show', this, this));
    gameBus.event('panel_show', this);
    // Whoever heard of it may have closed it.
    if (!this.isOpen) return;
    if (this.isNeedBackPressedClose) {
      backKeyController()?.registerCloseFunction(this, Handler.create(this, this._closeHandler, null, false));
    }
    if (this.panelSoundId > 0) late.MapControl?.ins.addMusicSound(this.panelSoundId);
    const scale = this.$nextStartScale();
    if (scale < 1) timer.callLater(this, this.startTween, [scale]);
    else this.scale(scale, scale);
    late.CommonTabControl?.ins.openCommonTab(this.funcId, this);
  }

  /** On good devices the first opening, which also builds the view, goes without the effect. */
  private $nextStartScale(): number {
    if (this.startScale === 1 || !late.SettingControl?.ins.isHighQuality) return this.startScale;
    if (this.isFirstScale) return 0.8;
    this.isFirstScale = true;
    return 1;
  }

  private $closeShown(type: number) {
    this.state = 'State_Close';
    this.$closeTime = timer.currTimer;
    this.$panelPlace.showTop();
    this.openEndHandler = null;
    TouchManager.ins.noteClosing(this, FrameworkGlobal.popmanager.popMask);
    this.$panelPlace.leave();
    UIClearManager.ins.unuseRes(this);
    this.$panelAnimations.stopOpening();
    if (this.currencyBar) late.CurrencyBarItem?.recover(this.currencyBar);
    this.currencyBar = null;
    if (this.panelSoundId > 0) late.MapControl?.ins.subMusicSound(this.panelSoundId);
    Tween.clearAll(this);
    timer.clear(this, this.startTween);
    guard(() => this.onClose());
    guard(() => this.onCloseFromType(type));
    this.event('box_hide', new BoxEvent('box_hide', this, this));
    gameBus.event('PANEL_CLOSE', this);
  }

  /** Closes a panel that has not shown yet: no hooks, no events. */
  private $cancelOpening() {
    if (this.$panelFiles.areAwaited && this._isFirstLoad) BaseBox.s_loadingCounter--;
    this.$panelFiles.stopWaiting();
    BaseBox.$coming.delete(this);
    this.state = 'State_Close';
    this.openEndHandler = null;
    this.$closeTime = timer.currTimer;
    if (UIClearManager.ins.isUsing(this)) UIClearManager.ins.unuseRes(this);
  }

  private _closeHandler() {
    this.close(BY_PLAYER);
  }

  /** Beside the centred title of a banner the help button follows the text. */
  private _updateTipsbutton() {
    const button = BaseBoxCommonUiHelper.getTipsButton(this);
    const label = BaseBoxCommonUiHelper.getTitleLabel(this);
    if (button?.parent?.name === 'win5' && label) button.x = label.x + label.width / 2 + 30;
  }
}

ClassUtils.register('com.f1.ui.BaseBox', BaseBox);
