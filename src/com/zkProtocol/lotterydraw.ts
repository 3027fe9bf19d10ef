import { bool, int, itemMap, map, message, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The common draw. `functionId` tells which one it is.

export class SM_LotteryDrawInfo extends message(-14741, {
  functionId: int,
  eggsMap: map(int, int), // times drawn by reward
  paramMap: map(text, text), // further values by name, such as SELF_PICK
}) {}

export class CM_LotteryDraw extends message(-14742, { functionId: int, multi: bool }) {}

export class SM_LotteryDraw extends message(-14743, {
  functionId: int,
  eggsMap: map(int, int),
  rewardMap: itemMap(() => ItemInfo),
  resultMap: map(int, int), // the rewards drawn
  transformMap: itemMap(() => ItemInfo),
  signMap: map(int, int),
  paramMap: map(text, text),
}) {}

export class CM_LotteryDrawSelfPick extends message(-14744, { functionId: int, chooseRewardId: int }) {}
export class SM_LotteryDrawSelfPickInfo extends message(-14745, { activityId: int, chooseRewardId: int }) {}
