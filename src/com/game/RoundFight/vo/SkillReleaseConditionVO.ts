/** One condition for using a skill, as its row gives it. */
export class SkillReleaseConditionVO {
  type: string | null = null;
  key: string | null = null;
  order: string | null = null;
  value: string | null = null;
}
