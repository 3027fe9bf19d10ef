import { Params } from 'app';
import { late } from 'com/f1/late';
import type { CurrencyBarItem } from 'com/game/mainTop/view/CurrencyBarItem';
import { UIAnisCfg } from 'com/game/uiAni/cfg/UIAnisCfg';
import { ClassUtils, type Handler, Point, type Sprite, View, type ViewDescription } from 'engine';
import { BaseBoxCommonUiHelper } from './BaseBoxCommonUiHelper';

export type PanelState = 'State_Close' | 'State_LoadingView' | 'State_Open';

/** File name without folder, or a whole path with its place. */
export type TitlePicture = [picture?: string, x?: number, y?: number];

/** From this kind on panels lie in the middle of the screen. */
export const FIRST_CENTRED_KIND = 300;

/** What can be set on a panel and asked of it, and the hooks that panels fill in. */
export class PanelSettings extends View {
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

  declare protected _layerKind: number;
  declare protected _isNeedMask: boolean;
  declare protected wantsBlur: boolean;
  declare protected _openParam: any;
  declare protected layoutFile: string;
  declare protected _uiAnisCfg: UIAnisCfg | null;
  declare protected isAnisCfgFixed: boolean;
  declare protected isTipShown: boolean;
  declare protected description: ViewDescription | null;
  declare protected atlases: string[];
  declare protected pictures: string[];
  /** The request that the opening waits for. */
  declare protected awaited: string[] | null;
  declare protected closeTime: number;
  declare protected givenAlpha: number;
  declare protected _title: string;
  declare protected _zktitle: string;
  declare protected _titlePic: TitlePicture;
  /** What it has hidden, or where it lies, until it closes. */
  declare protected isTopHidden: boolean;
  declare protected isRoleHidden: boolean;
  declare protected isStacked: boolean;

  protected override initFields() {
    super.initFields();
    this.isNeedBackPressedClose = true;
    this.inCueLayer = false;
    this.needHideTop = false;
    this._isNeedMask = true;
    this.maskAlpha = 0.7;
    this.maskHideRole = true;
    this.wantsBlur = true;
    this.isShowBlur = false;
    this._layerKind = FIRST_CENTRED_KIND;
    this.isCanClose = true;
    this.givenAlpha = 0;
    this.state = 'State_Close';
    this._isFirstLoad = true;
    this._openParam = null;
    this.layoutFile = '';
    this._uiAnisCfg = null;
    this.isAnisCfgFixed = false;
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
    this.isTipShown = false;
    this.description = null;
    this.atlases = [];
    this.pictures = [];
    this.awaited = null;
    this.closeTime = 0;
    this._title = '';
    this.currencyBar = null;
    this._zktitle = '';
    this.isUseTitle = true;
    this._titlePic = [];
    this.isTopHidden = false;
    this.isRoleHidden = false;
    this.isStacked = false;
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

  get isOpen(): boolean {
    return this.state === 'State_Open';
  }
  get isClose(): boolean {
    return this.state === 'State_Close';
  }
  get isLoading(): boolean {
    return this.state === 'State_LoadingView';
  }
  get openParam(): any {
    return this._openParam;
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
  /** Atlases that the panel needs besides those of its layout. */
  get resAltas(): readonly string[] | null {
    return null;
  }
  get resObject(): any {
    return null;
  }

  /** Decides what lies above what; above 200 a layer holds one open panel of a kind. */
  get layerKind(): number {
    return this._layerKind;
  }
  set layerKind(value: number) {
    this._layerKind = value;
    if (value === 100 || value === 101) this.isNeedBackPressedClose = false;
    this.maskAlpha = this._isNeedMask || this.needHideTop ? 0.7 : 0;
  }

  get isNeedMask(): boolean {
    return this._isNeedMask;
  }
  set isNeedMask(value: boolean) {
    this._isNeedMask = value;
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

  /** Feature screens may answer otherwise. */
  get isBlur(): boolean {
    return false;
  }
  set isBlur(value: boolean) {
    this.wantsBlur = value;
  }

  /** The value last set, 0 before. */
  override get alpha(): number {
    return this.givenAlpha;
  }
  override set alpha(value: number) {
    super.alpha = value;
    this.givenAlpha = value;
  }

  get title(): string {
    return this._title;
  }
  set title(value: string) {
    this._title = value;
    BaseBoxCommonUiHelper.setTitle(this, value);
    BaseBoxCommonUiHelper.setAlertTitle(this, value);
  }

  /** Name of the title picture. */
  get zktitle(): string {
    return this._zktitle;
  }
  set zktitle(value: string) {
    this._zktitle = value;
    if (this.isOpen && this.isUseTitle) BaseBoxCommonUiHelper.zkSetTitle(this, value);
  }

  get titlePic(): TitlePicture {
    return this._titlePic;
  }
  set titlePic(value: TitlePicture) {
    this._titlePic = value;
    const [picture, x, y] = value;
    BaseBoxCommonUiHelper.setTitlePic(this, picture, x, y);
  }

  get closeButton(): Sprite | null {
    return BaseBoxCommonUiHelper.getCloseButton(this);
  }
  get returnButton(): Sprite | null {
    return BaseBoxCommonUiHelper.getReturnButton(this);
  }

  /** The animations that the layout brings. */
  get uiAnisCfg(): UIAnisCfg {
    if (!this._uiAnisCfg) this._uiAnisCfg = new UIAnisCfg();
    else if (!this.isAnisCfgFixed && late.UIAniControl) {
      this._uiAnisCfg = late.UIAniControl.fixUIAnisCfg(this._uiAnisCfg);
    }
    this.isAnisCfgFixed = true;
    return this._uiAnisCfg;
  }
  set uiAnisCfg(value: UIAnisCfg | null) {
    this._uiAnisCfg = value;
  }
}
