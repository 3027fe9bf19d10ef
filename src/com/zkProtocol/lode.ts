/*
 * Carries the mines, the actions on them and the logs of what happened. `LodeBaseVo` is the common
 * description of a mine, sent in pages, in changes and inside the results of looting and
 * occupying. Requests name a mine by `lodeUniqueId`, which matches `uniqueId`, whereas `lodeId`
 * names its kind and may be shared by several mines. The records stand above the messages because
 * those read them while the module loads.
 */
import { bool, byte, int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// Mines (`lode`), from which the player collects and which others may loot.

export class LodeBaseVo extends record({
  uniqueId: int, // the mine itself
  lodeId: int, // its kind
  area: int,
  index: int,
  occupyId: long,
  battleScore: long,
  isAlly: bool,
  safe: bool,
  resourceTotal: int,
  resourceNow: int,
  canLootResource: int,
  collectRemainTime: long,
}) {}

/**
 * `index` is an entry's number in the log; `CM_Avenge` likewise points at an entry by `logIndex`,
 * not by the target's id.
 */
export class LodeLogVo extends record({
  index: int,
  lodeId: int,
  collectTime: long,
  recourse: int, // amount of the resource
  targetId: long,
  targetName: text,
  allianceName: text,
  targetServerId: int,
  resultType: byte,
  otherHelpName: text,
  helpTime: long,
  createTime: long,
}) {}

export class CM_LodeSceneEnter extends message(-14581, { oldLodeScene: int, newLodeScene: int }) {}
export class CM_BuyLootNumber extends message(-14582, {}) {}
export class CM_CancelCollect extends message(-14583, { lodeUniqueId: int }) {}

export class CM_GetLodeLog extends message(-14584, {
  type: byte, // 1 collecting, 2 plundering, 3 robbed
}) {}

export class SM_LodeLog extends message(-14594, {
  type: byte, // as in the request
  lodeLogVos: list(LodeLogVo),
}) {}

export class CM_LodeBattleEnd extends message(-14585, { battleType: int }) {}

export class CM_LodeDetailInfo extends message(-14586, { lodeUniqueId: int }) {}

/**
 * Wraps the common description and adds the occupier's names, server and times, which `LodeBaseVo`
 * lacks.
 */
export class SM_LodeDetailInfo extends message(-14593, {
  lodeBaseVo: LodeBaseVo,
  ownerCollectResource: int,
  canCollectTime: long,
  occupyName: text,
  occupyAllianceName: text,
  serverId: int,
  safeTime: long,
}) {}

export class CM_LodeTimeRefresh extends message(-14587, {}) {}
export class CM_LootLode extends message(-14588, { lodeUniqueId: int }) {}
export class CM_OccupyLode extends message(-14589, { lodeUniqueId: int }) {}
export class CM_UnlockLevelChallenge extends message(-14590, { lodeLevel: int }) {}

export class SM_CollectOver extends message(-14591, {
  lodeLevel: int,
  lodeId: int,
  collectTime: long,
  resource: int,
}) {}

/**
 * One `type` holds for the whole list, so changed and vanished mines need separate messages. With
 * 3, for example, the listed mines are gone.
 */
export class SM_LodeChange extends message(-14592, {
  type: byte, // 1, 2 new or changed; else gone
  lodeBaseVos: list(LodeBaseVo),
}) {}

export class SM_LodePageInfo extends message(-14595, { areaLevel: int, lodeBaseList: list(LodeBaseVo) }) {}

export class SM_LodeTimeInfo extends message(-14596, {
  open: bool,
  remainTime: long,
  lootNumber: int,
  buyLoot: int,
  nextIncrTime: long,
  todayRemainCollectTime: long,
  lodeLevel: int,
  ownerLodeVo: LodeBaseVo,
}) {}

export class SM_LootLodeBattleResult extends message(-14597, {
  success: bool,
  resource: int,
  lodeBaseVo: LodeBaseVo,
}) {}

export class SM_UnlockLevelBattleResult extends message(-14598, { success: bool, lodeLevel: int }) {}
export class CM_LootHandler extends message(-14599, { lodeUniqueId: int, occupy: bool }) {}
export class CM_Avenge extends message(-14600, { logIndex: int }) {}
/**
 * Names the kind of mine by `lodeId` but no single mine, unlike the loot result, which brings a
 * full `LodeBaseVo`.
 */
export class SM_AvengeBattleResult extends message(-14601, { type: byte, success: bool, resource: int, lodeId: int }) {}
export class CM_SearchLode extends message(-14602, { areaLevel: int }) {}
/**
 * Brings the id alone; `CM_LodeDetailInfo` takes the same id to ask for the rest.
 */
export class SM_SearchResult extends message(-14603, { lodeUniqueId: int }) {}

/**
 * Tells which log has grown without bringing the entry; the entries themselves travel in
 * `SM_LodeLog`.
 */
export class SM_LodeLogAdd extends message(-14604, {
  type: byte, // as in CM_GetLodeLog
}) {}

export class CM_GetLootList extends message(-14605, {
  refresh: bool, // asks for other mines
}) {}

/**
 * Despite the field's name, the entries are `SM_LodeDetailInfo`, a message used as a plain record.
 * A mine's id is therefore at `lodeBaseVo.uniqueId` within an entry. That class must stay declared
 * above, as it is read here at once.
 */
export class SM_LootList extends message(-14606, { remainCDTime: int, lodeBaseVos: list(SM_LodeDetailInfo) }) {}

export class SM_OccupyBattleResult extends message(-14607, { success: bool, lodeBaseVo: LodeBaseVo }) {}
