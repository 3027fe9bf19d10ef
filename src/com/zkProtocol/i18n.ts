/*
 * Defines the values that can fill the places of a localised text and maps a type number to the
 * record class that holds such a value. `I18nWrapInfo` hands its `type` to `i18nRecordOf`, and the
 * class found decides which fields its `info` has. The battle records nest `ReportRoleVO` and the
 * table names the classes directly, so the order of declaration matters: a class must be declared
 * before a line that reads it while the module loads.
 */
import { byte, int, list, long, type RecordClass, record, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// What stands in for the places of a localised text; see `I18nWrapInfo`.

export class I18AllianceAssembleInfo extends record({ i18Id: int, assembleId: long, targetId: int }) {}

export class I18AllianceAssembleUnlockInfo extends record({
  i18Id: int,
  allianceId: long,
  allianceName: text,
  flag: int,
  layer: int,
}) {}

export class I18CardInfo extends record({ type: int, i18Id: int }) {}
export class I18nAllianceAssistInfo extends record({ type: byte, assistId: int }) {}

export class ReportRoleVO extends record({
  serverId: int,
  playerId: long,
  playerName: text,
  headRes: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  roleType: int,
  configId: int,
  dungeonCfgId: int,
  level: int,
  starLevel: int,
  battleScore: long,
  hpPercent: int,
}) {}

export class I18nBattleReport extends record({
  reportId: long,
  attacker: ReportRoleVO,
  defender: ReportRoleVO,
  result: int,
}) {}

export class I18nBattleReportBundle extends record({
  dungeonType: int,
  mapId: int,
  attackers: list(ReportRoleVO),
  defenders: list(ReportRoleVO),
  reportInfoList: list(I18nBattleReport),
  result: int,
}) {}

export class I18nBattleReportInfo extends record({
  reportId: long,
  dungeonType: int,
  mapId: int,
  attacker: ReportRoleVO,
  defender: ReportRoleVO,
  result: int,
}) {}

/**
 * A second choice is nested here: type 4 leads to this record, then the `itemType` inside
 * `ItemInfo` picks the kind of item.
 */
export class I18nItemInfo extends record({ item: () => ItemInfo }) {}
export class I18nNumInfo extends record({ num: int }) {}
export class I18nPack extends record({}) {}
export class I18nPlayerInfo extends record({ objId: long, name: text, job: int, serverId: int, serverName: text }) {}
export class I18nServerInfo extends record({ serverId: int }) {}
export class I18nStringInfo extends record({ str: text }) {}

/**
 * Several numbers may share a class: 1, 9, 10 and 12 all hold one string, so the number, not the
 * class, tells how to read it.
 */
const recordsByType = {
  1: I18nStringInfo,
  2: I18nNumInfo,
  3: I18nPlayerInfo,
  4: I18nItemInfo,
  5: I18CardInfo,
  6: I18AllianceAssembleInfo,
  7: I18AllianceAssembleUnlockInfo,
  8: I18nBattleReportInfo,
  9: I18nStringInfo, // a team application
  10: I18nStringInfo, // a chat face, by its id
  11: I18nBattleReportBundle,
  12: I18nStringInfo, // a field boss: boss id and line id, joined by "_"
  13: I18nServerInfo,
};

/**
 * Derived from the table, so a new entry there widens this union without an edit here.
 */
type I18nValue = InstanceType<(typeof recordsByType)[keyof typeof recordsByType]>;

/** What an `I18nWrapInfo` of this type holds; another type holds nothing. */
export function i18nRecordOf(type: number): RecordClass<I18nValue> | undefined {
  // The cast lets a plain number index the table. Type 12 gives `I18nStringInfo`, while 0 or 14
  // gives undefined, which callers must handle.
  return (recordsByType as Record<number, RecordClass<I18nValue>>)[type];
}
