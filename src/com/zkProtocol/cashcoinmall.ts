import { message, text } from 'com/common/connect/structure/declare';

export class SM_CashCoinInfo extends message(-1148, { cashCoinNum: text }) {}
