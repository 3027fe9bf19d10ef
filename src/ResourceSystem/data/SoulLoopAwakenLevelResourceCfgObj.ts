/*
 * Groups the awakening rows by equipment slot once, when the object is made, and answers from
 * these groups. The table must therefore be loaded before the first use.
 */
import { EquipType } from 'com/game/equip/EquipType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { SOULLOOPAWAKENLEVELRESOURCE } from '../csv';
import { groupRows } from './rows';

/** The awakening levels of the equipment slots. */
export class SoulLoopAwakenLevelResourceCfgObj {
  static get ins() {
    return single(SoulLoopAwakenLevelResourceCfgObj);
  }

  private readonly bySlot = groupRows(this.map, (row) => EquipType.str2EquipType(row.equipmentType));

  get map() {
    return CfgManager.getConfigMap('SOULLOOPAWAKENLEVELRESOURCE');
  }

  getCfg(slot: number, level: number): SOULLOOPAWAKENLEVELRESOURCE | undefined {
    // If a level occurs twice in a slot, the later row wins.
    return this.bySlot.get(slot)?.findLast((row) => row.awakenLevel === level);
  }
  getMaxCfg(slot: number): SOULLOOPAWAKENLEVELRESOURCE | undefined {
    // On equal levels the earlier row stays, as only a strictly higher one replaces it.
    return this.bySlot.get(slot)?.reduce((top, row) => (row.awakenLevel > top.awakenLevel ? row : top));
  }
}
