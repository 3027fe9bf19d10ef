/** The skill of a soul spirit, named by the spirit's elite id. */
export class SoulSpiritSkillVO {
  constructor(
    public id: number,
    public level = 1,
  ) {}
}
