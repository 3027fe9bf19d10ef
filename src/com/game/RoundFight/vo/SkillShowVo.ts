/** A skill that is shown on a battle unit. */
export class SkillShowVo {
  constructor(
    public skillId = 0,
    public effect = 0,
  ) {}
}
