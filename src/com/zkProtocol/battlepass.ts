import { bool, int, list, message } from 'com/common/connect/structure/declare';

export class SM_BattlePassInfo extends message(2111, {
  activityId: int,
  curr: int,
  freeRewards: list(int),
  payRewards: list(int),
  pay: bool,
}) {}
