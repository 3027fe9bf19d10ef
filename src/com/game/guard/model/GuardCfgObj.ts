import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { GUARDBASICRESOURCE } from 'ResourceSystem/csv';

/** Guards. */
export class GuardCfgObj {
  static get ins() {
    return single(GuardCfgObj);
  }

  get basicMap() {
    return CfgManager.getConfigMap('GUARDBASICRESOURCE');
  }

  getGuardBaseObj(guardId: number): GUARDBASICRESOURCE | undefined {
    return this.basicMap[guardId];
  }
  /** [skill id, skill level] of a guard at a level. */
  getSkillByIdLv(guardId: number, level: number): [string, string] {
    return skillAt(this.basicMap[guardId]?.skillId, level);
  }
  /** The same for the skill that its bones give. */
  getSkillByIdBoneLv(guardId: number, level: number): [string, string] {
    return skillAt(this.basicMap[guardId]?.boneSkill, level);
  }
  GetGuardSpineId(guardId: number): number {
    return this.basicMap[guardId]?.spineId ?? 0;
  }
}

/** The text is "level_skill_level|..", rising; below all levels the first one counts. */
function skillAt(text: string | undefined, level: number): [string, string] {
  const entries = (text ?? '').split('|').map((entry) => entry.split('_'));
  const [, skillId = '0', skillLevel = '0'] = entries.findLast(([from]) => Number(from) <= level) ?? entries[0];
  return [skillId, skillLevel];
}
