/*
 * Names the ids of the talent event and picks its gift packs out of the mall table.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { EventDispatcher, single } from 'engine';

export const TALENT_TASK_MODULE = 15;
export const TALENT_TIERS = 10048;
export const TALENT_GIFTS = 10049;

export class TalentDisModel extends EventDispatcher {
  static get ins() {
    return single(TalentDisModel);
  }

  private gifts: MALLRESOURCE[] | null = null;

  getGiftMallRess(): MALLRESOURCE[] {
    // Filtered at the first call; later callers get the same array, so they must not change it.
    return (this.gifts ??= filterRows(MallCfgObj.ins.map, ({ activityId }) => activityId === TALENT_GIFTS));
  }
}
