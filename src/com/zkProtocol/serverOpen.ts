import { bool, int, list, message } from 'com/common/connect/structure/declare';

export class CM_ActivitySign extends message(-14620, {}) {}
export class SM_ActivitySign extends message(-14622, { signList: list(int), day: int, sign: bool }) {}

export class CM_ActivityAddSign extends message(-14621, { day: int }) {}
