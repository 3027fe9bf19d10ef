/*
 * Declares the messages of the bargaining: SM_AllianceTreasureInfo holds what the alliance shares,
 * SM_PlayerAllianceTreasureInfo what belongs to one player.
 */
import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// A treasure whose price the members bring down together.

export class AllianceTreasureRecordVO extends record({
  playerId: long,
  name: text,
  alreadyBuy: bool,
  bargainNum: int,
}) {}

export class CM_GetAllianceTreasureInfo extends message(-14841, {}) {}

export class SM_AllianceTreasureInfo extends message(-14844, {
  treasureId: int,
  nowPrice: int,
  endTime: long,
  allianceTreasureRecordList: list(AllianceTreasureRecordVO),
}) {}

export class CM_AllianceTreasureOperate extends message(-14842, { type: int }) {}

/**
 * bargainAllianceId is a long, which is read as an object. An object is truthy even when it holds
 * 0, so compare its value to learn whether the player has bargained.
 */
export class SM_PlayerAllianceTreasureInfo extends message(-14843, {
  bargainAllianceId: long, // where the player has bargained, 0 nowhere
  endTime: long,
  bargainNum: int,
  alreadyBuy: bool,
}) {}
