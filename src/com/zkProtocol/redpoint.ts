import { int, list, message } from 'com/common/connect/structure/declare';

// Red dots that the server remembers.

export class CM_RedPointRemove extends message(3081, { type: int }) {}
export class SM_RedPointInfo extends message(3082, { pointList: list(int) }) {}

export class SM_RedPointUpdate extends message(3083, {
  type: int, // 1 the log of the ice challenge
}) {}
