import { Params } from 'app';
import { late } from 'com/f1/late';
import { gameBus } from 'com/game/common/data/gameBus';
import { BoxEvent } from 'com/game/f1/events/BoxEvent';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import type { UIAnisCfg } from 'com/game/uiAni/cfg/UIAnisCfg';
import {
  ClassUtils,
  type Event,
  guard,
  Handler,
  loader,
  type Node,
  Tween,
  timer,
  View,
  type ViewDescription,
} from 'engine';
import { backKeyController } from './backKey';
import { BaseBoxCommonUiHelper } from './BaseBoxCommonUiHelper';
import { PanelServices } from './PanelServices';
import { FIRST_CENTRED_KIND } from './PanelSettings';
import { calcPath, calcRoot, getChildByPath } from './panelPaths';
import * as skins from './panelSkins';
import { UIClearManager } from './UIClearManager';
import { UILoaderManager } from './UILoaderManager';

const OPEN_TIME = 150;
/** Close type of the panel's own buttons and the back key. */
const BY_PLAYER = 2;

/**
 * Base of every panel. A panel is made once and opened and closed many times: the first opening loads its atlases and
 * builds its view, a later one only loads atlases that were released meanwhile. An error in a hook of the screen ends
 * that hook only, so that the panel can still be seen, closed and opened again.
 */
export class BaseBox extends PanelServices {
  /** The layout; layout classes give their own. */
  static uiView: ViewDescription | null = null;
  /** Openings so far. */
  static s_openCounter = 0;
  /** Panels on the way to their first opening. */
  static s_loadingCounter = 0;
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

  /** Opens the panel; one that is open closes first, one that loads only takes the new parameter. */
  open(param: any = null) {
    if (Params.isDebugMode) console.log(`open: ${this.debugName}`);
    this._openParam = param;
    if (this.isLoading || this.awaited) return;
    if (this.isOpen) {
      this.close();
      if (this.isOpen) {
        console.error('逻辑错误，关闭过程又打开了一次界面:', this.debugName);
        return;
      }
    }
    const isReleased = UIClearManager.ins.isClearRes(this);
    BaseBox.s_openCounter++;
    if (this._isFirstLoad) {
      this.load();
      return;
    }
    UIClearManager.ins.useRes(this);
    if (isReleased) this.reload();
    else this.openEnd();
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
    if (uiView || !this.layoutFile) this.loadAtlas('', uiView);
    else UILoaderManager.ins.load(this.layoutFile, null, Handler.create(this, this.loadAtlas));
  }

  /** Second step, with the layout: gets the atlases. */
  loadAtlas(file: string, description: ViewDescription | null = null) {
    BaseBox.s_loadingCounter--;
    // Closed meanwhile, or the late answer to an opening before that.
    if (!this.isLoading || this.awaited) return;
    if (this.layoutFile && !description) {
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
    if (atlases.length > 0) this.requestAtlases(this.isLoading);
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
    this.buildView();
    this.mouseThrough = true;
    this.setMouseEnabled();
    if (this.layerKind >= FIRST_CENTRED_KIND) {
      this.centerX = 0;
      this.centerY = 0;
    }
    this.title = this._title;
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
    if (this.useAltass().length > 0) this.requestAtlases(true);
    else this.reloadEnd();
  }

  reloadEnd() {
    this.closeWaitingTip();
    BaseBox.resetSkin(this);
    guard(() => this.onReload());
    this.openEnd();
  }

  /** Shows the panel, wherever the way here led through. */
  openEnd() {
    if (this.isOpen) {
      console.error('逻辑错误，重复打开了界面:', this.debugName);
      return;
    }
    this.state = 'State_Open';
    if (this.needHideTop) {
      this.isTopHidden = true;
      FrameworkGlobal.popmanager.addHideMain();
    }
    if (BaseBox.isShowUI) this.showUIName(true);
    this.zktitle = this._zktitle;
    const { openEndHandler } = this;
    this.openEndHandler = null;
    openEndHandler?.runWith([this]);
    if (!this.parent || LayerManager.ins.holdsPanels(this.parent)) this.joinStack();
    if (!this.isOpen) return;
    guard(() => this.onOpen());
    if (!this.isOpen) return;
    this.tellOpened();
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
    if (this.isOpen) this.closeShown(type);
    else if (this.isLoading || this.awaited) this.cancelOpening();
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

  get isTop(): boolean {
    const top = FrameworkGlobal.popmanager.curBox;
    return this.parent !== null && this.visible && this.isOpen && (!top || top === this);
  }

  /** Names the layout file; its view is built when the panel first opens. */
  override loadUI(file: string) {
    this.layoutFile = file;
    const description = View.descriptions[file];
    if (description) this.createView(description);
  }

  /** Layout classes build themselves while they are made; a panel waits for its first opening. */
  override createView(description: ViewDescription) {
    if (!this._isFirstLoad) super.createView(description);
  }

  /** Finds the atlases and single pictures of the layout, and keeps it for the first opening. */
  calcRes(description: ViewDescription | null) {
    this.atlases = [];
    this.pictures = [];
    this.description = description;
    if (!description) return;
    if ('$constTabel1' in globalThis) ClassUtils.mangleView(description);
    const found = skins.findPictures(description);
    for (const url of this.resAltas ?? []) found.atlases.add(url);
    const preloaded = late.PreloadControl?.s_preloadEnterAltas ?? [];
    this.atlases = [...found.atlases].filter((url) => !preloaded.includes(url));
    this.pictures = [...found.pictures];
    // Their pictures are not to be fetched one by one meanwhile.
    for (const url of this.atlases) if (!loader.getRes(url)) loader.uiLoadingAtlas[url] = 1;
  }

  uiViewDoAll(description: ViewDescription, visit: (node: ViewDescription) => void) {
    skins.visitLayout(description, visit);
  }
  useAltass(): readonly string[] {
    return this.atlases;
  }
  useImgs(): readonly string[] {
    return this.pictures;
  }
  /** Counts an atlas that the panel loads by itself. */
  addUseAltass(url: string) {
    if (this.atlases.includes(url)) return;
    this.atlases.push(url);
    UIClearManager.ins.updateAltasCounter(url);
  }
  /** Time of the frame timer; 0 before the first closing. */
  lastCloseTime(): number {
    return this.closeTime;
  }

  private requestAtlases(isAwaited: boolean) {
    const request = [...this.atlases];
    if (isAwaited) this.awaited = request;
    loader.load(request, Handler.create(this, this.loadAtlasEnd, [request]), null, 'atlas', 0);
  }

  private loadAtlasEnd(request: string[]) {
    if (this.awaited === request) {
      this.awaited = null;
      if (this._isFirstLoad) this.loadEnd();
      else this.reloadEnd();
    } else if (this.destroyed || (this.isClose && UIClearManager.ins.isClearRes(this))) {
      UIClearManager.ins.dropUnused(request);
    } else if (!this._isFirstLoad) BaseBox.resetSkin(this);
  }

  private buildView() {
    const { description } = this;
    if (!description) return;
    this.description = null;
    BaseBox.s_isCreatingView = true;
    try {
      this.createView(description);
    } finally {
      BaseBox.s_isCreatingView = false;
    }
  }

  private joinStack() {
    const { popmanager } = FrameworkGlobal;
    if (this.maskHideRole) {
      this.isRoleHidden = true;
      popmanager.addHideMainEff();
    }
    this.isStacked = true;
    popmanager.showBox(this);
  }

  private leaveStack() {
    const { parent, isStacked } = this;
    this.isStacked = false;
    if (this.isRoleHidden) {
      this.isRoleHidden = false;
      FrameworkGlobal.popmanager.subHideMainEff();
    }
    if (!parent) console.error('逻辑错误界面关闭的时候发现没有父节点 :', this.debugName);
    // One that was taken off its layer may have left its mask there.
    if (parent ? LayerManager.ins.holdsPanels(parent) : isStacked) FrameworkGlobal.popmanager.hideBox(this);
  }

  private tellOpened() {
    if (this.hasOpenAnimation) timer.callLater(this, this.playOpenAnimation);
    this.event('box_show', new BoxEvent('box_show', this, this));
    gameBus.event('panel_show', this);
    // Whoever heard of it may have closed it.
    if (!this.isOpen) return;
    if (this.isNeedBackPressedClose) {
      backKeyController()?.registerCloseFunction(this, Handler.create(this, this._closeHandler, null, false));
    }
    if (this.panelSoundId > 0) late.MapControl?.ins.addMusicSound(this.panelSoundId);
    const scale = this.nextStartScale();
    if (scale < 1) timer.callLater(this, this.startTween, [scale]);
    else this.scale(scale, scale);
    late.CommonTabControl?.ins.openCommonTab(this.funcId, this);
  }

  /** On good devices the first opening, which also builds the view, goes without the effect. */
  private nextStartScale(): number {
    if (this.startScale === 1 || !late.SettingControl?.ins.isHighQuality) return this.startScale;
    if (this.isFirstScale) return 0.8;
    this.isFirstScale = true;
    return 1;
  }

  private closeShown(type: number) {
    this.state = 'State_Close';
    this.closeTime = timer.currTimer;
    if (this.isTopHidden) {
      this.isTopHidden = false;
      FrameworkGlobal.popmanager.subHideMain();
    }
    this.openEndHandler = null;
    this.leaveStack();
    UIClearManager.ins.unuseRes(this);
    this.stopOpenAnimation();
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
  private cancelOpening() {
    if (this.awaited && this._isFirstLoad) BaseBox.s_loadingCounter--;
    this.awaited = null;
    this.state = 'State_Close';
    this.closeTime = timer.currTimer;
    if (UIClearManager.ins.isUsing(this)) UIClearManager.ins.unuseRes(this);
  }

  private get hasOpenAnimation(): boolean {
    return Boolean(late.UIAniControl?.ins.getAniCfg(this.uiAnisCfg, 'open'));
  }
  private playOpenAnimation() {
    late.UIAniControl?.ins.reset(this, this.uiAnisCfg, 'open');
    late.UIAniControl?.ins.play(this, this.uiAnisCfg, 'open');
  }
  private stopOpenAnimation() {
    if (!this.hasOpenAnimation) return;
    timer.clear(this, this.playOpenAnimation);
    late.UIAniControl?.ins.stop(this, this.uiAnisCfg, 'open');
    late.UIAniControl?.ins.reset(this, this.uiAnisCfg, 'open');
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
