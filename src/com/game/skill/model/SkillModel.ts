/*
 * Turns a skill's table text into what the player reads. Both description getters fetch the row
 * and pass its text to `ReplaceSkillDesc`, which finds the formulas, puts level and bone stars in
 * and evaluates them. The arithmetic and rounding come from `formulas`.
 */
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { Lan } from 'com/lan/Lan';
import { single } from 'engine';
import { evaluate, shortened, withFactor } from './formulas';

const NO_SUCH_SKILL = 13584;
/**
 * Lazy, so that two formulas in one text match separately; the dot stops at a line break.
 */
const FORMULA = /@\{(.*?)\}/g;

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
    // A function as replacement keeps `$` signs in the result literal.
    return (text ?? '').replace(FORMULA, (_, formula: string) => {
      const value = shortened(this.evaluate(formula, level, boneStar));
      if (levelGain <= 0 && boneStarGain <= 0) return String(value);
      // Taken from the rounded value, so that the two shown numbers add up: `skillLevel/3` from
      // level 1 to 2 shows 0.3 and 0.4, as 0.667 - 0.3 is rounded to 0.4.
      const gain = shortened(this.evaluate(formula, level + levelGain, boneStar + boneStarGain) - value);
      return `${value}<font color='#5EF553'>（+${gain}▲）</font>`;
    });
  }

  TryReplaceFormulaFactor(formula: string, factor: string, value: number): string {
    return withFactor(formula, factor, value);
  }

  private evaluate(formula: string, level: number, boneStar: number): number {
    // Factors become digits before evaluation: `skillLevel*10+5` at level 3 is evaluated as
    // `3*10+5`.
    return evaluate(withFactor(withFactor(formula, 'skillLevel', level), 'boneStar', boneStar));
  }
}
