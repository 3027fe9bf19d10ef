import { bool, int, long, message } from 'com/common/connect/structure/declare';

// Currencies.

export class SM_Purse extends message(-1006, {
  type: int, // the currency
  value: long, // what the player has now
  positive: bool,
  changeValue: long,
  isAdd: bool,
  needNotify: bool,
  reasonId: int,
}) {}
