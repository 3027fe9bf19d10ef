import { int, message, text } from 'com/common/connect/structure/declare';

export class CM_ChangeName extends message(-14691, { changeName: text }) {}
export class SM_ChangeName extends message(-14692, { code: int, newName: text }) {}
