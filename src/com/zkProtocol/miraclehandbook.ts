/*
 * Requests a rebirth without arguments; both server messages carry the level itself, not a step.
 */
import { int, message } from 'com/common/connect/structure/declare';

// Rebirth.

export class SM_MiracleHandbookInfo extends message(-14671, { rebirthLv: int }) {}

export class CM_Rebirth extends message(-14672, {}) {}
export class SM_Rebirth extends message(-14673, { rebirthLv: int }) {}
