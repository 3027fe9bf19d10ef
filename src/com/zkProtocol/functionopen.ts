import { bool, int, list, message, record } from 'com/common/connect/structure/declare';

export class OpenId extends record({ id: int, isNew: bool, isClick: bool, early: bool }) {}

export class SM_FunctionButtonOpen extends message(-2601, { ids: list(OpenId) }) {}
export class SM_FunctionOpen extends message(-2601, { ids: list(OpenId) }) {}

export class SM_FunctionButtonClose extends message(-2602, { ids: list(int) }) {}
export class CM_FunctionClick extends message(-2603, { id: int }) {}
