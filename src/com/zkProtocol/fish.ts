import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';

export class FishRewardInfo extends record({ activityCoinNum: int, rankScore: int }) {}

export class CM_FishStart extends message(1881, {
  activityId: int,
  fishType: int,
  useItemMap: map(int, int),
  fishTimes: int,
  chooseBigReward: int,
}) {}

export class SM_FishStart extends message(1882, {
  activityId: int,
  fishType: int,
  season: int,
  chooseBigFish: int,
  bigFishMap: map(int, int),
  useItemMap: map(int, int),
  equipmentMap: map(int, int),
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
  equipmentMap: map(int, int),
  handBookMap: map(int, list(int)),
  handBookLightRewardList: list(int),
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
  rewardMap: map(int, int),
  extraRewardNum: int,
}) {}

export class CM_FishWarOrderGainReward extends message(1896, { activityId: int, rewardType: int }) {}
