import { int, message } from 'com/common/connect/structure/declare';

// Money back on purchases.

export class SM_RechargeRebateInfo extends message(2100, { money: int }) {}
