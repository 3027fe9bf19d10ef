import type { EquipmentHoldVO } from 'com/zkProtocol/equip';
import { pending, single } from 'engine';
import type { EquipmentObj } from './EquipmentObj';

/** What the player wears. */
export class EquipModel {
  static get ins() {
    return single(EquipModel);
  }

  /** Asks the slot that changes next to let its new piece fly in. */
  isShowEquipMove = false;

  /** The slots that hold a piece, in rising order. */
  get equipmentObjs(): EquipmentObj[] {
    return pending('EquipModel.equipmentObjs') ?? [];
  }
  getEquipmentObj(_slot: number): EquipmentObj | null {
    return pending('EquipModel.getEquipmentObj') ?? null;
  }
  setEquipment(_hold: EquipmentHoldVO): void {
    return pending('EquipModel.setEquipment');
  }
}
