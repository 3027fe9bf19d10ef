/*
 * Gathers the helpers of the `toolkit` files, and `resetSprite` from `app`, under one class name.
 * Most members are references taken once, when the class is set up, and calling them runs the
 * function of the group directly. The state of the server clock is different: it stays in
 * `clock.synced`, and accessors read and write it there. Because the groups are read during
 * set-up, a `toolkit` file that imports this class would close a circle in which a constant may be
 * read before it has its value.
 */
import { resetSprite } from 'app';
import * as calculator from './toolkit/calculator';
import * as cells from './toolkit/cells';
import * as clock from './toolkit/clock';
import * as display from './toolkit/display';
import * as geometry from './toolkit/geometry';
import * as numbers from './toolkit/numbers';
import * as places from './toolkit/places';
import * as quality from './toolkit/quality';
import * as records from './toolkit/records';
import * as texts from './toolkit/texts';
import * as timeTexts from './toolkit/timeTexts';
import * as tweens from './toolkit/tweens';

/** Small helpers that the whole client shares; each group has its file in the folder `toolkit`. */
export class ToolKit {
  /**
   * Whoever reads this gets the same array as the users of `cells`, so it must not be filled or
   * changed; the same goes for the object below.
   */
  static s_emptyArray = cells.s_emptyArray;
  static s_emptyObject = cells.s_emptyObject;
  static s_emptyStr = cells.s_emptyStr;
  static parseFormatIdx = cells.parseFormatIdx;
  static decodeJsonStr = cells.decodeJsonStr;
  static decodeJsonArray = cells.decodeJsonArray;
  static decodeJsonObject = cells.decodeJsonObject;

  /** The server's seconds in its last heartbeat answer; whoever receives one sets this and `clientSyn`. */
  static get serverSyn(): number {
    // A plain static field would be a copy: setting it would leave `clock.synced`, which the
    // `clock` file owns, at its old value.
    return clock.synced.serverSyn;
  }
  static set serverSyn(seconds: number) {
    clock.synced.serverSyn = seconds;
  }
  /** The device's seconds at that moment. */
  static get clientSyn(): number {
    return clock.synced.clientSyn;
  }
  static set clientSyn(seconds: number) {
    // Both numbers belong to one moment, so set them right after each other. With 1000 from the
    // server and 990 from the device the clocks are 10 seconds apart; an old value beside a new
    // one gives a false difference.
    clock.synced.clientSyn = seconds;
  }
  static getServerTime = clock.getServerTime;
  static getServerTimeMS = clock.getServerTimeMS;
  static getServerDate = clock.getServerDate;
  static getServerDateByTimeMS = clock.getServerDateByTimeMS;
  static getTimeMSByServerData = clock.getTimeMSByServerData;
  static getTimeByServerData = clock.getTimeByServerData;
  static getDayOfThisWeek = clock.getDayOfThisWeek;
  /**
   * `TimeUtil` offers this same function as `getTomorrowZeroCTStr`, a name that stands for another
   * function in this class.
   */
  static getTodayRemainTimeSec = clock.getTodayRemainTimeSec;

  static twoChar = timeTexts.twoChar;
  /**
   * Also reachable as `TimeUtil.formatWithHHMMSS`. `TimeUtil.formatTimeSec1` takes whole days off
   * the seconds before it calls this function.
   */
  static formatWithHHMMSS = timeTexts.formatWithHHMMSS;
  static timerFormat = timeTexts.timerFormat;
  static getColotTimeStr = timeTexts.getColotTimeStr;
  static getColotTimeStrNew = timeTexts.getColotTimeStrNew;
  /**
   * Comes from `timeTexts`, whereas the member of this name in `TimeUtil` gives a number of
   * seconds. Swapping one class for the other therefore changes the result.
   */
  static getTomorrowZeroCTStr = timeTexts.getTomorrowZeroCTStr;
  static timeFormat2 = timeTexts.timeFormat2;
  static timeFormat3 = timeTexts.timeFormat3;
  static addUTCStr = timeTexts.addUTCStr;

  static fivePath = geometry.fivePath;
  static distance = geometry.distance;
  static distanceSQ = geometry.distanceSQ;
  static getAngle = geometry.getAngle;
  static getAngleDir = geometry.getAngleDir;
  static getFormatDir = geometry.getFormatDir;
  static getFormatDirByNum = geometry.getFormatDirByNum;
  static getTargetAnglt = geometry.getTargetAnglt;
  static getPointBaskByAngle = geometry.getPointBaskByAngle;
  static getPointBackPoint = geometry.getPointBackPoint;
  static getPointForwardPoint = geometry.getPointForwardPoint;
  static isInPolygon = geometry.isInPolygon;
  static getRandomInt = geometry.getRandomInt;

  static getAroundPoint = places.getAroundPoint;
  static getRandomPosListAround = places.getRandomPosListAround;
  static getRandomPosAround = places.getRandomPosAround;

  static disappear = display.disappear;
  static creatRect = display.creatRect;
  static updateRect = display.updateRect;
  static clearMcChild = display.clearMcChild;
  static centerList = display.centerList;
  static isInStage = display.isInStage;
  /**
   * The one member without a group in `toolkit`; it is passed on from `app`.
   */
  static resetSprite = resetSprite;

  static s_Tween_Power_Function = tweens.s_Tween_Power_Function;
  static s_Tween_Type = tweens.s_Tween_Type;
  static playTween = tweens.playTween;
  static tweenSpeed = tweens.tweenSpeed;
  static tweenNumber = tweens.tweenNumber;
  static SmoothDamp = tweens.SmoothDamp;

  static get quality2RGB() {
    // Read anew at each access, unlike the functions around it, so a value that `quality` sets
    // later is seen here as well.
    return quality.quality2RGB;
  }
  static getQualityByItemId = quality.getQualityByItemId;
  static getColorByItemId = quality.getColorByItemId;
  static getStrokeColorByItemId = quality.getStrokeColorByItemId;
  static getColorByQuality = quality.getColorByQuality;
  static getStrokeColorByQuality = quality.getStrokeColorByQuality;
  static getRGBColorByQuality = quality.getRGBColorByQuality;
  static getTipsColorByQuality = quality.getTipsColorByQuality;
  static getEquipNameColor = quality.getEquipNameColor;

  static getBigIntegerStr = numbers.getBigIntegerStr;
  static getTranNumber = numbers.getTranNumber;
  static getTranNumber1 = numbers.getTranNumber1;
  static getTranNumber2 = numbers.getTranNumber2;
  static tranNumber = numbers.tranNumber;
  static removeNumberZeros = numbers.removeNumberZeros;
  static getTransPicNumber = numbers.getTransPicNumber;
  static plusBigInt = numbers.plusBigInt;
  static minusBigInt = numbers.minusBigInt;

  static strWithColor = texts.strWithColor;
  static blankSpace = texts.blankSpace;
  static deleteDQ = texts.deleteDQ;
  static deleteDoubleQuotes = texts.deleteDoubleQuotes;
  static replaceAt = texts.replaceAt;
  static toCsv = texts.toCsv;

  static parseAttributeJsonStr = records.parseAttributeJsonStr;
  static changeAttributeArrayToObject = records.changeAttributeArrayToObject;
  static copyTo = records.copyTo;
  static copyObj = records.copyObj;
  static copyArr = records.copyArr;
  static copyObjTo = records.copyObjTo;
  static copyArrTo = records.copyArrTo;
  static vector2Array = records.vector2Array;

  /**
   * Only the reference is taken over: a change inside the object shows on both sides, but a new
   * one assigned in `calculator` would not arrive here.
   */
  static numArr = calculator.numArr;
  static charArr = calculator.charArr;
  static numeric = calculator.numeric;
  static calSkillDesTool = calculator.calSkillDesTool;
  static isPop = calculator.isPop;
  static handleCalculation = calculator.handleCalculation;
}
