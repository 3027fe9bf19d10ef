/*
 * Maps each equipment slot to its awakening row when the object is made, and lets skillOfSoul pick
 * the skill from that row. Rows loaded later do not enter the index.
 */
import { EquipType } from 'com/game/equip/EquipType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { SOULLOOPAWAKENSKILLRESOURCE } from '../csv';
import { indexRows } from './rows';
import { skillOfSoul } from './soulSkills';

/** The skills that awakened equipment slots give. */
export class SoulLoopAwakenSkillResourceCfgObj {
  static get ins() {
    return single(SoulLoopAwakenSkillResourceCfgObj);
  }

  /**
   * The table names slots by text, while callers ask by number, so the key is converted here.
   */
  private readonly slots = indexRows(this.map, (row) => EquipType.str2EquipType(row.equipmentType));

  get map() {
    return CfgManager.getConfigMap('SOULLOOPAWAKENSKILLRESOURCE');
  }

  getCfgByEquipType(slot: number): SOULLOOPAWAKENSKILLRESOURCE | undefined {
    return this.slots.get(slot);
  }
  getSkillId(slot: number, dezarId: number): number {
    return skillOfSoul(this.slots.get(slot), dezarId);
  }
}
