/*
 * Declares the records and messages of the city war: the map of cities, battle reports, rankings
 * and the stages of the war. SM_AllianceCityInfo gives the full picture, and
 * SM_UpdateAllianceCityInfo and SM_UpdateMyCityInfo later bring parts of it. MemberInfoVO is the
 * common piece, used for the holder of a city, the players in it and both sides of a report. The
 * records are ordered so that those used by others come first, since they are read while the
 * module loads.
 */
import { int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { PlayerHeadVO } from './disguise';
import { BattleReportRoleVO } from './fight';

// The city war of the alliances.

export class AllianceRankVO extends record({
  rank: int,
  serverId: int,
  name: text,
  score: int,
  occupyCityList: map(int, int),
}) {}

/**
 * One fighter of a player's team; curHp against maxHp gives the share of health left, so 300 of
 * 1200 is a quarter.
 */
export class PlayerInfoVO extends record({
  index: int, // position of the fighter
  curHp: long,
  maxHp: long,
}) {}

/**
 * Contains PlayerInfoVO rows, one for each fighter, so a player's health is spread over several
 * entries.
 */
export class MemberInfoVO extends record({
  serverId: int,
  playerId: long,
  nickName: text,
  headUrl: text,
  allianceId: long,
  playerInfoVOList: list(PlayerInfoVO),
  inspire: int,
  inspireTime: long,
  headVO: () => PlayerHeadVO,
  battleScore: long,
}) {}

/**
 * The summary of a battle. It holds percentages and fatigue, while the hit points by fighter are
 * in SM_BattleResult.
 */
export class BattleReporVO extends record({
  id: long, // for CM_ViewBattle
  attacker: MemberInfoVO,
  defancer: MemberInfoVO,
  result: int,
  cityName: text,
  isAttacker: int, // the player attacked
  battleTime: long,
  attackerReduceHpPercent: int, // hit points lost
  attackerTiredValue: int,
  attackerBackCityName: text,
  defancerReduceHpPercent: int,
  defancerTiredValue: int,
  defancerBackCityName: text,
  cityId: int,
}) {}

/**
 * Success and side are ints here and not bools, as is isAttacker in the report above.
 */
export class ChallengeRecordVO extends record({
  id: int,
  time: long,
  name: text,
  otherName: text,
  isSucc: int,
  isAttack: int,
}) {}

/**
 * A free city still has a leader record, so test the name inside it and not whether the record
 * exists.
 */
export class CityInfoVO extends record({
  id: int, // row of ALLIANCELAYOUTRESOURCE
  leader: MemberInfoVO, // the holder; nobody when the name is empty
  allianceId: long,
  serverId: int,
  allianceName: text,
  member: list(MemberInfoVO), // the players in the city
  openTime: long,
  occupyTime: long,
  defeatTimes: int,
  tiredValue: int,
  challengeRisk: int,
  fixTime: long,
  recoverTime: long,
  challengeCd: long,
  debuff: int,
}) {}

/**
 * A row for one player; ServerRankVO below and AllianceRankVO above do the same for servers and
 * alliances.
 */
export class PlayerRankVO extends record({
  nickName: text,
  allianceName: text,
  serverId: int,
  cityId: int,
  id: long,
  score: long,
  rank: int,
}) {}

export class ServerRankVO extends record({ rank: int, serverId: int, score: int, occupyCityList: map(int, int) }) {}

export class CM_AllianceWarInspire extends message(3701, {}) {}
/**
 * The value and its time also appear in SM_AllianceCityInfo, so this message refreshes two of that
 * one's fields.
 */
export class SM_AllianceWarInspire extends message(3710, { inspireValue: int, inspireTime: long }) {}

export class CM_CityChallenge extends message(3702, { cityId: int }) {}
/**
 * Takes the id of a BattleReporVO, not that of a ChallengeRecordVO, which is an int.
 */
export class CM_ViewBattle extends message(3703, { id: long }) {}
export class CM_ViewChallengeRecord extends message(3704, {}) {}

export class CM_ViewRank extends message(3705, {
  type: int,
  queryAll: int, // usually 1
}) {}

/**
 * The full state of the player's map, with the cities, the reports and the player's own fatigue
 * and recovery times.
 */
export class SM_AllianceCityInfo extends message(3706, {
  area: int,
  groupId: int,
  position: int, // the city where the player is
  cityInfoVOList: list(CityInfoVO),
  battleReportList: list(BattleReporVO),
  tiredValue: int, // fatigue
  recoverTime: long,
  fixTime: long, // when past, a reminder is shown
  inspireValue: int,
  inspireTime: long,
  recoverHpTime: long,
}) {}

/**
 * The timetable and the outcome of the war. The status tells which of the times matters: between
 * two stages it is the rest and the next stage, not the end of a battle.
 */
export class SM_AllianceCountryWarInfo extends message(3707, {
  isOpenServer: int,
  gameMode: int, // 0 alliance against alliance, else server against server
  status: int, // 1 running, 2 closed, 3 between two stages
  endTime: long,
  nextOpenTime: long,
  serverId: int, // of the winner, 0 for none
  allianceName: text,
  leaderName: text,
  score: int,
  battleStage: int,
  nextBattleStage: int,
  stageBattleEndTime: long,
  stageRestEndTime: long,
  nextStageTime: long,
  totalStage: int, // 1 the divine centre is open
}) {}

export class SM_AllianceCountryWarRank extends message(3708, { rankVOList: list(AllianceRankVO), myRank: int }) {}

/**
 * The duration is a span and not a point in time, so it has to be added to the clock on arrival:
 * 60,000 ends one minute later.
 */
export class SM_AllianceRewardBuffInfo extends message(3709, {
  allianceName: text,
  nickName: text,
  duration: long, // ms from now
  sex: int,
  type: int,
  isCross: int,
  serverName: text,
}) {}

/**
 * The loss of a fighter is his entry in the begin map minus that in the end map: 5000 and 3200
 * make 1800. Both maps of a side use the same keys.
 */
export class SM_BattleResult extends message(3711, {
  result: int,
  cityId: int,
  attackerTired: int,
  defencerTired: int,
  time: long,
  attackerHeadVO: () => PlayerHeadVO,
  attackerName: text,
  attackerDetialInfo: list(() => BattleReportRoleVO),
  attackerBeginHp: map(int, long), // by fighter
  attackerEndHp: map(int, long),
  defancerName: text,
  defancerHeadVO: () => PlayerHeadVO,
  defancerDetialInfo: list(() => BattleReportRoleVO),
  defancerBeginHp: map(int, long),
  defancerEndHp: map(int, long),
  defeatCityId: int,
}) {}

export class SM_ChallengeRecord extends message(3712, { challengeRecordList: list(ChallengeRecordVO) }) {}
export class SM_EnterBattle extends message(3713, {}) {}
/**
 * Rows of single players, with the city of the reader beside them instead of his rank.
 */
export class SM_KelderWarPlayerRank extends message(3714, { playerRankVOList: list(PlayerRankVO), myCityId: int }) {}
export class SM_ServerRank extends message(3715, { rankVOList: list(ServerRankVO), myRank: int }) {}
/**
 * Uses the same CityInfoVO as the full message, so entries can be matched by id.
 */
export class SM_UpdateAllianceCityInfo extends message(3716, { cityInfoVOList: list(CityInfoVO) }) {}
export class SM_UpdateKelderCityInfo extends message(3717, { name: text, endTime: long }) {}
export class SM_UpdateScore extends message(3718, { score: int }) {}

/**
 * Leaves out the cities and the inspire values, which therefore keep what earlier messages set.
 * The reports are to be added to the known ones, not put in their place.
 */
export class SM_UpdateMyCityInfo extends message(3719, {
  area: int,
  groupId: int,
  position: int,
  battleReportList: list(BattleReporVO), // new ones only
  tiredValue: int,
  recoverTime: long,
  fixTime: long,
  recoverHpTime: long,
}) {}

/**
 * The counts belong to the present period of the shop, which ends at nextRefreshTime.
 */
export class SM_AllianceCountryMallInfo extends message(3720, {
  refreshGoods: map(int, int), // purchases by goods
  nextRefreshTime: long,
}) {}
