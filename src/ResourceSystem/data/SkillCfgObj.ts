/*
 * Answers questions about skills, mostly by handing them on: rows and labels go to skillRows,
 * descriptions to SkillModel. For a guard's skill it first finds the bonus of the extra bone, then
 * the skill at the guard's level, and then asks for the description. Records for effects are made
 * here on demand and kept in a shared map.
 */
import { BoneEquipCfgObj } from 'com/game/boneEquip/model/BoneEquipCfgObj';
import { BoneEquipModel, type BoneMap } from 'com/game/boneEquip/model/BoneEquipModel';
import { EffectShowCfg } from 'com/game/effectShow/EffectShowCfg';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { SkillModel } from 'com/game/skill/model/SkillModel';
import { GameLog } from 'com/utils/GameLog';
import type { Guard } from 'com/zkProtocol/item';
import { single } from 'engine';
import type { SKILLRESOURCE } from '../csv';
import { skillLabel, skillRow } from './skillRows';

/** Skills and their texts. */
export class SkillCfgObj {
  static get ins() {
    return single(SkillCfgObj);
  }

  /** By effect id, as far as asked for. */
  readonly effectShowCfgs = new Map<number | string, EffectShowCfg>();

  get map() {
    return CfgManager.getConfigMap('SKILLRESOURCE');
  }

  GetSkillCfgById(skillId: number | string): SKILLRESOURCE | undefined {
    return skillRow(skillId);
  }
  /**
   * Reads the table directly and gives an empty text for an unknown skill, unlike the label of
   * getSkillNameDesc.
   */
  GetSkillName(skillId: number | string): string {
    return this.map[skillId]?.skillName ?? '';
  }
  getSkillNameDesc(skillId: number | string): string {
    return skillLabel(skillId);
  }

  getSkillDesByIdLv(skillId: number, level = 1, levelGain = 0, boneStar = 0, boneStarGain = 0): string {
    return SkillModel.ins.GetSkilDesc(skillId, level, levelGain, boneStar, boneStarGain);
  }
  getShortSkillDesByIdLv(skillId: number, level = 1, levelGain = 0, boneStar = 0, boneStarGain = 0): string {
    return SkillModel.ins.GetShortSkilDesc(skillId, level, levelGain, boneStar, boneStarGain);
  }

  /** What a guard's skill does, with the bonus of its extra bone: the player's, or one of those given. */
  getGuardBoneSkill(guard: Guard | null | undefined, isGiven = false, bones: BoneMap | null = null): string {
    if (!guard) return '';
    const bone = BoneEquipModel.ins.getExtraBoneVo(guard.battlePos, isGiven, bones);
    // No bone or no row for its star leads to a bonus of 0, which selects the plain skill below.
    const star = bone && BoneEquipCfgObj.ins.getStarCfg(bone.boneId, bone.star);
    return this.getGuardBoneSkill2(guard, star?.skillLevel ?? 0);
  }
  getGuardBoneSkill2({ itemModelId, level }: Guard, bonusLevel: number): string {
    const hasBonus = bonusLevel > 0;
    const guards = GuardCfgObj.ins;
    // A bonus switches to the guard's other lookup, so both the skill and the star passed on
    // depend on it.
    const skill = hasBonus ? guards.getSkillByIdBoneLv(itemModelId, level) : guards.getSkillByIdLv(itemModelId, level);
    // The lookup gives skill id and skill level, in this order, and both must become numbers
    // before they are passed on.
    const [skillId, skillLevel] = skill.map(Number);
    return this.getSkillDesByIdLv(skillId, skillLevel, 0, hasBonus ? bonusLevel : 0);
  }

  /** A plain record for any effect. How battles show effects stands in `EffectShowCfgObj`. */
  getEffectShowCfg(effectId: number | string): EffectShowCfg | undefined {
    // An id of 0 or an empty text means no effect, and leaves neither a log entry nor a record.
    if (!effectId) return undefined;
    // Keys are compared with their type, so 5 and '5' get separate records.
    const known = this.effectShowCfgs.get(effectId);
    if (known) return known;
    GameLog.error(`EFFECTSHOWRESOURCE表中不存在对应id==${effectId}的配置`);
    const made = new EffectShowCfg();
    made.effect = effectId;
    // Equal bounds fix the number at 1.
    made.num.parseByObject({ min: 1, max: 1 });
    // Storing the record keeps the error above to one per id, and gives later callers the same
    // object.
    this.effectShowCfgs.set(effectId, made);
    return made;
  }
}
