import { bool, int, list, message } from 'com/common/connect/structure/declare';

// The battle pass of the mass hunt.

export class SM_BattlePassInfo extends message(2111, {
  activityId: int,
  curr: int, // progress
  freeRewards: list(int), // tiers already claimed
  payRewards: list(int), // tiers already claimed
  pay: bool, // the paid track is open
}) {}
