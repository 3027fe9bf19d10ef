import { int, list, message } from 'com/common/connect/structure/declare';

// Asks for the data of functions.

export class CM_FunctionReq extends message(-1028, { idList: list(int) }) {}
