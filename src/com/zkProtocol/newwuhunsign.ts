import { bool, int, list, message } from 'com/common/connect/structure/declare';

// A sign-in pass with a free and a paid reward a day.

export class CM_NewDezarSignGainReward extends message(3906, { activityId: int }) {}

export class SM_NewDezarSignInfo extends message(3907, {
  activityId: int,
  curDay: int,
  freeRewards: list(int), // days already claimed
  payRewards: list(int), // days already claimed
  pay: bool, // the paid track is open
}) {}
