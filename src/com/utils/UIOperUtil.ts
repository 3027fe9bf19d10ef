import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { LevelShowCfgObj } from 'ResourceSystem/data/LevelShowCfgObj';
import { Params } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { Game } from 'com/Game';
import { CommonControl } from 'com/game/common/control/CommonControl';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from './ConfigValueHelper';
import { featureOpeners } from './featureOpeners';
import { UiOperTypes } from './UiOperTypes';

/** Offered on some servers only. */
const REGIONAL_FUNCTION = 31294;
const REGIONAL_SERVERS = 203715;

/** Screens that may not stay when the function of that type is switched off. */
const passingScreens: Record<number, string> = {
  1223: 'sub.commonWarorder.view.CommonWarorderPanel',
  1225: 'sub.weekGift.view.WeekendGiftPanel',
};

/** Whether functions are open, and the way into each feature by its function type. */
export class UIOperUtil {
  /** Functions without a button row are open. `isTold` tells the player why one is closed. */
  static checkOpen(functionId: number, isTold = false): boolean {
    const row = ButtonSortCfgObj.ins.getButtonById(functionId);
    if (!row) return true;
    if (!Game.isSupportP() && row.pay === 0) return false;
    const isOpen = isSwitchedOn(functionId) && !UIOperUtil.checkIsEarlyShow(functionId);
    if (!isOpen && isTold) tellWhyClosed(functionId, row.activityId.length > 0);
    return isOpen;
  }

  /** Whether the player has come far enough for the function. */
  static isBtnOpenKeyPass(functionId: number, isTold = true): boolean {
    const keys = ButtonSortCfgObj.ins.getButtonById(functionId)?.openKey ?? [];
    const isPassed = keys.every(isReached);
    if (!isPassed && isTold) NoticeControl.ins.addToGeneral(ButtonSortCfgObj.ins.GetOpenConditionDesc(functionId));
    return isPassed;
  }

  /** The function can be seen before it opens. */
  static checkIsEarlyShow(functionId: number): boolean {
    return GameMenuModel.ins.openIds[functionId]?.early ?? false;
  }

  static isOpenByTypeAndKey(_function: unknown, kind: number, level: string): boolean {
    return kind === 1 && hasLevel(level);
  }
  /** The values are "level:..."; players hide the effect from that level on. */
  static isHideEffect(kind: number, values: string): boolean {
    return kind === 11 && hasLevel(values);
  }

  /** Tells from which level on the function is open; "" when it opens in another way. */
  static getUnopenTip(functionId: number): string {
    const row = ButtonSortCfgObj.ins.getButtonById(functionId);
    if (row?.openType !== 1) return '';
    const level = LevelShowCfgObj.ins.getLevelShowStr(Number.parseInt(row.key, 10));
    return NoticeControl.ins.getNoticeConfig(1000080, [level, row.name]);
  }

  /** The text is the function type, with anything after an "_". */
  static openUI(text: string, argument?: unknown, _unused?: unknown, _unused2?: unknown): boolean {
    return UIOperUtil.openUIByType(Number.parseInt(text, 10), argument);
  }

  /**
   * Opens the feature of a function type; false when it may not open now, or when its comic comes first. What `extra`
   * stands for depends on the type.
   */
  static openUIByType(
    type: number,
    argument?: unknown,
    _unused?: unknown,
    _unused2?: unknown,
    extra?: unknown,
  ): boolean {
    if (!MainTopControl.ins.clickButton(UiOperTypes.getModuleId(type))) return false;
    const row = ButtonSortCfgObj.ins.getIdByType(type);
    if (row && CommonControl.ins.checkIsNeedShowComic(row.id)) return false;
    const open = featureOpeners[type];
    if (open) open(argument, extra);
    else tellMissing(type);
    return true;
  }

  static closePanelByAll(_type = 0) {
    FrameworkGlobal.popmanager.closeAllUIBox();
    FrameworkGlobal.popmanager.closeInputNumPanel();
  }
  static closePanelByType(type: number) {
    if (passingScreens[type]) UIManager.ins.closeModuleByName(passingScreens[type]);
  }
}

function isSwitchedOn(functionId: number): boolean {
  const menu = GameMenuType.ins;
  if (menu.hasOpenButtonObj(functionId)) return menu.getButtonOpen(functionId);
  if (menu.hasOtherOpenButtonObj(functionId)) return menu.getOtherFunction(functionId);
  return menu.hasExtractOpenButtonObj(functionId) && menu.getExtractFunction(functionId);
}

function tellWhyClosed(functionId: number, hasActivity: boolean) {
  if (hasActivity && UIOperUtil.isBtnOpenKeyPass(functionId, false)) NoticeControl.ins.noticeConfig(1000100);
  else if (functionId === REGIONAL_FUNCTION && !ConfigValueHelper.getArray(REGIONAL_SERVERS).includes(Params.SERVER)) {
    NoticeControl.ins.noticeConfig(2005522);
  } else NoticeControl.ins.addToGeneral(ButtonSortCfgObj.ins.GetOpenConditionDesc(functionId));
}

/** A key is "kind:value": 1 the player's level, 2 the main task, 5 the day of the server. */
function isReached(key: string): boolean {
  const [kind, value] = key.split(':').map(Number);
  if (kind === 1) return UserObj.ins.playerInfo.level >= value;
  if (kind === 5) return TimeLimit.openServerDay >= value;
  if (kind !== 2) return value <= 0;
  const taskId = TaskModel.ins.GetMainTaskId();
  return taskId === 0 || taskId >= value;
}

function hasLevel(text: string): boolean {
  return UserObj.ins.playerInfo.level >= Number.parseInt(text, 10);
}

function tellMissing(type: number) {
  console.error(`UIOperUtil.openUIByType fail >>> type: ${type}`);
  const params = new CueParams();
  params.str = Lan.getLan(12858);
  params.btnMode = 1;
  FrameworkGlobal.popmanager.cue(params);
}
