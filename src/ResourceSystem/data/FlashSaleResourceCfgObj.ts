/*
 * Finds a flash sale's box by activity, turn and box type, through an index built at construction.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { FLASHSALERESOURCE } from '../csv';
import { indexRows } from './rows';

/** The boxes of flash sales. */
export class FlashSaleResourceCfgObj {
  static get ins() {
    return single(FlashSaleResourceCfgObj);
  }

  /**
   * The parts and their order must match the key in getCfg: activity 5, turn 2, box type 1 is
   * "5_2_1".
   */
  private readonly boxes = indexRows(this.map, (row) => `${row.activityOnlyId}_${row.turn}_${row.boxType}`);

  get map() {
    return CfgManager.getConfigMap('FLASHSALERESOURCE');
  }

  getCfg(resourceId: number, turn: number, boxType: number): FLASHSALERESOURCE | undefined {
    return this.boxes.get(`${resourceId}_${turn}_${boxType}`);
  }
}
