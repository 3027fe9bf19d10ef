/*
 * Serves hidden weapons by id and in two groupings, by type and by type with subtype. Each
 * grouping is built at its first request, and the same map is handed out from then on.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { HIDDENWEAPONRESOURCE } from '../csv';
import { groupRows } from './rows';

/**
 * Readonly at both levels, because callers share the cached map and its lists.
 */
type Groups<Key> = ReadonlyMap<Key, readonly HIDDENWEAPONRESOURCE[]>;

/** Hidden weapons. */
export class HiddenWeaponResourceCfgObj {
  static get ins() {
    return single(HiddenWeaponResourceCfgObj);
  }

  private byType: Groups<number> | null = null;
  private bySubtype: Groups<string> | null = null;

  get map() {
    return CfgManager.getConfigMap('HIDDENWEAPONRESOURCE');
  }

  getCfg(weaponId: number): HIDDENWEAPONRESOURCE | undefined {
    return this.map[weaponId];
  }
  getAllTypeHdidenWeaponObj(): Groups<number> {
    this.byType ??= groupRows(this.map, (row) => row.type);
    return this.byType;
  }
  /** By "type_subtype". */
  getAttrIdsObj(): Groups<string> {
    // A weapon of type 1 with HiddenWeaponType 3 lies under "1_3".
    this.bySubtype ??= groupRows(this.map, (row) => `${row.type}_${row.HiddenWeaponType}`);
    return this.bySubtype;
  }
}
