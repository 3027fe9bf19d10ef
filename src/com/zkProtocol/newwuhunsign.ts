import { bool, int, list, message } from 'com/common/connect/structure/declare';

export class CM_NewDezarSignGainReward extends message(3906, { activityId: int }) {}

export class SM_NewDezarSignInfo extends message(3907, {
  activityId: int,
  curDay: int,
  freeRewards: list(int),
  payRewards: list(int),
  pay: bool,
}) {}
