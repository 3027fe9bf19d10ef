/*
 * Gathers helpers of many kinds behind one class, so that features need a single import. Some
 * members are functions taken over from the modules in `zkutil`, others are thin methods that pass
 * their arguments on to a control or another utility. The fields take their functions once, while
 * the class is being set up, whereas the methods and getters look up their target at each call.
 * The class itself holds little state: the folder list and the two vibration switches.
 */
import { AppToolKit } from 'app';
import { Compiler } from 'com/common/compiler/Compiler';
import { InputBox } from 'com/f1/ui/InputBox';
import { MenuBox } from 'com/f1/ui/MenuBox';
import { HelpCtrl } from 'com/game/help/control/HelpCtrl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { LangType } from 'com/lan/LangType';
import { LanUtil } from 'com/lan/LanUtil';
import type { Handler } from 'engine';
import { HtmlTextUtil } from './HtmlTextUtil';
import { StringUtil } from './StringUtil';
import { ToolKit } from './ToolKit';
import { UIOperUtil } from './UIOperUtil';
import * as boxes from './zkutil/boxes';
import { setButtonSkin2 } from './zkutil/buttonSkins';
import * as configTexts from './zkutil/configTexts';
import * as device from './zkutil/device';
import * as mapPreload from './zkutil/mapPreload';
import * as motion from './zkutil/motion';
import * as pauses from './zkutil/pauses';
import * as redMarks from './zkutil/redMarks';
import * as rewards from './zkutil/rewards';
import * as texts from './zkutil/texts';
import * as widgets from './zkutil/widgets';

/** Short ways that features all over the game take. What has rules of its own lies in the folder `zkutil`. */
export class ZkUtil {
  /** Model folders of the two player figures. */
  static readonly Player_Res = ['zk/nan_01', 'zk/nv_01'];
  /**
   * This switch and the next can be changed at run time. They are read at each vibration, so a
   * change counts from the next call on.
   */
  static isVibrateLong = true;
  static isVibrateShort = true;

  /**
   * Being a getter, this asks LangType at each access, so the answer is not frozen when the class
   * loads.
   */
  static get IsChina(): boolean {
    return LangType.checkShowType(1);
  }

  /**
   * Fields like this one hold the function itself, not a wrapper. The imported module must have
   * run before this class is set up, which matters if one of those modules ever imports ZkUtil in
   * a circle.
   */
  static getNewDes = configTexts.getNewDes;
  static sortItemsDefined = rewards.sortItemsDefined;

  static showMsg(text: string, type = 0) {
    NoticeControl.ins.addToGeneral(text, type);
  }
  static showMsgI18(id: number, values?: readonly unknown[]) {
    NoticeControl.ins.noticeConfig(id, values);
  }
  /**
   * Takes the same id and values as showMsgI18 but returns what NoticeControl gives back, for
   * callers that place the text themselves.
   */
  static getMsgI18(id: number, values?: readonly unknown[]): string {
    return NoticeControl.ins.getNoticeConfig(id, values);
  }
  static showMsgBox = boxes.showMsgBox;
  static showInputBox(
    title: string,
    content: string,
    onOk: Handler | null = null,
    onCancel: Handler | null = null,
    maxChars = -1,
  ): InputBox {
    // The box is returned so that the caller can go on working with it; showMenuBox returns
    // nothing.
    return InputBox.openInputBox(title, content, onOk, onCancel, maxChars);
  }
  static showMenuBox(items: readonly string[], onOk: Handler | null = null, onCancel: Handler | null = null) {
    MenuBox.openMenuBox(items, onOk, onCancel);
  }
  static showDescPanel(text: string, title = '', color = '#dabe73') {
    HelpCtrl.ins.showDescPanel(text, title, color);
  }
  static openUIByType(type: number, first?: unknown, second?: unknown): any {
    return UIOperUtil.openUIByType(type, first, second);
  }
  /**
   * A panel that was never created counts as closed: null and undefined give false.
   */
  static isUIOpen(panel: { isOpen: boolean } | null | undefined): boolean {
    return Boolean(panel?.isOpen);
  }
  static limitWordShow = boxes.limitWordShow;
  static setClipboardData = device.setClipboardData;
  static saveFile = device.saveFile;

  static getRewardArrayByRewardId = rewards.getRewardArrayByRewardId;
  static parseReward = rewards.parseReward;
  static parseRewardByItemCfg = rewards.parseRewardByItemCfg;
  static parseRewardByRewardId = rewards.parseRewardByRewardId;
  static checkIsEnough = rewards.checkIsEnough;
  static isEnoughConsume = rewards.isEnoughConsume;
  static CheckCostColor = rewards.CheckCostColor;
  static battleDecayFun = rewards.battleDecayFun;
  static getIsPlayerRes(folder: string): boolean {
    // The whole string must match: 'zk/nan_01' is found, while 'zk/nan_01/' or 'nan_01' is not.
    return ZkUtil.Player_Res.includes(folder);
  }

  /** The value of a formula, null for one that fails. */
  static eval(formula: string, scope?: Record<string, unknown> | null, save = true): any {
    // A caller that leaves out `save` hands on true, so whoever does not want that must pass false
    // explicitly.
    return Compiler.excute(formula, scope, save);
  }
  static getServerTime(): number {
    return ToolKit.getServerTime();
  }
  static formatSecond(seconds: number, mode = 1): string {
    return ToolKit.timerFormat(seconds, mode);
  }
  static htmlColor(text: string | number, color: string): string {
    return HtmlTextUtil.color(text, color);
  }
  /**
   * Gives the same result as htmlColor; both names are in reach of callers, so a change to one
   * should be made to the other.
   */
  static setColorStr(text: string | number, color: string): string {
    return HtmlTextUtil.color(text, color);
  }
  static setStrokeColorStr = texts.setStrokeColorStr;
  static formatNum = texts.formatNum;
  static adjustNum(value: number, decimals = -1): string {
    return LanUtil.getTranNumber(value, decimals);
  }
  static format(template: string, ...values: unknown[]): string {
    return StringUtil.format(template, ...values);
  }
  static replaceStr(text: string | null | undefined, search: string, replacement: string): string {
    // Null, undefined and an empty text all end as '', so callers can join the result to other
    // text without a check.
    return text ? StringUtil.replace(text, search, replacement) : '';
  }
  static checkNumPrecision = texts.checkNumPrecision;
  static formatOrgServerName = texts.formatOrgServerName;
  static replaceJobStr = texts.replaceJobStr;
  static daziji = texts.daziji;
  static compressGetStr = texts.compressGetStr;
  static compressGetValue = texts.compressGetValue;
  static toCsv(columns: readonly string[], rows: readonly Record<string, unknown>[]): string {
    return ToolKit.toCsv(columns, rows);
  }

  static setButtonSkin2 = setButtonSkin2;
  static setHtmlText = widgets.setHtmlText;
  /**
   * Called as ZkUtil.trySetHtml, the function gets ZkUtil as its `this`, not AppToolKit.
   */
  static trySetHtml = AppToolKit.trySetHtml;
  static setLabelTextWithWidth = widgets.setLabelTextWithWidth;
  static setImageSize = widgets.setImageSize;
  static resetListCenter = widgets.resetListCenter;
  static centerList = widgets.centerList;
  static findList = widgets.findList;
  static setTabSelect = widgets.setTabSelect;
  static setTabSelectEx = widgets.setTabSelectEx;
  static getButtonIcon = widgets.getButtonIcon;
  static getSkinsQualityWordPath = widgets.getSkinsQualityWordPath;
  static getSkinsQualityBgPath = widgets.getSkinsQualityBgPath;
  static checkAndCenterServerName = widgets.checkAndCenterServerName;

  static playSimpleVmc = motion.playSimpleVmc;
  /**
   * The parameter types are derived from ToolKit.playTween, so a change of its signature reaches
   * the callers here by itself. Its result is not passed on.
   */
  static playTween(...options: Parameters<typeof ToolKit.playTween>) {
    ToolKit.playTween(...options);
  }
  static itemShakeTween = motion.itemShakeTween;
  static shock = motion.shock;
  static stopShock = motion.stopShock;
  static getBezierPoint = motion.getBezierPoint;
  static MathJiaoDu = motion.MathJiaoDu;
  static MathCenter = motion.MathCenter;
  /**
   * Takes points as [x, y] pairs and ignores further elements. A pair that is too short hands
   * undefined on as a coordinate.
   */
  static MathWigth([ax, ay]: readonly number[], [bx, by]: readonly number[]): number {
    return ToolKit.distance(ax, ay, bx, by);
  }
  static vibrateLong() {
    // The switch is tested first, so with vibration off the host is not even asked for. A missing
    // host, or one without this method, makes the call do nothing.
    if (ZkUtil.isVibrateLong) device.vibratingHost()?.vibrateLong?.();
  }
  static vibrateShort() {
    if (ZkUtil.isVibrateShort) device.vibratingHost()?.vibrateShort?.({ type: 'light' });
  }
  static vibrateShortAndSound() {
    ZkUtil.vibrateShort();
  }

  /**
   * A getter and not a field, so that callers see the array that `pauses` holds at that moment,
   * even if the module has put another in its place. There is no setter.
   */
  static get tempArr() {
    return pauses.tempArr;
  }
  static isGlobalPausing = pauses.isGlobalPausing;
  static globalPause = pauses.globalPause;
  static stopGlobalPause = pauses.stopGlobalPause;
  static disableBtn = pauses.disableBtn;
  static stopDisableLoop = pauses.stopDisableLoop;
  static stopDisableBtn = pauses.stopDisableBtn;

  static setDailyRedState = redMarks.setDailyRedState;
  static getDailyRedState = redMarks.getDailyRedState;
  static setFunctionRedState = redMarks.setFunctionRedState;
  static getFunctionRedState = redMarks.getFunctionRedState;

  static isEmptyObject(record: object | null | undefined): boolean {
    // Null and undefined count as empty, since getObjLen gives 0 for them.
    return ZkUtil.getObjLen(record) === 0;
  }
  static getObjLen(record: object | null | undefined): number {
    // Counts own enumerable keys, whatever their values: { a: undefined } has length 1. Inherited
    // keys are left out.
    return Object.keys(record ?? {}).length;
  }

  static updateMap = mapPreload.updateMap;
  static loadBinComplete = mapPreload.loadBinComplete;
}
