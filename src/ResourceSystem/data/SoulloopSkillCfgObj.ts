/*
 * Finds the soul ring skill of an equipment slot and the highest level it can reach. Unlike the
 * awakening skills, these rows are keyed by the slot number itself, so no index is needed.
 */
import { EquipType } from 'com/game/equip/EquipType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { SOULLOOPSKILLRESOURCE } from '../csv';
import { findRow } from './rows';
import { skillOfSoul } from './soulSkills';

/** The skills of the soul rings, by equipment slot. */
export class SoulloopSkillCfgObj {
  static get ins() {
    return single(SoulloopSkillCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SOULLOOPSKILLRESOURCE');
  }
  get levelMap() {
    return CfgManager.getConfigMap('SOULLOOPSKILLLEVELRESOURCE');
  }

  GetCfg(slot: number): SOULLOOPSKILLRESOURCE | undefined {
    return this.map[slot];
  }
  GetSkill(slot: number, dezarId: number): number {
    return skillOfSoul(this.map[slot], dezarId);
  }
  /**
   * Relies on the row marked with isMax and does not compare levels. A slot without a marked row
   * gives 0.
   */
  GetSkillMaxLevel(slot: number): number {
    const isTop = (row: { isMax: number; equipmentType: string }) =>
      row.isMax === 1 && EquipType.str2EquipType(row.equipmentType) === slot;
    return findRow(this.levelMap, isTop)?.skillLevel ?? 0;
  }
}
