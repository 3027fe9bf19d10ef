import { bool, int, list, message } from 'com/common/connect/structure/declare';

// The sign-in battle pass.

export class SM_SignFateInfo extends message(1831, {
  curDay: int,
  freeRewards: list(int), // days already claimed
  payRewards: list(int), // days already claimed
  pay: bool, // the paid track is open
}) {}
