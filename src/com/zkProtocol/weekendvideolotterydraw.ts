import { int, list, message } from 'com/common/connect/structure/declare';

// The weekend draw.

export class SM_WeekendVideoLotteryDrawInfo extends message(-3591, {
  periodId: int,
  drawTimes: int,
  rewards: list(int), // milestones already claimed
}) {}
