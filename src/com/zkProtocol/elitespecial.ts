import { int, message, record } from 'com/common/connect/structure/declare';

export class EliteSpecialVO extends record({ id: int }) {}

export class CM_EliteSpecialEffectActivate extends message(3911, {}) {}
export class SM_EliteSpecialEffectInfo extends message(3912, { vo: EliteSpecialVO }) {}
