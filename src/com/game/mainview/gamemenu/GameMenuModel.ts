import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { OpenId } from 'com/zkProtocol/functionopen';
import { EventDispatcher, single } from 'engine';
import { cellDots } from './cellDots';
import { GameMenuControl } from './GameMenuControl';

/** The countdown of activities that want none. */
const WITHOUT_COUNTDOWN = -1;

export interface RedData {
  /** Above 0 shows the dot. */
  red: number;
  /** The dot shows the number as well. */
  showTxt: boolean;
  /** For functions that follow a numbered dot: its state. */
  value?: number;
}

export interface Countdown {
  /** What it runs to, in the server's milliseconds; 0 for none, -1 while it is paused. */
  time: number;
  /** That is 1: the start of the activity, or 2: its end. */
  type: number;
}

interface ButtonEffect {
  name: string;
  x: number;
  y: number;
}

/**
 * What the function buttons of the main screen show beside their icons. Raises "RED_CHANGE" (function) and
 * "TIMER_STATUS".
 */
export class GameMenuModel extends EventDispatcher {
  /** Function → the animation that takes its icon's place, and one that plays over it. */
  static readonly effObj: Record<number, ButtonEffect | undefined> = {};
  static readonly extraEffObj: Record<number, (ButtonEffect & { show: boolean }) | undefined> = {};

  static get ins() {
    return single(GameMenuModel);
  }

  /** Function → what the server last told of its opening. */
  openIds: Record<number, OpenId | undefined> = {};
  /** The server has told of functions since the start. */
  isFirstData = false;
  /** For screens that sort buttons into kinds. */
  readonly buttonTypes: Record<string, unknown> = {};

  private readonly redDic = new Map<number, RedData>();
  private readonly timeDic = new Map<number, Countdown>();
  private readonly limitTimeDis = new Map<number, number>();
  private readonly iconData = new Map<number, string>();
  private parents: Map<number, number> | null = null;

  /** Sets a function's red value: 0 for none, else a count. */
  setRed(functionId: number, red: number, showTxt = false) {
    this.redDic.set(functionId, { red, showTxt });
    this.event('RED_CHANGE', functionId);
  }
  getRed(functionId: number): number {
    return Math.trunc(this.redDic.get(functionId)?.red ?? 0);
  }
  getIsRed(functionId: number): boolean {
    return (this.redDic.get(functionId)?.red ?? 0) > 0;
  }
  /** Also for the open functions in its list. */
  callsPlayer({ id, twoButton }: BUTTONSORTRESOURCE): boolean {
    return this.getIsRed(id) || twoButton.some((child) => UIOperUtil.checkOpen(child) && this.isCellRed(child));
  }
  private isCellRed(functionId: number): boolean {
    const dots = cellDots[ButtonSortCfgObj.ins.getButtonById(functionId)?.type ?? 0] ?? [];
    return this.getIsRed(functionId) || dots.some((path) => ReddotControl.ins.GetValue(path) > 0);
  }
  getRedData(functionId: number): RedData | undefined {
    const data = this.redDic.get(functionId);
    if (data && BadgeMgr.ins.getBadgeEnumByMenuType(functionId) !== 0) {
      data.red = data.value = BadgeMgr.ins.getMenuTypeState(functionId) ? 1 : 0;
    }
    return data;
  }

  /** Counts down to the start, or without one to the end, in the server's milliseconds. */
  setTime(functionId: number, end: number, isForced = false, start = -1) {
    const row = ButtonSortCfgObj.ins.getButtonById(functionId);
    const isWanted = isForced || row?.countDown !== WITHOUT_COUNTDOWN;
    const countdown = start > 0 ? { time: start, type: 1 } : { time: end, type: 2 };
    this.timeDic.set(functionId, isWanted ? countdown : { time: 0, type: 2 });
    this.event('TIMER_STATUS');
  }
  getTime(functionId: number): Countdown | undefined {
    return this.timeDic.get(functionId);
  }
  /** Seconds. */
  getTimeLeft(functionId: number): number {
    const time = this.getTime(functionId)?.time ?? 0;
    return time === 0 ? 0 : Math.max(time / 1000 - ToolKit.getServerTime(), 0);
  }
  /** Milliseconds before the end from which the countdown warns. */
  setLimitTime(functionId: number, limit: number) {
    this.limitTimeDis.set(functionId, limit);
  }
  getLimitTime(functionId: number): number | undefined {
    return this.limitTimeDis.get(functionId);
  }

  /** Gives a button another icon; none brings the usual one back. */
  setIcon(functionId: number, icon?: string | null) {
    if (!icon) this.iconData.delete(functionId);
    else if (icon !== this.iconData.get(functionId)) {
      this.iconData.set(functionId, icon);
      GameMenuControl.ins.updateSingleGameMenuButton(functionId);
    }
  }
  getIcon(functionId: number): string {
    return this.iconData.get(functionId) ?? String(functionId);
  }

  /** The function in whose list this one stands. */
  getParentId(functionId: number): number | undefined {
    this.parents ??= new Map(
      ButtonSortCfgObj.ins.getButtonList().flatMap(({ id, twoButton }) => {
        return twoButton.map((child): [number, number] => [child, id]);
      }),
    );
    return this.parents.get(functionId);
  }
}
