/*
 * Describes groups of players, their planned and listed fights, the rankings, and the messages
 * that ask for them. `SM_WorldCupGameInfo` brings the groups together with the phase and its
 * times, and the ranking messages stand apart from it. Fights name players by id only, so names
 * and heads have to be looked up in the player records of the group.
 */
import { bool, int, list, long, map, message, places, record, text } from 'com/common/connect/structure/declare';
import { PlayerHeadVO } from './disguise';

// The championship of all servers.

export class WorldCupGamePkVO extends record({
  pkIndex: int,
  redPlayerId: long,
  bluePlayerId: long,
  winPlayerId: long,
  tie: bool, // nobody won
  pkTime: long,
  endTime: long,
}) {}

export class WorldCupGamePlayerPKInfoVO extends record({
  groupId: int,
  nickName: text,
  serverId: int,
  playerId: long,
  // Read through a function, so the class from the other module is looked up only when it is
  // called.
  playerHeadVO: () => PlayerHeadVO,
  battleScore: long,
  layer: int,
}) {}

export class WorldCupGameGroupVO extends record({
  groupId: int,
  playerPKInfoVOs: list(WorldCupGamePlayerPKInfoVO),
  plans: places(WorldCupGamePkVO), // planned fights, three for each pairing
  pkVOs: list(WorldCupGamePkVO),
  nextLevelLayer: int,
}) {}

export class WorldCupGamePlayerRankVO extends record({
  serverId: int,
  playerId: long,
  winTimes: int,
  tieTimes: int,
  loseTimes: int,
}) {}

/**
 * Sends the group along with `pkIndex`, since a fight record does not say which group it belongs
 * to.
 */
export class CM_WorldCupGameReqReport extends message(3501, { groupId: int, pkIndex: int }) {}

export class CM_WorldCupFindPlayer extends message(3502, { playerId: long }) {}
export class SM_WorldCupFindPlayer extends message(3505, { groupId: int, players: list(WorldCupGamePlayerPKInfoVO) }) {}

export class CM_WorldCupGameReqRank extends message(3503, {}) {}
export class SM_WorldCupChampionInfo extends message(3504, { sessionIndex: int, nickName: text, serverId: int }) {}
export class SM_WorldCupGameAllRank extends message(3506, { players: places(WorldCupGamePlayerPKInfoVO) }) {}

export class SM_WorldCupGameInfo extends message(3507, {
  seasonIndex: int,
  status: int, // phase, 0 none
  myGroupId: int,
  groupVOs: list(WorldCupGameGroupVO),
  dispatchStartTime: long,
  prepareStartTime: long,
  computeStartTime: long,
  pkStartTime: long,
  endTime: long,
  disappearTime: long, // the screens close then; 0 never
  isGamer: bool, // the player takes part
}) {}

/**
 * The ranking rows hold ids and counts of wins, ties and losses, but no names; names, heads and
 * battle scores are in the values of `playerDatas`.
 */
export class SM_WorldCupGameRankInfo extends message(3508, {
  ranks1: list(WorldCupGamePlayerRankVO), // group 1
  ranks2: list(WorldCupGamePlayerRankVO),
  ranks3: list(WorldCupGamePlayerRankVO),
  playerDatas: map(long, WorldCupGamePlayerPKInfoVO),
}) {}

export class SM_WorldCupOpenServerDay extends message(3509, { openServerDay: int }) {}

export class CM_WorldCupGamePk extends message(-16016, {
  targetPlat: text,
  targetPlayerId: long,
  targetServerId: int,
}) {}

/**
 * Has the same three fields as `CM_WorldCupGamePk`, but with the server before the player, so do
 * not assume one order for both.
 */
export class CM_WorldCupGamePlayerInfo extends message(-16023, {
  targetPlat: text,
  targetServerId: int,
  targetPlayerId: long,
}) {}
