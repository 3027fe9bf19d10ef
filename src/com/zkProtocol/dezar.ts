import { int, message } from 'com/common/connect/structure/declare';

export class CM_SelectDeZar extends message(1460, { type: int }) {}
export class SM_DeZarInfo extends message(1461, { type: int }) {}
