// biome-ignore-all format: a table is easier to read with several fields on a line
import type { SignReward } from 'com/game/serverOpen/model/ServerOpenModel';
import { definitions, flag, list, listOf, number, numbers, pair, row, text, texts } from '../row';

/** Events, by the id that the server gives a run. */
export class ACTIVITYRESOURCE extends row({
  id: number, activityId: number, type: number, name: text,
  syncMainGroup: number, // above 0 across servers
  conditionRewards: listOf<SignReward>(), waybutton: list, gifts: list, ruleDesc: text, prepareMinute: number,
  delayCloseMinute: number, showItem: list,
  gm: flag, // set by hand
}) {}

/** Pictures and tab names of an event's screens. */
export class ACTRESOURCE extends row({
  id: number, buttonId: number, buttonIcon: text,
  tabName: texts, // "index_name"
  lotteryBanner: text, giftBanner: text, taskBanner: text, mainBg: text, jump: text,
}) {}

/** Tasks of an event. */
export class ACTIVITYQUESTRESOURCE extends row({
  id: number, activityId: number, activityOnlyId: numbers, activityDay: number, groupId: number, typeText: text,
  targetText: text,
  isReplace: number, // 1 puts the target into the text, 2 a tower layer
  targetDefs: definitions, // the first `value` is the goal
  rewardId: text, sort: number, jump: text, guide: number, pic: text, numMax: number,
}) {}

/** Rewards for an event's score. */
export class ACTIVITYPROCESSREWARDRESOURCE extends row({
  id: number, actId: number,
  activityOnlyId: numbers, // the runs that share them
  process: number, // score
  rewardId: number, order: number,
}) {}

/** What gives points in the staged ranking. */
export class ACTIVITYPOINTRESOURCE extends row({
  id: number, activityId: number, focusEventType: number, eventParam: text, pointReward: number, openUi: number,
  ruleDesc: text, extraTips: number,
}) {}

/** Stages of the staged ranking. */
export class ACTIVITYSTAGERESOURCE extends row({
  id: number, stageId: number, mainActivityId: number, activityId: number, stageName: text, activityName: text,
  rankType: number, activityTaskType: number,
}) {}

/** Rank rewards of an event. */
export class ACTIVITYRANKRESOURCE extends row({
  id: number, rankType: number, activityId: number,
  openday: pair, // [from, to] open-server days, empty for all; so in other tables
  ceil: number, floor: number, rewardDefs: definitions,
}) {}

/** Points needed to enter an event's ranking. */
export class ACTIVITYRANKNEEDPOINTRESOURCE extends row({ id: number, activityOnlyId: number, needPoint: number }) {}

/** Rewards that an event previews. */
export class ACTIVITYREWARDREVIEWRESOURCE extends row({
  id: number, mainActivityId: number, openDay: pair, rewardReview: number,
}) {}

/** Bosses of an event. */
export class ACTIVITYCHALLENGERESOURCE extends row({
  id: number, activityId: number, openday: pair, num: number, name: text, bossName: text, taskDesc: text,
  rewardDefs: number, show: list, mapId: number, bossId: number, duration: number, i18: number, page: number,
  bossTitle: text, bossIcon: number, sketch: text, showReward: number, endType: number, endTypeParam: number,
  pkResultRule: number,
}) {}

/** Drops while an event runs. */
export class ACTIVITYDROPEVENTRESOURCE extends row({
  id: number, activityId: number, focusEventType: number, eventParam: text, randomReward: number, limitType: number,
  limit: number, openUi: number, title: text, ruleDesc: text, icon: text, buttonId: number,
}) {}

/** The elite-monster event. */
export class ELITEACTIVITYRESOURCE extends row({
  id: number, activityId: number, openday: pair, quality: number, name: text, res: number, scale: number,
  holeNum: number, ratio: list, reward: number,
}) {}

/** Pictures of the puzzle event. */
export class PUZZLEGAMERESOURCE extends row({
  id: number, activityOnlyId: number, openday: pair,
  taskList: numbers, // tasks that uncover it
  rewardId: number, pandoraId: number,
}) {}

/** Rewards for draws at the weekend. */
export class WEEKENDBENEFITCAREERRESOURCE extends row({
  id: text,
  circle: pair, // [from, to] periods
  order: number,
  num: number, // draws
  rewardId: number,
}) {}

/** Days of the martial-soul sign-in. */
export class NEWWUHUNSIGNRESOURCE extends row({
  id: number, activityOnlyId: number, day: number, freeRewardId: number, payRewardId: number,
}) {}

/** Purchase that opens its paid track. */
export class NEWWUHUNSIGNRECHARGERESOURCE extends row({ id: number, activityOnlyId: number, rechargeId: number }) {}

/** Rewards of a collection. */
export class COLLECTIVEREWARDRESOURCE extends row({
  id: number, rewardId: number, weight: number, weightShow: number, order: number,
}) {}

/** Draws. */
export class LOTTERYRESOURCE extends row({
  id: number, buttonId: number, actId: number,
  actOnlyId: number, // run of the event that it belongs to
  openday: pair,
  itemId: number, // ticket
  itemNum: number, // tickets for one draw
  goldNum: number, multiTimes: number,
  multiItemNum: number, // tickets for many draws
  multiGoldNum: number, saleValue: number, dailyFreeTimes: number,
}) {}

/** What a draw holds. */
export class LOTTERYREWARDRESOURCE extends row({
  id: number, lotteryId: number, reward: number,
  isSelfPick: number, // 1 the player's choice
  totalNum: number, weight: number, sign: number, notice: number, putBack: number, sort: number, quality: number,
  showWeight: number, isStage: number,
}) {}

/** What the player can choose for a draw. */
export class LOTTERYSELFPICKREWARDRESOURCE extends row({
  id: number, lotteryRewardId: number, lotteryId: number, activityOnlyId: number, reward: numbers, label: list,
  displayRewardId: number,
}) {}

/** Prizes that change in stages. */
export class LOTTERYSTAGEREWARDRESOURCE extends row({
  id: number, lotteryRewardId: number, lotteryId: number, activityOnlyId: number, sort: number, reward: number,
  time: number,
}) {}

/** Odds on show. */
export class LOTTERYSHOWRESOURCE extends row({
  id: number, buttonId: number, qualityName: text, quality: number, items: list, prob: list,
}) {}

/** Draws until the big prize. */
export class LOTTERYBIGWEIGHTRESOURCE extends row({ id: number, lotteryId: number, times: number, weight: number }) {}

/** Prizes of the draw by floors. */
export class GOODLUCKRESOURCE extends row({
  id: number, floor: number, rewardId: number, group: number, activityId: number, value: number, number: number,
  isBigReward: number, consume: definitions,
  opensever: pair, // [from, to] open-server days
  special: number,
  isGod: number, // 1 a grand prize
}) {}

/** Prizes of the treasure search. */
export class LUCKYTREASURERESOURCE extends row({
  id: number, activityId: number, rewardId: number, type: number, minLucky: number, maxNum: number, sort: number,
  notice: number, showWeight: number,
}) {}
