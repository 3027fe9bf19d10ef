/*
 * Finds a weapon's row at a given star through an index built at construction, and its highest
 * star by scanning the table.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { HIDDENWEAPONSTARRESOURCE } from '../csv';
import { filterRows, indexRows } from './rows';

/** The stars of hidden weapons. */
export class HiddenWeaponStarResourceCfgObj {
  static get ins() {
    return single(HiddenWeaponStarResourceCfgObj);
  }

  /**
   * Weapon 12 at star 3 is kept under "12_3", the same text that getCfg puts together.
   */
  private readonly stars = indexRows(this.map, (row) => `${row.weaponId}_${row.star}`);

  get map() {
    return CfgManager.getConfigMap('HIDDENWEAPONSTARRESOURCE');
  }

  getCfg(weaponId: number, star: number): HIDDENWEAPONSTARRESOURCE | undefined {
    return this.stars.get(`${weaponId}_${star}`);
  }
  getMaxStar(weaponId: number): number {
    const rows = filterRows(this.map, (row) => row.weaponId === weaponId);
    // 1 is the least result, and so also the answer for a weapon without rows.
    return Math.max(1, ...rows.map((row) => row.star));
  }
}
