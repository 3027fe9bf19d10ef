/*
 * Carries a sequence as a list of ints beside an id. The two edit messages have the same fields,
 * while SM_SkillMacroInfo holds several such lists in one map, by an int key.
 */
import { int, list, map, message } from 'com/common/connect/structure/declare';

// Sequences of skills. The client neither sends nor takes these messages.

export class SM_SkillMacroInfo extends message(-7701, {
  id: int,
  studyList: list(int),
  macroMap: map(int, list(int)),
}) {}

export class CM_SkillLearn extends message(-7702, { id: int }) {}

export class CM_EditSkillMacro extends message(-7703, { id: int, macroSkillList: list(int) }) {}
export class SM_EditSkillMacro extends message(-7704, { id: int, macroSkillList: list(int) }) {}

export class CM_SelectSkillMacro extends message(-7705, { id: int }) {}
export class SM_SelectSkillMacro extends message(-7706, { id: int }) {}
