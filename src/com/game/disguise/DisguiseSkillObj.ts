/** The skill of an entry, which tables write as "skill_level". */
export class DisguiseSkillObj {
  constructor(
    public skillId: string | number = 0,
    public level = 0,
  ) {}
}
