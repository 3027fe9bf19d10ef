import { message, text } from 'com/common/connect/structure/declare';

// The balance of cash coins.

export class SM_CashCoinInfo extends message(-1148, {
  cashCoinNum: text, // a number
}) {}
