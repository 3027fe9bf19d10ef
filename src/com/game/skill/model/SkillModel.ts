import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import { single } from 'engine';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';

const NO_SUCH_SKILL = 13584;
const FORMULA = /@\{(.*?)\}/g;
/** Values with a longer text are rounded to one decimal. */
const LONGEST_VALUE = 10;

/** Words what skills do, with their formulas worked out. */
export class SkillModel {
  static get ins() {
    return single(SkillModel);
  }

  GetSkilDesc(skillId: number, level: number, levelGain = 0, boneStar = 0, boneStarGain = 0): string {
    const row = SkillCfgObj.ins.GetSkillCfgById(skillId);
    if (!row) return Lan.getLan(NO_SUCH_SKILL, [skillId]);
    return this.ReplaceSkillDesc(row.designerDesc, level, levelGain, boneStar, boneStarGain);
  }

  GetShortSkilDesc(skillId: number, level: number, levelGain = 0, boneStar = 0, boneStarGain = 0): string {
    const row = SkillCfgObj.ins.GetSkillCfgById(skillId);
    if (!row) return Lan.getLan(NO_SUCH_SKILL, [skillId]);
    return this.ReplaceSkillDesc(row.shortdesignerDesc, level, levelGain, boneStar, boneStarGain);
  }

  /** Puts its value in the place of each "@{formula}". With a gain, what that would add follows in green. */
  ReplaceSkillDesc(text: string, level: number, levelGain = 0, boneStar = 0, boneStarGain = 0): string {
    return (text ?? '').replace(FORMULA, (_, formula: string) => {
      const value = shortened(this.evaluate(formula, level, boneStar));
      if (levelGain <= 0 && boneStarGain <= 0) return String(value);
      const gain = shortened(this.evaluate(formula, level + levelGain, boneStar + boneStarGain) - value);
      return `${value}<font color='#5EF553'>（+${gain}▲）</font>`;
    });
  }

  /** Only where the factor stands first. */
  TryReplaceFormulaFactor(formula: string, factor: string, value: number): string {
    return formula.replace(factor, String(value));
  }

  /** 0 for a formula that fails or has no finite value. */
  private evaluate(formula: string, level: number, boneStar: number): number {
    const withLevel = this.TryReplaceFormulaFactor(formula, 'skillLevel', level);
    const value = Number(ZkUtil.eval(this.TryReplaceFormulaFactor(withLevel, 'boneStar', boneStar)));
    return Number.isFinite(value) ? value : 0;
  }
}

function shortened(value: number): number {
  return String(value).length > LONGEST_VALUE ? Number(value.toFixed(1)) : value;
}
