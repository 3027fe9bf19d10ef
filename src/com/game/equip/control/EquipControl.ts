import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import type { Equipment } from 'com/zkProtocol/item';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "on_equip_change_" and the slot, "on_equip_enhance" and "ON_EQUIP_AWAKE". */
export class EquipControl extends EventDispatcher {
  static get ins() {
    return single(EquipControl);
  }

  /** Puts the equipment panel on the main screen, or takes it away. */
  checkTopShow(): void {
    return pending('EquipControl.checkTopShow');
  }
  openEquipTipsPanel(_worn: EquipmentObj | null, _isOwn = true, _slot = -1): void {
    return pending('EquipControl.openEquipTipsPanel');
  }
  /** How much the player's battle score would change if he wore the piece. */
  getChangeBattleScore(_piece: Equipment): number {
    return pending('EquipControl.getChangeBattleScore') ?? 0;
  }
}
