import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { HIDDENWEAPONRESOURCE, HIDDENWEAPONSUITLEVELRESOURCE, HIDDENWEAPONSUITRESOURCE } from '../csv';
import { HiddenWeaponResourceCfgObj } from './HiddenWeaponResourceCfgObj';
import { eachRow, groupRows, rowsOf } from './rows';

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

  constructor() {
    eachRow(this.map, ({ id, suits }) => {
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
    const weaponsOf = ({ suits }: HIDDENWEAPONSUITRESOURCE) =>
      suits.map((weaponId: number) => HiddenWeaponResourceCfgObj.ins.getCfg(weaponId));
    this.weapons ??= new Map(rowsOf(this.map).map((suit) => [suit.id, weaponsOf(suit)]));
    return this.weapons;
  }
  getLvSuitArr(groupId: number): readonly HIDDENWEAPONSUITLEVELRESOURCE[] {
    return this.levels.get(groupId) ?? [];
  }
}
