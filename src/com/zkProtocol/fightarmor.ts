/*
 * Declares armour pieces, the suits that hold them by hole, and the messages that show and change
 * them. An operation on one hole is answered with that hole's piece and an attribute container,
 * while a one-key operation is answered with the whole suit. Field lists are evaluated as the
 * module loads, so the piece class has to stand above the suit, and the suit above the messages
 * that list it.
 */
import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { AttributeContainerVO } from './gameobjects';

// Battle armour, worn in the holes of a suit.

export class FightArmorVo extends record({ itemModelId: int, level: int, quality: int }) {}

export class FightArmorSuitVo extends record({
  suitGroupId: int,
  holeMap: map(int, FightArmorVo), // piece by hole
  // The arrow puts off reading the imported class until it is called, so this declaration does not
  // depend on that module having finished loading.
  attributeContainerVO: () => AttributeContainerVO,
}) {}

export class SM_PlayerFightArmorInfo extends message(3941, { suitVoList: list(FightArmorSuitVo) }) {}

export class CM_FightArmorOperate extends message(3942, {
  operateType: int,
  suitGroupId: int,
  holeId: int,
  itemObjectId: long, // 0 when none is needed
}) {}

export class SM_FightArmorOperate extends message(3943, {
  operateType: int,
  suitGroupId: int,
  holeId: int,
  fightArmorVo: FightArmorVo, // what the hole holds now
  attributeContainerVO: () => AttributeContainerVO,
}) {}

export class CM_FightArmorOneKeyOperate extends message(3944, { oneKeyType: int, suitGroupId: int }) {}

export class SM_FightArmorOneKeyOperate extends message(3945, {
  oneKeyType: int,
  fightArmorSuitVo: FightArmorSuitVo,
}) {}

export class CM_ReqOtherFightArmorInfo extends message(3948, { playerId: long, serverId: int }) {}

export class SM_OtherFightArmorInfo extends message(3949, {
  playerId: long,
  serverId: int,
  suitVoList: list(FightArmorSuitVo),
}) {}
