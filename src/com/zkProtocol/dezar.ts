import { int, message } from 'com/common/connect/structure/declare';

// The martial soul (`dezar`), the kind of character that the player is.

export class CM_SelectDeZar extends message(1460, { type: int }) {}
export class SM_DeZarInfo extends message(1461, { type: int }) {}
