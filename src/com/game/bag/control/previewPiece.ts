import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { long } from 'com/common/connect/utils/long';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { EquipType } from 'com/game/equip/EquipType';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { makeUnwornPiece } from 'com/game/equip/model/unwornPiece';

const shownSkillLevel = 12;

/**
 * A piece as nobody wears it, to be looked at. Its item describes it as "level#ATTACK:120|MAXHP:900#CRIT:30": base
 * attributes, then extra ones.
 */
export function makePreviewPiece({ id, effectValue }: ITEMRESOURCE): EquipmentObj {
  const [level, base, excellent] = effectValue.split('#');
  return makeUnwornPiece(EquipType.itemId2EquipType(id), {
    itemModelId: id,
    level: Number(level),
    skillLevel: shownSkillLevel,
    base: readAttributes(base),
    excellent: readAttributes(excellent),
  });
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
