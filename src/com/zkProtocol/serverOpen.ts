import { bool, int, list, message } from 'com/common/connect/structure/declare';

// Signing in during the first seven days of a server.

export class CM_ActivitySign extends message(-14620, {}) {}

export class SM_ActivitySign extends message(-14622, {
  signList: list(int), // days signed
  day: int,
  sign: bool, // today is signed
}) {}

export class CM_ActivityAddSign extends message(-14621, {
  day: int, // one that was missed
}) {}
