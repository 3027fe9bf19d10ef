/*
 * Lists the weapons and the attributes they give. `SM_HiddenWeaponInfo` and
 * `SM_HiddenWeaponUpdate` have the same shape, except that the update also has a `type`.
 */
import { int, list, message, record } from 'com/common/connect/structure/declare';
import { AttributeContainerVO } from './gameobjects';

// Hidden weapons.

export class HiddenWeaponVo extends record({ id: int, level: int, star: int, attrAdd: int }) {}

export class CM_HiddenWeaponOperate extends message(3622, { type: int, weaponId: int }) {}

/**
 * `hiddenWeaponVo` is a list despite its singular name, so one update can hold several weapons.
 */
export class SM_HiddenWeaponUpdate extends message(3623, {
  type: int, // 0 newly activated
  hiddenWeaponVo: list(HiddenWeaponVo),
  attributeContainerVO: () => AttributeContainerVO, // of all weapons together
}) {}

export class SM_HiddenWeaponInfo extends message(3624, {
  hiddenWeaponVos: list(HiddenWeaponVo),
  attributeContainerVO: () => AttributeContainerVO, // of all weapons together
}) {}
