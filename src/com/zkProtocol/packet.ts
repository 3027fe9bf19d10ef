/*
 * Declares records without message ids, which other modules place inside their messages. Several
 * describe the field bosses and the tug of war, others items and a player's details. This module
 * and `player` import each other, so one of them runs before the other has finished. Classes from
 * other modules are therefore passed as functions, read later, while classes declared further up
 * in this module are passed directly.
 */
import { bool, int, list, long, map, record, text } from 'com/common/connect/structure/declare';
import { BoneVo } from './bone';
import { PlayerHeadVO } from './disguise';
import { EliteMonsterSquadVO, EliteMonsterVO } from './elitemonster';
import { EquipmentHoldVO } from './equip';
import { AttributeContainerVO } from './gameobjects';
import { BreakGuardSpecialAttr, GuardSpecialAttr } from './guard';
import { HunheVO } from './hunhe';
import { Guard, ItemInfo } from './item';
import { SimplePlayerShowVo } from './newarena';
import { PlayerI18nInfo } from './player';
import { SkillContainerVO } from './skill';
import { WingVO } from './wing';

// Records that several packages carry.

export class AccountAlterDetailInfo extends record({
  nickName: text,
  allianceName: text,
  allianceId: long,
  id: long,
  job: int,
  level: int,
  attributeContainerVO: () => AttributeContainerVO,
  skillContainerVO: () => SkillContainerVO,
  equipmentHoldVOs: list(() => EquipmentHoldVO),
  wingVO: () => WingVO,
  guard: () => Guard,
  eliteMonsterVO: () => EliteMonsterSquadVO,
  monsterInfoMap: map(int, () => EliteMonsterVO),
  battleScore: long,
  showAnger: bool,
}) {}

/**
 * `num` is the remainder, not the difference: when 3 of 10 are used it is 7, so it replaces the
 * stored number and must not be subtracted from it.
 */
export class ChangeMesg extends record({
  guid: long, // the item's `objectId`
  num: int, // what is left
}) {}

/**
 * Identifies a kind of item by its model, whereas `ChangeMesg` and `SellMesg` point at one
 * particular item by `guid`.
 */
export class ItemTipMesg extends record({ itemModelId: int, num: int }) {}

export class NeutralBossDropVO extends record({
  lineId: int,
  bossId: int,
  // `player` imports this module too; a direct reference could be read before `PlayerI18nInfo`
  // exists.
  playerI18nInfo: () => PlayerI18nInfo,
  itemInfo: () => ItemInfo,
  createTime: long,
  recordI18: int,
  top: bool,
}) {}

export class NeutralBossInfoVO extends record({
  lineId: int,
  bossId: int,
  bossMaxHp: long,
  bossCurrHp: long,
  dead: bool,
  lootSize: int,
  lock: bool,
  reliveTime: long,
}) {}

/**
 * `hpPercent` counts in parts of 10,000, so 5000 is half health. `state` and `targetPlayerId` can
 * change later through `SM_NeutralBossPlayerChangeState`.
 */
export class NeutralBossPlayerVO extends record({
  serverId: int,
  serverName: text,
  playerId: long,
  account: text,
  nickname: text,
  battleScore: long,
  showVO: () => PlayerHeadVO,
  hpPercent: int, // of 10,000
  totalDamage: long,
  fullTired: bool,
  allianceId: long,
  allianceName: text,
  state: int,
  targetPlayerId: long,
  inspireValue: int,
}) {}

/**
 * `NeutralBossPlayerVO` is used directly and so must stay declared above this class.
 */
export class NeutralBossKillVO extends record({
  lineId: int,
  bossId: int,
  playerVO: NeutralBossPlayerVO,
  createTime: long,
}) {}

export class NeutralBossMapInfoVO extends record({
  tiredValue: int, // bosses killed, of those allowed
  focus: list(int), // bosses that the player follows
}) {}

export class SellMesg extends record({
  guid: long, // the item's `objectId`
  num: int,
}) {}

export class TugOfWarGuardVO extends record({
  guardOnlyId: long,
  guardId: int,
  guardLv: int,
  guardStar: int,
  starSpecialAttrs: map(int, () => GuardSpecialAttr),
  breakGuardSpecialAttrs: map(int, () => BreakGuardSpecialAttr),
}) {}

export class TugOfWarArrangeVO extends record({
  guardMap: map(int, TugOfWarGuardVO), // by place, 1 to 3
  battleScore: long,
}) {}

/**
 * Holds just the ids of the guards, where `TugOfWarArrangeVO` has their full records; both use the
 * same places as keys.
 */
export class TugOfWarClientArrangeVO extends record({
  guardIdMap: map(int, long), // by place, 1 to 3
}) {}

export class TugOfWarMemberVO extends record({
  serverId: int,
  playerId: long,
  playerName: text,
  playerHeadVO: () => PlayerHeadVO,
  battleScore: long,
}) {}

/**
 * `arrangeMap` nests two levels of keys: team 2, place 3 is found under key 2 here and then under
 * key 3 of that arrangement's `guardMap`.
 */
export class TugOfWarTargetVO extends record({
  showVo: () => SimplePlayerShowVo,
  boneInfoMap: map(
    int,
    list(() => BoneVo),
  ),
  hunheVOList: list(() => HunheVO),
  arrangeMap: map(int, TugOfWarArrangeVO), // by team, 1 to 3
  nextChallengeTime: long,
}) {}

export class TugOfWarTeamVO extends record({
  memberList: list(TugOfWarMemberVO),
  fightIndex: int,
  resultList: list(int),
}) {}
