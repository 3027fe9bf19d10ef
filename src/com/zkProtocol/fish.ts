import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';

// Fishing. Seasons run from 1, spring, to 4, winter; fish are rows of FISHKINDRESOURCE.

export class FishRewardInfo extends record({ activityCoinNum: int, rankScore: int }) {}

export class CM_FishStart extends message(1881, {
  activityId: int,
  fishType: int, // 1 or 2
  useItemMap: map(int, int), // number by item
  fishTimes: int,
  chooseBigReward: int, // summoned fish, 0 none, -1 not chosen
}) {}

export class SM_FishStart extends message(1882, {
  activityId: int,
  fishType: int,
  season: int,
  chooseBigFish: int, // summoned fish, 0 none
  bigFishMap: map(int, int),
  useItemMap: map(int, int),
  equipmentMap: map(int, int), // level by type; 1 line, 2 hook, 3 drop
}) {}

export class CM_FishEnd extends message(1883, { activityId: int, catchFishList: list(int) }) {}

export class SM_FishEnd extends message(1884, {
  activityId: int,
  catchFishMap: map(int, int),
  addition: int,
  fishRewardInfo: FishRewardInfo,
  fishTimes: int,
}) {}

export class CM_FishUseAdditionItem extends message(1885, { activityId: int, useNum: int }) {}
export class SM_FishUseAdditionItem extends message(1897, { activityId: int, activityCoinNum: int, rankScore: int }) {}

export class SM_PlayerFishInfo extends message(1886, {
  activityId: int,
  season: int,
  seasonStartTime: long,
  fishPower: int,
  lastReturnTime: long,
  equipmentMap: map(int, int), // level by type; 1 line, 2 hook, 3 drop
  handBookMap: map(int, list(int)), // fish caught by type; 1 fish, 2 role, 3 box, 4 other
  handBookLightRewardList: list(int), // fish whose entry was rewarded
  handBookStarRewardList: list(int),
  handBookCatchRewardList: map(int, list(int)),
}) {}

export class CM_FishUpLevelEquipment extends message(1887, { activityId: int, equipmentType: int }) {}
export class SM_FishUpLevelEquipment extends message(1888, { activityId: int, equipmentType: int, level: int }) {}

export class CM_FishHandBookGainCatchReward extends message(1889, {
  activityId: int,
  handBookType: int,
  rewardIdList: list(int),
}) {}

export class CM_FishHandBookGainStarReward extends message(1890, { activityId: int, rewardIdList: list(int) }) {}
export class SM_FishSeasonUpdate extends message(1891, { activityId: int, season: int, seasonStartTime: long }) {}
export class SM_FishPowerUpdate extends message(1892, { activityId: int, fishPower: int, lastReturnTime: long }) {}
export class CM_FishHandBookGainLightReward extends message(1893, { activityId: int, handBookid: int }) {}
export class CM_FishBuyWarOrder extends message(1894, { activityId: int, warOrderId: int }) {}

export class SM_FishWarOrderInfo extends message(1895, {
  activityId: int,
  warOrderIdList: list(int),
  rewardMap: map(int, int), // highest reward taken by track
  extraRewardNum: int,
}) {}

export class CM_FishWarOrderGainReward extends message(1896, { activityId: int, rewardType: int }) {}
