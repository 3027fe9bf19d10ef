/*
 * Finds a weapon's row at a given level, and the highest level it has. Exact lookups use an index
 * built at construction, while the maximum scans the table on each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { HIDDENWEAPONLEVELRESOURCE } from '../csv';
import { filterRows, indexRows } from './rows';

/** The levels of hidden weapons. */
export class HiddenWeaponLevelResourceCfgObj {
  static get ins() {
    return single(HiddenWeaponLevelResourceCfgObj);
  }

  private readonly levels = indexRows(this.map, (row) => `${row.weaponId}_${row.level}`);

  get map() {
    return CfgManager.getConfigMap('HIDDENWEAPONLEVELRESOURCE');
  }

  getCfg(weaponId: number, level: number): HIDDENWEAPONLEVELRESOURCE | undefined {
    return this.levels.get(`${weaponId}_${level}`);
  }
  getMaxLevel(weaponId: number): number {
    const rows = filterRows(this.map, (row) => row.weaponId === weaponId);
    // A weapon without rows has a maximum of 1; without that 1 the result would be -Infinity.
    return Math.max(1, ...rows.map((row) => row.level));
  }
}
