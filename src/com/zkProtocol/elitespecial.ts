import { int, message, record } from 'com/common/connect/structure/declare';

// The special effect of the elite monsters.

export class EliteSpecialVO extends record({
  id: int, // the stage reached
}) {}

export class CM_EliteSpecialEffectActivate extends message(3911, {}) {}
export class SM_EliteSpecialEffectInfo extends message(3912, { vo: EliteSpecialVO }) {}
