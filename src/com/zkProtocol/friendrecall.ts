import { int, list, message, text } from 'com/common/connect/structure/declare';

// Calling friends back to the game.

export class SM_FriendRecallInfo extends message(-15103, {
  dailyRewards: list(int),
  dailyRecallCount: int,
  extKey: text,
}) {}
