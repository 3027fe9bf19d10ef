// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, number, numbers, pair, row, text } from '../row';

/** Goods of all shops. */
export class MALLRESOURCE extends row({
  id: number,
  type: number, // shop
  activityId: number,
  activityOnlyId: number, // run of the event that sells them
  openday: pair,
  openTimes: pair, // [from, to] runs of the event
  group: number, isPackage: number, index: number, name: text,
  conditions: definitions, // needed to buy
  rechargeId: number, // purchase that pays for it, 0 none
  consumeDef: definitions, // price
  rewardId: number, coinMallId: number, limitType: number,
  buyLimit: number, // 0 for no limit
  discount: number, discountId: text, weight: number, buttonId: number, isIosVerify: number,
}) {}

/** Goods of the coin shop. */
export class COINMALLRESOURCE extends row({
  id: number, coinMallId: number,
  boxLevel: pair, // [level] or [from, to] of the treasure box
  rewardId: number,
}) {}

const product = {
  id: number, type: number, appleProductId: text, androidProductId: text, qqProductId: text, currency: text,
  usdCurrency: text, chargeDisplay: text, diamonds: text, superbindingDiamonds: text, taskDiamondStat: number,
  chest: number, bindingDiamonds: text, purchaseSwitch: number, purchase: number, productName: text,
  qqProductName: text, openDay: number, i18Id: number, cashCoin: text, deductCashCoin: number,
};

/** What can be bought with money on the mainland edition. */
export class RECHARGERESOURCE extends row(product) {}

/** What can be bought on the Taiwan edition. */
export class RECHARGETWRESOURCE extends row(product) {}

/** What can be bought on the global edition. */
export class RECHARGEGBRESOURCE extends row(product) {}

/** What can be bought on the Vietnamese and Thai edition. */
export class RECHARGEVNRESOURCE extends row(product) {}

/** What the month card (1) and the lifelong card (2) allow. */
export class PRIVILEGERESOURCEE extends row({
  id: number, asuramQuestExtra: number, asuramQuestRefresh: number, freeXuese: number, freePresonBoss: number,
  guardRefresh: number, refineExpExtra: number, arenaChallgeExtra: number, sellEquipExtra: number,
  presonBossSweep: number, forgeAccelerate: number, runeAuto: number, runeAccelerate: number, noticeId: number,
  privilegeAdCd: number, present: number, multipleCost: number, autoGather: number, forestNum: number,
}) {}

/** Daily gift packs. */
export class DAILYGIFTSRESOURCE extends row({
  id: number, name: text, type: number, backUi: number, openDay: number, giftsIcon: text,
  index: number, // order within the type; the next one follows when sold out
  typeIndex: number, // order in the list
  isEnd: number, // stays when sold out
  maxNum: number, originalRMB: number,
  rechargeId: number, // purchase that pays for it; else gold or coin, else free
  originalGold: number, gold: number, originalCoin: number, coin: number, reward: definitions,
}) {}

/** Daily gifts for watching videos. */
export class DAILYBENEFITSRESOURCE extends row({
  id: number, name: text, onlineTime: number, rewardID: number, adId: text,
}) {}

/** Rewarded videos of a function. */
export class ADVERTISEMENTRESOURCE extends row({
  id: number, buttonId: number, num: number,
  cd: number, // seconds between two
  privilegeCd: number, // the same with a card
  consume: definitions,
  adId: text, // advert unit on WeChat, then those of other hosts
  qqadId: text, aliAdId: text, tiktokAdId: text,
}) {}

/** Gift packs offered when something happens. */
export class DIRECTBUYRESOURCE extends row({
  id: number, type: number,
  eventId: number, // what happens
  tabName: text, rechargeId: numbers, values: number, condition: list, rewardId: numbers, title: text, content: text,
  discount: list, continueTime: number, goodCoolDown: number, typyCoolDown: number, priority: number,
  clientCd: number, // seconds until the client asks again
}) {}

/** Gifts for new players. */
export class NEWPLAYERGIFTRESOURCE extends row({
  id: number, rechargeId: number, index: number, rewardId: number, picture1: text, picture2: text, res: text,
}) {}

/** Gift packs to put together. */
export class SELFPICKGIFTRESOURCE extends row({
  id: number, activityId: number, name: text, openDay: number, backUi: number,
  rechargeId: number, // purchase that pays for it, 0 free
  fixReward: number, pickNum: number,
  pickReward1: numbers, // REWARDRESOURCE ids to choose from, as pickReward2
  pickReward2: numbers,
}) {}

/** Growth funds. */
export class GROWTHFUNDSRESOURCE extends row({
  id: number,
  fundsType: number, // 1 level, 2 boxes, 3 adventure, 4 tower, 5 hidden weapons
  task: definitions, // needed to claim
  creamReward: definitions, apexReward: definitions,
}) {}

/** Steps of the golden hammer, by function id. */
export class GOLDENHAMMERRESOURCE extends row({
  id: number, itemId: number, rechargeId: number, conditionType: text,
  conditionValue: numbers, // progress for each step
  attrsType: number,
  attrsValue: numbers, // in 1/100 for each step
}) {}

/** Boxes of the flash sale. */
export class FLASHSALERESOURCE extends row({
  id: text, activityOnlyId: number, turn: number, boxType: number, rewardId: number,
}) {}

/** Turns of the flash sale. */
export class FLASHSALETURNRESOURCE extends row({
  id: text, activityOnlyId: number, turn: number, consume: number, openAndEndTimes: text, firstRewardId: number,
  tenRewardId: number,
}) {}

/** Days of the five-day recharge. */
export class FIVEDAYRECHARGERESOURCE extends row({
  id: number, activityOnlyId: number, index: number,
  value: number, // amount to reach
  rewardId: number,
}) {}

/** Its big reward. */
export class FIVEDAYREWARDRESOURCE extends row({ id: number, activityOnlyId: number, rewardId: numbers }) {}

/** Levels of the five-day pass. */
export class FIVEDAYBPRESOURCE extends row({
  id: number, activityId: number, condition: number, level: number, isMax: number, commonReward: number,
  creamReward: number, apexReward: number,
}) {}

/** Tracks of the five-day pass. */
export class FIVEDAYBPUNLOCKRESOURCE extends row({
  id: number, unlockType: number, stage: number, activityId: number, condition: text,
}) {}

/** What the five-day pass shows for a function. */
export class FIVEDAYBPSHOWRESOURCE extends row({
  id: number, funcId: number, activityId: number, rewardReview: number, dropItem: number, name: text,
}) {}

/** Levels of the battle pass. */
export class WARORDERRESOURCE extends row({
  id: number,
  task: number, // score
  creamReward: definitions, apexReward: definitions,
}) {}

/** Days of the sign-in pass. */
export class SIGNBATTLEPASSRESOURCE extends row({
  id: number, activityOnlyId: number, day: number, freeRewardId: number, payRewardId: number,
}) {}

/** Days of the thirty-day sign-in. */
export class SIGNGLOBALRESOURCE extends row({ id: number, day: number, rewardDefs: definitions, background: number }) {}
