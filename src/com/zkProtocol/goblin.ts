import { int, long, map, message } from 'com/common/connect/structure/declare';

export class CM_GoblinReward extends message(-14911, { id: int }) {}
export class SM_GoblinInfo extends message(-14912, { rewardMap: map(int, int), onlineTime: long }) {}
