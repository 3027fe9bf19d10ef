/*
 * Exchanges the state, matches, fight results, rankings and reports of the cross-server ladder.
 * `CrossLadderMatchVO` describes one fighter and is reused for enemies, team members and both
 * sides of a fight. The records come first because the messages below read them while the module
 * loads. Message ids do not follow the pairing of request and reply: the last season's ranking is
 * asked for with -10207 and comes back as -10210.
 */
import { bool, int, list, long, map, message, places, record, text } from 'com/common/connect/structure/declare';
import { PlayerHeadVO } from './disguise';
import { BattleReportLogBundleVO } from './fight';

// The ladder of all servers, fought in teams.

export class CrossLadderMatchVO extends record({
  name: text,
  sex: int,
  score: int,
  id: long,
  serverId: int,
  // The arrow puts off reading the imported class until it is called, so this module can load
  // before that import is ready.
  playerHeadVO: () => PlayerHeadVO,
  battleScore: long,
}) {}

export class BattleReportTeamModelVO extends record({
  teamName: text,
  member: places(CrossLadderMatchVO), // in the order of their fights
  fightIndex: int, // who fights now
  index: int, // round
}) {}

/**
 * `pid` is text and `playerId` a long, so the two cannot be swapped as keys.
 */
export class CrossLadderRankInfoVO extends record({
  nickName: text,
  serverName: text,
  score: int,
  pid: text,
  serverId: int,
  playerId: long,
  stage: int,
  rank: int,
}) {}

export class CrossLadderSeasonRankVO extends record({ season: int, stage: int, rank: int, score: int }) {}

/**
 * Score and stage are sent from before and after the fight, so the change is a subtraction: a
 * `preScore` of 1200 and a `newScore` of 1230 show a gain of 30.
 */
export class FightPanelInfo extends record({
  preScore: int,
  preStage: int,
  newScore: int,
  newStage: int,
  result: int,
  attacker: list(CrossLadderMatchVO),
  defender: list(CrossLadderMatchVO),
  winNumMap: map(long, int), // wins by player
}) {}

export class CM_CrossLadderMatch extends message(-10201, {
  type: int, // 1 when the whole team has agreed
  serverName: text,
}) {}

export class CM_GetCrossLadderRankInfo extends message(-10202, {}) {}
export class SM_CrossLadderRankInfo extends message(-10213, { localRank: int, wholeRank: int }) {}

export class SM_CrossLadderInfo extends message(-10203, {
  score: int,
  stage: int,
  hasDrawReward: list(int),
  useTime: int,
  buyTime: int,
  itemTime: int,
  status: int, // 0 idle, 1 looking for a match, 3 fighting
  seasonStartTime: long,
  lastSeasonStartTime: long,
  closeTime: long,
  openTime: long,
  extraTime: int,
  extraGoldTime: int,
}) {}

export class SM_CrossLadderMatchResult extends message(-10204, { success: bool, enemy: list(CrossLadderMatchVO) }) {}
export class CM_CrossLadderBattleReport extends message(-10205, {}) {}
export class CM_CrossLadderDrawReward extends message(-10206, { id: int }) {}

export class CM_CrossLadderLastSeasonRank extends message(-10207, { startIndex: int, endIndex: int }) {}

/**
 * Repeats `startIndex` but has no end, so the length of `rankInfo` tells how many rows came.
 * `selfRank` and `score` stand apart from the rows and need no search in them.
 */
export class SM_CrossLadderLastSeasonRank extends message(-10210, {
  startIndex: int,
  rankInfo: list(CrossLadderRankInfoVO),
  selfRank: int,
  score: int,
}) {}

export class CM_CrossLaddeWholeRank extends message(-10208, { startIndex: int, endIndex: int }) {}

/**
 * Has the same fields as the last season's ranking; the message class alone tells which list the
 * rows belong to.
 */
export class SM_CrossLaddeWholeRank extends message(-10212, {
  startIndex: int,
  rankInfo: list(CrossLadderRankInfoVO),
  selfRank: int,
  score: int,
}) {}

export class SM_CrossLadderFightResult extends message(-10209, { info: FightPanelInfo, rank: int }) {}
export class SM_CrossLadderMakeTeam extends message(-10211, { result: bool, vos: list(CrossLadderMatchVO) }) {}

export class SM_BattleReportTeamModel extends message(-10214, {
  attacker: BattleReportTeamModelVO,
  defender: BattleReportTeamModelVO,
}) {}

export class CM_CrossLadderBuyTime extends message(-10216, {}) {}

export class CM_CrossLadderSeasonRank extends message(-10217, {}) {}

/**
 * Each value carries its own `season`, so it can be read without its map key.
 */
export class SM_CrossLadderSeasonRank extends message(-10218, {
  season: int,
  seasonRank: map(int, CrossLadderSeasonRankVO),
}) {}

export class CM_CrossLadderReportLog extends message(-10219, {}) {}
export class SM_CrossLadderReportLog extends message(-10220, { bundleVOList: list(() => BattleReportLogBundleVO) }) {}

export class CM_CrossLaddeExtraBuy extends message(-10221, { type: int, num: int }) {}
