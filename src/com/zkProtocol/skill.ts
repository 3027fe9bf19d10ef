import { int, map, record, text } from 'com/common/connect/structure/declare';

export class SkillEntryVO extends record({ id: int, level: text }) {}
export class SkillContainerVO extends record({ skills: map(int, SkillEntryVO) }) {}
