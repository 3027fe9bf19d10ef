import { bool, int, list, message } from 'com/common/connect/structure/declare';

export class SM_SignFateInfo extends message(1831, {
  curDay: int,
  freeRewards: list(int),
  payRewards: list(int),
  pay: bool,
}) {}
