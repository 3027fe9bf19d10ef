import { pending, single } from 'engine';

/** Words what skills do, with their formulas worked out. */
export class SkillModel {
  static get ins() {
    return single(SkillModel);
  }

  GetSkilDesc(_skillId: number, _level: number, _levelGain = 0, _boneStar = 0, _boneStarGain = 0): string {
    return pending('SkillModel.GetSkilDesc') ?? '';
  }
  GetShortSkilDesc(_skillId: number, _level: number, _levelGain = 0, _boneStar = 0, _boneStarGain = 0): string {
    return pending('SkillModel.GetShortSkilDesc') ?? '';
  }
}
