import type { long } from 'com/common/connect/utils/long';
import {
  EquipmentBaseAttributeData,
  EquipmentExcellentData,
  EquipmentHoldVO,
  EquipmentSkillData,
} from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import { EquipmentObj } from './EquipmentObj';

interface PieceContent {
  itemModelId: number;
  level: number;
  skillLevel: number;
  enhanceLv?: number;
  /** By attribute number. */
  base?: Map<number, long>;
  excellent?: Map<number, long>;
}

/** A piece to be looked at. The player's own look stays as it is. */
export function makeUnwornPiece(slot: number, content: PieceContent): EquipmentObj {
  const { itemModelId, level, skillLevel, enhanceLv = 0, base = new Map(), excellent = new Map() } = content;
  const equipment = Object.assign(new Equipment(), {
    itemModelId,
    level,
    baseAttributeData: Object.assign(new EquipmentBaseAttributeData(), { attributes: base }),
    excellentData: Object.assign(new EquipmentExcellentData(), { attributes: excellent }),
    skillData: Object.assign(new EquipmentSkillData(), { skillLevel }),
  });
  const piece = new EquipmentObj(slot, false);
  piece.setData(Object.assign(new EquipmentHoldVO(), { posId: slot, equipment, enhanceLv }), true);
  return piece;
}
