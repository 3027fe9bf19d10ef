import { long } from 'com/common/connect/utils/long';
import type { Handler } from 'engine';

/** What the screen at the end of a won mission shows. */
export class MissionEndWinModel {
  rateLv = 0;
  rateTime = 0;
  rwExpAndName: unknown = null;
  rwCoin = long.ZERO;
  goods = 0;
  getGoods = new Map<number, unknown>();
  /** Runs when the screen closes. */
  closeFun: Handler | null = null;
  beatName = '';
  strTip: string | null = null;
  canGain = 1;
  equips = new Map<number, unknown>();
}
