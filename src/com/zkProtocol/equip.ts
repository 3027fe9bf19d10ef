/*
 * Moves pieces on, sells or dissolves them, and raises the slots. Pieces are named by `objId` and
 * slots by `posId`, and `EquipmentHoldVO` joins the two with the slot's levels. Single raises
 * answer for one slot, the one-key forms with a map of slots.
 */
import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { Equipment } from './item';

// Worn equipment. `posId` is the slot, numbered as in `EquipType`; enhancing and adding raise the slot, not the piece.

export class EquipmentBaseAttributeData extends record({
  attributes: map(int, long), // value by attribute
}) {}

export class EquipmentExcellentData extends record({
  excellentId: int,
  attributes: map(int, long), // value by attribute
}) {}

/**
 * The levels belong to the slot: with `enhanceLv` 20, it still has 20 after another piece is put
 * on. `Equipment` is given through a function, so it need not be loaded yet when this class is
 * declared.
 */
export class EquipmentHoldVO extends record({ posId: int, equipment: () => Equipment, enhanceLv: int, addLv: int }) {}
export class EquipmentSkillData extends record({ skillLevel: int }) {}

export class CM_DissolveEquip extends message(-14451, { objId: long }) {}

export class CM_SellEquip extends message(-14452, { objIds: list(long) }) {}
export class SM_SellEquip extends message(-14455, { objIds: list(long) }) {}

/**
 * Needs both ids: `objId` picks the piece and `posId` the slot that receives it.
 */
export class CM_TakeOnEquip extends message(-14453, { objId: long, posId: int }) {}
export class SM_TakeOnEquip extends message(-14456, { equipmentHoldVO: EquipmentHoldVO }) {}

export class SM_EquipInfo extends message(-14457, { equipmentHoldVOs: list(EquipmentHoldVO) }) {}

export class CM_EquipAdd extends message(-14461, { posId: int }) {}
export class SM_EquipAdd extends message(-14462, { posId: int, addLv: int }) {}

export class CM_EquipEnhance extends message(-14463, { posId: int }) {}
export class SM_EquipEnhance extends message(-14464, { posId: int, enhanceLv: int }) {}

/**
 * Names no slot, so the server chooses which ones to raise and the answer has to list them.
 */
export class CM_EquipOneKeyEnhance extends message(-14467, {}) {}

export class SM_EquipOneKeyEnhance extends message(-14468, {
  posId2Lv: map(int, int), // level by slot
}) {}

export class CM_EquipOneKeyAdd extends message(-14469, {}) {}

export class SM_EquipOneKeyAdd extends message(-14470, {
  posId2Lv: map(int, int), // level by slot
}) {}
