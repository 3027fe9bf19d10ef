import { bool, int, long, message } from 'com/common/connect/structure/declare';

export class SM_Purse extends message(-1006, {
  type: int,
  value: long,
  positive: bool,
  changeValue: long,
  isAdd: bool,
  needNotify: bool,
  reasonId: int,
}) {}
