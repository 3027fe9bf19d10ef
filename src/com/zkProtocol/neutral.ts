/*
 * Declares the messages for the field bosses, each class tying a numeric id to the fields it
 * carries. The path has two levels: a player enters a line with `CM_NeutralMapEnter` and from
 * there a boss's room with `CM_NeutralBossEnter`, and both levels have a second request that
 * reports the end of entering. Inside a room, `SM_NeutralBossDetailInfo` gives the whole picture,
 * and smaller messages then carry single changes of health, owner or players. No state is kept
 * here, so whoever receives these messages has to put the picture together.
 */
import { bool, int, itemMap, list, long, map, message, short, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';
import {
  NeutralBossDropVO,
  NeutralBossInfoVO,
  NeutralBossKillVO,
  NeutralBossMapInfoVO,
  NeutralBossPlayerVO,
} from './packet';

// The field bosses: lines of a map, with a room for each boss. Their records are in `packet`.

export class CM_NeutralBossPanel extends message(3121, { lineId: int }) {}

export class SM_NeutralBossPanel extends message(3122, {
  neutralBossInfoVOS: list(() => NeutralBossInfoVO),
  // Passed as a function because the class comes from another module; it is looked up when needed,
  // not while this module loads.
  neutralBossMapInfoVO: () => NeutralBossMapInfoVO,
}) {}

export class CM_NeutralBossEnter extends message(3123, { lineId: int, bossId: int }) {}
/**
 * The reply has id 3129, since 3124 belongs to `CM_NeutralBossLeave`. The id of a reply can't be
 * had by adding one to that of its request.
 */
export class SM_NeutralBossEnter extends message(3129, { bossId: int }) {}

export class CM_NeutralBossLeave extends message(3124, {}) {}

export class SM_NeutralBossLootResult extends message(3125, {
  bossId: int,
  ownerPlayer: () => NeutralBossPlayerVO,
  result: bool,
  items: itemMap(() => ItemInfo),
}) {}

/**
 * Names the owner by the text `account` of `NeutralBossPlayerVO`, not by the long `playerId` that
 * most messages of a room use.
 */
export class CM_NeutralBossLoot extends message(3126, {
  pkAccount: text, // account of the owner
}) {}

/**
 * Health is in parts of 10,000, so a fall from 10000 to 7500 is the loss of a quarter. The boss's
 * health in `SM_NeutralBossChangeHp` is in absolute points instead.
 */
export class SM_NeutralBossPkResult extends message(3127, {
  playerId: long,
  beforeHpPercent: int, // of 10,000
  afterHpPercent: int, // of 10,000
  pkEndTime: long,
}) {}

export class CM_NeutralBossPlayerRelive extends message(3128, { bossId: int, isFree: bool }) {}
export class SM_NeutralBossPlayerRelive extends message(3138, { joinPlayer: () => NeutralBossPlayerVO }) {}

/**
 * `bossOwnerId` is a player id, to be matched with the `playerId` of an entry in `joinPlayers`
 * when the owner's name or picture is wanted.
 */
export class SM_NeutralBossDetailInfo extends message(3130, {
  bossId: int,
  maxHp: long,
  curHp: long,
  bossOwnerId: long,
  joinPlayers: list(() => NeutralBossPlayerVO),
}) {}

export class SM_NeutralBossOwnerAlter extends message(3131, { oldOwner: long, newOwner: long }) {}

/**
 * Carries the maximum along with both values, so a bar can be drawn from this message alone:
 * `afterHp` 500 of `maxHp` 2000 is 25%.
 */
export class SM_NeutralBossChangeHp extends message(3132, {
  bossId: int,
  maxHp: long,
  beforeHp: long,
  afterHp: long,
}) {}

export class SM_NeutralBossPlayerJoin extends message(3133, { joinPlayer: () => NeutralBossPlayerVO }) {}
/**
 * Brings only the id, while joining brings the full record; the entry to drop has to be found by
 * `playerId`.
 */
export class SM_NeutralBossPlayerLeave extends message(3134, { playerId: long }) {}

export class SM_NeutralBossPlayerDie extends message(3139, {
  playerId: long,
  reliveTime: long,
  killerName: text,
  diedTimes: int, // deaths so far
  killerServerId: int,
  killerAllianceName: text,
}) {}

/**
 * Holds the two fields of `NeutralBossPlayerVO` that change with a player's action, keyed by
 * `playerId`, without sending the record again.
 */
export class SM_NeutralBossPlayerChangeState extends message(3140, {
  playerId: long,
  state: int,
  targetPlayerId: long,
}) {}

export class CM_NeutralBossEnterFinish extends message(3141, { lineId: int, bossId: int }) {}

export class SM_NeutralBossInfo extends message(3142, {
  neutralBossMapInfoVO: () => NeutralBossMapInfoVO,
  state: int, // 1 closed
}) {}

export class SM_NeutralBossPkBattleEnd extends message(3143, {
  attackerShowPlayerId: long,
  defenderShowPlayerId: long,
  winnerShowPlayerId: long,
}) {}

export class SM_NeutralBossUpdate extends message(3144, { voList: list(() => NeutralBossInfoVO) }) {}
export class CM_NeutralBossFocus extends message(3145, { bossIds: list(int) }) {}
export class SM_NeutralBossReliveNotify extends message(3146, { bossId: int }) {}

export class CM_NeutralBossInspire extends message(3147, { bossId: int }) {}
export class SM_NeutralBossInspire extends message(3148, { playerVO: () => NeutralBossPlayerVO }) {}

export class CM_NeutralBossKillRecord extends message(3149, { bossId: int }) {}

export class SM_NeutralBossKillRecord extends message(3150, {
  bossId: int,
  killVOList: list(() => NeutralBossKillVO),
}) {}

export class CM_NeutralBossDropRecord extends message(3151, {}) {}
export class SM_NeutralBossDropRecord extends message(3152, { dropVOList: list(() => NeutralBossDropVO) }) {}

export class CM_NeutralBossLinePanel extends message(3153, { lineId: int }) {}
/**
 * Lists bosses alone. The kill count and the followed bosses travel in `NeutralBossMapInfoVO`,
 * which `SM_NeutralBossPanel` and `SM_NeutralBossInfo` carry.
 */
export class SM_NeutralBossLinePanel extends message(3154, { neutralBossInfoVOS: list(() => NeutralBossInfoVO) }) {}

export class CM_NeutralMapEnter extends message(3155, {
  line: int, // -1 without one yet
}) {}

/**
 * Success is 0 here, so a plain truth test on `code` would read the answer backwards.
 */
export class SM_NeutralMapEnter extends message(3158, {
  code: int, // 0 welcome
  line: int,
}) {}

export class CM_NeutralMapEnterFinish extends message(3156, { line: int }) {}
export class CM_NeutralMapMove extends message(3157, { currentX: short, targetX: short }) {}

export class CM_NeutralMapLeave extends message(3159, {}) {}
export class SM_NeutralMapLeave extends message(3160, {}) {}

/**
 * One message covers both being in a room and being in none; 0 must be tested before `bossId` is
 * used to look up a boss.
 */
export class SM_NeutralBossEnterNotify extends message(3161, {
  playerId: long,
  bossId: int, // 0 no room
}) {}

export class CM_NeutralMapPanel extends message(3164, {}) {}
export class SM_NeutralMapLineInfo extends message(3162, { lineInfoMap: map(int, int), line: int }) {}

/** Never sent: the same as `CM_NeutralMapPanel`. */
export class CM_NeutralMapLineInfo extends message(3164, {}) {}

export class SM_NeutralBossKick extends message(3163, {}) {}
