/*
 * Keeps the rows of the growth fund table that belong to a known fund, and serves them by fund or
 * by id. Both ways start from the same config map.
 */
import type { GROWTHFUNDSRESOURCE } from 'ResourceSystem/csv';
import { filterRows, groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { FUND_TABS, Fund } from './funds';

type Step = GROWTHFUNDSRESOURCE;

/** The steps of the five growth funds. */
export class GrowUpGiftCfgObj {
  static get ins() {
    return single(GrowUpGiftCfgObj);
  }

  /**
   * The order of these fields matters: `steps` reads `map` and `byFund` reads `steps`, and
   * initialisers run from top to bottom.
   */
  private readonly map = CfgManager.getConfigMap('GROWTHFUNDSRESOURCE');
  readonly steps = filterRows(this.map, (row) => FUND_TABS.has(row.fundsType));
  private readonly byFund = groupRows(this.steps, (row) => row.fundsType);

  getGiftLsByType(fund: number): Step[] {
    return this.byFund.get(fund) ?? [];
  }
  getPlayerRewardById(id: number) {
    return this.stepOf(Fund.LEVEL, id);
  }
  getBoxRewardById(id: number) {
    return this.stepOf(Fund.BOX, id);
  }
  getAdvantureRewardById(id: number) {
    return this.stepOf(Fund.ADVENTURE, id);
  }
  getClimbTowerRewardById(id: number) {
    return this.stepOf(Fund.TOWER, id);
  }
  getHiddenWeaponRewardById(id: number) {
    return this.stepOf(Fund.HIDDEN_WEAPON, id);
  }

  /**
   * An id is found only through its own fund: a box step asked for with `Fund.LEVEL` gives
   * undefined, like an id without a row.
   */
  private stepOf(fund: number, id: number): Step | undefined {
    const step = this.map[id];
    return step?.fundsType === fund ? step : undefined;
  }
}
