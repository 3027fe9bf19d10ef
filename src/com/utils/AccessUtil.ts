import type { ACCESSRESOURCE, BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { LevelShowCfgObj } from 'ResourceSystem/data/LevelShowCfgObj';
import { CCTween } from 'app';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import type { Handler, Sprite } from 'engine';
import { UIOperUtil } from './UIOperUtil';

const OPEN_FUNCTION = 1;
const FLASH_IN_TIME = 50;

/** How far a pulse goes, and the times of its two halves. */
type Pulse = [scale: number, pause: number, fade: number, done: Handler | null];

/** A screen by its function type, and what it gets. */
export interface AccessTarget {
  type: number;
  param: unknown;
}

/** Ways to get things, and the pulse that points at them. */
export class AccessUtil {
  /** A way without a screen of its own is shown by a guide. */
  static executeAccess(id: number, _isTold = false, _itemId = 0) {
    const access = AccessCfgObj.ins.GetCfg(id);
    const target = AccessUtil.getTarget(access);
    if (target) AccessUtil.openTarget(target);
    else if (access?.guide) GuideControl1.ins._functionGuide(access.guide);
  }
  /** The screen that a way leads to, if it leads to one. */
  static getTarget(access: ACCESSRESOURCE | undefined): AccessTarget | null {
    const [target] = access?.link ?? [];
    return Number(target?.key) === OPEN_FUNCTION ? { type: Number(target.value), param: target.param } : null;
  }
  static openTarget({ type, param }: AccessTarget) {
    UIOperUtil.openUIByType(type, undefined, undefined, undefined, param);
  }

  /** What keeps the function of a type closed; "" when it is open. */
  static getOpenName(type: number): string {
    const row = ButtonSortCfgObj.ins.getIdByType(type);
    if (!row) return Lan.getLan(12700, [type, type]);
    return UIOperUtil.checkOpen(row.id, false) ? '' : closedText(row);
  }

  /** Lets the object flash that many times: it appears, then fades while it grows. */
  static tweenBoom(
    target: Sprite | null,
    count: number,
    scale = 1.4,
    pause = 250,
    fade = 400,
    done: Handler | null = null,
  ) {
    if (!target) return;
    if (count <= 0) {
      CCTween.removeTweens(target, true);
      done?.run();
      return;
    }
    target.alpha = 0;
    target.scale(1, 1);
    const pulse: Pulse = [scale, pause, fade, done];
    CCTween.get(target)
      .to({ alpha: 1, duration: FLASH_IN_TIME })
      .to({ alpha: 0, scaleX: scale, scaleY: scale, duration: fade })
      .call(AccessUtil.endBoomCall, AccessUtil, [count - 1, ...pulse]);
  }

  static endBoomCall(target: Sprite, [count, ...pulse]: [number, ...Pulse]) {
    AccessUtil.endBoom(target, count, ...pulse);
  }
  /** The pause after a flash. */
  static endBoom(target: Sprite, count: number, ...pulse: Pulse) {
    const [, pause] = pulse;
    CCTween.get(target)
      .to({ duration: pause })
      .call(AccessUtil.tweenBoomCall, AccessUtil, [count, ...pulse]);
  }
  static tweenBoomCall(target: Sprite, [count, ...pulse]: [number, ...Pulse]) {
    AccessUtil.tweenBoom(target, count, ...pulse);
  }
}

function closedText({ openType, key, name }: BUTTONSORTRESOURCE): string {
  const notice = (id: number, values?: readonly unknown[]) => NoticeControl.ins.getNoticeConfig(id, values);
  switch (openType) {
    case 1:
      return notice(20000201, [LevelShowCfgObj.ins.getLevelShowStr(Number.parseInt(key, 10)), name]);
    case 2:
    case 10:
      return notice(1036202);
    case 9:
      return notice(1036204);
    case 11:
      return notice(1036201);
    case 12:
      return notice(1036059);
    case 18:
      return Lan.getLan(10654);
    case 20:
      return Lan.getLan(10095);
    default:
      return Lan.getLan(12701, [openType]);
  }
}
