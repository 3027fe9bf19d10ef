/*
 * Links hidden weapons to their suits in both directions, and gives the level rows of a suit
 * group. The way from weapon to suit and the levels by group are prepared at construction. The way
 * from suit to weapons needs the rows of HiddenWeaponResourceCfgObj and is joined when
 * getAllSuitObj is first called, then kept.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { HIDDENWEAPONRESOURCE, HIDDENWEAPONSUITLEVELRESOURCE, HIDDENWEAPONSUITRESOURCE } from '../csv';
import { HiddenWeaponResourceCfgObj } from './HiddenWeaponResourceCfgObj';
import { eachRow, groupRows } from './rows';

type Weapons = readonly (HIDDENWEAPONRESOURCE | undefined)[];

/** Suits of hidden weapons. */
export class HiddenWeaponSuitResourceCfgObj {
  static get ins() {
    return single(HiddenWeaponSuitResourceCfgObj);
  }

  /** Weapon → its suit. */
  private readonly suitIds = new Map<number, number>();
  private readonly levels = groupRows(this.lvmap, (row) => row.groupId);
  private weapons: ReadonlyMap<number, Weapons> | null = null;

  /**
   * Runs after the field initializers, so suitIds exists by now.
   */
  constructor() {
    eachRow(this.map, ({ id, suits }) => {
      // Number makes the keys fit the numeric ids that getSuitId looks for, as a Map tells "12"
      // from 12. A weapon listed in several suits keeps the last one read.
      for (const weaponId of suits) this.suitIds.set(Number(weaponId), id);
    });
  }

  get map() {
    return CfgManager.getConfigMap('HIDDENWEAPONSUITRESOURCE');
  }
  get lvmap() {
    return CfgManager.getConfigMap('HIDDENWEAPONSUITLEVELRESOURCE');
  }

  getCfg(suitId: number): HIDDENWEAPONSUITRESOURCE | undefined {
    return this.map[suitId];
  }
  getSuitId(weaponId: number): number | undefined {
    return this.suitIds.get(weaponId);
  }
  checkIsSuit(weaponId: number): boolean {
    return this.suitIds.has(weaponId);
  }

  /** Suit → its weapons; one without a row leaves its place empty. */
  getAllSuitObj(): ReadonlyMap<number, Weapons> {
    this.weapons ??= this.findWeapons();
    return this.weapons;
  }
  getLvSuitArr(groupId: number): readonly HIDDENWEAPONSUITLEVELRESOURCE[] {
    // A group without levels gives an empty list, so callers can loop without a check.
    return this.levels.get(groupId) ?? [];
  }

  private findWeapons(): Map<number, Weapons> {
    const weapons = new Map<number, Weapons>();
    const weaponOf = (id: number | string) => HiddenWeaponResourceCfgObj.ins.getCfg(Number(id));
    // The list keeps the length and order of suits, so a weapon's place matches its place in the
    // row.
    eachRow(this.map, ({ id, suits }) => weapons.set(id, suits.map(weaponOf)));
    return weapons;
  }
}
