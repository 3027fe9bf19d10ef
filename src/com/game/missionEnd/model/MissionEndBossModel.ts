import { long } from 'com/common/connect/utils/long';
import type { Handler } from 'engine';

/** What the screen at the end of a boss fight shows. */
export class MissionEndBossModel {
  rateTime = 0;
  rwExp = long.ZERO;
  rwExpAndName: unknown = null;
  rwCoin = long.ZERO;
  goods = 0;
  getGoods = new Map<number, unknown>();
  /** Runs when the screen closes. */
  closeFun: Handler | null = null;
  beatName = '';
  markSts = false;
  strTip: string | null = null;
  canGain = 1;
  equips = new Map<number, unknown>();
  loopTime = 0;
  /** Map and reward of a world boss. */
  wbMapId = 0;
  wbReward = 0;
}
