import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';

export class AllianceTreasureRecordVO extends record({
  playerId: long,
  name: text,
  alreadyBuy: bool,
  bargainNum: int,
}) {}

export class CM_GetAllianceTreasureInfo extends message(-14841, {}) {}
export class CM_AllianceTreasureOperate extends message(-14842, { type: int }) {}

export class SM_PlayerAllianceTreasureInfo extends message(-14843, {
  bargainAllianceId: long,
  endTime: long,
  bargainNum: int,
  alreadyBuy: bool,
}) {}

export class SM_AllianceTreasureInfo extends message(-14844, {
  treasureId: int,
  nowPrice: int,
  endTime: long,
  allianceTreasureRecordList: list(AllianceTreasureRecordVO),
}) {}
