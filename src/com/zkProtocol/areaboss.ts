import { int, list, map, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

export class SM_AreaUnlockInfos extends message(-7661, {
  type: int,
  currMapId: int,
  chapterRewardMap: map(int, int),
  passMapIds: list(int),
}) {}

export class CM_AreaBossFight extends message(-7662, { mapId: int }) {}
export class CM_AreaBossFightEnd extends message(-7663, { mapId: int }) {}

export class SM_AreaBossFightResult extends message(-7664, {
  mapId: int,
  result: int,
  rewardItems: list(() => ItemInfo),
}) {}

export class CM_GainChapterReward extends message(-7670, { id: int }) {}
