/*
 * Describes the competition from sign-up to rewards, as plain data with no logic of its own. Small
 * records for players and teams are nested into fights, routes and schedules, and the messages
 * carry these. Most panels pair an empty request with an answer that holds what the panel shows,
 * while sign-up and arranging send the chosen route. Records are passed to one another as values
 * while the module loads, so each must stand above the first one that uses it directly.
 */
import { int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { ItemTipMesg } from './packet';

// The alliance competition, fought on several routes.

export class AllianceCompetitionPlayerVO extends record({
  serverId: int,
  playerId: long,
  playerName: text,
  battleScore: long,
  headRes: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  level: int,
  rebirthLevel: int,
}) {}

/**
 * One side of a fight. Hit points are given as percentages before and after it, so 80 and 35 mean
 * that the fight cost 45 points of the full bar.
 */
export class AllianceCompetitionPlayerFightVO extends record({
  index: int,
  playerVO: AllianceCompetitionPlayerVO,
  maxFightCount: int, // fights allowed
  fightCount: int,
  oldHpPercent: int,
  newHpPercent: int,
}) {}

/**
 * The index counts within one route, so a fight is identified by route and index together.
 */
export class AllianceCompetitionFightVO extends record({
  index: int, // within its route
  attackerFight: AllianceCompetitionPlayerFightVO,
  defenderFight: AllianceCompetitionPlayerFightVO,
  result: int,
}) {}

/**
 * The values are text whatever they hold, so a number among them must be parsed before it is used
 * in sums.
 */
export class AllianceCompetitionLogVO extends record({
  type: int,
  value1: text,
  value2: text,
  value3: text,
  value4: text,
  value5: text,
  createTime: long,
}) {}

/**
 * The `LessNum` fields count who is left, not who was lost: a total of 10 with 4 left means that 6
 * are out.
 */
export class AllianceCompetitionRouteFightResultVO extends record({
  route: int,
  attackerTotalNum: int,
  attackerLessNum: int, // members left
  defenderTotalNum: int,
  defenderLessNum: int,
}) {}

/**
 * Holds no route number itself; the key in `routeFightMap` is what ties it to a route.
 */
export class AllianceCompetitionRouteFightVO extends record({
  attackerCount: int,
  defenderCount: int,
  fightList: list(AllianceCompetitionFightVO),
}) {}

/**
 * The short form for sign-up: a head count and a total score, without the players themselves.
 */
export class AllianceCompetitionRouteSimpleVO extends record({
  route: int,
  playerCount: int,
  totalBattleScore: long,
}) {}

/**
 * The long form for arranging: it lists the players, so their number is the length of
 * `playerList`.
 */
export class AllianceCompetitionRouteVO extends record({
  route: int,
  playerList: list(AllianceCompetitionPlayerVO),
  battleScore: long,
}) {}

export class AllianceCompetitionTeamSimpleVO extends record({
  serverId: int,
  allianceId: long,
  allianceName: text,
  stage: int,
  level: int,
  exp: int,
  flag: int,
  battleScore: long,
}) {}

export class AllianceCompetitionScheduleVO extends record({
  attacker: AllianceCompetitionTeamSimpleVO,
  defender: AllianceCompetitionTeamSimpleVO,
  attackerScore: int,
  defenderScore: int,
  result: int,
}) {}

/**
 * One group of pairings with a shared state and time; the result of each pairing is in its own
 * entry.
 */
export class AllianceCompetitionScheduleVOList extends record({
  state: int,
  time: long,
  scheduleList: list(AllianceCompetitionScheduleVO),
}) {}

/**
 * Repeats the eight fields of `AllianceCompetitionTeamSimpleVO` and adds the results. The two are
 * separate records, so a field added to one does not appear in the other.
 */
export class AllianceCompetitionTeamStatVO extends record({
  serverId: int,
  allianceId: long,
  allianceName: text,
  stage: int,
  level: int,
  exp: int,
  flag: int,
  battleScore: long,
  gameScore: int,
  gameFlag: int,
  killNum: int,
}) {}

/**
 * Its id does not neighbour that of its answer, 2021, as the ids of the panels do, such as 2022
 * and 2023.
 */
export class CM_AllianceCompetitionInfo extends message(2032, {}) {}

/**
 * From phase 3 on, the round is (phase - 3) / 2 rounded down, plus 1. Phase 7 gives 4 / 2 + 1, the
 * first phase of round 3; phase 12 gives 4 + 1, the second phase of round 5. Check the range
 * first, since phases 1 and 2 belong to no round.
 */
export class SM_AllianceCompetitionInfo extends message(2021, {
  id: int,
  phase: int, // 1 sign-up, 2 after it, 3 to 12 the five rounds with two phases each, else none
  phaseEndTime: long,
  stage: int,
  level: int,
  exp: int,
  qualify: int, // 0 not qualified
  enrollMark: int, // 0 not signed up
  enrollCount: int,
  enemyTeam: AllianceCompetitionTeamSimpleVO,
}) {}

export class CM_AllianceCompetitionEnrollPanel extends message(2022, {}) {}

export class SM_AllianceCompetitionEnrollPanel extends message(2023, {
  routeMap: map(int, AllianceCompetitionRouteSimpleVO),
  myRoute: int,
}) {}

export class CM_AllianceCompetitionEnroll extends message(2024, { route: int }) {}

export class CM_AllianceCompetitionArrangePanel extends message(2025, {}) {}

export class SM_AllianceCompetitionArrangePanel extends message(2026, {
  routeMap: map(int, AllianceCompetitionRouteVO),
  myRoute: int,
}) {}

/**
 * Places a single player, so rearranging several takes one message for each.
 */
export class CM_AllianceCompetitionArrange extends message(2027, { arrangePlayerId: long, arrangeRoute: int }) {}

export class CM_AllianceCompetitionMatchPanel extends message(2028, {}) {}

export class SM_AllianceCompetitionMatchPanel extends message(2029, {
  teamList: list(AllianceCompetitionTeamSimpleVO),
}) {}

export class CM_AllianceCompetitionFightPanel extends message(2030, {}) {}

export class SM_AllianceCompetitionFightPanel extends message(2031, {
  roundId: int,
  attackerTeam: AllianceCompetitionTeamSimpleVO,
  defenderTeam: AllianceCompetitionTeamSimpleVO,
  routeFightMap: map(int, AllianceCompetitionRouteFightVO),
  myRoute: int,
}) {}

export class CM_AllianceCompetitionGroupPanel extends message(2033, {}) {}

export class SM_AllianceCompetitionGroupPanel extends message(2034, {
  statList: list(AllianceCompetitionTeamStatVO),
}) {}

export class CM_AllianceCompetitionSchedulePanel extends message(2035, {}) {}

export class SM_AllianceCompetitionSchedulePanel extends message(2036, {
  scheduleMap: map(int, AllianceCompetitionScheduleVOList),
}) {}

export class CM_AllianceCompetitionLogPanel extends message(2037, {}) {}
export class SM_AllianceCompetitionLogPanel extends message(2038, { logList: list(AllianceCompetitionLogVO) }) {}

/**
 * Brings one fight instead of the whole panel. Find its place by `route` first and then by the
 * index in `fightVO`, as the same index can occur on several routes.
 */
export class SM_AllianceCompetitionFightUpdate extends message(2039, {
  route: int,
  fightVO: AllianceCompetitionFightVO,
}) {}

export class SM_AllianceCompetitionFightResultPanel extends message(2040, {
  attackerTeam: AllianceCompetitionTeamSimpleVO,
  defenderTeam: AllianceCompetitionTeamSimpleVO,
  attackerScore: int,
  defenderScore: int,
  result: int,
  resultMap: map(int, AllianceCompetitionRouteFightResultVO),
}) {}

/**
 * `ItemTipMesg` is given through a function, so it is looked up when needed and not while this
 * module loads.
 */
export class SM_AllianceCompetitionRewardPanel extends message(2042, {
  rank: int,
  changeExp: int, // of the alliance in the competition
  allianceReward: list(() => ItemTipMesg),
  playerReward: list(() => ItemTipMesg),
}) {}
