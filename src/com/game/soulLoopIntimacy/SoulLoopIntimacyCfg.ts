import { pending, single } from 'engine';

export class SoulLoopIntimacyCfg {
  static get ins() {
    return single(SoulLoopIntimacyCfg);
  }

  /** What the levels of a slot give; null for level 0. */
  getAttrStr(_slot: number, _level: number): string | null {
    return pending('SoulLoopIntimacyCfg.getAttrStr') ?? null;
  }
  /** "skill_level" of the skill that a level gives; null for none. */
  getSkillStr(_slot: number, _level: number): string | null {
    return pending('SoulLoopIntimacyCfg.getSkillStr') ?? null;
  }
}
