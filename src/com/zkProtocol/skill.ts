import { int, map, record, text } from 'com/common/connect/structure/declare';

// Skills of a fighter.

export class SkillEntryVO extends record({
  id: int,
  level: text, // a number
}) {}

export class SkillContainerVO extends record({ skills: map(int, SkillEntryVO) }) {}
