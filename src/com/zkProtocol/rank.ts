/*
 * Declares the rows of several rankings and the messages that fetch them. The player and alliance
 * rankings are asked for by page, and their replies repeat `begin` and `end` so that rows can be
 * matched to the page. The player's own standing comes beside the rows, as a full row or as a bare
 * `rank`. Row classes stand above the messages because these refer to them directly while the
 * module loads.
 */
import { int, list, long, message, places, record, text } from 'com/common/connect/structure/declare';
import { EquipmentHoldVO } from './equip';
import { WingVO } from './wing';

// Rankings. Places count from 1; `begin` and `end` are the first and last of a page.

export class AllianceRankGVGVO extends record({
  id: long,
  value: long,
  subValue: long,
  serverId: int,
  flag: int,
  allianceName: text,
  rank: int,
}) {}

export class AllianceRankVO extends record({
  allianceName: text,
  leaderName: text,
  battleScore: long,
  flag: int,
  id: long,
  value: long,
  rank: int,
}) {}

/**
 * Used by `newarenacopy` as well, so a change to these fields also reaches the second arena's
 * ranking.
 */
export class ArenaRankPlayerInfoVO extends record({
  serverId: int,
  name: text,
  headUrl: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  battleScore: long,
  guardId: int,
  rebirthLv: int,
  guardDezarSkinId: int,
  id: long,
  score: long,
  rank: int,
}) {}

export class LingBingAllianceRankInfoVO extends record({
  serverId: int,
  name: text,
  totalBattleScore: long,
  flag: int,
  id: long,
  score: long,
  rank: int,
}) {}

/**
 * Unlike the alliance row above, it has `canLootTimes`, which is what remains and not what was
 * used.
 */
export class LingBingPlayerRankInfoVO extends record({
  allianceName: text,
  canLootTimes: long, // how often it can still be looted
  flag: int,
  serverId: int,
  name: text,
  headUrl: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  battleScore: long,
  guardId: int,
  rebirthLv: int,
  guardDezarSkinId: int,
  id: long,
  score: long,
  rank: int,
}) {}

export class PlayerRankVo extends record({
  serverId: int,
  nickName: text,
  job: int,
  level: int,
  rebirthLv: int,
  head: text,
  allianceName: text,
  wingVO: () => WingVO,
  equipmentHoldVOs: list(() => EquipmentHoldVO),
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  guardId: int,
  guardDezarSpineId: int,
  id: long,
  value: long, // what is ranked
  rank: int,
}) {}

/**
 * Both ends belong to the page: `begin` 1 and `end` 20 ask for 20 places, and the next page begins
 * at 21.
 */
export class CM_PlayerRank extends message(-3201, { rankType: int, begin: int, end: int }) {}

/**
 * `rankList` is declared with `places`, where the other replies here use `list`; the two are
 * separate declarations and shouldn't be swapped without checking how each is read.
 */
export class SM_PlayerRank extends message(-3202, {
  rankType: int,
  begin: int,
  end: int,
  rankList: places(PlayerRankVo),
  ownerRank: PlayerRankVo,
}) {}

export class CM_EndlessTowerRank extends message(-3203, {}) {}

/**
 * The request names no page, so `begin` and `end` are known only from this reply.
 */
export class SM_EndlessTowerRank extends message(-3204, {
  rankInfos: list(PlayerRankVo),
  begin: int,
  end: int,
  myRankInfo: PlayerRankVo,
  settleMs: long,
}) {}

export class CM_AllianceRank extends message(-3205, { begin: int, end: int }) {}

export class SM_AllianceRank extends message(-3206, {
  begin: int,
  end: int,
  rank: int, // of the player's alliance
  rankVOS: list(AllianceRankVO),
}) {}

export class SM_PlayerRankUpdate extends message(-3207, { rankType: int, rank: int }) {}

export class CM_AllianceGVGRank extends message(-3209, { begin: int, end: int }) {}

/**
 * Its id is one above that of its request, -3208 against -3209, the reverse of the other pairs
 * here. `selfVO` gives the alliance's own row even when the page doesn't include it.
 */
export class SM_AllianceGVGRank extends message(-3208, {
  begin: int,
  end: int,
  rank: int, // of the player's alliance
  selfVO: AllianceRankGVGVO,
  rankVOS: list(AllianceRankGVGVO),
}) {}
