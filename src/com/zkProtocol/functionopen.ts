import { bool, int, list, message, record } from 'com/common/connect/structure/declare';

// Functions, which open one by one as the player gets on.

export class OpenId extends record({
  id: int, // row of BUTTONSORTRESOURCE
  isNew: bool, // opens now, with an effect
  isClick: bool, // its button was clicked
  early: bool, // only shown, not open yet
}) {}

export class SM_FunctionButtonOpen extends message(-2601, { ids: list(OpenId) }) {}

/** Never arrives: its id stands for `SM_FunctionButtonOpen`. */
export class SM_FunctionOpen extends message(-2601, { ids: list(OpenId) }) {}

export class SM_FunctionButtonClose extends message(-2602, { ids: list(int) }) {}
export class CM_FunctionClick extends message(-2603, { id: int }) {}
