import { int, list, map, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The chapter road with its bosses.

export class SM_AreaUnlockInfos extends message(-7661, {
  type: int, // 1 normal, 2 difficult
  currMapId: int,
  chapterRewardMap: map(int, int), // state by row of CHAPTERREWARDRESOURCE; 1 to claim
  passMapIds: list(int),
}) {}

export class CM_AreaBossFight extends message(-7662, { mapId: int }) {}
export class CM_AreaBossFightEnd extends message(-7663, { mapId: int }) {}

export class SM_AreaBossFightResult extends message(-7664, {
  mapId: int,
  result: int, // 1 won
  rewardItems: list(() => ItemInfo),
}) {}

export class CM_GainChapterReward extends message(-7670, { id: int }) {}
