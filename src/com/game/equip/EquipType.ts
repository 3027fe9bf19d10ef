import { EquipmentResourceCfgObj } from './model/EquipmentResourceCfgObj';

/** Slots by their names in the tables. */
// biome-ignore format: a table is easier to read with several fields on a line
const slots: Record<string, number | undefined> = {
  NECKLACE: 1, LEFTRING: 2, RIGHTRING: 3, LEFTWEAPON: 4, RIGHTWEAPON: 5, HAT: 6, CLOTHES: 7, GLOVE: 8, PANTS: 9,
  SHOES: 10, BELT: 11, PENDANT: 12, GUARD: 100, ELITE_MONSTER_FRAGMENT: 103,
};

/** The slots of equipment: 1 to 12 hold worn pieces, from 100 on the panel shows other features. */
export class EquipType {
  /** An unknown name counts as shoes. */
  static str2EquipType(name: string): number {
    const slot = slots[name];
    if (!slot) console.error(`error equip type str: ${name}`);
    return slot ?? slots.SHOES!;
  }
  /** Slot that a piece belongs to; 0 for items that are none. */
  static itemId2EquipType(itemId: number): number {
    const piece = EquipmentResourceCfgObj.ins.getDataByItemId(itemId);
    return piece ? EquipType.str2EquipType(piece.equipmentType) : 0;
  }
}
