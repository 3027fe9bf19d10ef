import { int, list, message } from 'com/common/connect/structure/declare';

// Finished steps of the tutorial, rows of ACTIVERESOURCE.

export class CM_BeginnerGuideFinish extends message(-14711, { id: int }) {}
export class SM_BeginnerGuideInfo extends message(-14712, { finishIds: list(int) }) {}
