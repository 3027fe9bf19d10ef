/*
 * Reads the LOTTERYBIGWEIGHTRESOURCE table in two ways: by row id directly, and by lottery through
 * an index.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { LOTTERYBIGWEIGHTRESOURCE } from '../csv';
import { indexRows } from './rows';

/** After how many draws the great prize is sure. */
export class LotteryBigWeightResourceCfgObj {
  static get ins() {
    return single(LotteryBigWeightResourceCfgObj);
  }

  private lotteries: Map<number, LOTTERYBIGWEIGHTRESOURCE> | null = null;

  get map() {
    return CfgManager.getConfigMap('LOTTERYBIGWEIGHTRESOURCE');
  }

  getCfg(id: number): LOTTERYBIGWEIGHTRESOURCE | undefined {
    return this.map[id];
  }
  getMaxTimes(lotteryId: number): number {
    // Built at the first call and then kept. A lottery without a row gives 0 below.
    this.lotteries ??= indexRows(this.map, (row) => row.lotteryId);
    return this.lotteries.get(lotteryId)?.times ?? 0;
  }
}
