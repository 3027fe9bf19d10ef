import { int, message } from 'com/common/connect/structure/declare';

// The golden hammers of the functions 30087 and 30089.

export class SM_GoldenHammerInfo extends message(-14921, {
  funcId: int,
  index: int, // step reached
  progress: int,
}) {}

export class CM_GoldenHammerLevelup extends message(-14922, { funcId: int }) {}
