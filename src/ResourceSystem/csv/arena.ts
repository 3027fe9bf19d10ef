// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, long, number, numbers, pair, row, text } from '../row';

/** Stages of the championship. */
export class CHAMPIONSTAGERESOURCE extends row({
  id: number, segmentId: number, type: number, name: text, changeLevel: list, groupSize: number, serverNum: number,
}) {}

/** Rank rewards of the championship. */
export class CHAMPIONREWARDRESOURCE extends row({
  id: number, segmentId: number, rewardId: number,
  rank: pair, // [from, to]
  rankReward: number, showReward: number, battlePassReward: number,
}) {}

/** Stages of the second championship. */
export class COPYCHAMPIONSTAGERESOURCE extends row({
  id: number, segmentId: number, type: number, name: text, changeLevel: list, groupSize: number, serverNum: number,
}) {}

/** Rank rewards of the second championship. */
export class COPYCHAMPIONREWARDRESOURCE extends row({
  id: number, segmentId: number, rewardId: number, rank: pair, rankReward: number, showReward: number,
  battlePassReward: number,
}) {}

/** Grades of the arena. */
export class DANRESOURCE extends row({
  id: number, grade: number, level: number, winScore: number, failScore: number, scoreLimit: number,
  yesterRewId: number, name: text, icon: number, colorWords: text, stroke: text, winRewId: number, failRewId: number,
  drawScore: number, drawRewId: number,
}) {}

/** Rank rewards of the arena. */
export class DANRANKREWRESOURCE extends row({ id: number, ceil: number, floor: number, rewardDefs: definitions }) {}

/** Daily rank rewards of the arena. */
export class RANKARENADAYRESOURCE extends row({ id: number, ceil: number, floor: number, rewardDefs: definitions }) {}

/** Tiers of the cross-server ladder. */
export class LADDERTOURNAMENTRESOURCE extends row({
  id: number, rankName: text, scoreLimit: number, winScore: number, failScore: number, tieScore: number,
}) {}

/** Seasons of the ladder. */
export class LADDERSEASONRESOURCE extends row({ id: number, name: text, seasonCycle: text }) {}

/** Score rewards of the ladder. */
export class LADDERPOINTSRESOURCE extends row({ id: number, scoreLimit: number, rewardDefs: number }) {}

/** Rank rewards of the ladder. */
export class LADDERRANKSRESOURCE extends row({ id: number, rankCeil: number, rankFloor: number, rewardDefs: number }) {}

/** Rank rewards of the ladder for each district. */
export class LADDERDISTRICTRESOURCE extends row({
  id: number, rankCeil: number, rankFloor: number, rewardDefs: number,
}) {}

/** Names of the platforms in the ladder. */
export class LADDERFLATRESOURCE extends row({ id: number, pId: text, name: text }) {}

/** Rewards of the peak match. */
export class PEAKRANKREWARDRESOURCE extends row({
  id: number,
  type: number, // 3 for the best rank ever reached
  rank: pair, // [from, to] or [rank]
  reward: number,
}) {}

/** Robots of the peak match, by rank. */
export class PEAKROBOTRESOURCE extends row({ id: number, levelId: number, power: number }) {}

/** Tiers of the tug of war. */
export class TUGOFWARSTAGERESOURCE extends row({
  id: number, segmentId: number, type: number, name: text, changeLevel: list, groupSize: number,
}) {}

/** Scores of the tug of war. */
export class TUGOFWARSCORERESOURCE extends row({
  id: number, segmentId: number, name: text, rank: pair, winScore: number, failScore: number, winShowReward: number,
}) {}

/** Rank rewards of the tug of war. */
export class TUGOFWARREWARDRESOURCE extends row({
  id: number, segmentId: number, rewardId: number, rank: pair, rankReward: number, showReward: number,
}) {}

/** Groups of the cross-server championship. */
export class WORLDCUPGAMEGROUPRESOURCE extends row({
  id: number, name: text,
  isReplace: number, // 1 puts the id into the name
  isShow: number, backGround: number,
}) {}

/** Rewards of the cross-server championship. */
export class WORLDCUPGAMEREWARDRESOURCE extends row({
  id: number, group: number, rank: number,
  rewardId: number, // WORLDCUPGAMEREWARDEFRESOURCE row
}) {}

/** What those rewards hold. */
export class WORLDCUPGAMEREWARDEFRESOURCE extends row({ id: number, rewardDefs: definitions }) {}

/** The boss of the ice challenge. */
export class ICECHALLENGELEVELRESOURCE extends row({
  id: number, mapId: number, bossId: numbers, monsterLevel: number, pos: list, duration: number,
}) {}

/** Stages of the ice challenge. */
export class ICECHALLENGESTAGERESOURCE extends row({
  id: number, scoreTime: number,
  time: number, // minutes from the start
}) {}

/** Damage rewards of the ice challenge. */
export class ICECHALLENGEREWARDRESOURCE extends row({ id: number, damage: long, reward: definitions }) {}

/** Rank rewards of the ice challenge. */
export class ICECHALLENGERANKREWARDRESOURCE extends row({
  id: number, type: number, minRank: number, maxRank: number, reward: definitions,
}) {}

/** Duels between sects, by their number. */
export class SECTDUELRESOURCE extends row({
  id: number, times: pair, sectWinReward: number, sectLoseReward: number, winReward: number, loseReward: number,
}) {}

/** Events of the college. */
export class KELDERACTIVITYRESOURCE extends row({
  id: number, kelderActivityId: number, buttonId: number, name: text, appid: text, path: text,
}) {}

/** Entries of the college hub. */
export class KELDERCOLLEGEACTIVITY extends row({
  id: number, buttonId: number, bannerIcon: text, buttonIcon: text, order: number, rewardId: number, jump: text,
}) {}

/** Mines. */
export class MINEDATARESOURCE extends row({
  id: number, type: number, level: number, name: text, show: text, reserves: number, reward: list,
  gatherSpeed: number, captureCD: number, plunderCD: number,
}) {}

/** Areas of the mines. */
export class MINEREFRESHRESOURCE extends row({
  id: number, areaLevel: number, name: text, background: text, initialOpen: number, safeArea: number, bossId: number,
}) {}

/** Spots of the blessed land. */
export class TERRITORYRESOURCE extends row({
  id: number, item: text, level: number, reward: number, sendMaxNum: number, costEnergy: number, speed: number,
  openServerDay: pair,
}) {}

/** Treasures of the blessed land. */
export class TERRITORYTREASURERESOURCE extends row({
  id: number, name: text, unlock: number, reward: number, taskRate: number,
}) {}
