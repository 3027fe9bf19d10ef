import { int, long, map, message } from 'com/common/connect/structure/declare';

// Daily rewards of the goblin.

export class CM_GoblinReward extends message(-14911, { id: int }) {}

export class SM_GoblinInfo extends message(-14912, {
  rewardMap: map(int, int), // state by row; 2 taken
  onlineTime: long,
}) {}
