import { long, message, text } from 'com/common/connect/structure/declare';

// Cooldowns that the server sets.

export class SM_PublicCoolDownUpdate extends message(-3103, {
  coolDownType: text, // such as RECHARGE_ORDER
  cdTime: long, // its end
}) {}
