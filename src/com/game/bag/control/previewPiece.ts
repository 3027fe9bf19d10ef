import { long } from 'com/common/connect/utils/long';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import {
  EquipmentBaseAttributeData,
  EquipmentExcellentData,
  EquipmentHoldVO,
  EquipmentSkillData,
} from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import type { ITEMRESOURCE } from 'ResourceSystem/csv';

const shownSkillLevel = 12;

/**
 * A piece as nobody wears it, to be looked at. Its item describes it as "level#ATTACK:120|MAXHP:900#CRIT:30": base
 * attributes, then extra ones.
 */
export function makePreviewPiece({ id, effectValue }: ITEMRESOURCE): EquipmentObj {
  const [level, base, excellent] = effectValue.split('#');
  const equipment = Object.assign(new Equipment(), {
    itemModelId: id,
    level: Number(level),
    baseAttributeData: Object.assign(new EquipmentBaseAttributeData(), { attributes: readAttributes(base) }),
    excellentData: Object.assign(new EquipmentExcellentData(), { attributes: readAttributes(excellent) }),
    skillData: Object.assign(new EquipmentSkillData(), { skillLevel: shownSkillLevel }),
  });
  const slot = EquipType.itemId2EquipType(id);
  const piece = new EquipmentObj(slot, false);
  // The player's own look stays as it is.
  piece.setData(Object.assign(new EquipmentHoldVO(), { posId: slot, equipment }), true);
  return piece;
}

function readAttributes(text = ''): Map<number, long> {
  const pairs = text.split('|').filter(Boolean);
  return new Map(
    pairs.map((pair) => {
      const [key, value] = pair.split(':');
      return [Number(AttributeType.string2NumKey(key)), long.fromNumber(Number(value))];
    }),
  );
}
