import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipType } from 'com/game/equip/EquipType';
import type { EquipmentHoldVO } from 'com/zkProtocol/equip';
import { single } from 'engine';
import { EquipmentObj } from './EquipmentObj';

/** What the player wears. */
export class EquipModel {
  static get ins() {
    return single(EquipModel);
  }

  /** Asks the slot that changes next to let its new piece fly in. */
  isShowEquipMove = false;
  private readonly equipType2EquipmentObj = new Map<number, EquipmentObj>();

  /** The slots that hold a piece, in rising order. */
  get equipmentObjs(): EquipmentObj[] {
    return [...this.equipType2EquipmentObj.values()].sort((a, b) => a.equipType - b.equipType);
  }
  getEquipmentObj(slot: number): EquipmentObj | null {
    return this.equipType2EquipmentObj.get(slot) ?? null;
  }
  setEquipment(hold: EquipmentHoldVO) {
    if (!hold.equipment) return;
    const slot = EquipType.itemId2EquipType(hold.equipment.itemModelId);
    const worn = this.getEquipmentObj(slot) ?? new EquipmentObj(slot);
    this.equipType2EquipmentObj.set(slot, worn);
    worn.setData(hold);
    EquipControl.ins.event(`on_equip_change_${slot}`);
  }
}
