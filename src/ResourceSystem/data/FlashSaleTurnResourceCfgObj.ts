/*
 * Finds one turn of a flash sale by activity and number, through an index built at construction.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { FLASHSALETURNRESOURCE } from '../csv';
import { indexRows } from './rows';

/** The turns of flash sales. */
export class FlashSaleTurnResourceCfgObj {
  static get ins() {
    return single(FlashSaleTurnResourceCfgObj);
  }

  /**
   * The underscore keeps pairs apart: without it, activity 1 with turn 12 and activity 11 with
   * turn 2 would share "112".
   */
  private readonly turns = indexRows(this.map, (row) => `${row.activityOnlyId}_${row.turn}`);

  get map() {
    return CfgManager.getConfigMap('FLASHSALETURNRESOURCE');
  }

  getCfg(resourceId: number, turn: number): FLASHSALETURNRESOURCE | undefined {
    return this.turns.get(`${resourceId}_${turn}`);
  }
}
