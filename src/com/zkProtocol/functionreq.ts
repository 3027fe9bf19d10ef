import { int, list, message } from 'com/common/connect/structure/declare';

export class CM_FunctionReq extends message(-1028, { idList: list(int) }) {}
