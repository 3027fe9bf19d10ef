/*
 * Unlocks and raises the awakening of a slot given by `pos`. The state comes as a map, where
 * `isUnlock` stands apart from `level`.
 */
import { bool, int, map, message, record } from 'com/common/connect/structure/declare';

// Awakening of the equipment slots.

export class SingleEquipAwakeVO extends record({ isUnlock: bool, level: int }) {}

export class CM_EquipAwake extends message(3381, { pos: int }) {}
export class SM_EquipAwakeInfo extends message(3382, { equipAwakeVOMap: map(int, SingleEquipAwakeVO) }) {}
export class CM_EquipAwakeUnlock extends message(3383, { pos: int }) {}
