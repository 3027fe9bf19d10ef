/** A skill at a level, as screens hand it to each other. */
export class SkillVO {
  constructor(
    public id: number,
    public level = 1,
  ) {}
}
