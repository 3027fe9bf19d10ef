import { int, message } from 'com/common/connect/structure/declare';

export class SM_GoldenHammerInfo extends message(-14921, { funcId: int, index: int, progress: int }) {}
export class CM_GoldenHammerLevelup extends message(-14922, { funcId: int }) {}
