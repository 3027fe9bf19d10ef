// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, long, number, numbers, row, text } from '../row';

/** Alliance levels. */
export class ASURAMBASISRESOURCE extends row({
  id: number, member: number, admin: number, elite: number, asuramExp: number,
}) {}

/** Goods of the alliance auction. */
export class ASURAMTREASURERESOURCE extends row({
  id: number, openDate: list, type: number, weight: number, rewardId: number, initialPrice: number, priceRange: list,
  priceTips: list,
}) {}

/** Alliance tasks. */
export class ALLIANCETASKRESOURCE extends row({
  id: number, name: text, star: number, reward: number, time: number, showPic: text, starPic: text, actType: text,
  endType: text, special: number,
}) {}

/** Alliance events. */
export class ALLIANCEACTIVITYRESOURCE extends row({ id: number, buttonId: number, sort: number }) {}

/** Calendar of the alliance events. */
export class ALLIANCEACTIVITYCALENDARRESOURCE extends row({
  id: number, buttonId: number, showTime: text, endTime: text, stageDesc: text, order: number,
}) {}

/** Alliance bosses. */
export class ALLIANCEBOSSRESOURCE extends row({
  id: number, name: text, desc: text, rewardShow: list, icon: text, day: list, skillIds: list,
}) {}

/** Boxes for the damage done to an alliance boss. */
export class ALLIANCEBOSSHURTRANGERESOURCE extends row({
  id: number, bossId: number, boxLevel: number,
  needHurt: long, // beyond that of the boxes before
  reward: number,
}) {}

/** Bosses of the alliance training. */
export class ALLIANCECHALLENGEBOSSRESOURCE extends row({
  id: number, name: text, name2: text, mapId: number, objectId: number, level: number, killRewardId: number,
  bloodNum: number, bloodRewardId: number,
}) {}

/** Rewards for damage in the alliance training. */
export class ALLIANCECHALLENGEACHIEVERESOURCE extends row({
  id: number, damage: long, rewardId: number, order: number,
}) {}

/** What counts in the alliance competition. */
export class ALLIANCECOMPETITIONEVENTRESOURCE extends row({
  id: number, type: number, value: number, reward: list, addExp: number,
}) {}

/** Rank rewards of the alliance competition. */
export class ALLIANCECOMPETITIONRANKRESOURCE extends row({
  id: number, rank: number, reward: numbers, addExp: numbers,
}) {}

/** Stages of the alliance competition. */
export class ALLIANCECOMPETITIONSTAGERESOURCE extends row({
  id: number, stage: number, level: number, exp: number, reward: number,
}) {}

/** Stages of the mobilisation. */
export class ALLIANCEMOBILIZATIONSTAGERESOURCE extends row({
  id: number, stage: number, name: text, description: text, upLevel: number, changeLevel: list, battlePassId: number,
  taskNum: number, taskDistribution: list,
}) {}

/** Tasks of the mobilisation. */
export class ALLIANCEMOBILIZATIONTASKRESOURCE extends row({
  id: number, type: number, stage: number, quality: number, targetText: text,
  isReplace: number, // 1 puts the target into the text, 2 a tower layer
  targetDefs: definitions, time: number, rewardId: number, rebate: number, jump: text, guide: number,
}) {}

/** Price of a further task, by tasks bought so far. */
export class ALLIANCEMOBILIZATIONTASKNUMRESOURCE extends row({ id: number, count: number, consume: definitions }) {}

/** Levels of the mobilisation pass. */
export class ALLIANCEMOBILIZATIONBATTLEPASSRESOURCE extends row({
  id: number, battlePassId: number, level: number, alliancePoint: number, personPoint: number, allianceReward: number,
  personReward: number,
}) {}

/** Personal rank rewards of the mobilisation. */
export class ALLIANCEMOBILIZATIONPERSONRANKREWARDRESOURCE extends row({
  id: number, battlePassId: number, rank: text, personLimit: number, personReward: number,
}) {}

/** Alliance rank rewards of the mobilisation. */
export class ALLIANCEMOBILIZATIONRANKREWARDRESOURCE extends row({
  id: number, battlePassId: number, rank: text, allianceLimit: number, allianceReward: number,
}) {}

/** Targets of the soul hunt. */
export class HUNTINGSOULLEVELRESOURCE extends row({
  id: number, layer: number, difficulty: numbers, name: text, objectId: number, spineZoom: number, monsterLevel: number,
  monsterType: number, roundMapId: number, duration: number, captainReward: text, membersReward: text,
  rewardReview: number, newItem: list, pointReward: number, pointType: number, marchTimes: number, killTimes: number,
}) {}

/** Layers of the soul hunt. */
export class HUNTINGSOULLEVELUNLOCKRESOURCE extends row({
  id: number, type: number, name: text, conditons: list, rewardReview: number, monsterReview: text, newItem: list,
}) {}

/** Battle pass of the soul hunt. */
export class HUNTINGSOULBATTLEPASSRESOURCE extends row({
  id: number, activityOnlyId: number, rechargeId: number, times: number, freeRewardId: number, payRewardId: number,
}) {}

/** Points on the map of the city war. */
export class ALLIANCELAYOUTRESOURCE extends row({
  id: number,
  flat: number, // place, 100000 * x + y
  cityId: number,
  nextPoints: numbers, // points linked onward
  previousPoints: numbers, area: number, openTime2: number, floor: number, skipPoints: number, point: number,
  desc: text,
  camera: text, // guide shown once, after the ":"
  mapId: number, debuff: list, linePoints: list, pointsNum: list, monsterId: number, openTime: number,
  openTime3: number,
}) {}

/** Cities of the city war. */
export class ALLIANCEWARCITYRESOURCE extends row({
  id: number, name: text, name2: text,
  type: number, // 2 the main city
  showItem: list, level: number, limit: number, score: number, score2: number, score3: number, time: number,
  notice1: number, notice2: number, icon: text, mapId: number, effct: text, effct2: text, needPre: number,
}) {}

/** Rewards of the city war. */
export class ALLIANCEREWARDRESOURCE extends row({
  id: number, type: number,
  out: text, // "from_to" ranks, or "city type_city level"
  reward: number, dec: text, icon: text,
}) {}
